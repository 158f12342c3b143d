import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { NOT_RANKED, RANKING_LENGTH, type RankRow, RankType } from '@/game/mainui/rank/rankApi';
import { TaskType } from '@/game/mainui/task/TaskType';
import { type Context, defineModule, type PlayerState, refuse, route } from '../kit';
import { weekNumber } from '../rules/calendar';
import { isFeatureOpen, requireFeature } from '../rules/features';
import { sendMail } from '../rules/mail';
import { playerRecord } from '../rules/profiles';
import { rewardOfPlace } from '../rules/rankBands';
import { setting, settingText } from '../rules/settings';
import { recordDeed } from '../rules/taskProgress';

declare module '../core/state' {
  interface PlayerState {
    /** The rankings that were liked today. */
    rankLikes: RankType[];
  }
  interface Records {
    /** The user ids on one ranking, in their order, as they stood when `week` began. By rank type. */
    standings: { week: number; userIds: number[] };
  }
}

const rankType = z.enum(RankType);
const totalLevel = (records: readonly { level: number }[]) => records.reduce((sum, { level }) => sum + level, 0);

const SCORES: Readonly<Record<RankType, (player: Readonly<PlayerState>) => number>> = {
  [RankType.Prosperity]: (player) => player.prosperity,
  [RankType.Flowers]: (player) => totalLevel(player.flowers.records),
  [RankType.Employees]: (player) => totalLevel(player.employees),
};

/** Everybody who has a score; of two equals the older account comes first. */
function ranking(ctx: Context, type: RankType): RankRow[] {
  return ctx.userIds
    .map((userId) => ({ userId, score: SCORES[type](ctx.peek(userId)) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .slice(0, RANKING_LENGTH)
    .map((row, index) => ({ ...row, index: index + 1 }));
}

/** The first player who is seen in a new week fixes the standings for all, before any score of that week has changed. */
function closingStandings(ctx: Context, type: RankType): readonly number[] {
  const standings = ctx.records('standings');
  const week = weekNumber(ctx.now);
  const kept = standings.peek(type);
  if (kept?.week === week) return kept.userIds;
  return standings.put(type, { week, userIds: ranking(ctx, type).map(({ userId }) => userId) }).userIds;
}

/** For the week that has just ended, however many the player has missed. */
function mailWeeklyRewards(ctx: Context): void {
  for (const type of rankType.options) {
    const place = closingStandings(ctx, type).indexOf(ctx.userId) + 1;
    const reward = rewardOfPlace(ctx, type, place);
    if (!reward || !isFeatureOpen(ctx, Function_ID.Rank_1016)) continue;
    const title = `mail_rank_title_${type}`;
    sendMail(ctx, { title, content: 'mail_rank_content', params: [`第${place}名`], reward });
  }
}

/** The player rankings, worked out afresh for each page, a like a day for each, and their weekly rewards. */
export default defineModule({
  state: { rankLikes: () => [] },

  routes: [
    route('rank.getRankInfo', z.tuple([rankType, z.int().min(1)]), (ctx, type, page) => {
      const { userId } = ctx;
      const rows = ranking(ctx, type);
      const pageSize = setting(ctx, 'rank_number');
      const index = rows.find((row) => row.userId === userId)?.index ?? NOT_RANKED;
      return {
        rankInfo: rows.slice((page - 1) * pageSize, page * pageSize),
        myRank: { index, userId, score: SCORES[type](ctx.player), userInfo: playerRecord(ctx) },
        rankLikes: ctx.player.rankLikes.includes(type),
      };
    }),

    route('rank.rankLikes', z.tuple([rankType]), (ctx, type) => {
      requireFeature(ctx, Function_ID.Rank_1016);
      if (ctx.player.rankLikes.includes(type)) refuse('AlreadyClaimed');
      ctx.player.rankLikes.push(type);
      ctx.items.give(settingText(ctx, 'rank_like_reward'));
      recordDeed(ctx, TaskType.LikeRanking);
    }),
  ],

  fields: {
    'redDot.getRedDot': ({ player }) => {
      const canLike = (type: RankType) => Number(!player.rankLikes.includes(type));
      return {
        rankRedDot1: canLike(RankType.Prosperity),
        rankRedDot2: canLike(RankType.Flowers),
        rankRedDot3: canLike(RankType.Employees),
      };
    },
  },

  on: {
    weekBegan: mailWeeklyRewards,
    dayBegan({ player }) {
      player.rankLikes = [];
    },
  },
});
