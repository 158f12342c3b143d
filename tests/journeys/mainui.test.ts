/*
 * Plays the menus round the home map as a player would: the main task chain, the task lists,
 * level-ups, the rankings and the activity list. A test starts a game with arrangements for its
 * player, changes that player on the server or sets a fault on an API, then taps through the views
 * and lets game time run. It checks what the screen shows, the bag, the badge flags and the
 * requests sent. A fault has to be set before the tap that sends its request, and time has to pass
 * before a late reply can show.
 */
import { STARTER } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import { COIN, EXP, GEM } from '@content/items/catalogue';
import { stepThatStarts } from '@content/mainui/mainChain';
import { DAILY_POINTS, SEVEN_DAY_POINTS } from '@content/mainui/taskLists';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import { havingDone, onMainStep } from '@tests/harness/arrange/mainui';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { ACHIEVEMENTS, taskName, textOf } from '@tests/harness/sample';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { goHome } from '@tests/harness/steps/characters';
import { playGuide, readStory } from '@tests/harness/steps/guide';
import { claimMainTask, openMainTask, tapInMenu } from '@tests/harness/steps/mainui';
import { wears } from '@tests/harness/steps/marks';
import { describe, expect, it, vi } from 'vitest';
import { SECONDS_PER_DAY } from '@/base/time';
import type { RedDotType } from '@/core/redpoint/redPointApi';
import { FlyItem } from '@/game/items/FlyItem';
import { MainView } from '@/game/mainui/home/MainView';
import { LvRewardStatus } from '@/game/mainui/level/lvReward/lvRewardApi';
import { RankingView } from '@/game/mainui/rank/ranking/RankingView';
import { TopRankItem } from '@/game/mainui/rank/ranking/TopRankItem';
import { RankRewardView } from '@/game/mainui/rank/reward/RankRewardView';
import { MainView_mainTask } from '@/game/mainui/task/chain/MainView_mainTask';
import { Task_ProgressRewardItem } from '@/game/mainui/task/daily/Task_ProgressRewardItem';
import { TaskRowBase } from '@/game/mainui/task/TaskRowBase';
import { TaskType } from '@/game/mainui/task/TaskType';
import { TaskStatus } from '@/game/mainui/task/taskApi';
import { ViewType } from '@/ui/ViewType';

/**
 * Numbers of steps in the main chain. The tests also count on the step after: a claim on 4 leads
 * to the task name 10005, a claim on 8 to the id 9.
 */
const FIRST_PLANTING = 2;
const FIRST_HARVEST = 4;
const SECOND_ORDER = 8;
const SECOND = { seconds: 1 };
/**
 * Used in two ways: given to start, it makes the task of step 4 claimable from the outset; given
 * to onServer, it makes the progress while the game runs, and the client has to hear of it.
 */
const harvested = havingDone(TaskType.Harvest, 2);

const start = (...arrangements: Arrangement[]) => startGame({ player: [settledPlayer, ...arrangements] });

/** A settled player who has only just begun to gather experience. */
const atFirstLevel: Arrangement = (player) => {
  player.level = 1;
};

/**
 * The wait for the view must come first. Before the view is open, the check in the loop would
 * succeed at once, after a single tap on whatever lies at that point. The tap is repeated until
 * the view has gone, so no number of taps is assumed.
 */
async function closeRewards(game: Game): Promise<void> {
  await game.waitForView('GetRewardView');
  await game.until('the rewards to close', async () => {
    await game.tapAt({ x: 375, y: 60 });
    return !game.openViews().includes('GetRewardView');
  });
}

