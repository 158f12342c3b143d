/*
 * Takes the game through its start screen, login, reloads, lost sockets and logging, with a
 * harness standing in for the server, the storage and, in some runs, an Android host. Cases about
 * logging in start with `enter: false` and go on from BeginStartView, while those about the
 * running game start with a settled player. Faults are set before the action they should hit.
 */
import { inspect } from 'node:util';
import { FakeHost } from '@tests/harness/FakeHost';
import { type Game, startGame } from '@tests/harness/Game';
import { startOnHost } from '@tests/harness/onHost';
import { settledPlayer } from '@tests/harness/players';
import { noticeText } from '@tests/harness/sample';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { openRechargeShop, take } from '@tests/harness/steps/purchase';
import { expect, it, vi } from 'vitest';
import { SDK_CMD } from '@/net/sdk/SDKMessage';
import { SDK_SubCMD_Quick } from '@/net/sdk/SDKSubCommands';
import { settings } from '@/net/settings';

const LOGIN = 'gameLogin.login';
const DISCONNECTED = '您已经断线...';

const connections = (game: Game) =>
  (['msg', 'chat'] as const).map((kind) => game.server.isConnected(game.userId, kind));

/**
 * Looks up the instance on each call, so after a reload it gives the account of that login and not
 * one kept from before.
 */
async function account() {
  return (await import('@/launcher/GameCtrl')).GameCtrl.Instance.account;
}

it('shows the version and the start button, and fetches the game logic only after the tap', async () => {
  const game = await startGame({ enter: false });
  await game.waitForView('BeginStartView');
  expect(game.texts()).toContain(`版本号：${settings.version}`);
  expect(game.client.ZqCore.GameLogic).toBeUndefined();

  // Holds the loading sequence at its first download.
  game.server.faults.lose(/bundles\/(?!resources)/, Infinity);
  await game.tapText('开始游戏');
  await game.waitForView('LoginView');
  expect(game.openViews()).toEqual(['LoginView']);
  // Defined although the bundle downloads outside resources are lost, so the logic does not wait
  // for them.
  expect(game.client.ZqCore.GameLogic).toBeDefined();
});

it.each([LOGIN, 'resources/manifest.json'])('offers a retry for as long as %s is down', async (target) => {
  const game = await startGame({ enter: false });
  game.allowErrors(/gameLogin/);
  // The first try and the one after the first tap use up the two failures, and the second tap's
  // try gets through. The count has to match the number of taps.
  game.server.faults.fail(target, 'disconnect', 2);
  await game.tapText('重试');
  await game.tapText('重试');
  await game.waitForView('BeginStartView');
  expect(game.texts()).not.toContain('重试');
});

it('logs in through the Android host, also after a cancelled try', async () => {
  const host = new FakeHost();
  host.failNext(SDK_CMD.Quick, SDK_SubCMD_Quick.req_initAndLogin);
  const game = await startGame({ enter: false, host });
  await game.tapText('重试');
  await game.waitForView('BeginStartView');
  // The cancelled try must end at the host: had it gone on to the server, a call would be listed
  // twice.
  expect(game.server.requests.map(({ api }) => api)).toEqual(['gameLogin.preLogin', LOGIN]);
  expect(host.events.map(({ eventName }) => eventName)).toEqual(['register']);
});

it('shows the notice, and closes it on a tap beside the panel', async () => {
  const game = await startGame({ player: settledPlayer });
  await tapInMenu(game, '公告');
  await game.waitForView('AnnouncementView');
  await game.waitFor({ text: noticeText(), within: 'AnnouncementView' });
  // This tap lands on the panel and must leave the view open. Without it, a view that closes on
  // any tap would pass too.
  await game.tapAt({ x: 375, y: 900 });
  expect(game.openViews()).toContain('AnnouncementView');
  await game.tapAt({ x: 20, y: 20 });
  expect(game.openViews()).not.toContain('AnnouncementView');
});

