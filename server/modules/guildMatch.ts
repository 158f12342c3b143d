/*
 * Runs the guild competition from a player's side: taking, swapping and handing in tasks of the
 * guild's shared board, claiming the player's own list of tasks, and showing the rankings. The
 * guild's score, tier and board sit in its `competitor` record; the player's takes, claims and
 * starting counts sit in `ctx.player.competition`. Routes that take, swap, hand in or claim go
 * through `competing`, which demands a running period, while the views do not. `periodBegan`
 * renews the player's part and stores the baseline that `ownTask` subtracts. Neighbours play
 * through the same routes as the player.
 */
import { z } from 'zod';
import type { TableRow } from '@/config/tables';
import { type CompetitionReply, EVERY_POSITION, GUILD_MATCH_LV, isOpenToTier } from '@/game/guildmatch/guildmatchApi';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type Context, defineModule, noArgs, refuse, route } from '../kit';
import {
  type BoardSlot,
  type Competitor,
  credit,
  guildRanking,
  MATCH,
  memberRanking,
  placeOf,
  seasonOf,
} from '../rules/competition';
import {
  beginTake,
  boardTaskRecord,
  ownCompetitor,
  payOf,
  replaceTask,
  slotHeldBy,
  slotProgress,
} from '../rules/competitionBoard';
import { requireFeature } from '../rules/features';
import { guildOf, membersOf, peekGuild } from '../rules/guilds';
import { claimedBoxes, resetMilestones } from '../rules/milestones';
import { later, someNeighbour } from '../rules/neighbours';
import { periodOf, requireRunning } from '../rules/schedule';
import { setting, settingText } from '../rules/settings';
import { isReached, taskProgress } from '../rules/taskProgress';

declare module '../core/state' {
  interface PlayerState {
    /** Of the present period. It goes with the player, so a change of guild renews nothing. */
    competition: {
      /**
       * Raised by `guild.receive` and not by `guild.refresh`, so swapping a task costs items but
       * no take. Leaving the guild gives none back.
       */
      takes: number;
      /** The claimed rows of `guildSelfTask`. */
      claimed: number[];
      /** How far each of those rows was when the period began. */
      countsBefore: Record<number, number>;
      /** The finished rows of `task` that the client has been told of. */
      told: number[];
    };
  }
  interface Announcements {
    /** To a neighbour, who has by now done what their board task asks. */
    boardTaskWorkedOff: void;
  }
}

/**
 * Position first, then the id of the task the client saw there.
 */
const slotArgs = z.tuple([z.int(), z.int()]);
/**
 * Shortest and longest delay before a neighbour hands in. The longest, 240, stays below the 300
 * seconds between two acts of `takeBoardTask`.
 */
const NEIGHBOUR_WORK_SECONDS = [90, 240] as const;

const takesLeft = (ctx: Context) => setting(ctx, 'competition_receive_task_cnt') - ctx.player.competition.takes;
/**
 * Answers yes or no where `competing` would refuse, for code that must stay quiet outside the
 * period.
 */
const isRunning = (ctx: Context) => periodOf(ctx, MATCH).phase === 'during';

/** The player's guild, for a deed that only a running competition allows. */
function competing(ctx: Context): Competitor {
  const competitor = ownCompetitor(ctx);
  requireFeature(ctx, MATCH);
  requireRunning(ctx, MATCH);
  return competitor;
}

/** Refuses when the position holds another task by now. */
function slotAt({ board }: Competitor, pos: number, id: number): BoardSlot {
  // Both must match: a board shared by the guild can change between the client's view and its
  // call, and the position alone would then hit a different task.
  return board.find((slot) => slot.pos === pos && slot.id === id) ?? refuse('BoardTaskGone');
}

function ownSlotAt(ctx: Context, competitor: Competitor, pos: number, id: number): BoardSlot {
  const slot = slotAt(competitor, pos, id);
  // A free slot has no `take`, so it is refused here just like one held by a guild mate.
  return slot.take?.userId === ctx.userId ? slot : refuse('NotYourTask');
}