describe('a main task', () => {
  it('slides its tip in over a view; the claim flies the rewards and plays the story', async () => {
    const game = await start(onMainStep(FIRST_HARVEST));
    // The bag is opened so that the tip has a view to slide over; the progress follows once that
    // view is there.
    await tapInMenu(game, '背包');
    await game.waitForView('BagView');
    game.onServer(harvested);
    await game.waitForView('MainTaskCompleteTipView');
    // Gives the tip time to slide in, so that the tap meets it at rest.
    await game.advance(SECOND);
    await game.tapText('已完成', { within: 'MainTaskCompleteTipView' });
    await game.tapText('领取', { within: 'MainTaskView' });

    await game.until('a flying reward', () => game.findAll(FlyItem).length > 0);
    await readStory(game);
    expect(game.bagCount(STARTER.flowers[1].cardId)).toBe(1);
    await game.waitFor(taskName(10_005));
  });

  it('can be claimed in a view that was open before it was done', async () => {
    const game = await start(onMainStep(FIRST_HARVEST));
    await openMainTask(game);
    // Rules out that the button was there from the start; the tap further down then proves that
    // the open view has updated itself.
    expect(await game.sees({ text: '领取', within: 'MainTaskView' })).toBe(false);
    game.onServer(harvested);
    await game.tapText('领取', { within: 'MainTaskView' });
    await game.until('a flying reward', () => game.findAll(FlyItem).length > 0);
  });

  it('clears the lock of the feature that it opens', async () => {
    // Does without settledPlayer, because aboutToMeet brings the player to the point where the
    // next main claim opens the book. The lock is checked on both sides of the claim, or a button
    // without any lock would pass.
    const game = await startGame({ player: aboutToMeet(Guide.Book) });
    expect(wears(game, 'BtnFlowersBook', 'lock')).toBe(true);
    await claimMainTask(game);
    expect(wears(game, 'BtnFlowersBook', 'lock')).toBe(false);
  });

  it('takes its tip away with the last view, though the mask view is open', async () => {
    const game = await start(onMainStep(FIRST_HARVEST));
    const { ActionCtrl } = await import('@/game/guide/ActionCtrl');
    // Blocking and then releasing the screen leaves ActionMaskView among the opened views, as the
    // expectation at the end confirms. A check for "no view is open" would therefore fail here,
    // although the player sees none.
    ActionCtrl.Instance.SetScreenBlock();
    await game.waitForView('ActionMaskView');
    ActionCtrl.Instance.HideActionMask();
    await game.tapNamed('BtnMenu');
    await game.waitForView('MainMenuView');
    game.onServer(harvested);
    await game.waitForView('MainTaskCompleteTipView');
    await game.tapNamed('close');
    // The mask view is the one entry left after the menu is closed. The task on the main view must
    // then be fully opaque again, which is the opacity of 255.
    expect(game.modules.UI.openedViews.map((view) => view.GetViewType())).toEqual([ViewType.ActionMaskView]);
    expect(game.find(MainView_mainTask).taskNode.node.opacity).toBe(255);
  });

  it('moves on and plays its story when the reply comes after the view was closed', async () => {
    const game = await start(onMainStep(FIRST_HARVEST), harvested);
    // Two seconds are enough for the tap on close to come before the reply. The story and the next
    // task name must then appear without the view that sent the claim.
    game.server.faults.delay('task.mainTaskReward', 2000);
    await claimMainTask(game);
    await game.tapNamed('close');
    await readStory(game);
    await game.waitFor(taskName(10_005));
  });

  // The second column names the fault method that is called on the server, and `as const` keeps it
  // a literal type; as a plain string it could not index `faults`. The third column is the delay
  // in milliseconds.
  it.each([
    ['comes after progress on the next step', 'delayReply', 2000],
    ['is lost', 'delay', 6000],
  ] as const)('goes on when the reply to its claim %s', async (_, mishap, ms) => {
    const game = await start(onMainStep(SECOND_ORDER), havingDone(TaskType.FlowerOrder, 2));
    game.server.faults[mishap]('task.mainTaskReward', ms);
    await claimMainTask(game);
    await game.advance(SECOND);
    // Progress on the step after the claimed one, made while the reply is still out: one second
    // has passed, and the shorter delay is two.
    game.onServer(havingDone(TaskType.Harvest, 3));
    await game.advance({ seconds: 0.2 });
    // A second tap on the claim that is still pending. It must not send anything, so the count of
    // requests below stays at 1. The wait after it outlasts both delays.
    await game.tapText('领取', { within: 'MainTaskView' });
    await game.idle(6);
    expect(game.requests('task.mainTaskReward')).toHaveLength(1);
    await readStory(game);
    // The 3 harvests were made before the client knew that it had moved on, yet they count for
    // step 9: 3 of 10. A client that took over the reply without them would show fewer.
    expect(game.modules.taskManager.mainTaskInfo).toMatchObject({ id: SECOND_ORDER + 1, curCnt: 3, needCnt: 10 });
    await assertAgreement(game);
  });

  it('pays once when the player claims again before it is known that the lost claim has succeeded', async () => {
    const game = await start(onMainStep(SECOND_ORDER), havingDone(TaskType.FlowerOrder, 2));
    game.allowErrors(/task\.mainTaskReward/);
    game.server.faults.delay('task.mainTaskReward', 6000);
    // The start data is held back as well. The second tap, after the wait of 5, thus falls into
    // the time in which the client cannot yet know how its first claim ended.
    game.server.faults.delay('game.init', 2000);
    await claimMainTask(game);
    await game.idle(5);
    await game.tapText('领取', { within: 'MainTaskView' });
    await game.idle(3);
    await readStory(game);
    expect(game.requests('task.mainTaskReward')).toHaveLength(1);
    await assertAgreement(game);
  });

  it('learns of the progress that was made while the socket was down', async () => {
    const game = await start(onMainStep(FIRST_HARVEST));
    // With the message socket down, nothing can push the harvest to the client. It has to find out
    // after it has connected again, and the limit of 30 leaves time for that.
    game.server.dropSockets('msg');
    game.onServer(harvested);
    await game.waitFor('已完成', 30);
  });

  it('learns of the progress that was made while the map changed', async () => {
    const game = await start(onMainStep(FIRST_HARVEST));
    // Not awaited, because the test has to act in the middle of the visit. The callback runs on
    // the server's data and yields the first neighbour's id, or 0 if there is none.
    void game.modules.Home.req_visit(game.onServer((_, { neighbourIds }) => neighbourIds[0] ?? 0));
    // The progress must fall into the switch itself. Without this wait it could still reach the
    // old map, and the test would pass for the wrong reason.
    await game.until('the curtain', async () => !(await game.isPlaying()));
    await game.advance(SECOND);
    game.onServer(harvested);
    await game.until('the friend’s home', () => game.isPlaying());
    await goHome(game);
    await game.waitFor('已完成');
  });

  it('flies the camera to the field with its go button', async () => {
    const game = await start(onMainStep(FIRST_PLANTING));
    // Spreads the position into a new object, so `before` keeps its numbers even if the map goes
    // on changing the same one.
    const ground = () => ({ ...game.modules.Map.groundroot.mapGround.LocalPosition });
    const before = ground();
    await openMainTask(game);
    await game.tapText('前往');
    await game.advance({ seconds: 2 });
    expect(game.openViews()).not.toContain('MainTaskView');
    expect(ground()).not.toEqual(before);
  });

  // A row holds the guide, what the player must have done so that the step can be claimed, and the
  // API that the guide's last tap calls.
  it.each([
    ['the growth path', Guide.GrowPath, [havingDone(TaskType.Water)], 'growthRode.rewardCollection'],
    ['the daily tasks', Guide.Tasks, [havingDone(TaskType.BuyField)], 'task.dailyTaskReward'],
    ['the rankings', Guide.Ranking, [], 'rank.rankLikes'],
  ])('starts the guide of %s, which ends in a claim', async (_, guideId, arrangements, api) => {
    // Looks the step up by its guide, so a reordered chain needs no change here. If no step starts
    // the guide, the id falls back to 0.
    const game = await start(onMainStep(stepThatStarts(guideId)?.id ?? 0), ...arrangements);
    await claimMainTask(game);
    await game.until('the guide', () => game.modules.Guide.isGuideRuning);
    await playGuide(game);
    expect(game.requests(api)).toHaveLength(1);
  });
});

