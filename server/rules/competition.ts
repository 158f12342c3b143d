import { Function_ID } from '@/core/unlock/Function_ID';
import {
  COUNTS_PER_TIER,
  GUILD_MATCH_LV,
  RewardKind,
  rankRewardId,
  TaskIconType,
  TIERS,
} from '@/game/guildmatch/guildmatchApi';
import { type Context, itemAmounts } from '../kit';
import { memberIds } from './guilds';
import { sendMail } from './mail';
import { rewardOfPlace } from './rankBands';
import { periodOf } from './schedule';
import { setting } from './settings';

/** The competition of one period, for all guilds. */
export interface Season {
  readonly period: number;
  readonly startTime: number;
  readonly endTime: number;
  readonly specialFlowers: number[];
  /** How many of the neighbours' rounds have been played. */
  rounds: number;
}

export interface BoardSlot {
  readonly pos: number;
  /** A row of `guildTask`. */
  id: number;
  /** `countBefore` is how often the holder had done the task's deed when they took it. */
  take?: { readonly userId: number; readonly endTime: number; countBefore: number };
}

/** A guild in the competition. Its tier and history outlast the season. */
export interface Competitor {
  readonly guildId: number;
  tier: GUILD_MATCH_LV;
  /** How often it came first, second and third in each tier. */
  readonly history: number[];
  score: number;
  /** Empty until a member looks at it. */
  board: BoardSlot[];
  /** In the order of their first points. Those who leave keep their line, and the guild their points. */
  scorers: { readonly userId: number; score: number; taskCnt: number }[];
}

declare module '../core/state' {
  interface Records {
    /** There is only one. */
    season: Season;
    /** By guild id. */
    competitor: Competitor;
  }
}

export const MATCH = Function_ID.Guild_match_1026;

const SEASON_KEY = 'present';
/** In each round, the first of which opens the season, a neighbour may finish one task unseen. */
const ROUND_SECONDS = 12 * 3600;
const CHANCE_PER_ROUND = 0.35;

const LETTERS = {
  [RewardKind.Rank]: { title: 'mail_guild_match_title', content: 'mail_guild_match_content' },
  [RewardKind.Mvp]: { title: 'mail_guild_mvp_title', content: 'mail_guild_mvp_content' },
};

/** The present season, brought up to now. Whoever asks first in a new period settles the one before for everybody. */
export function seasonOf(ctx: Context): Season {
  const seasons = ctx.records('season');
  const { number: period, during } = periodOf(ctx, MATCH);
  const kept = seasons.find(SEASON_KEY);
  const isOver = kept !== undefined && kept.period < period;
  if (!kept || isOver) {
    const [startTime, endTime] = during;
    // Stored before the settlement, whose mails wake other players, who then ask for the season too.
    seasons.put(SEASON_KEY, { period, startTime, endTime, specialFlowers: drawSpecialFlowers(ctx), rounds: 0 });
  }
  if (isOver) settle(ctx, kept);
  const season = seasons.get(SEASON_KEY);
  playRounds(ctx, season);
  return season;
}

/** Ask for the season first. */
export function competitorOf(ctx: Context, guildId: number): Competitor {
  return ctx.records('competitor').ensure(guildId, () => ({
    guildId,
    tier: GUILD_MATCH_LV.COPPER,
    history: Array.from({ length: TIERS.length * COUNTS_PER_TIER }, () => 0),
    score: 0,
    board: [],
    scorers: [],
  }));
}

/** The guilds that have scored, of all tiers together; of two equals the older comes first. */
export function guildRanking(ctx: Context): Competitor[] {
  const competitors = ctx.records('competitor').all();
  return competitors.filter(({ score }) => score > 0).sort((a, b) => b.score - a.score);
}

/** 0 for a guild without a score. */
export function placeOf(ctx: Context, competitor: Competitor): number {
  return guildRanking(ctx).indexOf(competitor) + 1;
}

/** The scorers who are still members. */
export function memberRanking(ctx: Context, { guildId, scorers }: Competitor): Competitor['scorers'] {
  const members = presentMembers(ctx, guildId);
  return scorers.filter(({ userId }) => members.includes(userId)).sort((a, b) => b.score - a.score);
}

