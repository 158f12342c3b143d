/*
 * Drives the request families through SDKManager against a scripted FakeHost, or against no host
 * at all. A test tells the host to ignore or fail the next request of a given command and
 * subcommand, calls a family method, and then checks what the host recorded, what the promise gave
 * and what the account or the log holds. Replies and pushes can also be delivered by hand, which
 * lets a test choose their order.
 */
import { FakeHost } from '@tests/harness/FakeHost';
import { startNet } from '@tests/harness/netRig';
import { describe, expect, it, vi } from 'vitest';
import { Dictionary } from '@/base/Dictionary';
import { GameCtrl, GameState } from '@/launcher/GameCtrl';
import { SDKManager } from './SDKManager';
import { SDK_CMD } from './SDKMessage';
import { SDK_SubCMD_AD, SDK_SubCMD_Quick, SDK_SubCMD_Share, SDK_SubCMD_Think } from './SDKSubCommands';
import { SDKThinkUtil } from './SDKThinkUtil';

function startSdk(host?: FakeHost) {
  const net = startNet({ host });
  SDKManager.Instance.InitAll();
  return { ...net, sdk: SDKManager.Instance };
}

function startAndroid() {
  const host = new FakeHost();
  return { ...startSdk(host), host };
}

it('without a host every request succeeds and the account stays as it was', async () => {
  const { sdk, account } = startSdk();
  expect(await sdk.quick.initAndLogin()).toBe(true);
  // The id is 2 because requests are numbered across families and the login before took 1. The
  // result is the request's own payload, handed back.
  expect(await sdk.ad.isReady()).toMatchObject({ reqid: 2, code: 0, result: { subcmd: 7 } });
  expect(account.platform).toBe('dev');
});