describe('the task lists', () => {
  // Reads the badge state straight from the data behind the red dots: the tests expect 0 for a
  // dark badge and 1 for a lit one.
  const flag = (game: Game, name: keyof typeof RedDotType) => game.modules.RedPoint.RedDotData[name];

  it('pay a daily task and a box once, and clear their badges', async () => {
    // Ten points are one claim short of the first box. The claimed task adds 10, which makes 20,
    // and that lights dailyprogress while dailyTask goes out.
    const game = await start(owning({ [DAILY_POINTS]: 10 }));
    const [gems, coins] = [game.bagCount(GEM), game.bagCount(COIN)];
    await tapInMenu(game, '任务');
    await game.tapText('领取');
    await game.advance(SECOND);
    expect([game.bagCount(GEM), await game.sees('领取')]).toEqual([gems + 5, false]);
    expect([flag(game, 'dailyTask'), flag(game, 'dailyprogress')]).toEqual([0, 1]);

    const [box] = game.findAll(Task_ProgressRewardItem);
    await game.tap(box ?? expect.unreachable());
    await closeRewards(game);
    // Taps the same box object again after it has paid. The request count of 1 and the gain of
    // exactly 300 coins show that the second tap does nothing.
    await game.tap(box ?? expect.unreachable());
    expect(game.requests('game.progress')).toHaveLength(1);
    expect([game.bagCount(COIN), flag(game, 'dailyprogress')]).toEqual([coins + 300, 0]);
  });

  it('keep what was claimed since, when the answer to an earlier claim comes last', async () => {
    // With 20 points at the start, the first box can be claimed at once and need not wait for the
    // task's reply, which is held back. The 20 plantings make an achievement claimable.
    const game = await start(atFirstLevel, owning({ [DAILY_POINTS]: 20 }), havingDone(TaskType.Plant, 20));
    await tapInMenu(game, '任务');
    // Holds back one API alone. The claims of the box and of the achievement are answered in the
    // meantime and overtake it.
    game.server.faults.delayReply('task.dailyTaskReward', 3000);
    await game.tapText('领取');
    await game.tap(game.findAll(Task_ProgressRewardItem)[0] ?? expect.unreachable());
    await closeRewards(game);
    await game.tapText(ACHIEVEMENTS);
    await game.tapText('领取');
    await game.waitFor(new RegExp(taskName(2012)));
    // Lets the three-second delay run out for certain. The late answer must neither drop box 20
    // from the claimed ones nor turn a claimed task back into a claimable one.
    await game.advance({ seconds: 3 });
    const { taskGetProRewardArr, togSuccessSvrDic } = game.modules.taskManager;
    expect(taskGetProRewardArr).toEqual([20]);
    expect([...togSuccessSvrDic.values()].flat().filter(({ status }) => status === TaskStatus.Claimable)).toEqual([]);
  });

  it('start the new day without the points and the badge of yesterday, though the game stayed open', async () => {
    const game = await start(owning({ [DAILY_POINTS]: 45 }));
    expect(flag(game, 'dailyprogress')).toBe(1);
    await game.skip({ seconds: SECONDS_PER_DAY });
    await tapInMenu(game, '任务');
    await game.waitFor('领取');
    // Checked before any claim of the new day: the 45 points are gone from the bag, from the badge
    // and from the screen.
    expect([game.bagCount(DAILY_POINTS), flag(game, 'dailyprogress'), await game.sees('45')]).toEqual([0, 0, false]);
    await game.tapText('领取');
    await game.advance(SECOND);
    // The claim adds 10 to nothing. Had yesterday's points survived, this would be 55.
    expect(game.bagCount(DAILY_POINTS)).toBe(10);

    // The open screen turns to the next day by itself.
    await game.skip({ seconds: SECONDS_PER_DAY });
    await game.waitFor('领取');
    expect(game.bagCount(DAILY_POINTS)).toBe(0);
    // Puts points into the bag again, so that the next midnight has something to clear.
    await game.tapText('领取');

    // A client that starts after midnight has nothing to take away.
    await game.skip({ seconds: SECONDS_PER_DAY });
    await game.reload();
    await tapInMenu(game, '任务');
    await game.tapText('领取');
    await game.advance(SECOND);
    // Both mistakes would show here: 20 if the points of the day before were kept, 0 if the
    // restarted client took away the fresh ones.
    expect(game.bagCount(DAILY_POINTS)).toBe(10);
  });

  it('light an achievement as it is reached, and show its next tier after the claim', async () => {
    const game = await start(atFirstLevel);
    expect(flag(game, 'achieveTask')).toBe(0);
    game.onServer(havingDone(TaskType.Plant, 20));
    await tapInMenu(game, '任务');
    expect(flag(game, 'achieveTask')).toBe(1);
    await game.tapText(ACHIEVEMENTS);
    await game.tapText('领取');
    // The name goes into a RegExp so that it also matches inside a longer text; task rows can show
    // a count behind the name.
    await game.waitFor(new RegExp(taskName(2012)));
    expect([flag(game, 'achieveTask'), await game.sees('领取')]).toEqual([0, false]);
  });

  it('keep the badge that is lit while the flags of the new day are on their way', async () => {
    const game = await start(atFirstLevel);
    game.server.faults.delayReply('redDot.getRedDot', 1500);
    await game.skip({ seconds: SECONDS_PER_DAY });
    // The first request belongs to the start, the second to the new day. Its answer is held for
    // 1.5 seconds, so the planting below falls between question and answer.
    await game.until('the question', () => game.requests('redDot.getRedDot').length === 2);
    game.onServer(havingDone(TaskType.Plant, 20));
    // Two seconds outlast the delay of 1.5. The answer has arrived by then and must not put out
    // the badge that was lit meanwhile.
    await game.advance({ seconds: 2 });
    expect(flag(game, 'achieveTask')).toBe(1);
  });

  it('show the next tier of an achievement whose claim was paid though its answer was lost', async () => {
    const game = await start(atFirstLevel, havingDone(TaskType.Plant, 20));
    const openAchievements = async () => {
      await tapInMenu(game, '任务');
      await game.tapText(ACHIEVEMENTS);
    };
    await openAchievements();
    game.server.faults.delay('task.achieveTaskReward', 6000);
    await game.tapText('领取');
    // Waits longer than the six seconds of delay. The rewards are still expected to show, which is
    // why they are closed next.
    await game.idle(7);
    await closeRewards(game);
    await game.tapNamed('close', { within: 'TaskView' });
    await openAchievements();
    await game.waitFor(new RegExp(taskName(2012)));
    expect(await game.sees('领取')).toBe(false);
  });

  it('order a day by status and sort key, and open on the first day that needs the player', async () => {
    const { taskManager } = (await start()).modules;
    // A task needs 1, so a curCnt of 1 or more means done; a rewardTime other than 0 means already
    // claimed. The third digit of the id goes with the day: 3021 belongs to day 2.
    const row = (id: number, curCnt: number, rewardTime = 0) => ({
      pos: 0,
      id,
      taskId: id,
      curCnt,
      needCnt: 1,
      rewardTime,
    });
    // Hands over a whole list at a time. Days from an earlier call no longer count: the third case
    // gives 2, although the call before it held a task of day 3.
    const firstDay = (...sevenDayTask: ReturnType<typeof row>[]) => {
      taskManager.parseSevenDayInfo({ sevenDayTask });
      return taskManager.sevenDayInitDay;
    };
    expect(taskManager.sevenDayInitDay).toBe(7);
    // Day 3 wins because its task can be claimed, although day 2 comes earlier and is unfinished.
    // In the next case nothing can be claimed, so the first unfinished day, 2, is taken. With both
    // tasks claimed, the later of the two days remains.
    expect(firstDay(row(3011, 1, 9), row(3021, 0), row(3031, 1))).toBe(3);
    expect(firstDay(row(3011, 1, 9), row(3021, 0), row(3031, 0))).toBe(2);
    expect(firstDay(row(3011, 1, 9), row(3021, 1, 9))).toBe(2);
    firstDay(row(3014, 0), row(3011, 1, 9), row(3013, 5), row(3012, 0));
    // First the claimable task (3013), then the unfinished ones by sort key (3012 before 3014,
    // though given the other way round), and the claimed one (3011) last.
    expect(taskManager.SevenDayList(1)?.map(({ id }) => id)).toEqual([3013, 3012, 3014, 3011]);
  });

  it('pay the seven-day tasks by task id, and keep the later days shut', async () => {
    const game = await start();
    await game.tapText('活动');
    await game.tapText(textOf('unlock_name_1018'), { within: 'ActivityEnterView' });
    await game.waitFor('领取');
    await game.tapText('第2天');
    await game.waitFor('还没到时间，再等等~');
    // The tap on day 2 was turned down, so the list still shows day 1, and the two claims take its
    // tasks 3011 and 3012.
    await game.tapText('领取');
    await game.tapText('领取');
    await game.advance(SECOND);
    // Sorted, because the order in which the two claims are sent is of no concern. The default
    // sort compares as text, which is right for ids of equal length.
    expect(game.requests('task.sevenDayTaskReward').flat().sort()).toEqual([3011, 3012]);
    expect([game.bagCount(SEVEN_DAY_POINTS), flag(game, 'sevenDayTask'), await game.sees('领取')]).toEqual([
      20,
      0,
      false,
    ]);

    await game.skip({ seconds: SECONDS_PER_DAY });
    await game.advance({ seconds: 3 });
    await game.tapText('第2天');
    expect(await game.sees('还没到时间，再等等~')).toBe(false);
  });

  it('offer no way to a task that is done nowhere', async () => {
    const game = await start();
    await game.skip({ seconds: 2 * SECONDS_PER_DAY });
    await game.advance({ seconds: 3 });
    await game.tapText(textOf('unlock_name_1018'));
    await game.tapText('第3天');
    await game.waitFor(`${taskName(3031)}（2/3）`);
    // The label carries the count behind the name, so the row is found by how its text starts. If
    // no row matches, the optional chain yields undefined and the check fails.
    const row = game.findAll(TaskRowBase).find(({ parts }) => parts.descLab.text.startsWith(taskName(3031)));
    expect(row?.parts.claim.state).toBe('locked');
  });
});

