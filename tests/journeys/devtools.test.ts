/*
 * Drives the developer tools through a simulated game: the console, the keys and wheel, the guide
 * maker, the login panel, the SDK panel and the map tools. Most tests start a settled player with
 * the tools on, fill boxes by their on-screen labels, tap a button and then compare what the
 * client shows with what the server or host received. Effects meant to last are read again after a
 * reload, which separates saved changes from those held only in the client. Refused input is
 * judged by the console log together with the absence of requests. Each test starts its own game,
 * so the order inside a test matters but the order between tests does not.
 */
import { WISH_TICKET } from '@content/draws/catalogue';
import { Employee } from '@content/employees/catalogue';
import { STARTER } from '@content/flowers/catalogue';
import { FIRST_GIFT } from '@content/guildeco/catalogue';
import { GEM, WATER } from '@content/items/catalogue';
import { MAIN_STEPS } from '@content/mainui/mainChain';
import { errorCode } from '@server/ErrorCode';
import { layoutText, readLayout } from '@server/rules/layouts';
import { withEmployee } from '@tests/harness/arrange/employees';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { inGuild } from '@tests/harness/arrange/guild';
import { FakeHost } from '@tests/harness/FakeHost';
import { type Game, type GameOptions, startGame } from '@tests/harness/Game';
import { OPEN_ID_KEY, owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { visit } from '@tests/harness/steps/characters';
import { enterMapViewer, fillIn, openConsole } from '@tests/harness/steps/devtools';
import { skipStory } from '@tests/harness/steps/guide';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { screenPointOf } from '@tests/harness/steps/map';
import { describe, expect, it, vi } from 'vitest';
import { Graphics } from '@/engine';
import { ViewType } from '@/ui/ViewType';

const DAY = 86_400;
const MIDDLE = { x: 375, y: 667 };
const FLOWER = STARTER.flowers[0].id;

/**
 * The options are spread last, so a test's own player or tools value replaces the default instead
 * of adding to it. That is why tests with extra arrangements name settledPlayer again in their
 * list.
 */
const startWithTools = (options: GameOptions = {}) => startGame({ player: settledPlayer, tools: 'on', ...options });
/**
 * Joins the whole console output into one text with line breaks, so a pattern that spans several
 * messages needs the s flag.
 */
const log = (game: Game) => game.platform.console.lines.map(({ values }) => values.join(' ')).join('\n');
/**
 * Picks requests by the gm. prefix, so ordinary game calls made meanwhile don't disturb the
 * counts.
 */
const cheats = (game: Game) => game.server.requests.filter(({ api }) => api.startsWith('gm.'));
const ortho = (game: Game) => game.modules.Map.groundroot.cameraMoveHandler.currentOrho;

/**
 * The wait yields only an id; the walk from the root then finds the live node with that id, which
 * lets a test read children, position and bounds. It throws if the node has left the tree in
 * between.
 */
async function nodeNamed(game: Game, name: string) {
  const { nodeId } = await game.waitFor({ name });
  const found = [...game.client.engine.director.root.walk()].find(({ id }) => id === nodeId);
  if (!found) throw new Error(`${name} is gone`);
  return found;
}

/** Clears the screen of what a cheat has brought up over the console. */
async function closePopups(game: Game): Promise<void> {
  // Gives the answer to the cheat a second to arrive and open its popups, as closing too early
  // would miss them.
  await game.advance({ seconds: 1 });
  const { UI } = game.modules;
  // GMView is spared, so the next fillIn still finds its boxes and buttons.
  for (const view of UI.openedViews) if (view.GetViewType() !== ViewType.GMView) UI.CloseView(view.GetViewType(), true);
}

it('a release has no tools, whatever the address says', async () => {
  // The query asks for a development build, but the tools option is left out. The keys and the
  // wheel must then do nothing: no view opens and the camera stays at 1500.
  const game = await startGame({ player: settledPlayer, query: { build: 'dev', sdktest: '1', usetovek: '1' } });
  for (const key of ['F2', 'F3', 'F4']) await game.press(key);
  await game.wheel(MIDDLE, 200);
  expect([game.openViews(), ortho(game)]).toEqual([[], 1500]);
  await game.open('MainMenuView');
  expect(game.texts()).not.toContain('GM');

  // Builds the request directly, going round the absent button, to show that the server refuses it
  // too. The error is allowed before the call, because the refusal gets reported.
  const { GMRequest } = await import('@/devtools/gm/GMRequest');
  game.allowErrors(/gm\.addAllItem/);
  new GMRequest().onRich(() => {});
  await game.advance({ seconds: 0.5 });
  // The one recorded cheat is answered with UnknownApi, and the diamonds stay at the settled
  // amount.
  expect(cheats(game).map(({ code }) => code)).toEqual([errorCode('UnknownApi')]);
  expect(game.server.bagCount(game.userId, GEM)).toBe(SETTLED.diamonds);
});

describe('the console', () => {
  it('changes items, level, task, flowers and time for good', async () => {
    // The flower is owned from the start, so that the later deletion has something to take away.
    const game = await startWithTools({ player: [settledPlayer, withFlowers(FLOWER)] });
    // One day ahead in seconds, the unit named on the box for the server time.
    const tomorrow = game.client.ZqCore.now + DAY;
    await tapInMenu(game, 'GM');
    await game.waitForView('GMView');
    // Tapped with the boxes untouched, so the button works with its default item and amount.
    await game.tapText('添加');
    await fillIn(game, { 输入道具ID: WATER }, '删除');
    await fillIn(game, { 繁荣度: 50 }, '增加繁荣度');
    await closePopups(game);
    await fillIn(game, { pve魅力值: 50 }, '魅力值');
    // The level is set to 20 and then to 6, and 6 is what must remain, so the cheat has to work
    // downwards as well.
    for (const [boxes, button] of [
      [{}, '删除培育鲜花'],
      [{ 等级: 20 }, '直接输入等级'],
      [{ 等级: 6 }, '直接输入等级'],
      [{ 主线任务任务线ID: 30 }, '修改主线任务'],
      [{ '时间戳(秒)': tomorrow }, '修改服务器时间'],
    ] as const) {
      await fillIn(game, boxes, button);
      await closePopups(game);
    }
    // Four cheats before the loop and five inside it make nine requests, each answered with code
    // 0.
    expect(cheats(game).map(({ code }) => code)).toEqual(Array(9).fill(0));

    // Read from the server, to be compared with the client's fighting value: both sides must agree
    // on the number.
    const prosperity = game.onServer((player) => player.prosperity);
    // Looks up the modules at each call instead of keeping them, so the same function serves
    // before and after the reload.
    const standing = () => {
      const { User, taskManager, Flowers } = game.modules;
      const { level, fighting } = User.userInfo;
      const isTomorrow = game.client.ZqCore.now >= tomorrow;
      return [
        game.bagCount(GEM),
        level,
        fighting,
        taskManager.mainTaskInfo?.id,
        Flowers.isFlowerUnlock(FLOWER),
        isTomorrow,
      ];
    };
    const expected = [SETTLED.diamonds + 100, 6, prosperity, 30, false, true];
    expect(standing()).toEqual(expected);
    // Starts the client afresh; values that lived only in its memory would be lost here and fail
    // the second comparison.
    await game.reload();
    expect(standing()).toEqual(expected);

    await openConsole(game);
    await game.tapText('Rich!!!');
    await game.advance({ seconds: 2 });
    // This button must close the console by itself, as closePopups would leave GMView open.
    expect(game.openViews()).not.toContain('GMView');
    expect(game.bagCount(GEM)).toBeGreaterThan(1_000_000);
    await game.reload();
    expect(game.bagCount(GEM)).toBeGreaterThan(1_000_000);
  });

  it('takes a newcomer past their script, to the events', async () => {
    // No player is given, so this is a newcomer, and the opening story must be skipped before the
    // console can be used.
    const game = await startGame({ tools: 'on' });
    await skipStory(game);
    await openConsole(game);
    await fillIn(game, { 等级: 30 }, '直接输入等级');
    await closePopups(game);
    // The length of the chain serves as the task id, so the test follows along when steps are
    // added.
    await fillIn(game, { 主线任务任务线ID: MAIN_STEPS.length }, '修改主线任务');
    await game.reload();
    await game.until('the events', () => game.modules.Activity.getAllActiveDatas().length > 0);
    // An empty list means that no script or popup holds the newcomer after the reload.
    expect(game.openViews()).toEqual([]);
  });

  it('sends nothing for a text that is no number or too small, and clears only the own saves', async () => {
    const game = await startWithTools();
    await openConsole(game);
    // The normal console has 18 entries; the same box holds 8 inside the map viewer, as a later
    // test checks. Adding a button changes this count.
    expect((await nodeNamed(game, 'gmbtnBox')).children).toHaveLength(18);
    // Each pair must be stopped in the client: a word for an amount, an id of only six digits, a
    // word for a level, a negative level, and a task button pressed with nothing filled in.
    for (const [boxes, button] of [
      [{ 输入道具数量: 'many' }, '添加'],
      [{ 输入道具ID: 999_999 }, '删除'],
      [{ 等级: 'abc' }, '直接输入等级'],
      [{ 等级: -1 }, '直接输入等级'],
      [{}, '修改主线任务'],
    ] as const) {
      await fillIn(game, boxes, button);
    }
    expect(cheats(game)).toEqual([]);
    // The messages must come in the order of the taps, and the s flag lets the pattern run across
    // lines.
    expect(log(game)).toMatch(/不是数字:many.*id 位数不足.*不是数字:abc.*小于0了/s);

    const { storage } = game.platform;
    // The second key is the player's id with a 3 appended, as another player's id could be. For id
    // 1001 the keys are Mark_1001 and Mark_10013; clearing by prefix alone would wrongly remove
    // both.
    const keys = [`Mark_${game.userId}`, `Mark_${game.userId}3`];
    for (const key of keys) storage.set(key, '1');
    await game.tapText('清理用户缓存');
    expect(keys.map((key) => storage.get(key))).toEqual([null, '1']);

    await game.tapText('装修测试界面');
    expect(log(game)).toContain('1#12001#75#21#0,1#11001#84#24#0,2#11001#84#27#0');
    // If the tool were absent, the optional chain would do nothing, and the check of the log below
    // would fail instead.
    game.client.ZqCore.GM?.GMTool?.testSort();
    expect(log(game)).toMatch(/1,\s*2,\s*3.*3,\s*1,\s*2/s);
  });

  it('sends three gifts to the guild, and survives its own tests and a dropped socket', async () => {
    const game = await startWithTools({ player: [settledPlayer, inGuild()] });
    game.client.ZqCore.GM?.GMTool?.sendGuildGift();
    await game.advance({ seconds: 1 });
    // Asks the server for the guild's list, so the gifts are seen where guild members would get
    // them. Three consecutive ids are expected, while the sender's own bag stays without the
    // first.
    const sent = game.onServer((_, ctx) => ctx.call('guild.getGiftIdList').list.map(({ itemId }) => itemId));
    expect(sent).toEqual(expect.arrayContaining([FIRST_GIFT, FIRST_GIFT + 1, FIRST_GIFT + 2]));
    expect(game.bagCount(FIRST_GIFT)).toBe(0);

    await openConsole(game);
    await game.tapText('动画测试');
    await game.waitForView('AnimTestView');
    await game.tapText('断线');
    await game.tapText('测试');
    expect(log(game)).toContain('1#12001#75#21#0');
    // The drop has to be seen first. Waiting only for an online player would succeed at once on
    // the old connection and prove nothing about the new one.
    await game.until('the drop', () => !game.onServer((_, { isOnline }) => isOnline));
    await game.until('the new socket', () => game.onServer((_, { isOnline }) => isOnline));
    expect(game.openViews()).not.toContain('GMView');
  });

  it("opens the game's screens, and shows the badges at work", async () => {
    const game = await startWithTools({ player: [settledPlayer, withFlowers(FLOWER), owning({ [WISH_TICKET]: 10 })] });
    for (const [entry, view] of [
      ['鲜花培育', 'FlowerCultivateView'],
      ['鲜花订单', 'FlowerOrderView'],
      ['花艺台', 'FlowerTableView'],
      ['摆台销售', 'FlowerSellView'],
      ['顾客订单', 'CustomerOrderView'],
      ['PVE', 'PveTourView'],
      ['抽卡', 'LotteryView'],
      ['七日任务', 'SevenDayTaskView'],
    ] as const) {
      await openConsole(game);
      // The search is limited to the console, since the same words may also label something on the
      // game's own screen.
      await game.tapText(entry, { within: 'GMView' });
      await game.waitForView(view);
      await closePopups(game);
    }

    // All ten tickets are gone after the round of screens, so a draw was really made and not just
    // its view opened.
    expect(game.bagCount(WISH_TICKET)).toBe(0);

    await openConsole(game);
    await game.tapText('红点演示');
    const icons = ['flag', 'lateFlag', 'number1', 'number2', 'lateNumber1', 'lateNumber2'];
    const nodes = await Promise.all(icons.map((name) => nodeNamed(game, name)));
    // Gives the names in the order of icons, not in the order of lighting. An icon without a
    // redDot child counts as dark.
    const lit = () => nodes.filter((icon) => icon.child('redDot')?.active).map(({ name }) => name);
    for (const text of ['显示红点', '测试1红点', '测试 2']) await game.tapText(text);
    expect(lit()).toEqual(['flag', 'number2']);
    // The late icons must still be dark right after the taps and lit 2.1 seconds later. number1
    // and lateNumber1 are dark at both checks.
    await game.advance({ seconds: 2.1 });
    expect(lit()).toEqual(['flag', 'lateFlag', 'number2', 'lateNumber2']);
  });
});

describe('keys and wheel', () => {
  it('pan, zoom, hide the interface and jump; typing and a lost focus move nothing', async () => {
    const game = await startWithTools();
    const { keyboard } = game.platform;
    // Measures how the ground moves in a tenth of a second and keeps only the signs, so the test
    // doesn't depend on the speed. The ground moves against the camera: A gives +1 in x, W gives
    // -1 in y.
    const drift = async () => {
      const { mapGround } = game.modules.Map.groundroot;
      const before = mapGround.LocalPosition;
      await game.advance({ seconds: 0.1 });
      const { x, y } = mapGround.LocalPosition.minus(before);
      return [Math.sign(x), Math.sign(y)];
    };
    await game.key('down', 'KeyA');
    await game.key('down', 'KeyW');
    expect(await drift()).toEqual([1, -1]);
    await game.key('up', 'KeyA');
    expect(await drift()).toEqual([0, -1]);
    // KeyW is still held here and its release is never sent, so losing the focus has to count as
    // the release, or the map would go on sliding.
    keyboard.loseFocus();
    expect(await drift()).toEqual([0, 0]);
    // A turn of -200 takes the camera from 1500 to 1400, which brings the map nearer.
    await game.wheel(MIDDLE, -200);
    expect(ortho(game)).toBe(1400);

    await game.press('F7');
    expect(await game.sees({ name: 'BtnMenu' })).toBe(false);
    await game.press('F7');
    expect(await game.sees({ name: 'BtnMenu' })).toBe(true);

    await openConsole(game);
    await game.tapText('跳转');
    await game.tap({ name: '跳转ID' });
    // The text box has the focus, so this key belongs to the typing and must not pan the map.
    await game.key('down', 'KeyD');
    expect(await drift()).toEqual([0, 0]);
    // The letters after the number must not spoil the jump: 14001 alone leads to the flower
    // orders, and the jump view closes.
    await game.typeText('14001abc');
    await game.tapText('执行');
    await game.waitForView('FlowerOrderView');
    expect(game.openViews()).not.toContain('GMJumpView');
  });

  it('F4 walks the avatar as a guest watches, and comes back after a change of map', async () => {
    const host = await startWithTools();
    const guest = await host.joinedBy();
    await visit(guest, host.userId);
    await host.press('F4');
    await fillIn(host, { 家园id: host.userId, x: 78, y: 43 }, '前往坐标');
    // Read in the guest's client, so the walk must have travelled from the host through the
    // server.
    await guest.until('the walk', () => guest.modules.Player.GetPlayer(host.userId)?.property.NowPoint.x === 78);

    await host.press('F4');
    await openConsole(host);
    await fillIn(host, { 玩家ID: guest.userId }, '拜访');
    // Both conditions are needed: the host has left home, and no view is left open over the map.
    await host.until('the visit', async () => !host.modules.Home.is_InMyHome && host.openViews().length === 0);
    await host.until('the map', () => host.isPlaying());
    // The key must still bring up its panel after the map has been exchanged for another.
    await host.press('F4');
    await host.waitForView('GMHomeCmdView');
  });

  it('F4 sets an employee to work', async () => {
    const player = [settledPlayer, withFlowers(FLOWER), withEmployee(Employee.Kui), owning({ [WATER]: 5 })];
    const game = await startWithTools({ player });
    await game.press('F4');
    await game.tapText('保存');
    await fillIn(game, { 给收银台加水: 2 }, '收银台水');
    // The employees' part is not there until the cheat below first needs it, hence the optional
    // access in the wait that follows.
    expect(game.modules.NPC.Emp).toBeUndefined();
    await fillIn(game, { 雇员id: Employee.Kui, 花id: FLOWER }, '雇员花');
    await game.until('the employee', () => game.modules.NPC.Emp?.GetEmp(Employee.Kui));
    // The idle time is long enough for a whole round of work: one field chosen, flowers in the
    // bag, and the two units of water used up.
    await game.idle(150);
    expect(game.requests('employe.chooseFarmland')).toEqual([['19010001|1#2']]);
    expect(game.server.bagCount(game.userId, FLOWER)).toBeGreaterThan(0);
    expect(game.onServer(({ workBench }) => workBench.waterTotal)).toBe(0);
  });
});

it('the guide maker reads the mouse, previews, and plays a story, a hint and a guide', async () => {
  const game = await startWithTools();
  await game.press('F3');
  await game.waitForView('GuideMakerView');
  // The reading counts from the middle of the screen with y upwards: 254.5 - 375 = -120.5 and 715
  // - 667 = 48.
  await game.hover({ x: 254.5, y: 715 });
  expect(game.texts()).toContain('X:-120.50 Y:48.00');

  await game.tapText('遮罩');
  await game.tapText('上');
  // With the top alignment chosen, X counts from the middle and Y down from the upper edge. The
  // hole's centre is at 375 + 10 = 385, and its top at 1334 - 200 = 1134, where 1334 is twice the
  // middle's 667.
  await fillIn(game, { X: 10, Y: 200 }, '坐标(xy)');
  const hole = (await nodeNamed(game, 'guideHole')).screenBounds;
  expect([hole.x + hole.width / 2, hole.y + hole.height]).toEqual([385, 1134]);
  await game.tapNamed('topRight');
  // After the corner button, the panel's label must lie in the upper half of the screen.
  expect((await game.waitFor('框对齐：上')).point.y).toBeGreaterThan(MIDDLE.y);

  await game.tapText('剧情对话');
  expect(await game.sees('坐标(xy)')).toBe(false);
  await game.tapText('播放对话');
  await game.waitForView('StoryDialogueView');
  // The maker hides while the story plays, so that the preview is seen without it; F3 brings it
  // back below.
  expect(await game.sees('剧情对话')).toBe(false);
  await game.tapText('跳过');
  await game.until('the end of the story', () => game.openViews().every((view) => view !== 'StoryDialogueView'));

  await game.press('F3');
  await game.tapText('引导信息');
  await fillIn(game, { 对话框位置: 312.7 }, 'talk位置');
  // The fraction is cut off, since rounding 312.7 would give 313.
  expect((await nodeNamed(game, 'talkBox')).y).toBe(312);
  await game.tapText('播放镜头');
  await game.advance({ seconds: 1.1 });
  // The camera must have reached both its height of 1200 and its aim, with cell (78, 50) at the
  // horizontal middle. The position is rounded because it need not be a whole number.
  expect([ortho(game), Math.round(screenPointOf(game, { x: 78, y: 50 }).x)]).toEqual([1200, MIDDLE.x]);

  // An id of 999 goes first and must not stop the maker from playing and remembering the next one.
  await fillIn(game, { weakguide: 999 }, '播放弱引导');
  await fillIn(game, { weakguide: 2 }, '播放弱引导');
  expect(game.platform.storage.get('GuideMaker_weakId')).toBe('2');
  await game.advance({ seconds: 1.5 });
  await game.press('F3');
  await game.tapText('播放引导');
  expect([game.modules.Guide.runingGuideID, await game.sees('播放引导')]).toEqual([100201, false]);
});

describe('before the login', () => {
  it('a new open id gives a new player, and the choices are used and remembered', async () => {
    // Without entering, the game stops at the login panel, where no player is known yet.
    const game = await startWithTools({ tools: 'withLogin', query: { build: 'dev', sdktest: '1' }, enter: false });
    await game.waitForView('GMLoginVIew');
    await game.tapText('APK测试');
    // Setting the shared properties needs a login, so the tap here must end in a message saying
    // so.
    game.allowErrors(/登录\)后才能用/);
    await game.tapText('设置公共属性');
    expect(log(game)).toContain('后才能用');
    await game.tapText('关闭');

    await game.tapText(/^稳定服/);
    await game.tapText('远端');
    await fillIn(game, { 'OpenId(任意字符）1234567890': 'someone new' }, '登录');
    await game.enterGame();
    const { NetConfig } = await import('@/net/NetConfig');
    // The server and the CDN picked on the panel must show in the addresses the client really
    // uses.
    expect([NetConfig.ServerUrl, NetConfig.RemoteCDNPath()]).toEqual([
      expect.stringContaining('/api7/'),
      expect.stringContaining('/cdn/wx/'),
    ]);
    // The prepared player has game.userId; an unknown open id makes the server hand out the next
    // number.
    expect(game.modules.User.UserID).toBe(game.userId + 1);

    await game.reload({ enter: false });
    await game.waitFor('someone new');
    // Blanks are no open id: the remembered one must survive this login attempt.
    await fillIn(game, { 'OpenId(任意字符）1234567890': '  ' }, '登录');
    const stored = [OPEN_ID_KEY, 'GM_ServerSelection', 'GM_CDNSelection'].map((key) => game.platform.storage.get(key));
    expect(stored).toEqual(['someone new', '4', '1']);
  });

  it('a failed load of the tools offers the retry', async () => {
    const game = await startWithTools({ tools: 'withLogin', enter: false });
    const { assets } = game.client.engine;
    // Fetched before the bundle is replaced, so the second attempt can deliver the real views.
    const { default: views } = await import('@/devtools/bundles/ab_gm');
    let isOffline = true;
    // The loader reads isOffline at each call, so flipping the variable is enough to make the
    // retry succeed.
    assets.registerBundle('ab_gm', async () => (isOffline ? Promise.reject(new Error('offline')) : { default: views }));
    await game.waitFor('重试');
    isOffline = false;
    await game.tapText('重试');
    await game.waitForView('GMLoginVIew');
  });
});