describe('with a host', () => {
  it('a request is settled by its own first sound reply', async () => {
    const { sdk, host, engine, log } = startAndroid();
    // Keeps the request open, so that the deliveries below decide how it ends.
    host.ignoreNext(SDK_CMD.AD, SDK_SubCMD_AD.req_load);
    const loaded = sdk.ad.load();
    // A second InitAll must keep the sender that is waiting for the reply, and must send nothing:
    // the host still has one request.
    sdk.InitAll();
    expect(JSON.stringify(host.requests)).toBe('[{"reqid":1,"env":"release","cmd":1,"reqdata":{"subcmd":2}}]');

    // None of these can be read: the first two hold characters outside the Base64 alphabet, and
    // the third decodes to text that is no JSON. They account for the three errors, whose log
    // lines must not quote the decoded text.
    for (const payload of [' ', 'a-b', btoa('secret')]) host.deliverText('onResponse', payload);
    // Three near misses follow, with a wrong id, a wrong command and an unknown kind word. They
    // carry code -1, so the final code 0 shows that none of them settled the request.
    host.deliver('onResponse', { reqid: 2, cmd: SDK_CMD.AD, code: -1 });
    host.deliver('onResponse', { reqid: 1, cmd: SDK_CMD.Test, code: -1 });
    host.deliver('onOther', { reqid: 1, cmd: SDK_CMD.AD, code: -1 });
    host.deliver('onAsyncCall', { reqid: 1, cmd: SDK_CMD.AD, code: 0 });
    // Comes after the sound reply and must not change the outcome.
    host.deliver('onResponse', { reqid: 1, cmd: SDK_CMD.AD, code: -1 });
    expect(await loaded).toMatchObject({ code: 0 });
    expect(engine.platform.console.errors).toHaveLength(3);
    expect(log()).not.toContain('secret');
  });

  it('only a payment that went through changes the order ids', async () => {
    const { sdk, host, account } = startAndroid();
    GameCtrl.Instance.SetState(GameState.Launch);
    await sdk.quick.pay('order-1', 1001, '钻石', '一袋钻石', 6);
    expect(host.payments).toMatchObject([
      {
        orderInfo: { CpOrderID: 'order-1', GoodsID: '1001', Count: 1, Amount: 6, Price: 6 },
        roleInfo: { ServerID: '1', PartyId: '1', Friendlist: '无' },
      },
    ]);

    // The role info depends on the game state: PartyId is '1' during Launch and empty here.
    GameCtrl.Instance.SetState(GameState.GameRuning);
    host.failNext(SDK_CMD.Quick, SDK_SubCMD_Quick.req_pay);
    await expect(sdk.quick.pay('order-2', 1001, '', '', 6)).rejects.toMatchObject({ code: -1 });
    expect(host.payments[1]?.roleInfo).toMatchObject({ PartyId: '', GameUserLevel: '1' });
    // Both ids still belong to the first order, although the second payment was attempted after
    // it.
    expect(account).toMatchObject({ sdkOrderId: 'channel-order-1', cpOrderId: 'order-1' });
  });

  // Pushes 4, 5 and 6 mean loaded, ended and closed. A repeated push is heard once, and in the
  // second row nothing is heard after the close; 7 calls none of the three callbacks.
  it.each([
    { pushes: [4, 5, 5, 6, 6], heard: ['load', 'end', 'closed'] },
    { pushes: [7, 6, 5, 4], heard: ['closed'] },
  ])('the pushes $pushes reach the latest ad as $heard', async ({ pushes, heard }) => {
    const { sdk, host } = startAndroid();
    host.ignoreNext(SDK_CMD.AD, SDK_SubCMD_AD.req_play);
    const called = vi.fn();
    void sdk.ad.playstart(() => called('earlier'));
    // ignoreNext covers a single request, so the second play needs its own.
    host.ignoreNext(SDK_CMD.AD, SDK_SubCMD_AD.req_play);
    // The end callback comes first in the argument list, before load and closed.
    void sdk.ad.playstart(
      () => called('end'),
      () => called('load'),
      () => called('closed'),
    );
    for (const subcmd of pushes) host.push(SDK_CMD.AD, subcmd);
    expect(called.mock.calls.flat()).toEqual(heard);
  });

  it('a share carries the downloaded picture, or goes ahead without one', async () => {
    const { sdk, host } = startAndroid();
    await sdk.share.WxShare('title', 'text', 0);
    // The download now fails, getSharePic turns that into "", and the share is still sent with an
    // empty thumbPath.
    host.downloadsFail = true;
    await sdk.share.WxShare('title', 'text', 0);
    expect(host.downloads[0]).toMatch(/kvra_v1\/txtAsset\/wx_share\/share.jpg$/);
    expect(host.dataOf(SDK_CMD.Share, SDK_SubCMD_Share.req_share)).toMatchObject([
      { thumbPath: '/data/files/wxshare.jpg', webpageUrl: 'http://game.test/kvra/index.html' },
      { thumbPath: '' },
    ]);
  });

  it('reports reach the host in order inside the call, and a failed one harms nobody', async () => {
    const { sdk, host, account, engine } = startAndroid();
    account.userLevel = 4;
    const item = new Dictionary<string, unknown>();
    item.add('item_id', 1);
    host.failNext(SDK_CMD.Think, SDK_SubCMD_Think.req_track);
    void sdk.think.track('draw_draw', { items: [item] });
    SDKThinkUtil.UserLogin('35');
    // Built from local time and passed in seconds, so the expected text is the same in any time
    // zone. Month 2 is March.
    SDKThinkUtil.LoginUseSet(new Date(2025, 2, 7, 9, 5, 3).getTime() / 1000);
    void sdk.gravity.trackAdShowEvent();
    // Nothing has been awaited yet, so this passes only if the reports are sent synchronously. The
    // Dictionary must arrive as a plain object.
    expect(host.requests.map(({ reqdata }) => reqdata.data)).toEqual([
      { player_level: 4 },
      { properties: { eventName: 'draw_draw', properties: { items: [{ item_id: 1 }] } }, traceKey: 'draw_draw' },
      '35',
      { last_login_time1: '2025-03-07 09:05:03' },
      { adType: 'reward' },
    ]);
    // Gives the failed track time to play out; its promise was discarded, so a rejection would
    // have no handler.
    await engine.platform.settle();
    expect(engine.platform.console.errors).toEqual([]);
  });
});
