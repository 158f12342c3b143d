import { createHash } from 'node:crypto';
import { ACCOUNT_TOKEN, type HeldCall, startNet } from '@tests/harness/netRig';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import { HttpFailure } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import { CallOrder } from './CallOrder';
import { HttpEvent } from './http/RequestRecord';
import { type Actions, NetRequestBase } from './NetRequestBase';
import { settings } from './settings';

// Any declared call will do: the base treats them all alike.
const API = 'gameLogin.preLogin';
const request = new NetRequestBase();
const upload = (...bytes: number[]) => ({ infoData: btoa(bytes.join()), senddata: Uint8Array.from(bytes) });

afterEach(() => {
  ZqCore.TAUtil = undefined;
});

describe('a request', () => {
  it('is a signed GET whose JSON comes last, with only % and # escaped', () => {
    const net = startNet();
    request.sendGM('roleInfo.changeName', ['a&b#c%41+ "花"', false]);

    const json = `["roleInfo.changeName",["${ACCOUNT_TOKEN}","a&b#c%41+ \\"花\\"",false]]`;
    const signed = `*=${json}&timestamp=${ZqCore.now}&version=1.0.6&${settings.signSuffix}`;
    const sign = createHash('md5').update(signed).digest('hex');
    const head = `http://api.test/game?version=1.0.6&timestamp=${ZqCore.now}&sign=${sign}&*=`;
    expect(net.lastCall()).toMatchObject({ method: 'GET', timeoutMs: 5000 });
    expect(net.lastCall().url).toBe(head + json.replace('#c%41', '%23c%2541'));
    expect(decodeURIComponent(new URL(net.lastCall().url).search).split('*=')[1]).toBe(json);
  });

  it.each([
    ['a plain reply', { code: 0, time: 1 }],
    ['a wrapped reply', { code: 200, data: { code: 0, time: 1 } }],
  ])('hands %s to the analytics and then to the caller', async (_name, body) => {
    const net = startNet();
    const seen: unknown[] = [];
    ZqCore.TAUtil = { check_track_deltaItems: (api) => seen.push(api) };
    request.sendRequest(API, ['a', 'b'], (reply) => seen.push(reply));
    await net.lastCall().answer(body);
    expect(seen).toEqual([API, { code: 0, time: 1 }]);
  });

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
  ])('fails on %s, and can be sent again at once', async (_name, end, { code, event }) => {
    const net = startNet();
    const [onResponse, onError] = [vi.fn(), vi.fn()];
    request.sendRequest(API, ['a', 'b'], onResponse, onError);
    await end(net.lastCall());
    expect(onResponse).not.toHaveBeenCalled();
    expect(onError.mock.calls.map(([failure]) => [failure.code, failure.event])).toEqual([[code, event]]);

    const again = request.promiseSend(API, ['a', 'b'], true);
    await end(net.lastCall());
    expect(await again).toBeUndefined();
    expect(net.events).toEqual([[EventID.NET_ERROR_TIP, { Params1: code }]]);
  });

  it('is dropped silently while the same one of the same second is in flight', async () => {
    const net = startNet();
    const onEither = vi.fn();
    request.sendRequest(API, ['a', 'b']);
    request.sendRequest(API, ['a', 'b'], onEither, onEither);
    expect(net.calls).toHaveLength(1);
    net.engine.platform.clock.pass(1000);
    request.sendRequest(API, ['a', 'b']);
    expect(net.calls).toHaveLength(2);
    for (const call of net.calls) await call.answer({ code: 0 });
    expect(onEither).not.toHaveBeenCalled();
  });

  it('keeps failures of the analytics and of the caller out of the error path', async () => {
    const net = startNet();
    const broken = vi.fn(() => {
      throw new Error('broken');
    });
    const onError = vi.fn();
    ZqCore.TAUtil = { check_track_deltaItems: broken };
    request.sendRequest(API, ['a', 'b'], broken, onError);
    await net.lastCall().answer({ code: 0 });
    expect(broken).toHaveBeenCalledTimes(2);
    expect(onError).not.toHaveBeenCalled();
    expect(net.engine.platform.console.errors).toHaveLength(2);
  });

  it('keeps the token and guild passwords out of the log', async () => {
    const net = startNet();
    request.sendGM('guild.guildInfo', []);
    await net.lastCall().answer({ code: 0, guild: { guildName: 'logged', password: 'secret' } });
    expect(net.log()).toContain('logged');
    request.sendGM('guild.setPassword', [1, 'guild-secret']);
    request.sendGM('plant.water', [[7]]);
    request.sendGM('plant.water', [[7]]);
    await net.lastCall().fail(new HttpFailure('network'));
    expect(net.log()).toContain('不能重复请求');
    expect(net.log()).toContain('["plant.water",[[7]]]');
    expect(net.log()).not.toContain('secret');
  });

  it('without a name resolves with 1 and sends nothing', async () => {
    const net = startNet();
    expect(await request.promiseSend('', [])).toBe(1);
    expect(net.calls).toEqual([]);
  });
});

