/*
 * Tours the guild competition: taking and finishing a board task, the ranking views, and the state
 * without a competition. The tours share one player, whose guild has a score, a known task on the
 * board and mates already holding tasks. The board tour follows a single task from free to own to
 * done, with the finishing harvest announced on the server instead of played out.
 */
import { flower } from '@content/flowers/catalogue';
import { guildOf, membersOf } from '@server/rules/guilds';
import { inGuild } from '@tests/harness/arrange/guild';
import { holdingBoardTask, withBoardTask, withGuildScore } from '@tests/harness/arrange/guildmatch';
import type { Arrangement } from '@tests/harness/Hands';
import { settledPlayer } from '@tests/harness/players';
import { enterCompetition, openCompetition } from '@tests/harness/steps/guildmatch';
import { defineScreens } from '@tools/screens/defineScreens';

/**
 * Serves both to put the task on the board and to find it there by its text. The harvest announced
 * in the board tour must match it: 60 daisies.
 */
const TASK = '收获60朵雏菊';

/**
 * Gives tasks to at most six members. Indexes 0 to 5 become 2, 4, 6, 8, 10 and 12, so no two mates
 * are handed the same number. A member record acts as its own context, which is why mate is passed
 * along with mate.player.
 */
const withBusyMates: Arrangement = (_player, ctx) => {
  for (const [index, mate] of membersOf(ctx, guildOf(ctx)).slice(0, 6).entries()) {
    holdingBoardTask(2 * index + 2)(mate.player, mate);
  }
};

/**
 * inGuild has to precede withBusyMates, which looks up the guild's members.
 */
const player = [settledPlayer, inGuild(), withBoardTask(TASK), withGuildScore(860), withBusyMates];

export default defineScreens({
  board: {
    player,
    async visit(game, snap) {
      await openCompetition(game);
      await game.tapNamed('milestoneBox', { nth: 3 });
      await snap('GuildMatchView');
      // Tapping a bare point puts away the milestone bubble before the task is tapped.
      await game.tapAt({ x: 375, y: 600 });
      await game.tapText(TASK);
      await game.waitFor('接取');
      await snap('GuildMatchTaskInfoView-free');
      await game.tapText('接取');
      // The button changes from 接取 to 前往 once the task is the player's own, so this wait proves
      // that taking it went through.
      await game.waitFor('前往');
      await snap('GuildMatchTaskInfoView-own');
      await game.tapNamed('close', { within: 'GuildMatchTaskInfoView' });
      await game.tapNamed('close', { within: 'GuildMatchView' });
      // Both views are closed before the harvest is announced, so entering again builds the board
      // with the task already finished.
      game.onServer((_, ctx) => ctx.announce('harvested', { flowerId: flower('daisy').id, count: 60 }));
      await enterCompetition(game);
      await snap('GuildMatchView-done');
      await game.tapText('本期鲜花');
      await game.waitForView('GuildMatchSpecialFlowerView');
      await snap('GuildMatchSpecialFlowerView');
    },
  },
  standings: {
    // Enough to be in sight in the ranking, whatever the rivals have scored.
    player: [...player, withGuildScore(2400)],
    async visit(game, snap) {
      await openCompetition(game);
      await game.tapText('竞赛任务');
      await game.waitFor('领取');
      await snap('GuildMatchOwnTaskView');
      await game.tapNamed('close', { within: 'GuildMatchOwnTaskView' });
      await game.tapText('积分排行');
      await game.waitFor('我的商会');
      await snap('GuildMatchRankView');
      // History and members are tabs of the same ranking view, so it is closed only once, after
      // the third snap.
      await game.tapText('历史数据');
      await snap('GuildMatchRankView-history');
      await game.tapText('比赛数据');
      await game.waitFor('未上榜');
      await snap('GuildMatchRankView-members');
      await game.tapNamed('close', { within: 'GuildMatchRankView' });
      await game.tapText('排行奖励');
      await game.waitForView('GuildMatchRankRewardView');
      await snap('GuildMatchRankRewardView');
    },
  },
  closed: {
    player,
    async visit(game, snap) {
      // Without a calendar the client knows of no competition.
      game.server.faults.fail('activity.times', undefined, 2);
      // The fault has to be in place before the reload, when the client starts afresh and asks
      // again.
      await game.reload();
      await openCompetition(game);
      await game.advance({ seconds: 3 });
      await snap('GuildMatchView-closed');
    },
  },
});