function standing(ctx: Context, competitor: Competitor) {
  // Worked out at the moment of the call, so `submit` has to credit the score before asking for
  // it.
  return { rankNum: placeOf(ctx, competitor), score: competitor.score, oddTaskCnt: takesLeft(ctx) };
}

/** Every guild and every member takes part, however new. */
function overview(ctx: Context): CompetitionReply {
  const competitor = ownCompetitor(ctx);
  return {
    join: true,
    memberJoinStatus: 1,
    matchLv: competitor.tier,
    ...standing(ctx, competitor),
    specialFlowers: periodOf(ctx, MATCH).phase === 'advance' ? [] : seasonOf(ctx).specialFlowers,
    historyInfo: competitor.history.join(','),
    taskList: competitor.board.map((slot) => boardTaskRecord(ctx, slot)),
    rewardIds: claimedBoxes(ctx, MATCH),
  };
}

function ownTask(ctx: Context, { id, taskId }: TableRow<'guildSelfTask'>) {
  const { curCnt, needCnt } = taskProgress(ctx, taskId);
  // Counts only what was done since the period began: a running total of 12 with 10 at the start
  // shows as 2. A row without a stored baseline subtracts 0 and shows the whole total.
  return { id, taskId, curCnt: curCnt - (ctx.player.competition.countsBefore[id] ?? 0), needCnt };
}

/** The rows of `task`, from the board or the player's own list, that wait to be handed in. */
function finishedTasks(ctx: Context, competitor: Readonly<Competitor> | undefined): number[] {
  // A guild without a `competitor` record yet is treated as copper with an empty board, so the
  // player's own tasks can still be reported.
  const tier = competitor?.tier ?? GUILD_MATCH_LV.COPPER;
  const held = slotHeldBy(competitor?.board ?? [], ctx.userId);
  // A held task counts until its `endTime`; at that very second it no longer does.
  const isHeldDone = held?.take && held.take.endTime > ctx.now && isReached(slotProgress(ctx, held));
  const own = ctx.tables
    .rows('guildSelfTask')
    .filter((row) => isOpenToTier(row, tier) && !ctx.player.competition.claimed.includes(row.id))
    .filter((row) => isReached(ownTask(ctx, row)));
  // Gives ids of `task`, not of the two tables the rows come from, so both kinds can share one
  // list and be compared with `told`.
  return [...own, ...(isHeldDone ? [ctx.tables.row('guildTask', held.id)] : [])].map(({ taskId }) => taskId);
}

function boxesReached(ctx: Context, score: number): number[] {
  // The target itself is enough: with targets 50, 100 and 150, a score of 100 reaches two boxes.
  return ctx.tables
    .rows('public_progress_reward')
    .filter(({ function_id, target_value }) => function_id === MATCH && target_value <= score)
    .map(({ id }) => id);
}

function hasSomethingToClaim(ctx: Context): boolean {
  // Tested before `ownCompetitor`, so the red dot simply stays off for a player without a guild or
  // outside the period.
  if (!peekGuild(ctx) || !isRunning(ctx)) return false;
  const competitor = ownCompetitor(ctx);
  const hasBox = boxesReached(ctx, competitor.score).some((id) => !claimedBoxes(ctx, MATCH).includes(id));
  return hasBox || finishedTasks(ctx, competitor).length > 0;
}

/** It runs after every deed, so it only peeks. */
function tellOfFinishedTasks(ctx: Context): void {
  const guild = peekGuild(ctx);
  // Returning here leaves `told` as it was, so a task finished while offline is still news at the
  // first deed made online.
  if (!guild || !ctx.isOnline || !isRunning(ctx)) return;
  const { competition } = ctx.player;
  const finished = finishedTasks(ctx, ctx.records('competitor').peek(guild.id));
  if (finished.some((id) => !competition.told.includes(id))) ctx.push(Wss_NotifyType.T21_GuildMatch_SelfTask, {});
  // Replaced, not added to: a task that drops out of the list can be announced again if it is
  // finished once more.
  competition.told = finished;
}