it('lists what a new level opens, and pays that level once on the growth path', async () => {
  const game = await start(atFirstLevel);
  expect(wears(game, 'BtnFunc', 'redDot')).toBe(false);
  // Forty experience points lift the player from level 1 to 2, the number that the view and the
  // main screen must show.
  game.onServer(owning({ [EXP]: 40 }));
  await game.waitForView('LvUpView');
  expect(game.texts('LvUpView')).toEqual(expect.arrayContaining(['2', textOf('level_bonuses_1')]));
  await game.advance(SECOND);
  // A tap closes it on the panel, too, which holds nothing to tap.
  await game.tapAt((await game.waitFor({ text: textOf('level_bonuses_1'), within: 'LvUpView' })).point);
  expect(wears(game, 'BtnFunc', 'redDot')).toBe(true);
  expect(game.find(MainView).parts.userItem.parts.lvLabel.text).toBe('2');

  // Counted after the level-up, so that the 200 coins below can come from the claim on the path
  // and from nothing else.
  const coins = game.bagCount(COIN);
  await game.tapText('成长之路');
  await game.waitFor('领取');
  await game.advance(SECOND);
  await game.tapText('领取');
  await closeRewards(game);
  expect([game.bagCount(COIN), await game.sees('领取')]).toEqual([coins + 200, false]);
  expect(wears(game, 'BtnFunc', 'redDot')).toBe(false);

  game.onServer(owning({ [EXP]: 90 }));
  await game.waitFor({ text: textOf('unlock_name_1014'), within: 'LvUpView' });
});

