/*
 * Checks what the main screen offers and how it reacts: its buttons and menu, activities and
 * banner, chat strip, gift countdown, targets for flying rewards, and the catch-up after a dropped
 * socket. start lays arrangements over a settled player and hands back a running game. The tests
 * tap, emit events, mock an answer or change the server's state, then move game time and read
 * views and parts. closeAll and expectMapAlive bring the screen back to a bare, working map
 * between steps, which the long run through all entrances relies on.
 */
import { inGuild } from '@tests/harness/arrange/guild';
import { onMainStep } from '@tests/harness/arrange/mainui';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { settledPlayer } from '@tests/harness/players';
import { textOf } from '@tests/harness/sample';
import { tapField } from '@tests/harness/steps/farm';
import { enterGuildHome, openGuild } from '@tests/harness/steps/guild';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { changeMap } from '@tests/harness/steps/map';
import { saveLayout } from '@tests/harness/steps/mapunits';
import { describe, expect, it, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import type { TimeWindow } from '@/game/activity/activityApi';
import { BannerView } from '@/game/activity/banner/BannerView';
import { MainUI_ActivityBar } from '@/game/activity/bars/MainUI_ActivityBar';
import { GuildMapView } from '@/game/guild/map/GuildMapView';
import { MainView } from '@/game/mainui/home/MainView';
import { MainUIRoot } from '@/game/mainui/MainUIRoot';
import { Main_MenuGroup } from '@/game/mainui/menu/Main_MenuGroup';
import { Wss_NotifyType } from '@/net/socket/WssEnums';

const SECOND = { seconds: 1 };
/**
 * Four minutes in milliseconds, as one test walks through 26 entrances and lets several seconds of
 * game time pass at each.
 */
const LONG_TEST = { timeout: 240_000 };
const LOCKED = /解锁/;
const ABOVE_ANY_DIALOG = { x: 375, y: 60 };

/**
 * The settled player comes first, so that an arrangement such as atFirstLevel can overrule what it
 * sets.
 */
const start = (...arrangements: Arrangement[]) => startGame({ player: [settledPlayer, ...arrangements] });

const atFirstLevel: Arrangement = (player) => {
  player.level = 1;
};

/**
 * Each round closes at most one thing and reports false; only a later look that finds no open view
 * ends the loop. That also handles views that appear once another has closed. FitmentView comes
 * before the general cases because it is left by saving the layout, and a view without a close
 * button is left by a tap outside it.
 */
async function closeAll(game: Game): Promise<void> {
  await game.until('every view to close', async () => {
    if (game.openViews().length === 0) return true;
    if (game.openViews().includes('FitmentView')) await saveLayout(game);
    else if (await game.sees({ name: 'close' })) await game.tapNamed('close');
    else await game.tapAt(ABOVE_ANY_DIALOG);
    return false;
  });
}

/** A field answers a tap, the bars give way to it, and they come back. */
async function expectMapAlive(game: Game): Promise<void> {
  await tapField(game, 1);
  await game.waitForView('MainUIFarmingView');
  // The first two captions belong to the bars and must vanish while a field is being worked on;
  // '20000' has to stay visible.
  const shown = () => Promise.all(['菜单', '活动', '20000'].map((caption) => game.sees(caption)));
  expect(await shown()).toEqual([false, false, true]);
  await game.tapAt({ x: 375, y: 1000 });
  await game.waitFor('菜单');
  await closeAll(game);
}

describe('every entrance', () => {
  /** The view that opens, the tip that answers, or the menu itself for an item that does nothing. */
  type Outcome = string | RegExp;
  // Without a third entry the beginner gets the same outcome as the settled player, through the
  // defaults in the loops below.
  type Entrance = readonly [entrance: string, settled: Outcome, beginner?: Outcome];

  const ON_SCREEN: readonly Entrance[] = [
    ['BtnActive', 'ActivityEnterView'],
    ['BtnRecharge', 'ActivityShopView', LOCKED],
    ['BtnFunc', 'GrowPathView'],
    ['BtnSmallShop', 'ShopUpgradeView', LOCKED],
    ['BtnExchangeShop', 'ExchangeShopView', LOCKED],
    ['BtnFlowersBook', 'FlowersBookView', LOCKED],
    ['BtnRole', 'EmployeeView', LOCKED],
    ['BtnTrading', 'TradeView', LOCKED],
    ['BtnGuild', 'JoinGuildVIew', LOCKED],
    ['BtnMenu', 'MainMenuView'],
    ['vip', 'VIPView', LOCKED],
    ['head', 'UserInfoView'],
    ['taskNode', 'MainTaskView'],
  ];
  const IN_MENU: readonly Entrance[] = [
    ['邮件', 'EmailView', LOCKED],
    ['好友', 'FriendView', LOCKED],
    ['衣柜', 'ClothView', LOCKED],
    ['装修', 'FitmentView', LOCKED],
    ['图鉴', 'MainMenuView'],
    ['排行', 'RankingView', LOCKED],
    ['任务', 'TaskView', LOCKED],
    ['背包', 'BagView'],
    ['公告', 'AnnouncementView'],
    ['圈子', 'MainMenuView'],
    ['设置', 'SettingView'],
    ['照相', 'MainMenuView'],
    ['签到', 'DailySignInView', LOCKED],
  ];

  async function expectOutcome(game: Game, entrance: string, outcome: Outcome): Promise<void> {
    // Only the topmost view is compared, so others may lie beneath it, such as the menu from which
    // it was opened.
    if (typeof outcome === 'string') await game.until(outcome, () => game.openViews().at(-1) === outcome);
    else await game.waitFor(outcome);
    // Long enough for a tip to fade, so that it cannot stand in for the next.
    await game.advance({ seconds: 3.1 });
    // The entrance stands on both sides just so that a failure names it. An outcome given as a
    // pattern also means that no view has opened.
    if (outcome instanceof RegExp) expect([entrance, game.openViews()]).toEqual([entrance, []]);
    await closeAll(game);
    await expectMapAlive(game);
  }

  it.each([
    { who: 'a settled player', isBeginner: false },
    { who: 'a beginner', isBeginner: true },
  ])('answers $who, and leaves the map alive', LONG_TEST, async ({ isBeginner }) => {
    const game = await (isBeginner ? start(atFirstLevel, onMainStep(1)) : start());
    const buttons = game.find(Main_MenuGroup).parts.bottomBtns.filter(({ node }) => node.active);
    // Every active button must have a row, so a new button without one fails here. The table may
    // hold more, such as vip, head and taskNode.
    expect(ON_SCREEN.map(([name]) => name)).toEqual(expect.arrayContaining(buttons.map(({ node }) => node.name)));

    await game.open('MainMenuView');
    const captions = game.find(Main_MenuGroup).parts.menuNameGroup;
    // Works the same way for the menu: each caption shown there needs a row in IN_MENU.
    expect(IN_MENU.map(([caption]) => caption)).toEqual(expect.arrayContaining([...captions]));
    await closeAll(game);

    for (const [name, settled, beginner = settled] of ON_SCREEN) {
      await (name === 'head' ? game.tap(game.find(MainView).Head) : game.tapNamed(name));
      await expectOutcome(game, name, isBeginner ? beginner : settled);
    }
    for (const [caption, settled, beginner = settled] of IN_MENU) {
      await tapInMenu(game, caption);
      await expectOutcome(game, caption, isBeginner ? beginner : settled);
    }
  });
});

describe('the activities', () => {
  it('stay out of sight while their features are locked, and get their icon with the level', async () => {
    const game = await start(atFirstLevel, onMainStep(1));
    await game.tapText('活动');
    await game.waitFor(/暂时没有活动/);
    await closeAll(game);
    expect(await game.sees(textOf('unlock_name_1018'))).toBe(false);

    // Applies the settled arrangement to the player of the running game, which lifts the level
    // from 1. LvUpView is the sign that the client has noticed.
    game.onServer(settledPlayer);
    await game.waitForView('LvUpView');
    await game.advance(SECOND);
    await closeAll(game);
    expect(await game.sees({ name: 'expand' })).toBe(false);
    await game.tapText(textOf('unlock_name_1018'));
    await game.waitForView('SevenDayTaskView');
  });

  it('fold out of a column that has several, which folds again when it is refreshed', async () => {
    const game = await start();
    await game.advance(SECOND);
    const bar = game.find(MainUI_ActivityBar);
    const { scrollView } = bar.parts.list;
    // Height, scroll lock and scroll position together tell folded, [170, true, 0], from unfolded.
    const shape = () => [bar.node.height, scrollView.locked, scrollView.offset];
    bar.initAllActivity();
    expect(shape()).toEqual([170, true, 0]);

    await game.tapNamed('MainUI_ActivityBar/expand');
    await game.advance(SECOND);
    // Scrolled by hand, so that the refresh has something to reset: the list must return to offset
    // 0 as well as to its folded height.
    scrollView.offset = 50;
    expect(shape()).toEqual([340, false, 50]);
    bar.initAllActivity();
    // Folding from the open state is given a second; the first refresh met a folded column and is
    // checked at once.
    await game.advance(SECOND);
    expect(shape()).toEqual([170, true, 0]);
  });

  it('come and go with their windows, also in a column that was empty', async () => {
    const game = await start();
    const { ActivityRequest } = await import('@/game/activity/ActivityRequest');
    const { now } = game.client.ZqCore;
    const span = (from: number, to: number): TimeWindow => [now + from, now + to];
    // Seconds from now: announced from 10, running from 20, settling from 30 to 40. The icon is
    // absent at about 5, shows from 10, is still there 25 s later at about 35, and goes with the
    // end at 40.
    const timeRange = { id: 1, advance: span(10, 20), during: span(20, 30), settle: span(30, 40) };
    const times = [{ peroid: 1, stage: 1, unlockId: 0, timeRange }];
    // Replaced on the prototype, so that instances which already exist answer with these times as
    // well.
    vi.spyOn(ActivityRequest.prototype, 'req_time').mockResolvedValue({ code: 0, times });
    // The target is the map that the player is already on; the move is made for the reload, after
    // which the mocked times apply.
    await changeMap(game, game.modules.Map.mapName);
    await game.advance({ seconds: 5 });
    expect(await game.sees(textOf('unlock_name_1018'))).toBe(false);

    await game.waitFor(textOf('unlock_name_1018'));
    await game.tapText('活动');
    await game.waitFor(/^\d{4}\/\d\d\/\d\d~/);
    await game.advance({ seconds: 25 });
    expect(await game.sees(textOf('unlock_name_1018'))).toBe(true);
    await game.waitFor(/暂时没有活动/);
    expect(await game.sees(textOf('unlock_name_1018'))).toBe(false);
  });

  it('take turns on the banner, which keeps its pictures and settles on a page after a swipe', async () => {
    const game = await start();
    const { pageView, indicatorContent } = game.find(BannerView).parts;
    // The scroll position in page widths: 1 is exactly the second page, and a fraction means that
    // the banner rests between two.
    const page = () => pageView.offset / pageView.node.width;
    await game.until('the second page', () => indicatorContent.selectedIndex === 1);
    // Watched only from the second page on, when the first picture has been shown once. A full
    // round back to it may not load any banner picture again.
    const downloads = vi.spyOn(game.client.engine.assets, 'loadRemote');
    // The limit grows with the number of pages: three pages give 12.
    await game.until('the first page', () => indicatorContent.selectedIndex === 0, 4 * indicatorContent.count);
    expect(downloads.mock.calls.filter(([url]) => url.includes('mainview/'))).toEqual([]);
    const { point } = await game.waitFor(pageView);
    // A swipe of 120 to the left, starting from the first page. Position and indicator must then
    // agree on the second.
    await game.drag({ x: point.x + 60, y: point.y }, { x: point.x - 60, y: point.y });
    await game.advance({ seconds: 0.8 });
    expect([page(), indicatorContent.selectedIndex]).toEqual([1, 1]);
  });
});

it('shows the chat strip only while chat is open and the bars show', async () => {
  expect(await (await start(atFirstLevel)).sees('世界')).toBe(false);
  const game = await start();
  await game.waitFor('世界');
  await tapField(game, 1);
  expect(await game.sees('世界')).toBe(false);
});

it('counts down the gifts on offer one after the other, and hides their button after the last', async () => {
  const game = await start();
  const [{ EventMgr }, { now }] = [await import('@/base/EventMgr'), game.client.ZqCore];
  // The first offer ends after 5 s, the second after 90 s. '00:00:03' belongs to the first;
  // '00:01:23' is 83 s, which the second shows 7 s in, after the first has run out.
  const gifts = [5, 90].map((seconds) => ({ groupId: 1, giftId: seconds, endTime: now + seconds }));
  expect(await game.sees({ name: 'BtnLimitTime' })).toBe(false);
  // TriggerGiftGroup is a getter, so the spy needs 'get'. The event that follows makes the screen
  // take up the mocked offers.
  vi.spyOn(game.modules.TriggerGift, 'TriggerGiftGroup', 'get').mockReturnValue(gifts);
  EventMgr.emit(EventID.ACTIVITY_TRIGGERGIFT_INIT);
  await game.waitFor('00:00:03');
  await game.waitFor('00:01:23');
  await game.skip({ seconds: 90 });
  expect(await game.sees({ name: 'BtnLimitTime' })).toBe(false);
});

it('flies rewards to the head or the menu at home, and in the guild home to the button that leads back', async () => {
  const game = await startGame({ player: [settledPlayer, inGuild()] });
  // Type 1 is expected to fly to the head and type 0 to the menu button; in the guild home both go
  // to Back.
  const targets = () => [1, 0].map((type) => game.find(MainUIRoot).FlyPoint(type)?.id);
  const { Head, MenuBtn } = game.find(MainView);
  expect(targets()).toEqual([Head.id, MenuBtn.id]);

  await openGuild(game);
  await enterGuildHome(game);
  const { Back } = game.find(GuildMapView);
  expect(targets()).toEqual([Back.id, Back.id]);

  await game.advance(SECOND);
  await game.tap(Back);
  // The map must be playable and a MainView must exist again before the field can be tapped.
  await game.until('the own home', async () => (await game.isPlaying()) && game.findAll(MainView).length > 0);
  await game.advance(SECOND);
  await expectMapAlive(game);
});

it('counts a push once that crosses the catch-up, and shows a level once that is pushed late', async () => {
  const game = await start();
  const { userInfo } = game.modules.User;
  // Targets are fixed before anything changes. The later check reads the same userInfo object, so
  // it relies on the client updating that object in place.
  const [level, prosperity] = [userInfo.level + 1, userInfo.fighting + 77];
  game.server.faults.delay('game.init', 3000);
  game.server.dropSockets('msg');
  // Start-up has sent the first game.init; a second one means that the client is asking for its
  // state after losing the socket.
  await game.until('the question', () => game.requests('game.init').length > 1);
  await game.idle(0.5);
  game.onServer((player) => void Object.assign(player, { level, prosperity }));
  // The push arrives while that answer is held for 3 s, and the server's state already contains
  // the same 77. From 100 the value must reach 177, not 254.
  game.server.push(game.userId, Wss_NotifyType.T4_FightingUpdate, { FightingChange: 77 });
  await game.idle(10);
  expect([userInfo.level, userInfo.fighting]).toEqual([level, prosperity]);
  expect(game.openViews()).toContain('LvUpView');

  game.modules.UI.CloseAllViewsImmedia();
  // Repeats a level that the player has already seen, so no second LvUpView may open.
  game.server.push(game.userId, Wss_NotifyType.T2_LevelUpgrade, { level });
  await game.idle(1);
  expect(game.openViews()).toEqual([]);
  expect(game.requests('order.flowerInfo'), 'no push changes the orders').toHaveLength(1);
});
