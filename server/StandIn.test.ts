import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { describe, expect, it } from 'vitest';
import { Currency, defineModule } from './kit';
import { MemoryStore } from './storage/Store';
import { APPLE, HAT, HAT_SECONDS, orchard, startOrchard } from './testing/orchard';
import { devLoginArgs, outcomeOf, replyOf, signedUrl, TEST_ORIGIN, type TestServer } from './testing/TestServer';
import { tempFolder } from './testing/tempFolder';

function get(server: TestServer, url: string) {
  return server.standIn.handleHttp({ method: 'GET', url });
}

describe('logging in', () => {
  it('registers an open id once, and a later login ends the earlier run', async () => {
    const server = await startOrchard();
    const first = await server.login('ann');
    const second = await server.login('ann');
    expect(first.login).toMatchObject({ register: true, reqTime: server.now, gameWssUrl: 'ws://stand-in.test/ws/msg' });
    expect(second.login).toMatchObject({ register: false, userId: first.userId });
    expect(second.count(Currency.gold)).toBe(100);
    expect((await server.login('bob')).userId).not.toBe(first.userId);

    // The old run gets one last frame that names the reason. Then both of its sockets are closed
    // and its token stops working.
    expect(first.msg.frames.map((frame) => outcomeOf(JSON.parse(frame)))).toEqual(['LoggedInElsewhere']);
    expect([first.msg.isOpen, first.chat.isOpen]).toEqual([false, false]);
    expect(await first.attempt('orchard.echo', '')).toBe('BadToken');
  });

  it('lets a channel player in only with what the pre-login handed out', async () => {
    const server = await startOrchard();
    const preLogin = async (token: string) =>
      replyOf(await get(server, signedUrl('', 'gameLogin.preLogin', ['quick', 'u1'], { channel_code: '7', token })));
    const login = async (...args: string[]) => outcomeOf(await server.send('gameLogin.login', args));
    expect(outcomeOf(await preLogin(''))).toBe('BadCredentials');

    const { openId, token, salt } = await preLogin('a&b=c+');
    // These are the token and salt of a dev login for the same open id; under 'quick' they are
    // refused.
    const [, , , devToken, devSalt] = devLoginArgs(openId);
    expect(await login(openId, 'quick', 'quick', devToken, devSalt)).toBe('BadCredentials');
    // The pair that was handed out counts only with its own open id and with 'quick'. The refusals
    // do not use it up, as the last login still gets in with it.
    expect(await login('7_u2', 'quick', 'quick', token, salt)).toBe('BadCredentials');
    expect(await login(openId, 'dev', '1.0.6', token, salt)).toBe('BadCredentials');
    expect(await login(openId, 'quick', 'quick', token, salt)).toBe('ok');
    // Of a login's args only the first three are remembered, and the token is the fourth.
    expect(JSON.stringify(server.standIn.requests)).not.toContain(token);
  });
});