it('keeps the unused level reward list in working order', async () => {
  const game = await start();
  const { LvRewardManage } = await import('@/game/mainui/level/lvReward/LvRewardManage');
  const { lvRewardPrefabs } = await import('@/game/mainui/level/lvReward/LvRewardView.prefab');
  // Builds and destroys one of each prefab; a broken reference in any of them would throw here.
  for (const each of Object.values(lvRewardPrefabs)) each.create().destroy();

  const { NetConfig } = await import('@/net/NetConfig');
  // Makes mainUIIcon_full answer as h5icon does before an icon asks for its picture, so that the
  // icon of COIN can be loaded.
  vi.spyOn(NetConfig, 'mainUIIcon_full').mockImplementation(NetConfig.h5icon);
  const { MainUIIconSimple } = await import('@/game/mainui/MainUIIconSimple');
  const icon = lvRewardPrefabs.LvRewardLockItem.create().findComponent(MainUIIconSimple) ?? expect.unreachable();
  icon.icon = String(COIN);
  // The node stays hidden until its picture has arrived, so a blank frame is never shown in
  // between.
  expect(icon.node.active).toBe(false);
  await game.until('the picture', () => icon.node.active);
  icon.icon = '';
  expect(icon.node.active).toBe(false);

  LvRewardManage.Instance.lvRewardStatusInfo(() => {});
  // The statuses come later than the call, so the array is polled for. Index and level differ by
  // one: entry 9 is level 10, the last one reached, and entry 10 is level 11.
  const statuses = await game.until('the statuses', () => LvRewardManage.Instance.lvGetStatusArr);
  expect([statuses[0], statuses[9], statuses[10]]).toEqual([
    { id: 1, status: LvRewardStatus.Claimed },
    { id: 10, status: LvRewardStatus.Claimable },
    { id: 11, status: LvRewardStatus.NotReached },
  ]);
});

