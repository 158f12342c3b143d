/*
 * Drives request classes over a network rig that holds each call open until the test answers or
 * fails it, so the test alone decides in which order replies and new calls meet. The first group
 * follows one request from its URL to its callbacks, events and log. The second lets actions and
 * questions of a small shop class overlap, and reads from the list of calls which were sent, held
 * back or dropped. The last does the same for uploads. Timing is part of the checks: the
 * platform's clock is moved by hand, and `engine.advance` gives delayed questions time to go out.
 */
import { createHash } from 'node:crypto';
import { ACCOUNT_TOKEN, type HeldCall, startNet } from '@tests/harness/netRig';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { HttpFailure } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import { AppVersion } from './AppVersion';
import { HttpEvent } from './http/RequestRecord';
import { LostActions } from './LostActions';
import { NetRequestBase, type Subject } from './NetRequestBase';
import { settings } from './settings';

// Any declared call will do: the base treats them all alike.
const API = 'gameLogin.preLogin';
/**
 * Lost actions and waiting lines are kept by the instance, so each test needs a new one. Otherwise
 * an action that one test let time out would be refused in the next.
 */
let request = new NetRequestBase();
let net: ReturnType<typeof startNet>;

/**
 * `infoData` is the Base64 text of the joined numbers: `upload(1, 2)` encodes "1,2" as "MSwy".
 * Different bytes thus give different texts, which is what tells two uploads apart.
 */
const upload = (...bytes: number[]) => ({ infoData: btoa(bytes.join()), senddata: Uint8Array.from(bytes) });

beforeEach(() => {
  net = startNet();
});

/** Calls that stay open would hold up the next test's questions, and questions its actions. */
afterEach(async () => {
  // An answer can release the next call in a line, and a spoilt question goes out again only after
  // a pause. So the inner loop answers whatever is there, the advance by 0.2 lets late calls
  // appear, and the outer loop goes on until a round adds none.
  for (let answered = 0; answered < net.calls.length; await net.engine.advance(0.2)) {
    while (answered < net.calls.length) await net.calls[answered++]?.answer({ code: 0 });
  }
  // Replaced only after the calls have ended: part of the call order is static and shared by all
  // instances, so a new instance alone would not free the next test from open calls.
  request = new NetRequestBase();
  ZqCore.TAUtil = undefined;
});