describe('calls that cross', () => {
  class Shop extends NetRequestBase {
    protected override readonly actions: Actions = [
      'plant.water',
      ['order.flowerRefresh', 'order.flowerComplete'],
      { sameTarget: ['ikebana.offSell', 'order.flowerRefresh'] },
    ];

    ask() {
      return this.sendShared('order.flowerInfo');
    }
  }

  it.each<[string, (call: HeldCall) => Promise<void>]>([
    ['an answer', (call) => call.answer({ code: 0 })],
    ['a refusal', (call) => call.answer({ code: 5 })],
    ['a time-out', (call) => call.fail(new HttpFailure('timeout'))],
  ])('an action is ignored while it is on its way, and works again after %s', async (_name, end) => {
    const net = startNet();
    const shop = new Shop();
    const ignored = vi.fn();
    const act = () => {
      shop.sendRequest('plant.water', [[7]]);
      shop.sendRequest('order.flowerRefresh', [1]);
    };
    act();
    net.engine.platform.clock.pass(1000);
    shop.sendRequest('plant.water', [[7]], ignored, ignored);
    shop.sendRequest('order.flowerRefresh', [2], ignored, ignored);
    shop.sendRequest('order.flowerComplete', [1], ignored, ignored);
    shop.sendRequest('ikebana.offSell', [1], ignored, ignored);
    expect(net.calls).toHaveLength(2);
    shop.sendRequest('plant.water', [[8]]);
    shop.sendRequest('ikebana.offSell', [2]);
    expect(net.calls).toHaveLength(4);

    for (const call of net.calls) await end(call);
    act();
    expect(net.calls).toHaveLength(6);
    expect(ignored).not.toHaveBeenCalled();
  });

  it('an action works again after it was dropped as a duplicate of an outsider', async () => {
    const net = startNet();
    const shop = new Shop();
    request.sendRequest('plant.water', [[7]]);
    shop.sendRequest('plant.water', [[7]]);
    net.engine.platform.clock.pass(1000);
    shop.sendRequest('plant.water', [[7]]);
    expect(net.calls).toHaveLength(2);
  });

  it('an answer that an action has crossed is asked for again, and its items are kept', async () => {
    const net = startNet();
    const shop = new Shop();
    shop.sendRequest('order.flowerRefresh', [1]);
    const [first, second] = [shop.ask(), shop.ask()];
    const [action, question] = net.calls;
    await question?.answer({ code: 0, times: 1, deltaItems: ['7#-1'] });
    expect(net.calls).toHaveLength(2);
    await action?.answer({ code: 0 });
    expect(net.calls).toHaveLength(3);
    await net.lastCall().answer({ code: 0, times: 2, deltaItems: ['8#1'] });
    expect(await first).toEqual({ code: 0, times: 2, deltaItems: ['7#-1', '8#1'] });
    expect(await second).toEqual({ code: 0, times: 2, deltaItems: [] });
    expect(net.calls).toHaveLength(3);
  });

  it('news that comes faster than the answers does not keep the asker waiting for ever', async () => {
    const net = startNet();
    const order = new CallOrder();
    class Guild extends Shop {
      protected override readonly order = order;
    }
    const answered = vi.fn();
    void new Guild().ask().then(answered);
    for (let times = 1; times <= 10; times++) {
      order.noteChange();
      await net.lastCall().answer({ code: 0, times });
    }
    expect(answered).toHaveBeenCalledExactlyOnceWith({ code: 0, times: 5, deltaItems: [] });
  });

  it('the items of a crossed answer come with the next one that arrives', async () => {
    const net = startNet();
    const shop = new Shop();
    shop.sendRequest('order.flowerRefresh', [1]);
    const lost = shop.ask();
    const [action, question] = net.calls;
    await question?.answer({ code: 0, deltaItems: ['7#-1'] });
    await action?.answer({ code: 0 });
    await net.lastCall().fail(new HttpFailure('timeout'));
    expect(await lost).toBeUndefined();
    const next = shop.ask();
    await net.lastCall().answer({ code: 0 });
    expect(await next).toEqual({ code: 0, deltaItems: ['7#-1'] });
    const last = shop.ask();
    await net.lastCall().answer({ code: 0 });
    expect(await last).toEqual({ code: 0, deltaItems: [] });
  });
});

describe('an upload', () => {
  it('has no time-out, and is a duplicate only when its body is the same', () => {
    const net = startNet();
    for (const body of [upload(1, 2), upload(1, 2), upload(1, 3)]) request.sendPost(API, ['a', 'b'], body);
    expect(net.calls.map(({ method, body, timeoutMs }) => [method, body?.join(), timeoutMs])).toEqual([
      ['POST', '1,2', undefined],
      ['POST', '1,3', undefined],
    ]);
  });

  it('reports a failure to its caller only', async () => {
    const net = startNet();
    const onError = vi.fn();
    request.sendPost(API, ['a', 'b'], upload(1), undefined, onError);
    await net.lastCall().answer({ code: 9 });
    expect(onError).toHaveBeenCalledExactlyOnceWith({ code: 9 });
    expect(net.events).toEqual([]);
  });
});