it("the SDK panel's requests reach the host", async () => {
  const host = new FakeHost();
  const game = await startWithTools({ host });
  // The host's login gives a newcomer.
  game.server.edit(game.modules.User.UserID, settledPlayer);
  // The edit changed the server's record only; the client has to load again to become a settled
  // player.
  await game.reload();
  await openConsole(game);
  await game.tapText('SDK测试');
  await game.tapText('创建用户上报');
  // Empties the list in place, dropping the calls of the login and of the first report, so that
  // only the panel's buttons are counted.
  host.requests.length = 0;
  const panel = await nodeNamed(game, 'GMSDKView/panel');
  // The buttons are gathered before the first tap, in the order of the tree. The expected text
  // depends on that order, which is why 5.4 stands before 5.3.
  for (const { name } of [...panel.walk()].filter(({ name }) => /^(ad|quick|wx|gravity|think)/.test(name))) {
    await game.tapNamed(name);
  }
  expect(host.requests.map(({ cmd, reqdata }) => `${cmd}.${reqdata.subcmd}`).join(' ')).toBe(
    '1.1 1.7 2.7 2.1 2.2 2.3 2.4 3.1 4.1 4.2 4.3 4.4 4.5 4.6 4.7 4.8 4.9 5.1 5.2 5.4 5.3 5.5 5.6',
  );
  expect(host.dataOf(2, 3)).toMatchObject([{ createRole: true }]);
  expect(host.payments).toMatchObject([{ orderInfo: { CpOrderID: 'TestRamdomOrderId', GoodsID: '1001', Price: 6 } }]);
});