describe('a request', () => {
  it('is refused when it is malformed, forged or unknown', async () => {
    const server = await startOrchard();
    const ann = await server.login();
    const { token } = ann.login;
    const url = (api: string, ...args: unknown[]) => signedUrl(TEST_ORIGIN, api, args);
    // Swapping 'yes' for 'no' after signing leaves the signature of other args. Plain objects
    // inherit a 'constructor', so a careless lookup by name would find one. User id 1 passes as an
    // argument and fails only when the player is looked up.
    const cases = [
      ['BadRequest', '/api9/api'],
      ['BadRequest', '/api9/api?*=%E0%A4'],
      ['BadRequest', '/api9/api?sign=1&*={}'],
      ['BadRequest', url('orchard.save', token)],
      ['BadSignature', url('orchard.echo', token, 'yes').replace('yes', 'no')],
      ['BadToken', url('orchard.echo', null, 'x')],
      ['BadToken', url('orchard.echo', '', 'x')],
      ['UnknownApi', url('constructor', token)],
      ['BadArguments', url('orchard.echo', token, 1)],
      ['BadArguments', url('orchard.buyFor', token, ann.userId, -1)],
      ['BadArguments', url('orchard.buyFor', token, ann.userId, 0.5)],
      ['NoSuchPlayer', url('orchard.buyFor', token, 1, 1)],
    ] as const;
    for (const [outcome, address] of cases) expect(outcomeOf(replyOf(await get(server, address)))).toBe(outcome);
    expect(await ann.upload('orchard.save', new Uint8Array(100_000))).toBe('BodyTooLarge');
    expect(ann.count(Currency.gold)).toBe(100);
  });

  it('changes every player it touches or none, and pushes only after its reply', async () => {
    const server = await startOrchard();
    const [ann, bob] = [await server.login('ann'), await server.login('bob')];
    // 11 apples cost 110 gold, more than the 100 she has.
    expect(await ann.attempt('orchard.buyFor', bob.userId, 11)).toBe('NotEnoughGold');
    await expect(bob.attempt('orchard.crash')).rejects.toThrow('A bug');
    expect([bob.count(APPLE), bob.pushes]).toEqual([0, []]);

    // handleHttp does not tick, which leaves a moment between reply and pushes: Bob already has
    // the 3 apples but not yet his push.
    const reply = replyOf(await get(server, signedUrl('', 'orchard.buyFor', [ann.login.token, bob.userId, 3])));
    expect(reply).toEqual({ code: 0, deltaItems: [`${Currency.gold}#-30`] });
    expect([bob.count(APPLE), bob.pushes]).toEqual([3, []]);
    server.advance(0);
    expect([ann.pushes, bob.pushes]).toEqual([[], [{ notifyType: 13, redDotType: 3 }]]);
  });

  it('can be failed, lost or delayed on order', async () => {
    const server = await startOrchard();
    const { faults, requests } = server.standIn;
    const ann = await server.login();
    const answers: number[] = [];
    const buy = () =>
      get(server, signedUrl('', 'orchard.buyFor', [ann.login.token, ann.userId, 1])).then(({ status }) =>
        answers.push(status),
      );
    // Each buy takes one mishap, in this order. The pattern also fits orchard.echo, so the lost
    // buy has to come before the echo below, which would otherwise stay unanswered.
    faults.fail('orchard.buyFor', { status: 502 });
    faults.lose(/^orchard/);
    faults.delay('orchard.buyFor', 2000);
    await buy();
    // Awaiting this would hang the test, since a lost call's promise never settles.
    buy();
    const delayed = buy();
    server.advance(1);
    await ann.attempt('orchard.echo', '');
    // Only the delayed buy has run, hence one apple. Its reply and its push are both held back.
    expect([answers, ann.pushes, ann.count(APPLE)]).toEqual([[502], [], 1]);

    server.advance(1);
    // A tick that releases a reply sends no pushes, so the push needs one more tick, even if no
    // time passes.
    await delayed;
    expect([answers, ann.pushes]).toEqual([[502, 200], []]);
    server.advance(0);
    expect(ann.pushes).toHaveLength(1);
    // A failed or lost call never reaches perform, which sets the code.
    expect(requests.filter(({ api }) => api === 'orchard.buyFor').map(({ code }) => code)).toEqual([
      undefined,
      undefined,
      0,
    ]);
  });

  it('can hold back a reply alone, or the request itself', async () => {
    const server = await startOrchard();
    const { faults } = server.standIn;
    const ann = await server.login();
    const seen = (answered: boolean) => [ann.count(APPLE), ann.pushes.length, answered];
    // With a held reply the purchase and its push are through at half time. A held request has
    // changed nothing by then, so the second round still shows the first round's apple and push,
    // and reaches [2, 2, true] only at its end.
    for (const [hold, early] of [
      ['delayReply', [1, 1, false]],
      ['delayRequest', [1, 1, false]],
    ] as const) {
      faults[hold]('orchard.buyFor', 1000);
      let answered = false;
      const call = get(server, signedUrl('', 'orchard.buyFor', [ann.login.token, ann.userId, 1])).then(() => {
        answered = true;
      });
      server.advance(0.5);
      expect(seen(answered), hold).toEqual(early);
      server.advance(0.5);
      await call;
      server.advance(0);
      expect(seen(answered), hold).toEqual(hold === 'delayReply' ? [1, 1, true] : [2, 2, true]);
    }
  });
});