describe('a request', () => {
  it('is a signed GET whose JSON comes last, with only % and # escaped', () => {
    request.sendGM('roleInfo.changeName', ['a&b#c%41+ "花"', false]);

    // The account's token is put before the caller's own arguments, so it is expected as the first
    // one.
    const json = `["roleInfo.changeName",["${ACCOUNT_TOKEN}","a&b#c%41+ \\"花\\"",false]]`;
    // The signature covers the unescaped JSON, which comes first here but last in the URL. The
    // suffix is signed too, yet is no part of the expected URL.
    const signed = `*=${json}&timestamp=${ZqCore.now}&version=${AppVersion.Version}&${settings.signSuffix}`;
    const sign = createHash('md5').update(signed).digest('hex');
    const head = `http://api.test/game?version=${AppVersion.Version}&timestamp=${ZqCore.now}&sign=${sign}&*=`;
    expect(net.lastCall()).toMatchObject({ method: 'GET', timeoutMs: 5000 });
    // Of the whole text only "#c%41" changes, to "%23c%2541". The ampersand, plus sign, quotes and
    // the Chinese character must stay as they are.
    expect(net.lastCall().url).toBe(head + json.replace('#c%41', '%23c%2541'));
    // Reads the URL back as a server would. With a bare "#" the query would end there, and with a
    // bare "%41" the decoded text would hold an "A".
    expect(decodeURIComponent(new URL(net.lastCall().url).search).split('*=')[1]).toBe(json);
  });

  it.each([
    ['a plain reply', { code: 0, time: 1 }],
    ['a wrapped reply', { code: 200, data: { code: 0, time: 1 } }],
  ])('hands %s to the analytics and then to the caller', async (_name, body) => {
    // Both listeners write to the same array, so its order proves that the analytics come first.
    // The wrapped reply must arrive as its inner record, without the outer code 200.
    const seen: unknown[] = [];
    ZqCore.TAUtil = { check_track_deltaItems: (api) => seen.push(api) };
    request.sendRequest(API, ['a', 'b'], (reply) => seen.push(reply));
    await net.lastCall().answer(body);
    expect(seen).toEqual([API, { code: 0, time: 1 }]);
  });

  // The last column is what the failure must carry. An empty record means neither code nor event:
  // the answer was unusable, but the network itself did not fail.
  it.each<[string, (call: HeldCall) => Promise<void>, { code?: number; event?: HttpEvent }]>([
    ['a refusal', (call) => call.answer({ code: 5, info: 'no' }), { code: 5 }],
    ['status 500', (call) => call.answer('', 500), { event: HttpEvent.ERROR500 }],
    ['status 404', (call) => call.answer('', 404), { event: HttpEvent.UNKNOWN_ERROR }],
    ['a blank body', (call) => call.answer(' '), {}],
    ['a body that is not JSON', (call) => call.answer('<html>'), {}],
    ['a body that is no record', (call) => call.answer('null'), {}],
    ['a reply without a code', (call) => call.answer({ level: 1 }), {}],
    ['an empty wrapped reply', (call) => call.answer({ code: 200, data: {} }), {}],
    ['a time-out', (call) => call.fail(new HttpFailure('timeout')), { event: HttpEvent.TIMEOUT }],
    ['no network', (call) => call.fail(new HttpFailure('network')), { event: HttpEvent.NO_NETWORK }],
  ])('fails on %s, and another can be sent at once', async (_name, end, { code, event }) => {
    const [onResponse, onError] = [vi.fn(), vi.fn()];
    request.sendRequest(API, ['a', 'b'], onResponse, onError);
    await end(net.lastCall());
    expect(onResponse).not.toHaveBeenCalled();
    expect(onError.mock.calls.map(([failure]) => [failure.code, failure.event])).toEqual([[code, event]]);

    // The second call has other arguments because a repeat of an action that got no answer would
    // be refused. It also sets `ignoreError`, so the single tip expected below can only come from
    // the first call.
    const other = request.promiseSend(API, ['a', 'c'], true);
    await end(net.lastCall());
    expect(await other).toBeUndefined();
    expect(net.events).toEqual([[EventID.NET_ERROR_TIP, { Params1: code }]]);
  });

  it('is dropped while another class has the same one of the same second in flight', () => {
    const onError = vi.fn();
    request.sendRequest(API, ['a', 'b']);
    // Each instance has its own lines, so the second call does not wait behind the first. It gets
    // as far as the HTTP layer, which refuses it by returning false, and `post` turns that into an
    // ignored failure.
    new NetRequestBase().sendRequest(API, ['a', 'b'], undefined, onError);
    expect(onError).toHaveBeenCalledExactlyOnceWith({ isIgnored: true });
    // The timestamp is part of the record, so one second later the same arguments make a different
    // request.
    net.engine.platform.clock.pass(1000);
    new NetRequestBase().sendRequest(API, ['a', 'b']);
    expect(net.calls).toHaveLength(2);
  });

  it('keeps failures of the analytics and of the caller out of the error path', async () => {
    const broken = vi.fn(() => {
      throw new Error('broken');
    });
    const onError = vi.fn();
    ZqCore.TAUtil = { check_track_deltaItems: broken };
    request.sendRequest(API, ['a', 'b'], broken, onError);
    await net.lastCall().answer({ code: 0 });
    // Two calls and two logged errors show that each listener is guarded by itself: when the
    // analytics throw, the caller still gets its reply.
    expect(broken).toHaveBeenCalledTimes(2);
    expect(onError).not.toHaveBeenCalled();
    expect(net.engine.platform.console.errors).toHaveLength(2);
  });

  it('keeps the token and guild passwords out of the log', async () => {
    request.sendGM('guild.guildInfo', []);
    await net.lastCall().answer({ code: 0, guild: { guildName: 'logged', password: 'secret' } });
    expect(net.log()).toContain('logged');
    request.sendGM('guild.setPassword', [1, 'guild-secret']);
    // The second instance sends the same record while the first is in flight, which provokes the
    // log line about a repeated request. That line must show the arguments without the token.
    for (const each of [request, new NetRequestBase()]) each.sendGM('plant.water', [[7]]);
    await net.lastCall().fail(new HttpFailure('network'));
    expect(net.log()).toContain('不能重复请求');
    expect(net.log()).toContain('["plant.water",[[7]]]');
    // One search covers the password in the reply and the one in the arguments, as "guild-secret"
    // contains "secret".
    expect(net.log()).not.toContain('secret');
  });

  it('that is lost says when the player asked for it, unless nobody did or nobody is to know', async () => {
    const missed = vi.fn();
    EventMgr.on(EventID.NEWS_MISSED, missed);
    class OwnWork extends NetRequestBase {
      protected override readonly isUnasked = true;
    }
    // Taken before the clock moves on by 5000 ms, so the test fails if the event carries the time
    // of the failure instead of the time of the request.
    const askedAt = net.engine.platform.clock.elapsed();
    request.sendRequest(API, ['a', 'b']);
    request.sendRequest('plant.water', [[1]], undefined, undefined, true);
    new OwnWork().sendRequest('plant.water', [[2]]);
    net.engine.platform.clock.pass(5000);
    for (const call of net.calls) await call.fail(new HttpFailure('timeout'));
    EventMgr.off(EventID.NEWS_MISSED);
    // Only the first call has a time. The second is quiet through `ignoreError` and the third
    // belongs to a class of unasked work, yet both still report that news may have been missed.
    expect(missed.mock.calls).toMatchObject(
      [askedAt, undefined, undefined].map((at) => [{ Params1: true, Params2: at }]),
    );
  });

  it('that never left the device is not said to be in doubt', async () => {
    const heard: unknown[] = [];
    const hear = (id: EventID) => (payload: unknown) => heard.push([id, payload]);
    for (const id of [EventID.ACTION_NOT_SENT, EventID.NEWS_MISSED] as const) EventMgr.on(id, hear(id));
    class Card extends NetRequestBase {
      protected override readonly awaited = ['roleInfo.init' as const];
      ask = () => this.sendShared('roleInfo.init', 1);
    }
    request.sendRequest(API, ['a', 'b']);
    await net.lastCall().fail(new HttpFailure('network', true));
    void new Card().ask();
    await net.lastCall().fail(new HttpFailure('network', true));
    EventMgr.off(EventID.ACTION_NOT_SENT);
    EventMgr.off(EventID.NEWS_MISSED);
    // The action stops after saying that it was not sent. The awaited question says so too and
    // then also reports missed news, but without a time, hence three events for two failures.
    const unsent = [EventID.ACTION_NOT_SENT, { Params1: false }];
    expect(heard).toEqual([unsent, unsent, [EventID.NEWS_MISSED, { Params1: false }]]);
  });

  it('without a name resolves with 1 and sends nothing', async () => {
    expect(await request.promiseSend('', [])).toBe(1);
    expect(net.calls).toEqual([]);
  });
});