it('is the same player after a reload, and a new one after the storage was cleared', async () => {
  const game = await startGame({ enter: false });
  const logInAgain = async () => {
    await game.reload({ enter: false });
    await game.waitForView('BeginStartView');
    return account();
  };
  await game.waitForView('BeginStartView');
  expect(await logInAgain()).toMatchObject({ userId: game.userId, register: false });

  // A reload keeps the storage, so removing its keys is what turns the next login into a new
  // player.
  for (const key of game.platform.storage.keys()) game.platform.storage.remove(key);
  const stranger = await logInAgain();
  expect(stranger.register).toBe(true);
  expect(stranger.userId).not.toBe(game.userId);
  expect(await logInAgain()).toMatchObject({ userId: stranger.userId, register: false });
});

it('reconnects a dropped socket, and gives up after ten tries three seconds apart', async () => {
  const game = await startGame({ player: settledPlayer });
  game.server.dropSockets('msg');
  await game.advance({ seconds: 3.5 });
  expect(connections(game)).toEqual([true, true]);

  // Spied on only now, so the successful reconnection above is not counted among the ten.
  const connect = vi.spyOn(game.server, 'connect');
  // Refusing comes before the drop, or the first new try could succeed.
  game.server.faults.refuseSockets('msg');
  game.server.dropSockets('msg');
  // Ten tries three seconds apart span at least 9 × 3 = 27 seconds, so after 25 the message must
  // not be there yet.
  await game.advance({ seconds: 25 });
  expect(game.texts()).not.toContain(DISCONNECTED);
  await game.waitFor(DISCONNECTED, 15);
  // Long enough for three more tries, so a count of ten shows that they have ended.
  await game.advance({ seconds: 10 });
  expect(connect).toHaveBeenCalledTimes(10);

  await game.tapText('确定');
  expect(game.platform.page.reloads).toBe(1);
});

it('stops both sockets for good after a fatal frame, and says so also during and after a change of map', async () => {
  const game = await startGame({ player: settledPlayer });
  const host = game.server.register('host');
  // Holds the visit back, so that the dismissal below arrives while the change of map is still
  // under way.
  game.server.faults.delay(/visit/, 1000);
  void game.modules.Home.req_visit(host);
  game.server.dismiss(game.userId);
  await game.waitFor(DISCONNECTED);
  await game.waitForView('SwitchSceneView');
  await game.tapText('确定');
  expect(game.platform.page.reloads).toBe(1);

  // Outlasts the delayed visit and several three-second gaps, so a socket that still reconnected
  // would show up here.
  await game.advance({ seconds: 10 });
  expect([game.openViews(), connections(game)]).toEqual([['PromptView'], [false, false]]);
});

it.each([
  ['a browser', () => undefined],
  ['the Android host', () => new FakeHost()],
])('logs no secret during a whole run in %s, failures included', async (_where, makeHost) => {
  const host = makeHost();
  const { game } = await startOnHost(host);
  const { token, salt } = await account();

  await openRechargeShop(game);
  await take(game, '6元');
  game.server.faults.fail('recharge.updateOrder', 'disconnect');
  await game.tapText('6元');

  game.server.faults.fail('roleInfo.init', 'disconnect');
  for (let twice = 0; twice < 2; twice++) game.modules.User.ShowUserInfo(game.userId);
  game.server.dropSockets();
  await game.advance({ seconds: 35 });

  // By default inspect shortens deep objects, long arrays and long strings, and a secret could go
  // unseen in what it cuts.
  const log = inspect(game.platform.console.lines, { depth: null, maxArrayLength: null, maxStringLength: null });
  // In the browser there is no host, so its token is undefined; the filter below passes over such
  // values.
  const secrets = [token, salt, host?.credentials.token, settings.signSuffix, ...Object.values(settings.devLogin)];
  // Proves that the log covers the order and its failed refresh; an empty log would hold no
  // secrets either.
  for (const line of ['recharge create params: [1,1,1,', 'refresh recharge order fail: ']) expect(log).toContain(line);
  expect(secrets.filter((secret) => secret && log.includes(secret))).toEqual([]);
});