describe('the rankings', () => {
  // `before` runs between the start and the opening of the view, the one moment at which a fault
  // can still hit the first page. isGrey is a function because the button's state has to be read
  // anew after each step.
  async function openRankings(before?: (game: Game) => void) {
    const game = await start();
    before?.(game);
    await tapInMenu(game, '排行');
    await game.waitForView('RankingView');
    await game.advance(SECOND);
    const { rankList, btnLike } = game.find(RankingView).parts;
    return { game, rankList, isGrey: () => btnLike.node.drawable?.grayscale };
  }

  it('show three figures and page on scroll, also after a failure; a like pays once and greys', async () => {
    const { game, rankList, isGrey } = await openRankings();
    expect(game.findAll(TopRankItem)).toHaveLength(3);
    game.allowErrors(/rank\.getRankInfo/);
    game.server.faults.fail('rank.getRankInfo');
    const [top, bottom] = [
      { x: 375, y: 200 },
      { x: 375, y: 640 },
    ];
    // Stops as soon as more than 40 rows are there, or after 20 drags if the pages never come.
    // Drags 4, 9, 14 and 19 scroll back first.
    for (let drags = 0; drags < 20 && rankList.count <= 40; drags++) {
      // At its end, a list asks again only once it has been scrolled back.
      if (drags % 5 === 4) await game.drag(bottom, top);
      await game.drag(top, bottom);
    }
    // Page 2 appears twice: the first request failed and was repeated. Skipping on to 3 would
    // leave a gap in the list.
    expect(game.requests('rank.getRankInfo').map(([, page]) => page)).toEqual([1, 2, 2, 3]);

    const coins = game.bagCount(COIN);
    await game.tapText('点赞');
    await closeRewards(game);
    await game.tapText('点赞');
    expect([game.bagCount(COIN), isGrey(), game.requests('rank.rankLikes').length]).toEqual([coins + 100, true, 1]);
  });

  it('preview the rewards of the shown ranking alone', async () => {
    const { game } = await openRankings();
    await game.tapText('奖励预览');
    await game.waitForView('RankRewardView');
    // The view opens on ranking 1, so the expected number is that of its own rows in the table. A
    // list of all rankings would be longer.
    const bands = game.server.tables.rows('rank').filter(({ rank_id }) => Number(rank_id) === 1);
    expect(game.find(RankRewardView).parts.list.count).toBe(bands.length);
  });

  it('can be closed after a failed first page', async () => {
    const { game } = await openRankings(({ server }) => server.faults.fail('rank.getRankInfo'));
    game.allowErrors(/rank\.getRankInfo|服务器繁忙/);
    await game.tapNamed('close');
    expect(game.openViews()).not.toContain('RankingView');
  });

  it('mark the ranking that was liked, and not the one shown when the reply comes', async () => {
    const { game, isGrey } = await openRankings();
    game.server.faults.delay('rank.rankLikes', 1500);
    await game.tapText('点赞');
    // Switches to another ranking while the like is on its way. The rewards then mark the moment
    // at which the reply has been handled.
    await game.tapText('鲜花');
    await closeRewards(game);
    expect(isGrey()).toBe(false);
    await game.tapText('繁荣');
    await game.until('the like to be grey', isGrey);
  });

  it("do not leave another player's card on a row whose record is missing", async () => {
    const { game, rankList } = await openRankings();
    const cards = () => rankList.cells.filter((row) => row.parts.userItem.node.active).length;
    expect(cards()).toBeGreaterThan(0);
    game.server.faults.delay('roleInfo.batchGet', 3000);
    await game.tapText('鲜花');
    await game.advance(SECOND);
    // One second in, the records are still two seconds away. Rows and figures of the new ranking
    // must be empty by now, not filled with players of the old one.
    expect([cards(), game.findAll(TopRankItem).length]).toEqual([0, 0]);
    await game.until('the cards', cards);
  });
});

it('the activity list, opened before the calendar has come, fills when it does', async () => {
  // Stops before entering, since the delay of the calendar must be in place before the game asks
  // for it.
  const game = await startGame({ player: settledPlayer, enter: false });
  game.server.faults.delay('activity.times', 3000);
  await game.enterGame();
  await game.tapNamed('BtnActive');
  await game.waitFor(/^暂时没有活动/);
  await game.waitFor({ name: 'activityCard' });
  expect(await game.sees(/^暂时没有活动/)).toBe(false);
});