describe('calls that meet', () => {
  class Shop extends NetRequestBase {
    /**
     * Calls listed in one entry share a line, whichever list they are in. `plant.water` has a line
     * for each first argument, so fields 7 and 8 don't wait for each other. An entry without
     * `changes` affects all questions of the class, and a call that is not listed, such as
     * `exchangeShop.exchange`, is a subject of its own.
     */
    protected override readonly subjects: readonly Subject[] = [
      { inTurn: ['order.flowerRefresh', 'order.flowerComplete'], changes: ['order.flowerInfo'] },
      { alone: ['roleInfo.changeName'], inTurn: ['roleInfo.changePersonalSignature'] },
      { alone: ['plant.water'], perTarget: 1 },
      { atOnce: ['recharge.createOrder'] },
      { inTurn: ['mail.openMail'], changes: ['mail.mailInfo'] },
      { inTurn: ['mail.deleteMail'], isFree: true },
    ];

    ask() {
      return this.sendShared('order.flowerInfo');
    }

    askAnew() {
      return this.sendAnew('order.flowerInfo');
    }

    askMail() {
      return this.sendShared('mail.mailInfo');
    }
  }

  /** The calls in the order in which they were sent, as name and first argument. */
  const sent = () =>
    net.calls.map(({ url }) => {
      // The arguments begin with the token, which is skipped. A question without arguments
      // therefore reads "flowerInfo undefined".
      const [api, [, first]] = JSON.parse(decodeURIComponent(url.split('*=')[1] ?? ''));
      return `${api.split('.')[1]} ${first}`;
    });

  it('go in turn about one subject, and only a repeat of the last in the line is ignored', async () => {
    const shop = new Shop();
    const outcomes: string[] = [];
    const refresh = (slot: number) =>
      shop.sendRequest(
        'order.flowerRefresh',
        [slot],
        () => outcomes.push(`${slot} done`),
        ({ code, isIgnored }) => outcomes.push(`${slot} ${isIgnored ? 'ignored' : code}`),
      );
    // The second 1 and the second 2 each repeat the last in the line and are dropped, but they
    // hear of it only when the call they repeat has ended. The final 1 follows a 2, so it is a new
    // wish and is sent. The refusal with code 5 does not stop the line.
    for (const slot of [1, 1, 2, 2, 1]) refresh(slot);
    expect(sent()).toEqual(['flowerRefresh 1']);
    await net.lastCall().answer({ code: 5 });
    expect(outcomes).toEqual(['1 5', '1 ignored']);
    await net.lastCall().answer({ code: 0 });
    await net.lastCall().answer({ code: 0 });
    expect(sent()).toEqual(['flowerRefresh 1', 'flowerRefresh 2', 'flowerRefresh 1']);
    expect(outcomes.slice(2)).toEqual(['2 done', '2 ignored', '1 done']);
  });

  it('are sent again from a reply, behind those that already wait', async () => {
    const shop = new Shop();
    shop.sendRequest('order.flowerRefresh', [1], () => shop.sendRequest('order.flowerRefresh', [1]));
    shop.sendRequest('order.flowerComplete', [2]);
    // Answers by index, since each call exists only after the one before it has been answered.
    for (let call = 0; call < 3; call++) await net.calls[call]?.answer({ code: 0 });
    expect(sent()).toEqual(['flowerRefresh 1', 'flowerComplete 2', 'flowerRefresh 1']);
  });

  it('are sent after one without an answer, but for its own repeat and those that are not sure of their price', async () => {
    const shop = new Shop();
    const failures: unknown[] = [];
    const refresh = (slot: number, isPriced = false) =>
      shop.sendRequest(
        'order.flowerRefresh',
        [slot],
        undefined,
        (failure) => failures.push([slot, failure.event ?? failure]),
        false,
        (isSure) => isSure || !isPriced,
      );
    // When 1 times out, the later 1 fails with it, although 2 stands between them: the server may
    // have carried out the first. Slot 3 accepts only a sure price and is dropped, even though 2
    // succeeded in the meantime. It carries no `isOutdated`, as its price is merely in doubt.
    for (const slot of [1, 2, 1]) refresh(slot);
    refresh(3, true);
    refresh(4);
    await net.lastCall().fail(new HttpFailure('timeout'));
    expect(failures).toEqual([1, 1].map((slot) => [slot, HttpEvent.TIMEOUT]));
    await net.lastCall().answer({ code: 0 });
    expect(failures.slice(2)).toEqual([[3, { isIgnored: true }]]);
    expect(sent()).toEqual(['flowerRefresh 1', 'flowerRefresh 2', 'flowerRefresh 4']);
  });

  it('fail with the second in a row that gets no answer', async () => {
    const shop = new Shop();
    const failures: unknown[] = [];
    for (const slot of [1, 2, 3, 4])
      shop.sendRequest('order.flowerRefresh', [slot], undefined, ({ event }) => failures.push([slot, event]));
    // The first time-out lets 2 go out, and the second ends the line: 3 and 4 fail with the same
    // event without being sent. The line is then usable again, as slot 5 shows.
    for (const _ of [1, 2]) await net.lastCall().fail(new HttpFailure('timeout'));
    expect(failures).toEqual([1, 2, 3, 4].map((slot) => [slot, HttpEvent.TIMEOUT]));
    shop.sendRequest('order.flowerRefresh', [5]);
    expect(sent()).toEqual(['flowerRefresh 1', 'flowerRefresh 2', 'flowerRefresh 5']);
  });

  it('are not repeated after a lost one until the client has caught up, or can have, unless free or never sent', async () => {
    const shop = new Shop();
    const { clock } = net.engine.platform;
    const unsent = vi.fn();
    EventMgr.on(EventID.ACTION_NOT_SENT, unsent);
    const refresh = (slot: number) => shop.sendRequest('order.flowerRefresh', [slot]);
    const lose = () => net.lastCall().fail(new HttpFailure('timeout'));
    refresh(1);
    // The flag marks a call that never left the device. It is not noted as lost, so the same slot
    // may go out again at once.
    await net.lastCall().fail(new HttpFailure('network', true));
    refresh(1);
    await lose();
    // Slot 1 is refused, as its last call got no answer. Slot 2 is another wish and is sent.
    for (const slot of [1, 2]) refresh(slot);
    await lose();
    clock.pass(1900);
    // Catching up 1900 ms after the loss does not lift the block, so slot 2 is still refused at
    // 2400 ms. The catch-up noted at 2500 ms does, and the call goes out.
    LostActions.noteCaughtUp(100);
    clock.pass(500);
    refresh(2);
    clock.pass(100);
    LostActions.noteCaughtUp(100);
    refresh(2);
    await lose();
    // Without a catch-up the block ends by time alone: slot 2 is refused 119,900 ms after its loss
    // and sent at 120,000 ms.
    clock.pass(119_900);
    refresh(2);
    clock.pass(100);
    refresh(2);
    await lose();
    // Calls that stand alone count as one wish whatever their arguments, so the lost "a" also
    // blocks the "b" that is sent after it.
    for (const name of ['a', 'b']) shop.sendRequest('roleInfo.changeName', [name, false]);
    await lose();
    shop.sendRequest('roleInfo.changeName', ['b', false]);
    shop.sendRequest('exchangeShop.exchange', [1, ['7#2']]);
    await lose();
    // Counts are left out of the comparison: "7#1" is the same wish as the lost "7#2" and is
    // refused, while "8#1" is another item and is sent.
    for (const goods of ['7#1', '8#1']) shop.sendRequest('exchangeShop.exchange', [1, [goods]]);
    await lose();
    for (const _ of [1, 2]) {
      shop.sendRequest('mail.deleteMail', [[1]]);
      await lose();
    }
    expect(sent()).toEqual(
      [1, 1, 2, 2, 2]
        .map((slot) => `flowerRefresh ${slot}`)
        .concat('changeName a', 'exchange 1', 'exchange 1', 'deleteMail 1', 'deleteMail 1'),
    );
    const inDoubt = unsent.mock.calls.map(([{ Params1 }]) => Params1);
    // The first event is for the call that never left. The five others are the refused repeats:
    // slot 1, slot 2 twice, the name "b" and the item "7#1".
    expect(inDoubt).toEqual([false, true, true, true, true, true]);
    EventMgr.off(EventID.ACTION_NOT_SENT);
  });

  it('are called off when their turn finds them no longer wanted', async () => {
    const shop = new Shop();
    let price = 10;
    const onError = vi.fn();
    // The reply's callback runs before the next call gets its turn, so slot 2 is checked against
    // the price of 20 and not the 10 of the moment it was requested.
    shop.sendRequest('order.flowerRefresh', [1], () => (price = 20));
    shop.sendRequest('order.flowerRefresh', [2], undefined, onError, false, () => price === 10);
    shop.sendRequest('order.flowerComplete', [3]);
    await net.lastCall().answer({ code: 0 });
    expect(sent()).toEqual(['flowerRefresh 1', 'flowerComplete 3']);
    expect(onError).toHaveBeenCalledExactlyOnceWith({ isIgnored: true, isOutdated: true });
  });

  it('that stand alone, have a target, or mind nobody keep to that', async () => {
    const shop = new Shop();
    const order = [1, 1, 1, 7] as const;
    shop.sendRequest('roleInfo.changeName', ['a', false]);
    shop.sendRequest('roleInfo.changePersonalSignature', ['s']);
    shop.sendRequest('roleInfo.changeName', ['b', false]);
    for (const field of [7, 8, 7]) shop.sendRequest('plant.water', [[field]]);
    shop.sendRequest('recharge.createOrder', [...order]);
    // Without this second the HTTP layer would drop the equal order as a duplicate, and the test
    // would say nothing about the line.
    net.engine.platform.clock.pass(1000);
    shop.sendRequest('recharge.createOrder', [...order]);
    // Ends the first change of name, which lets the signature go. The name "b" shared that line
    // and was dropped, so it is never sent.
    await net.calls[0]?.answer({ code: 0 });
    expect(sent()).toEqual([
      'changeName a',
      'water 7',
      'water 8',
      'createOrder 1',
      'createOrder 1',
      'changePersonalSignature s',
    ]);
  });

  it('spoil the answers that they cross, and no others', async () => {
    const shop = new Shop();
    shop.sendRequest('order.flowerRefresh', [1]);
    const [first, second, mail] = [shop.ask(), shop.ask(), shop.askMail()];
    const [action, question, mailCall] = net.calls;
    await mailCall?.answer({ code: 0 });
    expect(await mail).toEqual({ code: 0 });
    // This answer comes while the action is still open, so nobody can tell whether it shows the
    // state before or after it. It is discarded, and the question is not repeated until the action
    // has ended. The mail question is not among what the action changes, so its answer counted at
    // once.
    await question?.answer({ code: 0, times: 1 });
    expect(net.calls).toHaveLength(3);
    await action?.answer({ code: 0 });
    await net.engine.advance(0.2);
    expect(net.calls).toHaveLength(4);
    await net.lastCall().answer({ code: 0, times: 2 });
    expect([await first, await second]).toEqual([1, 2].map(() => ({ code: 0, times: 2 })));
    expect(net.calls).toHaveLength(4);
  });

  it('wait for the next answer once one of them has spoilt the last, but for no longer than two calls take', async () => {
    const shop = new Shop();
    let times = 0;
    shop.sendRequest('order.flowerRefresh', [1]);
    void shop.ask().then((reply) => (times = reply?.times ?? 0));
    const [action, question] = net.calls;
    // The condition holds only if the second answer has been handed out before this action is
    // checked, so it tests the order as well as the wait.
    shop.sendRequest('order.flowerComplete', [2], undefined, undefined, false, () => times === 2);
    await question?.answer({ code: 0, times: 1 });
    await action?.answer({ code: 0 });
    await net.engine.advance(0.2);
    expect(sent()).toEqual(['flowerRefresh 1', 'flowerInfo undefined', 'flowerInfo undefined']);
    await net.lastCall().answer({ code: 0, times: 2 });
    await net.engine.advance(0.1);
    expect(sent().slice(3)).toEqual(['flowerComplete 2']);

    void shop.ask();
    await net.engine.advance(1);
    // The answer crosses the open `flowerComplete` and is spoilt. The repeated question is then
    // left unanswered, and slot 3 goes out between 2.4 and 2.6 seconds later all the same. Slot 4
    // stays behind it.
    await net.lastCall().answer({ code: 0 });
    await net.calls[3]?.answer({ code: 0 });
    for (const slot of [3, 4]) shop.sendRequest('order.flowerRefresh', [slot]);
    await net.engine.advance(2.4);
    expect(sent().slice(5)).toEqual(['flowerInfo undefined']);
    await net.engine.advance(0.2);
    expect(sent().slice(6)).toEqual(['flowerRefresh 3']);
  });

  it('do not wait for what is asked because of news', async () => {
    const shop = new Shop();
    shop.sendRequest('order.flowerRefresh', [1]);
    void shop.askAnew();
    const [action, question] = net.calls;
    await question?.answer({ code: 0 });
    await action?.answer({ code: 0 });
    shop.sendRequest('order.flowerComplete', [2]);
    expect(sent().slice(2)).toEqual(['flowerComplete 2']);
  });

  it('news that comes faster than the answers keeps nobody waiting for ever, and the last of it is asked for', async () => {
    const shop = new Shop();
    const answered = vi.fn();
    let latest = 0;
    void shop.ask().then(answered);
    for (let times = 1; times <= 6; times++) {
      // Each piece of news comes while a call is open and so spoils its answer. After five calls
      // the first asker gets the answer with 5 although it is spoilt too. The sixth call meets no
      // more news, and its answer is the one that the last asker gets.
      if (times <= 5) void shop.askAnew().then((reply) => (latest = reply?.times ?? 0));
      await net.lastCall().answer({ code: 0, times });
    }
    expect(answered).toHaveBeenCalledExactlyOnceWith({ code: 0, times: 5 });
    expect([latest, net.calls.length]).toEqual([6, 6]);
  });

  it('a question that is asked again after a while is sent anew, and the first answer counts for all', async () => {
    const shop = new Shop();
    const lost = shop.ask();
    net.engine.platform.clock.pass(1000);
    const anew = shop.ask();
    expect(net.calls).toHaveLength(2);
    await net.lastCall().answer({ code: 0, times: 2 });
    // The older call answers last. Both promises have already been settled by the newer one, so
    // the 1 must not show up.
    await net.calls[0]?.answer({ code: 0, times: 1 });
    expect([await lost, await anew]).toEqual([1, 2].map(() => ({ code: 0, times: 2 })));
  });

  it('a question that is not sent, as the same call is on its way, is answered after that one', async () => {
    const shop = new Shop();
    void shop.ask();
    net.engine.platform.clock.pass(1000);
    void shop.ask();
    await net.calls[0]?.answer({ code: 0, times: 1 });
    // The call sent a moment ago has the same timestamp and is still open, so this question is
    // refused as a duplicate. That call's answer may be older than the news, so it won't do, and a
    // third call goes out once it has ended.
    const late = shop.askAnew();
    expect(net.calls).toHaveLength(2);
    await net.calls[1]?.answer({ code: 0, times: 1 });
    await net.calls[2]?.answer({ code: 0, times: 2 });
    expect(await late).toEqual({ code: 0, times: 2 });
  });
});

describe('an upload', () => {
  it('is ignored only when its body is the same, and reports a failure to its caller alone', async () => {
    const onError = vi.fn();
    request.sendPost(API, ['a', 'b'], upload(1, 2), undefined, onError);
    // The body's text is compared along with the arguments, so only the equal upload is a repeat.
    // The other waits in the same line and goes out once the first has been refused with code 9.
    for (const body of [upload(1, 2), upload(1, 3)]) request.sendPost(API, ['a', 'b'], body);
    await net.lastCall().answer({ code: 9 });
    expect(net.calls.map(({ method, body }) => [method, body?.join()])).toEqual([
      ['POST', '1,2'],
      ['POST', '1,3'],
    ]);
    expect(onError).toHaveBeenCalledExactlyOnceWith({ code: 9 });
    expect(net.events).toEqual([]);
  });
});
