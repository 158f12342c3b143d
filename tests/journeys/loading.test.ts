/*
 * Follows the loading of the game from the start button to the map, and checks what happens when a
 * part of it fails, comes late or has to be repeated. Most cases stop at the start button through
 * atStartButton, place their spies and faults there, and only then let loading go on by a tap or
 * by enterGame. The remaining ones start inside the game and look at the popups queued at entry
 * and at screens opened before their data came.
 */
import { errorCode } from '@server/ErrorCode';
import { sociablePlayer } from '@tests/harness/arrange/sociable';
import { type Game, startGame } from '@tests/harness/Game';
import { settledPlayer } from '@tests/harness/players';
import { expect, it, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { ViewType } from '@/ui/ViewType';

/**
 * The order counts: the first case compares it with the order in which the stages were announced.
 */
const STAGES = [
  '下载必要配置',
  '装载配置',
  '请求用户信息',
  '加载地图信息',
  '加载地图房子信息',
  '加载地图单位信息',
  '加载地图',
  '地图初始化',
  '进入地图',
];

/**
 * Stops before the map is loaded, so that faults and spies set by the caller miss the login and
 * meet the loading.
 */
async function atStartButton(): Promise<Game> {
  const game = await startGame({ player: settledPlayer, enter: false });
  await game.waitForView('BeginStartView');
  return game;
}

it('passes the nine stages, with only the start tables before the first request, and opens the curtain once', async () => {
  const game = await atStartButton();
  const { LoginView } = await import('@/launcher/views/loading/LoginView');
  const { EventMgr } = await import('@/base/EventMgr');
  // Spied on the prototype, since the view that will announce the stages is not created yet.
  const stages = vi.spyOn(LoginView.prototype, 'OnProgressStart');
  const http = vi.spyOn(game.server, 'handleHttp');
  const curtainOpened = vi.fn();
  EventMgr.on(EventID.SWITCH_SCENE_ANIM_DONE, curtainOpened, game);
  await game.enterGame();

  // The first announcement is not one of the nine stages and is left out. The texts are compared
  // with their {0} still unfilled.
  expect(stages.mock.calls.slice(1).map(([text]) => text)).toEqual(STAGES.map((stage) => `${stage}...{0}`));
  expect(curtainOpened).toHaveBeenCalledOnce();

  const { START_TABLES } = await import('@/core/entry/LogicLoading');
  const urls = http.mock.calls.map(([{ url }]) => url);
  // Takes the table's name from each address: one with 'ab_ConfigJson/items.json' gives 'items',
  // while the manifest and all other requests give nothing.
  const tablesIn = (some: string[]) =>
    some.flatMap((url) => /ab_ConfigJson\/(?!manifest)(\w+)\.json/.exec(url)?.[1] ?? []);
  const beforeInit = urls.slice(
    0,
    urls.findIndex((url) => url.includes('game.init')),
  );
  // Both sides are sorted, because the start tables may be requested in any order among
  // themselves.
  expect(tablesIn(beforeInit).slice(0, START_TABLES.length).sort()).toEqual([...START_TABLES].sort());
  expect(tablesIn(urls)).not.toContain('pass_card');
});

it('shows the start popups one at a time', async () => {
  const game = await startGame({ player: settledPlayer });
  const { PopupCtrl } = await import('@/core/entry/PopupCtrl');
  PopupCtrl.Instance.addPop(ViewType.UserAgreementView);
  PopupCtrl.Instance.addPop(ViewType.PrivacyPolicyView);
  await game.waitForView('UserAgreementView');
  await game.advance({ seconds: 2.5 });
  expect(game.openViews()).not.toContain('PrivacyPolicyView');
  // Closing the first popup is what lets the second one in the queue open.
  await game.tapNamed('close');
  await game.waitForView('PrivacyPolicyView');
  await game.advance({ seconds: 0.3 });

  // One that is there already does not hold up the next.
  PopupCtrl.Instance.addPop(ViewType.SettingView);
  PopupCtrl.Instance.addPop(ViewType.UserAgreementView);
  // Opened past the queue while its own entry is still waiting there. When PrivacyPolicyView
  // closes, that entry must be passed over and UserAgreementView must follow.
  game.modules.UI.Open(ViewType.SettingView);
  await game.tapNamed('close', { within: 'PrivacyPolicyView' });
  await game.waitForView('UserAgreementView');
});

it.each([
  ['the table bundle', 'ab_ConfigJson/manifest.json'],
  ['a start table', 'ab_ConfigJson/items.json'],
  ['the start-up data', 'game.init'],
  ['the other start-up data', 'game.initOther'],
  ['the map file', /map1\/map1\.json/],
  ["the house's file", 'houseInfo.json'],
  ["a unit's file", /map_res\/.*\d{5}\.json/],
  ["a module's table", 'ab_ConfigJson/buff.json'],
])('offers a retry when %s fails, and then enters the map', async (_what, target) => {
  const game = await atStartButton();
  game.allowErrors(/500/);
  // The failure is used up by the first try, so the same request succeeds after the retry.
  game.server.faults.fail(target, { status: 500 });
  await game.tapText('开始游戏');
  await game.waitFor('重试', 30);
  // The retry has to be offered before play begins, not over a map that is already running.
  expect(await game.isPlaying()).toBe(false);
  await game.tapText('重试');
  await game.until('the map', () => game.isPlaying(), 30);
  expect(game.texts()).not.toContain('重试');
});

it('starts anew on a retry once the server no longer knows the login', async () => {
  const game = await atStartButton();
  game.allowErrors(/game\.init/);
  // Here the server does answer, but refuses the login itself. Repeating the request could not
  // help, so the retry has to reload the page.
  game.server.faults.fail('game.init', { code: errorCode('BadToken') });
  await game.tapText('开始游戏');
  await game.tapText('重试');
  expect(game.platform.page.reloads).toBe(1);
});

it('offers a retry when the map scene fails to load, and then enters the map', async () => {
  const game = await atStartButton();
  game.allowErrors(/scene is down/);
  // Rejects the first call only; later calls fall through to the real import, which lets the retry
  // succeed.
  const importScene = vi.fn(() => import('@/bundles/ab_mapscene')).mockRejectedValueOnce(new Error('scene is down'));
  game.client.engine.assets.registerBundle('ab_mapscene', importScene);
  await game.tapText('开始游戏');
  await game.waitFor('重试', 30);
  // The dots in the pattern tell this stage from '加载地图信息' and the others that begin with the same
  // words.
  expect(game.texts()).toContainEqual(expect.stringMatching(/^加载地图\.\.\./));
  await game.tapText('重试');
  await game.until('the map', () => game.isPlaying(), 30);
});

it('enters the map, with the badges listening, when the red dots and the preload list fail', async () => {
  const game = await atStartButton();
  game.allowErrors(/500/, /list is down/);
  game.server.faults.fail('redDot.getRedDot', { status: 500 });
  const resources = await game.client.engine.assets.loadBundle('resources');
  // Kept before the spy replaces the method, and bound to its bundle. Calling resources.load
  // inside the mock would call the mock again.
  const load = resources.load.bind(resources);
  vi.spyOn(resources, 'load').mockImplementation((path, type) =>
    path === 'preload_cdn' ? Promise.reject(new Error('list is down')) : load(path, type),
  );
  await game.enterGame();

  const { EventMgr } = await import('@/base/EventMgr');
  const emit = vi.spyOn(game.modules.RedPoint, 'Emit_Redpoint');
  // Entering is not enough: the event must still reach the red dots, which shows that their
  // listeners were set up despite both failures.
  EventMgr.emit(EventID.MAIN_TASK_CHANGE, { Params1: 1 });
  expect(emit).toHaveBeenCalledWith(expect.arrayContaining([RedpointID.RD_MainMenu]));
});

it('shows the activities whose table comes later than the map', async () => {
  const game = await atStartButton();
  game.allowErrors(/__start_async_cb/);
  // The word boundary keeps the delay to the table named exactly 'activity'; a name such as
  // 'activity_x' does not match, as the underscore counts as a letter.
  game.server.faults.delay(/ab_ConfigJson.activity\b/, 4000);
  await game.enterGame();
  await game.waitFor('七日目标');
});

it('fills the screens that were opened before the calendar of activities came', async () => {
  const game = await startGame({ player: sociablePlayer });
  for (const [view, text] of [
    ['ActivityShopView', /^60.*钻石/],
    ['FlowerWishView', '限时祈愿'],
    ['LimitCardFaceView', /^\d\d\/\d\d-/],
    ['GuildMatchView', '青铜联赛'],
  ] as const) {
    // Set anew for each screen, so that every round has a late calendar of its own.
    game.server.faults.delay('activity.times', 1500);
    // Not awaited, because the screen has to open while the reply is still on its way.
    void game.modules.Activity.req_all_activity();
    await game.open(view);
    await game.waitFor({ text, within: view });
    game.modules.UI.CloseView(ViewType[view]);
  }
});