function submit(ctx: Context, pos: number, id: number) {
  const competitor = competing(ctx);
  const slot = ownSlotAt(ctx, competitor, pos, id);
  if (!isReached(slotProgress(ctx, slot))) refuse('NotFinished');
  // Pay is read before `replaceTask` puts another task in the slot, or the player would be paid
  // for the new one.
  const pay = payOf(ctx, slot);
  const boxesBefore = boxesReached(ctx, competitor.score).length;
  // The count of the first item in the pay doubles as the score earned; empty pay earns 0. The
  // whole pay is still handed over as items below.
  credit(competitor, ctx.userId, pay[0]?.count ?? 0);
  replaceTask(ctx, competitor, slot);
  ctx.items.give(pay);
  // With targets 100 and 200, going from 90 to 110 raises the number of boxes from 0 to 1 and
  // tells the guild; going from 110 to 150 tells nobody.
  if (boxesReached(ctx, competitor.score).length > boxesBefore) {
    // The player's own client sees the new score in the reply, and would keep a flag lit after the box is claimed.
    const others = membersOf(ctx, guildOf(ctx)).filter(({ userId }) => userId !== ctx.userId);
    for (const member of others) member.push(Wss_NotifyType.T22_GuildMatch_Progress, {});
  }
  return { task: boardTaskRecord(ctx, slot), ...standing(ctx, competitor) };
}