describe('the map tools', () => {
  it('the viewer shows lattice, obstacles, the cell under the mouse and a path', async () => {
    const game = await startWithTools();
    await enterMapViewer(game);
    // Counts what has been painted on the named layer, and gives undefined if no such layer
    // exists.
    const strokes = (name: string) =>
      game.findAll(Graphics).find(({ node }) => node.path.endsWith(`labelGround/DrawRoot/${name}`))?.paints.length;
    expect([strokes('oriDraw'), strokes('DrawObstable')]).toEqual([402, 0]);
    await game.tapText('显示障碍');
    const filled = strokes('DrawObstable');
    // A second tap must not paint the obstacles over again, so the count stays as it was after the
    // first.
    await game.tapText('显示障碍');
    expect(filled).toBeGreaterThan(0);
    expect(strokes('DrawObstable')).toBe(filled);

    await game.hover(screenPointOf(game, { x: 80, y: 38 }));
    await game.tapText('寻路测试');
    await game.waitFor('坐标x:80 y:38');
    expect(game.texts()).toEqual(expect.arrayContaining(['镜头高度：1500', 'world x:-363.57 y:-666.51']));
    // Only the text after the last path: mark counts, as earlier searches may have been logged
    // too. The path must run from the hovered cell (80, 38) to (81, 31).
    expect(log(game).split('path:').at(-1)).toMatch(/\[\[80,38\].*\[81,31\]\]/);
    await openConsole(game);
    expect((await nodeNamed(game, 'gmbtnBox')).children).toHaveLength(8);
  });

  it('a viewer that cannot load leaves the shown map its paths', async () => {
    const game = await startWithTools();
    const { EnterMapInfo } = await import('@/game/map/EnterMapInfo');
    // Every load now fails at once and never calls the done callback.
    vi.spyOn(EnterMapInfo.prototype, 'StartLoadItemJson').mockImplementation((_done, _progress, fail) =>
      fail?.('lost'),
    );
    // Only watches the real method. A call would mean that the failed viewer had touched the paths
    // of the map still shown.
    const rebuilt = vi.spyOn(game.modules.Home, 'createHomePathFinder');
    game.allowErrors(/地图编辑器加载失败/);
    await openConsole(game);
    await game.tapText('地图编辑器');
    await game.until('the failure', () => log(game).includes('地图编辑器加载失败'));
    // Leaves time for a rebuild that comes after the message, which the check would otherwise
    // miss.
    await game.advance({ seconds: 0.5 });
    expect([rebuilt.mock.calls, await game.isPlaying()]).toEqual([[], true]);
  });

  it('a pasted layout shows after a reload, and a bad one is not sent', async () => {
    const game = await startWithTools();
    // The server keeps the layout as base64. Its first item becomes the one to alter, while the
    // rest must go back unchanged with it.
    const [first, ...rest] = readLayout(
      Buffer.from(
        game.onServer(({ decoration }) => decoration.decorate),
        'base64',
      ),
    );
    if (!first) throw new Error('The starting layout is empty');
    const paste = async (text: string) => {
      await game.tap({ name: 'layout' });
      await game.typeText(text);
      await game.tapText('确定');
    };
    game.allowErrors(/布局无效/);
    await openConsole(game);
    await game.tapText('上传装修');
    // Five kinds of bad text: no base64, base64 that holds no valid layout, an item with id 0, an
    // unknown type, and the same item twice.
    const bad = [
      'not base64!',
      'AAAA',
      ...[[{ ...first, id: 0 }], [{ ...first, type: 9 }], [first, first]].map(layoutText),
    ];
    for (const text of bad) await paste(text);
    expect(game.requests('shop.saveDecorate')).toEqual([]);
    // One message for each bad text shows that none slipped by silently.
    expect(log(game).match(/布局无效/g)).toHaveLength(bad.length);

    // A move by a single cell keeps the layout valid and still shows after the reload under the
    // item's id and number.
    await paste(layoutText([{ ...first, x: first.x + 1 }, ...rest]));
    await game.reload();
    expect(game.modules.Map.GetUnitDataModel(`${first.id}#${first.no}`)?.point.x).toBe(first.x + 1);
  });
});
