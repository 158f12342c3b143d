/*
 * Lets members donate to their guild each day and tracks the progress that they make together
 * towards shared reward boxes. A donation takes its cost, then raises the guild's experience and
 * funds, the donor's contribution and the common progress, and is announced so that other modules
 * can react. The player's own counts and earnings live in their state and are cleared when their
 * day begins. The guild's progress lives in a record stamped with its day, and a record of another
 * day counts as 0. Claiming the boxes goes through the milestone rules, which ask here for the
 * progress.
 */
import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { DonateInfo } from '@/game/guildeco/guildecoApi';
import { type Context, Currency, defineModule, type ItemAmount, itemAmounts, noArgs, refuse, route } from '../kit';
import { dayNumber } from '../rules/calendar';
import { guildOffering, someGuildMate } from '../rules/guildMates';
import {
  addContribution,
  addGuildExp,
  addGuildFunds,
  type Guild,
  guildRecord,
  membersOf,
  peekGuild,
} from '../rules/guilds';
import { claimedBoxes, resetMilestones } from '../rules/milestones';
import { pushRedDot } from '../rules/redDots';

declare module '../core/state' {
  interface Records {
    /** What the members have donated together on one day, by guild id. */
    guildDonations: { day: number; progress: number };
  }
  interface PlayerState {
    /** Today's, whichever guild they went to: how many of each row, and what they earned of each capped item. */
    donations: { counts: Record<number, number>; earned: Record<string, number> };
  }
  interface Announcements {
    /** `count` is how often the player has made this donation today. */
    donated: { donateId: number; count: number };
  }
}

const FEATURE = Function_ID.Guild_donate_1021;
const CURRENCY_IDS: readonly number[] = Object.values(Currency);

/**
 * A function, so that each player and each new day gets objects of its own; donating changes them
 * in place.
 */
const noDonations = () => ({ counts: {}, earned: {} });

function progressOf(ctx: Context): number {
  const record = ctx.records('guildDonations').peek(ctx.player.membership.guildId);
  // No record, or one from an earlier day, means no progress today. Nothing has to reset the
  // records at midnight.
  return record?.day === dayNumber(ctx.now) ? record.progress : 0;
}

function hasBoxToClaim(ctx: Context): boolean {
  const progress = progressOf(ctx);
  const claimed = claimedBoxes(ctx, FEATURE);
  return boxTargets(ctx).some((target) => target <= progress && !claimed.includes(target));
}

function boxTargets({ tables }: Context): number[] {
  // `target_value` is a list, so the rows of this feature are flattened into one list of targets.
  return tables.rows('public_progress_reward').flatMap((row) => (row.function_id === FEATURE ? row.target_value : []));
}

function donateInfo({ tables, player }: Context): DonateInfo {
  const { counts, earned } = player.donations;
  // Donations not made today have no entry and are sent as 0.
  return { donate: tables.rows('guild_donate').map(({ id }) => ({ id, cnt: counts[id] ?? 0 })), donateLimit: earned };
}

const boxesOf = (ctx: Context) => ({ guildDonate: progressOf(ctx), donateRewardIds: claimedBoxes(ctx, FEATURE) });

/** As much of a reward as today's cap still allows. */
function earnCapped({ tables, player }: Context, guild: Guild, { itemId, count }: ItemAmount): number {
  const { earned } = player.donations;
  const caps = itemAmounts(tables.row('guild_lv', guild.level).donate_rewards_limit);
  // An item without a cap has endless room. The room can fall below 0 when the player moves to a
  // guild with a lower cap, hence the `Math.max` below. With a cap of 100, 80 earned and a reward
  // of 30, the room is 20, so 20 are allowed.
  const room = (caps.find((cap) => cap.itemId === itemId)?.count ?? Infinity) - (earned[itemId] ?? 0);
  const allowed = Math.max(0, Math.min(count, room));
  earned[itemId] = (earned[itemId] ?? 0) + allowed;
  return allowed;
}

