/*
 * Tours the main screen and the lists reached from it: main task, menu, growth path, level-up,
 * tasks, activities and rankings. Progress is set either in the arrangement, before the game
 * starts, or through game.onServer while it runs, when the client's reaction is what should be
 * seen. Short advances of game time come before snaps where waiting for a text or view alone is
 * not enough.
 */
import { DAILY_POINTS, SEVEN_DAY_POINTS } from '@content/mainui/taskLists';
import { addProsperity } from '@server/rules/levels';
import { havingDone, onMainStep } from '@tests/harness/arrange/mainui';
import { atLevel, owning, settledPlayer } from '@tests/harness/players';
import { openMainTask, tapInMenu } from '@tests/harness/steps/mainui';
import { defineScreens } from '@tools/screens/defineScreens';
import { TaskType } from '@/game/mainui/task/TaskType';

/**
 * Progress for three kinds of task: 24 plantings, 64 harvests and 4 waterings. It is spread into
 * the lists player so that some rewards there are ready to claim.
 */
const busy = [havingDone(TaskType.Plant, 24), havingDone(TaskType.Harvest, 64), havingDone(TaskType.Water, 4)];
const MOMENT = { seconds: 0.8 };

export default defineScreens({
  home: {
    player: [settledPlayer, onMainStep(4)],
    async visit(game, snap) {
      await snap('MainView');
      await openMainTask(game);
      await snap('MainTaskView');
      await game.tapNamed('close');
      await game.tapNamed('BtnMenu');
      await game.waitForView('MainMenuView');
      await snap('MainMenuView');
      // havingDone is an arrangement, but it has the shape onServer accepts, so it can also be
      // applied to a running game. The harvests complete the main task while the menu is open and
      // bring up the completion tip.
      game.onServer(havingDone(TaskType.Harvest, 4));
      await game.waitForView('MainTaskCompleteTipView');
      // Advances less than MOMENT before the snap, to catch the tip while it is still showing.
      await game.advance({ seconds: 0.4 });
      await snap('MainTaskCompleteTipView');
      await game.tapNamed('close');
      await game.advance(MOMENT);
      await snap('MainView-done');
      await game.tapNamed('BtnFunc');
      await game.waitFor('领取');
      await game.advance(MOMENT);
      await snap('GrowPathView');
      await game.tapNamed('close');
      await game.open('LvUpView', { lv: { bLv: 3, nLv: 4 }, bonusDeltas: [{ ID: 1, bValue: 64, nValue: 66 }] });
      // The gain is added after the level-up view is open, so that +20 floats up over it and both
      // land in one picture. Opened the other way round, the float could be gone by the time of
      // the snap.
      game.onServer((_player, ctx) => addProsperity(ctx, 20));
      await game.waitFor('+20');
      await snap('LvUpView');
    },
  },
  // Everything open, and both icon columns unfolded.
  crowded: {
    player: settledPlayer,
    async visit(game, snap) {
      // The names become MainUI_ActivityBar/expand and MainUI_ChargeBar/expand, which tells apart
      // two buttons that are both called expand.
      for (const column of ['MainUI_ActivityBar', 'MainUI_ChargeBar']) await game.tapNamed(`${column}/expand`);
      await game.advance(MOMENT);
      await snap('MainView-crowded');
    },
  },
  lists: {
    player: [settledPlayer, atLevel(14), ...busy, owning({ [DAILY_POINTS]: 45, [SEVEN_DAY_POINTS]: 40 })],
    // The player's level, task progress and points are arranged beforehand, so the waits for 领取
    // find a reward ready in both the task and seven-day views.
    async visit(game, snap) {
      await tapInMenu(game, '任务');
      await game.waitFor('领取');
      await snap('TaskView');
      await game.tapText('花店成就');
      await snap('TaskView-achievements');
      await game.tapNamed('close');
      await game.tapNamed('BtnActive');
      await game.waitForView('ActivityEnterView');
      await snap('ActivityEnterView');
      await game.tapText('七日目标', { within: 'ActivityEnterView' });
      await game.waitFor('领取');
      await snap('SevenDayTaskView');
      await game.tapNamed('close');
      await tapInMenu(game, '排行');
      // Waits for a named node, as the ranking has no fixed text to look for; its rows depend on
      // the players.
      await game.waitFor({ name: 'topRank' });
      await game.advance(MOMENT);
      await snap('RankingView');
      await game.tapText('奖励预览');
      await game.waitForView('RankRewardView');
      await snap('RankRewardView');
    },
  },
});