/** The guild competition; its seasons are in `rules/competition`, and its boxes are claimed in `milestones`. */
export default defineModule({
  state: { competition: () => ({ takes: 0, claimed: [], countsBefore: {}, told: [] }) },

  routes: [
    route('guild.competitionInfo', noArgs, overview),

    route('guild.getTaskByPos', z.tuple([z.int()]), (ctx, pos) => {
      const slots = ownCompetitor(ctx).board.filter((slot) => pos === EVERY_POSITION || slot.pos === pos);
      if (slots.length === 0) refuse('BoardTaskGone');
      return { taskList: slots.map((slot) => boardTaskRecord(ctx, slot)) };
    }),

    route('guild.receive', slotArgs, (ctx, pos, id) => {
      const competitor = competing(ctx);
      const slot = slotAt(competitor, pos, id);
      // The refusals all come before `takes` is raised, so a call turned down by them uses up
      // nothing.
      if (takesLeft(ctx) <= 0) refuse('LimitReached');
      if (slotHeldBy(competitor.board, ctx.userId)) refuse('AlreadyOnATask');
      if (slot.take) refuse('BoardTaskTaken');
      ctx.player.competition.takes++;
      beginTake(ctx, slot);
      return { task: boardTaskRecord(ctx, slot), oddTaskCnt: takesLeft(ctx) };
    }),

    route('guild.refresh', slotArgs, (ctx, pos, id) => {
      const competitor = competing(ctx);
      const slot = ownSlotAt(ctx, competitor, pos, id);
      // Paid first: if taking the cost refuses, the old task stays in its slot. The new task is
      // then taken for the same player at once, so no mate can get in between.
      ctx.items.take(settingText(ctx, 'competition_flush_task_cost'));
      replaceTask(ctx, competitor, slot);
      beginTake(ctx, slot);
      return { task: boardTaskRecord(ctx, slot) };
    }),

    route('guild.submitTask', slotArgs, submit),

    route('guild.selfTask', noArgs, (ctx) => {
      if (!peekGuild(ctx)) refuse('NotInGuild');
      const taskList = ctx.tables.rows('guildSelfTask').map((row) => ownTask(ctx, row));
      return { taskRewards: ctx.player.competition.claimed, taskList };
    }),

    route('guild.selfTaskReward', z.tuple([z.int()]), (ctx, id) => {
      const { tier } = competing(ctx);
      const { claimed } = ctx.player.competition;
      const row = ctx.tables.row('guildSelfTask', id);
      if (!isOpenToTier(row, tier)) refuse('Locked');
      if (claimed.includes(id)) refuse('AlreadyClaimed');
      if (!isReached(ownTask(ctx, row))) refuse('NotFinished');
      // `claimed` is the stored array itself, so this push is what makes a second claim fail.
      claimed.push(id);
      ctx.items.give(ctx.tables.row('task', row.taskId).reward);
    }),

    route('guild.guildCompetitionRank', noArgs, (ctx) => {
      // The return value is unused; the call stands here for its effect, as it does in
      // `periodBegan`, and belongs before the ranking is read.
      seasonOf(ctx);
      // Ranks are numbered before guilds that no longer exist are dropped, so a gap can remain: if
      // the second guild is gone, the list reads 1, 3.
      const rankList = guildRanking(ctx).flatMap(({ guildId, score }, index) => {
        const guild = ctx.records('guild').peek(guildId);
        return guild ? { guildId, flagId: guild.flagId, rankNum: index + 1, guildName: guild.name, score } : [];
      });
      return { rankList };
    }),

    route('guild.memberCompetitionRank', noArgs, (ctx) => ({
      rankList: memberRanking(ctx, ownCompetitor(ctx)).map((scorer, index) => ({ ...scorer, rankNum: index + 1 })),
    })),
  ],

  fields: { 'redDot.getRedDot': (ctx) => ({ guildCompetition: Number(hasSomethingToClaim(ctx)) }) },

  on: {
    progressMade: tellOfFinishedTasks,
    guildJoined: tellOfFinishedTasks,

    milestoneProgressAsked(ctx, question) {
      // Questions about other features pass untouched. For this one `competing` refuses outside
      // the period, so no score is given then.
      if (question.functionId === MATCH) question.progress = competing(ctx).score;
    },

    periodBegan(ctx, { unlockId }) {
      if (unlockId !== MATCH) return;
      // Running totals are not reset with the period, so their present values become the new zero
      // point for `ownTask`.
      const counts = ctx.tables.rows('guildSelfTask').map(({ id, taskId }) => [id, taskProgress(ctx, taskId).curCnt]);
      ctx.player.competition = { takes: 0, claimed: [], countsBefore: Object.fromEntries(counts), told: [] };
      resetMilestones(ctx, MATCH);
      seasonOf(ctx);
    },

    guildLeft(ctx, { guildId }) {
      // Looked up by the id in the event, not through the player's membership, which has ended.
      // Without a record there is nothing to free.
      const held = slotHeldBy(ctx.records('competitor').find(guildId)?.board ?? [], ctx.userId);
      // Frees the slot for another member; the task itself stays on the board.
      if (held) delete held.take;
    },

    guildDisbanded: (ctx, { guildId }) => ctx.records('competitor').delete(guildId),

    boardTaskWorkedOff(ctx) {
      const slot = slotHeldBy(ownCompetitor(ctx).board, ctx.userId);
      // The task may have gone during the delay, for example because the neighbour left the guild.
      if (!slot?.take) return;
      // Lowering the starting count by the full need makes the task look done: with a need of 20,
      // a start of 100 becomes 80. The ordinary hand-in below then accepts it.
      slot.take.countBefore -= slotProgress(ctx, slot).needCnt;
      ctx.call('guild.submitTask', slot.pos, slot.id);
    },
  },

  habits: {
    takeBoardTask: {
      everySeconds: 300,
      act(ctx) {
        const { guildId, board, scorers } = competing(ctx);
        const limit = setting(ctx, 'competition_receive_task_cnt');
        // Mates whose `taskCnt` has reached the allowance are passed over, as `guild.receive`
        // would turn them down.
        const spent = scorers.filter(({ taskCnt }) => taskCnt >= limit).map(({ userId }) => userId);
        const mate = someNeighbour(
          ctx,
          ({ membership, account }) => membership.guildId === guildId && !spent.includes(account.userId),
        );
        const slot = ctx.random.shuffled(board).find(({ take }) => !take) ?? refuse('BoardTaskTaken');
        // Goes through the route, so a mate who already holds a task is refused and no hand-in
        // gets scheduled.
        mate.call('guild.receive', slot.pos, slot.id);
        later(mate, ctx.random.int(...NEIGHBOUR_WORK_SECONDS), 'boardTaskWorkedOff');
      },
    },
  },
});