/** Books one finished task. */
export function credit(competitor: Competitor, userId: number, score: number): void {
  const known = competitor.scorers.find((scorer) => scorer.userId === userId);
  const scorer = known ?? { userId, score: 0, taskCnt: 0 };
  if (!known) competitor.scorers.push(scorer);
  scorer.taskCnt++;
  scorer.score += score;
  competitor.score += score;
}

/** The entries of a board task's reward; the first is its score. */
export function rewardOfBoardTask({ tables }: Context, id: number) {
  return itemAmounts(tables.row('task', tables.row('guildTask', id).taskId).reward);
}

function presentMembers(ctx: Context, guildId: number): number[] {
  const guild = ctx.records('guild').peek(guildId);
  return guild ? memberIds(guild).filter((userId) => ctx.exists(userId)) : [];
}

function drawSpecialFlowers(ctx: Context): number[] {
  const rows = ctx.tables.rows('guildTask').filter(({ iconType }) => iconType === TaskIconType.Item);
  const flowers = [...new Set(rows.map(({ iconValue }) => iconValue))];
  return ctx.random.shuffled(flowers).slice(0, setting(ctx, 'competition_hot_flower_cnt'));
}

/** What the neighbours have scored while nobody was looking. */
function playRounds(ctx: Context, season: Season): void {
  const due = 1 + Math.floor((Math.min(ctx.now, season.endTime) - season.startTime) / ROUND_SECONDS);
  for (; season.rounds < due; season.rounds++) {
    for (const guildId of ctx.records('guild').keys()) playRound(ctx, competitorOf(ctx, Number(guildId)));
  }
}

function playRound(ctx: Context, competitor: Competitor): void {
  const neighbours = presentMembers(ctx, competitor.guildId).filter((userId) => ctx.peek(userId).account.isSample);
  for (const userId of neighbours) {
    const done = competitor.scorers.find((scorer) => scorer.userId === userId)?.taskCnt ?? 0;
    if (done >= setting(ctx, 'competition_receive_task_cnt') || !ctx.random.chance(CHANCE_PER_ROUND)) continue;
    const [score] = rewardOfBoardTask(ctx, ctx.random.pick(ctx.tables.rows('guildTask')).id);
    credit(competitor, userId, score?.count ?? 0);
  }
}

function settle(ctx: Context, season: Season): void {
  playRounds(ctx, season);
  const results = ctx
    .records('competitor')
    .all()
    .map((competitor) => ({
      competitor,
      tier: competitor.tier,
      place: placeOf(ctx, competitor),
      userIds: memberRanking(ctx, competitor).map(({ userId }) => userId),
    }));
  for (const { competitor, place } of results) startAfresh(ctx, competitor, place);
  for (const { tier, place, userIds } of results) {
    for (const userId of userIds) mailPrize(ctx, userId, RewardKind.Rank, tier, place);
    for (const userId of userIds.slice(0, 1)) mailPrize(ctx, userId, RewardKind.Mvp, tier, place);
  }
}

function startAfresh(ctx: Context, competitor: Competitor, place: number): void {
  const { tier, history } = competitor;
  const isWithin = (places: number) => place >= 1 && place <= places;
  const count = (tier - GUILD_MATCH_LV.COPPER) * COUNTS_PER_TIER + place - 1;
  if (isWithin(COUNTS_PER_TIER)) history[count] = (history[count] ?? 0) + 1;
  if (isWithin(setting(ctx, 'competition_rising_places'))) competitor.tier = Math.min(tier + 1, GUILD_MATCH_LV.DIAMOND);
  if (!isWithin(setting(ctx, 'competition_safe_places'))) competitor.tier = Math.max(tier - 1, GUILD_MATCH_LV.COPPER);
  Object.assign(competitor, { score: 0, board: [], scorers: [] });
}

function mailPrize(
  ctx: Context,
  userId: number,
  kind: keyof typeof LETTERS,
  tier: GUILD_MATCH_LV,
  place: number,
): void {
  const reward = rewardOfPlace(ctx, rankRewardId(kind, tier), place);
  if (!reward || ctx.peek(userId).account.isSample) return;
  sendMail(ctx.other(userId), { ...LETTERS[kind], params: [`第${place}名`], reward });
}