function addProgress(ctx: Context, guild: Guild, amount: number): void {
  // Has to be read before the record is replaced, or no target would seem newly reached.
  const before = progressOf(ctx);
  const progress = before + amount;
  ctx.records('guildDonations').put(guild.id, { day: dayNumber(ctx.now), progress });
  // Only the donation that crosses a target alerts the members. With a target of 100, going from
  // 90 to 110 does; going on from 110 to 130 does not.
  if (!boxTargets(ctx).some((target) => before < target && target <= progress)) return;
  // The donor has the boxes before their eyes.
  for (const member of membersOf(ctx, guild)) if (member.userId !== ctx.userId) pushRedDot(member, 'guildDonate');
}

function donate(ctx: Context, donateId: number) {
  const guild = guildOffering(ctx, FEATURE);
  const row = ctx.tables.row('guild_donate', donateId);
  const { counts, earned } = ctx.player.donations;
  // The count includes this donation, so a row with a `donate_number` of 3 refuses the fourth.
  const cnt = (counts[donateId] ?? 0) + 1;
  if (cnt > row.donate_number) refuse('LimitReached');
  counts[donateId] = cnt;

  // Only the first amount in the row is charged.
  const cost = itemAmounts(row.donate_cost).slice(0, 1);
  ctx.items.take(cost);
  // The daily cap applies only to donations paid in a currency. Others earn their full reward and
  // leave `earned` alone.
  const isCapped = cost.some(({ itemId }) => CURRENCY_IDS.includes(itemId));
  const rewards = itemAmounts(row.donate_reward);
  // The position in the row decides: the first reward is the guild's experience, the second its
  // funds. A missing one counts as 0.
  const [exp = 0, funds = 0] = rewards.map((reward) => (isCapped ? earnCapped(ctx, guild, reward) : reward.count));
  addGuildExp(ctx, guild, exp);
  addGuildFunds(guild, funds);

  // Taken from the row and not from the capped value: with 30 in the row and room for 20, the
  // guild gains 20 experience, but contribution and progress grow by 30.
  const merit = rewards[0]?.count ?? 0;
  addContribution(ctx, guild, merit);
  addProgress(ctx, guild, merit);
  ctx.announce('donated', { donateId, count: cnt });
  return { guildDonate: progressOf(ctx), donateId, cnt, donateLimit: earned };
}

/** The members' daily donations, and the boxes that they fill together. */
export default defineModule({
  state: { donations: noDonations },

  routes: [
    route('guild.donateInfo', noArgs, (ctx) => {
      const { exp, gold } = guildRecord(ctx, guildOffering(ctx, FEATURE));
      return { ...donateInfo(ctx), ...boxesOf(ctx), exp, gold };
    }),
    route('guild.donate', z.tuple([z.int()]), donate),
  ],

  fields: {
    'guild.guildInfo': (ctx) => ({ donateInfo: donateInfo(ctx), ...boxesOf(ctx) }),
    'redDot.getRedDot': (ctx) => ({ guildDonate: Number(peekGuild(ctx) !== undefined && hasBoxToClaim(ctx)) }),
  },

  on: {
    dayBegan(ctx) {
      ctx.player.donations = noDonations();
      resetMilestones(ctx, FEATURE);
    },
    // The question reaches every feature with milestones, so others are left untouched. The answer
    // is written into the question itself.
    milestoneProgressAsked(ctx, question) {
      if (question.functionId !== FEATURE) return;
      guildOffering(ctx, FEATURE);
      question.progress = progressOf(ctx);
    },
    guildDisbanded: (ctx, { guildId }) => ctx.records('guildDonations').delete(guildId),
  },

  habits: {
    donateToGuild: {
      everySeconds: 150,
      act(ctx) {
        const mate = someGuildMate(ctx);
        const { id, donate_cost } = ctx.random.pick(ctx.tables.rows('guild_donate'));
        // The neighbours earn nothing by themselves.
        mate.items.give(donate_cost);
        mate.call('guild.donate', id);
      },
    },
  },
});