describe('the item ledger', () => {
  it('sums a list before saying that it is affordable', async () => {
    const ann = await (await startOrchard()).login();
    // Each 60 is affordable alone, but together they make 120. Exactly 100 is still enough.
    const twice = `${Currency.gold}#60;${Currency.gold}#60`;
    expect(ann.edit((_, { items }) => [items.has(twice), items.has(Currency.gold, 100)])).toEqual([false, true]);
    expect(() => ann.edit((_, { items }) => items.take(twice))).toThrow('NotEnoughGold');
  });

  it('spends timed instances soonest first, and counts one through its last second', async () => {
    const server = await startOrchard();
    const ann = await server.login();
    // The given hats form instance 1 and the lent one instance 2, which ends in 5 seconds. Taking
    // 2 uses up instance 2 first and then one hat of instance 1, so one is left.
    const delta = ann.edit((_, { items }) => {
      items.give(HAT, 2);
      items.lend(HAT, 1, 5);
      items.take(HAT, 2);
      return items.delta;
    });
    const { now } = server;
    expect(delta).toEqual([`${HAT}#2#1#${now + HAT_SECONDS}`, `${HAT}#1#2#${now + 5}`, `${HAT}#-1#2`, `${HAT}#-1#1`]);
    server.advance(HAT_SECONDS);
    expect(ann.count(HAT)).toBe(1);
    server.advance(1);
    expect(ann.edit((_, { items }) => [items.bag, items.timeBag])).toEqual([[], []]);
  });
});

describe('modules', () => {
  it('hear each other, and what a listener gives joins the same delta', async () => {
    const cashback = defineModule({
      on: { itemGained: (ctx, { itemId, count }) => itemId === APPLE && ctx.items.give(Currency.gold, count) },
    });
    const server = await startOrchard({ modules: [orchard, cashback] });
    const ann = await server.login();
    const { deltaItems } = await server.send('orchard.buyFor', [ann.login.token, ann.userId, 2]);
    // The listener runs between the gain of the apples and the payment. Its 2 gold stay an entry
    // of their own and are not netted against the 20.
    expect(deltaItems).toEqual([`${APPLE}#2`, `${Currency.gold}#2`, `${Currency.gold}#-20`]);
  });

  it('hear the seconds pass only for players who are online', async () => {
    const ripening = defineModule({ on: { secondPassed: (ctx) => ctx.items.give(APPLE) } });
    const server = await startOrchard({ modules: [ripening] });
    const [ann, bob] = [await server.login('ann'), await server.login('bob')];
    // Seconds are announced only to players with an open msg socket.
    bob.msg.close();
    for (const seconds of [1, 0.5, 0.5]) server.advance(seconds);
    expect([ann.count(APPLE), bob.count(APPLE)]).toEqual([2, 0]);
  });

  it('may not serve one call twice', async () => {
    await expect(startOrchard({ modules: [orchard, orchard] })).rejects.toThrow('orchard.echo');
  });

  it('add their slices to accounts that are older than they are', async () => {
    const store = new MemoryStore();
    await (await startOrchard({ store })).login();
    // The stored account already has this slice, so its factory must not run; only the missing
    // trees are made.
    const state = { account: () => expect.unreachable(), trees: () => ['oak'] };
    const server = await startOrchard({
      store,
      modules: [{ state, fields: { 'gameLogin.login': () => ({ guideId: 3 }) } }],
    });
    const ann = await server.login();
    expect(ann.login.guideId).toBe(3);
    // Sample players are seeded only if the archive holds none, so a second start on the same
    // store leaves the number of users at 3.
    expect(ann.edit((player, ctx) => [player, ctx.userIds.length])).toMatchObject([{ trees: ['oak'] }, 3]);
  });
});

it('serves the CDN to every platform, and nothing outside its root', async () => {
  const folder = tempFolder();
  mkdirSync(join(folder, 'site/cdn/web'), { recursive: true });
  writeFileSync(join(folder, 'site/cdn/web/rs.txt'), 'a.png#1');
  // Lies one level above the static root, just where '/cdn/../../secret.txt' leads.
  writeFileSync(join(folder, 'secret.txt'), 'secret');
  const server = await startOrchard({ staticRoot: join(folder, 'site') });
  // The first request for the file uses this up, so the order of the cases matters: 500, then 200.
  server.standIn.faults.fail('rs.txt');
  const cases = [
    ['/cdn/web/rs.txt', 500],
    ['/cdn/web/rs.txt?ts=5', 200],
    ['/cdn/apk/rs.txt', 200],
    ['/cdn/web', 404],
    ['/cdn/../../secret.txt', 403],
    ['/cdn/%2e%2e%2f..%5csecret.txt', 403],
    ['/cdn/%00', 400],
    ['/cdn/%', 400],
  ] as const;
  for (const [path, status] of cases) expect([path, (await get(server, path)).status]).toEqual([path, status]);
});
