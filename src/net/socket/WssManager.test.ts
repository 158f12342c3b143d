/*
 * Checks how the two game sockets win back a lost connection, pass frames to handlers and set the
 * server time. All but the map-entry case begin with `startConnected`, then play the server
 * through `lastSocket` and move the test clock by hand. They assert what shows from outside:
 * events, handler calls, sockets made and frames sent. `lastSocket` has to be asked again after a
 * reconnection, because a new attempt opens a new socket.
 */
import { ACCOUNT_TOKEN, startNet } from '@tests/harness/netRig';
import { describe, expect, it, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import { ZqCore } from '@/launcher/ZqCore';
import { NetRequestBase } from '../NetRequestBase';
import { HeartBeat } from './HeartBeat';
import { Wss_ChatCmd, Wss_NotifyType, Wss_RelayPush, Wss_RelayReq } from './WssEnums';
import { WssManager } from './WssManager';

/**
 * Gives `None` a payload type, so that the handlers below can read `msgData.note`. It exists for
 * the type checker alone.
 */
declare module '../ApiMap' {
  interface NotifyMap {
    [Wss_NotifyType.None]: { note: string };
  }
}

/**
 * Only the chat socket announces its opening, hence one event for two accepted sockets.
 * `splice(0)` also empties the list, so later checks see just what their test causes. The spies
 * are registered after the opening and count nothing of it.
 */
async function startConnected() {
  const net = startNet();
  const wss = WssManager.Instance;
  await wss.__start_async_cb_();
  for (const socket of net.sockets) socket.accept();
  await net.engine.platform.settle();
  expect(net.events.splice(0)).toEqual([[EventID.WSS_CONNECTED, { Params1: 2, Params2: true }]]);
  const [onDisconnect, onReconnect] = [vi.fn(), vi.fn()];
  wss.SetReConnectedHandlers(onDisconnect, onReconnect);
  // Needs a socket that is still connecting. At 2999 ms the refused socket must still be the
  // latest; the last millisecond brings the next attempt, if one is left.
  const refuse = (name: 'msg' | 'chat', attempts: number) => {
    for (let attempt = 0; attempt < attempts; attempt++) {
      const socket = net.lastSocket(name);
      socket.refuse();
      net.engine.platform.clock.pass(2999);
      expect(net.lastSocket(name)).toBe(socket);
      net.engine.platform.clock.pass(1);
    }
  };
  return { ...net, wss, onDisconnect, onReconnect, refuse };
}

describe('reconnection', () => {
  it('tries every 3 s, and after a success allows ten more tries before it gives up', async () => {
    const net = await startConnected();
    net.lastSocket('msg').close();
    net.refuse('msg', 2);
    net.lastSocket('msg').accept();
    expect([net.onDisconnect.mock.calls.length, net.onReconnect.mock.calls.length]).toEqual([3, 1]);

    // Puts 3 s between the last try and the next loss, so that the close is followed by a try at
    // once. Otherwise `refuse` would meet a socket that is already closed.
    net.engine.platform.clock.pass(3000);
    net.lastSocket('msg').close();
    // The close started one try and nine refusals start nine more: ten are used, with no event
    // yet. Refusing the tenth gives up, and `onDisconnect` stands at 3 + 10 = 13.
    net.refuse('msg', 9);
    expect(net.events).toEqual([]);
    net.refuse('msg', 1);
    expect(net.events).toEqual([
      [EventID.WSS_CONNECTED, { Params1: 1, Params2: false }],
      [EventID.WSS_CLOSE, undefined],
    ]);
    expect(net.onDisconnect).toHaveBeenCalledTimes(13);
    expect(net.lastSocket('msg')).toMatchObject({ state: 'closed', url: `ws://api.test/msg/?token=${ACCOUNT_TOKEN}` });
    expect(net.log()).not.toContain(ACCOUNT_TOKEN);
  });

  it('starts at once after a loss, but 3 s after the last try at a server that closes what it has accepted', async () => {
    const net = await startConnected();
    const { clock } = net.engine.platform;
    const triedAt: number[] = [];
    const startMs = clock.elapsed();
    net.onDisconnect.mockImplementation(() => triedAt.push(clock.elapsed() - startMs));
    // The 100 rounds of 100 ms cover 10 s. The try at 0 is accepted at 100 ms and closed at once,
    // yet the next one waits until 3000.
    for (let closes = 0; closes < 100; closes++) {
      net.lastSocket('msg').close();
      clock.pass(100);
      if (net.lastSocket('msg').state === 'connecting') net.lastSocket('msg').accept();
    }
    expect(triedAt).toEqual([0, 3000, 6000, 9000]);
  });

  it('gives the chat socket up without troubling the player', async () => {
    const net = await startConnected();
    net.lastSocket('chat').close();
    net.refuse('chat', 10);
    // Unlike the msg socket, chat gives up without `WSS_CLOSE` and has no `onAttempt` to call.
    expect(net.events).toEqual([[EventID.WSS_CONNECTED, { Params1: 2, Params2: false }]]);
    expect(net.onDisconnect).not.toHaveBeenCalled();
  });

  it('stops for both sockets after a fatal frame', async () => {
    const net = await startConnected();
    net.lastSocket('msg').receive({ code: 7 });
    for (const socket of net.sockets) socket.close();
    await net.wss.__start_async_cb_();
    expect(net.events).toEqual([[EventID.WSS_CLOSE, { Params1: 4, Params2: 7 }]]);
    // A third socket would mean that a close or the new map entry had started another attempt.
    expect(net.sockets).toHaveLength(2);
  });

  it('is not disturbed by a map entry', async () => {
    const net = startNet();
    const onReconnect = vi.fn();
    WssManager.Instance.SetReConnectedHandlers(() => {}, onReconnect);
    await WssManager.Instance.__start_async_cb_();
    net.lastSocket('msg').refuse();
    await WssManager.Instance.__start_async_cb_();
    net.lastSocket('msg').accept();
    // Two sockets come from the first entry and one replaces the refused msg socket. The chat
    // socket, still connecting, must not get a second one.
    expect(net.sockets).toHaveLength(3);
    expect(onReconnect).toHaveBeenCalledOnce();
  });

  it('can be tried with TestClose', async () => {
    const net = await startConnected();
    const first = net.lastSocket('msg');
    net.wss.TestClose();
    net.engine.platform.clock.pass(2000);
    expect([first.closeCode, net.lastSocket('msg').state]).toEqual([4444, 'connecting']);
  });
});

describe('frames', () => {
  const notify = (note: string) => ({ msgType: 'notify', data: { notifyType: Wss_NotifyType.None, note } });

  it('reach one handler per target, and a removal counts from the next frame', async () => {
    const { wss, lastSocket } = await startConnected();
    const heard: string[] = [];
    const [first, second] = [{}, {}];
    wss.onMsg(Wss_NotifyType.None, () => heard.push('replaced'), first);
    wss.onMsg(Wss_NotifyType.None, ({ msgData }) => heard.push(`second ${msgData.note}`), second);
    const removeSecond = () => {
      heard.push('first');
      wss.offMsgTar(Wss_NotifyType.None, second);
    };
    wss.onMsg(Wss_NotifyType.None, removeSecond, first);
    // Frame a reaches `second` although `first` has just removed it; b no longer does. The broken
    // frame and the one without data reach nobody.
    for (const frame of [notify('a'), '{broken', { msgType: 'notify' }, notify('b')]) lastSocket('msg').receive(frame);
    // With a handler given, the target is ignored: this removes the registration of `first`, so c
    // is not heard.
    wss.offMsg(Wss_NotifyType.None, removeSecond, second);
    lastSocket('msg').receive(notify('c'));
    expect(heard).toEqual(['first', 'second a', 'first']);
  });

  it('fill the one record of their registration', async () => {
    const { wss, lastSocket } = await startConnected();
    const [heard, params] = [new Set<object>(), 'mine'];
    wss.onMsg(Wss_NotifyType.None, (record) => heard.add(record), heard, params);
    for (const frame of [notify('a'), notify('b')]) lastSocket('msg').receive(frame);
    // The set holds one object because each frame overwrites the same record. A handler that keeps
    // it sees the newest data, here b.
    expect([...heard]).toEqual([{ notifyType: Wss_NotifyType.None, msgData: notify('b').data, params }]);
  });

  it('of chat and relay keep a "|" in their data, in both directions', async () => {
    const { wss, lastSocket } = await startConnected();
    const heard: unknown[] = [];
    wss.onChat(Wss_RelayPush.T8_Chat, ({ msgData }) => heard.push(msgData), heard);
    wss.onRelay(Wss_RelayPush.T3_Home_Relay, ({ msgData }) => heard.push(msgData), heard);
    // The broken JSON and the pong, which has no type digit, are dropped. In the last frame three
    // fields leave no data, so `dataJson` is undefined rather than empty.
    for (const frame of ['812|4|{"t":"a|b"}', '812|4|{broken', '[pong]', '345|1|35|0|1', '345|2|35']) {
      lastSocket('chat').receive(frame);
    }
    expect(heard).toMatchObject([
      { objectId: 8, targetId: 12, chatCmd: 4, chatData: { t: 'a|b' } },
      { PushType: 3, groupId: 45, relayCmd: 1, senderUserid: 35, dataJson: '0|1' },
      { relayCmd: 2, dataJson: undefined },
    ]);

    wss.SendChat(Wss_RelayReq.T7_Chat, Wss_ChatCmd.C4_World, { targetId: 12, data: '{"t":1}' });
    new NetRequestBase().sendRelay(Wss_RelayReq.T1_Home_Call, 1, [45, '0|1']);
    expect(lastSocket('chat').sent).toEqual(['712|4|{"t":1}', '145|1|0|1']);
  });
});

it('the heartbeat pings both sockets every 30 s while it runs, and a prompt answer sets the clock', async () => {
  const { engine, lastSocket } = await startConnected();
  const heartBeat = new HeartBeat();
  heartBeat.Start();
  heartBeat.Start();
  engine.frames(31 * 60);
  const answer = (serverTime: number) => lastSocket('msg').receive({ msgType: 'game.ping', data: { serverTime } });
  // The 0 is below the lowest time accepted, so the clock keeps the first answer.
  for (const serverTime of [1_900_000_000, 0]) answer(serverTime);
  expect(ZqCore.now).toBe(1_900_000_000);

  engine.frames(30 * 60);
  heartBeat.Stop();
  engine.frames(31 * 60);
  expect(lastSocket('msg').sent).toEqual(['["game.ping",[]]', '["game.ping",[]]']);
  expect(lastSocket('chat').sent).toEqual(['[chat:game.ping]', '[chat:game.ping]']);
  // Settles the second ping. Left open, its time would be kept by the next ping, and the
  // measurements below would start from it.
  answer(1_900_000_000);

  heartBeat.doHeartBeat();
  engine.platform.clock.pass(3_600_000);
  // On waking, the next ping may go out before the answer that lay waiting is read.
  heartBeat.doHeartBeat();
  const { now } = ZqCore;
  // The second ping kept the time of the first, so this answer counts as an hour late and is
  // dropped. It also clears that time, which lets the next answer set the clock.
  answer(now - 3600);
  expect(ZqCore.now).toBe(now);
  answer(now + 5);
  expect(ZqCore.now).toBe(now + 5);

  // This one is swallowed by a connection that breaks.
  heartBeat.doHeartBeat();
  // Reopening must forget the lost ping. Otherwise the next answer would seem 10 s old, over the 2
  // s limit, and be dropped.
  engine.platform.clock.pass(10_000);
  lastSocket('msg').close();
  lastSocket('msg').accept();
  heartBeat.doHeartBeat();
  answer(now + 20);
  expect(ZqCore.now).toBe(now + 20);
});
