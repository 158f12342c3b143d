import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { NOT_RANKED, RANKING_LENGTH, type RankRow, RankType } from '@/game/mainui/rank/rankApi';
import { TaskType } from '@/game/mainui/task/TaskType';
import { type Context, defineModule, type PlayerState, refuse, route } from '../kit';
import { requireFeature } from '../rules/features';
import { playerRecord } from '../rules/profiles';
import { setting, settingText } from '../rules/settings';
import { recordDeed } from '../rules/taskProgress';

declare module '../core/state' {
  interface PlayerState {
    /** The rankings that were liked today. */
    rankLikes: RankType[];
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

/** The player rankings, worked out afresh for each page, and a like a day for each. */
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

  // TODO(social): mail the rewards of the `rank` table when a week ends
  on: {
    dayBegan({ player }) {
      player.rankLikes = [];
    },
  },
});
