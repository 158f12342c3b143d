/*
 * Assembles the guild competition's content pack: table rows, player texts and pictures, merged
 * with the tasks and items built in the sibling module. Numbers that players also read about, such
 * as the takes per week, are constants feeding both a config row and the note text, so the rule
 * and its explanation change together. Rank prizes are computed from one small table of bands
 * instead of being written out per tier. Each box pays coins equal to its own score, so the first
 * reads as 3 speed-ups and 300 coins.
 */
import { SECONDS_PER_DAY, SECONDS_PER_MINUTE } from '@/base/time';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ActivityOpenType } from '@/game/activity/activityApi';
import { RewardKind, rankRewardId, TIERS } from '@/game/guildmatch/guildmatchApi';
import { ViewType } from '@/ui/ViewType';
import { PALETTE } from '../art/palette';
import { BLOOM_ESSENCE, BREAK_CRYSTAL, COIN, GEM, LUCKY_BAG, PLANT_SPEED_UP } from '../items/catalogue';
import { defineContent } from '../pack';
import { banner, trophy } from './art';
import { matchItems, matchTasks } from './tasks';

/**
 * Serves as the activity's id and unlock id, and multiplied by 1000 as the base of row ids. Rank
 * rows and box rows both count from base + 1, which works because they sit in different tables.
 */
const FEATURE = Function_ID.Guild_match_1026;
/**
 * The three activity windows must tile this span without gaps: 0 to 300, 300 to 604500 and 604500
 * to 604800 seconds.
 */
const WEEK = 7 * SECONDS_PER_DAY;
/** The week opens with the announcement and closes with the settlement; both are short, to leave the rest to play. */
const PAUSE = 5 * SECONDS_PER_MINUTE;

const TAKES = 10;
const REFRESH_GEMS = 10;
/**
 * Config stores this times 100, so 20 percent is written as 2000, while the note prints the plain
 * 20.
 */
const BONUS_PERCENT = 20;
const RISING_PLACES = 3;
/**
 * Counted from the top, like the rising places: 1 to 3 go up, 4 to 6 stay and the rest go down. It
 * must not fall below the rising places, or the note would promote and demote the same guild.
 */
const SAFE_PLACES = 6;

/** The score that opens a box, and what it holds beside coins. */
const BOXES = [
  [300, PLANT_SPEED_UP, 3],
  [700, BLOOM_ESSENCE, 10],
  [1200, LUCKY_BAG, 2],
  [1800, BREAK_CRYSTAL, 3],
  [2500, GEM, 60],
] as const;

/** First and last place, and the diamonds that the band wins in the lowest tier. */
const BANDS = [
  [1, 1, 120],
  [2, 2, 80],
  [3, 3, 60],
  [4, 10, 40],
  [11, 100, 20],
] as const;

/**
 * Row ids come from the position after flattening, so reordering tiers, kinds or bands renumbers
 * the rows.
 */
const rankRewards = TIERS.flatMap((tier) =>
  [RewardKind.Rank, RewardKind.Mvp].flatMap((kind) =>
    BANDS.map(([first, last, lowest]) => {
      // Tier 1 pays the band's own figure and each further tier adds half of it: 120 becomes 180
      // in tier 2. Band figures are multiples of 20, which keeps the divisions below whole: 20 in
      // tier 2 gives 30 diamonds, 3 essences, and 15 diamonds for the MVP.
      const gems = (lowest * (tier + 1)) / 2;
      // biome-ignore format: a table
      const rank_reward = kind === RewardKind.Rank
        ? [[GEM, gems], [COIN, 25 * gems], [BLOOM_ESSENCE, gems / 10]]
        : [[GEM, gems / 2], [LUCKY_BAG, tier]];
      return { rank_id: rankRewardId(kind, tier) ?? 0, number: `${first}#${last}`, rank_reward };
    }),
  ),
).map((row, index) => ({ id: FEATURE * 1000 + index + 1, ...row }));

/** The guild competition: its week, its tasks, its boxes and its prizes. */
export default defineContent({
  tables: {
    ...matchTasks,
    items: matchItems.rows,
    rank: rankRewards,
    activity: [
      {
        id: FEATURE,
        unlockId: FEATURE,
        openType: ActivityOpenType.Weekly,
        advanceTime: [[0, PAUSE]],
        duringTime: [[PAUSE, WEEK - PAUSE]],
        settleTime: [[WEEK - PAUSE, WEEK]],
      },
    ],
    public_progress_reward: BOXES.map(([target_value, itemId, count], index) => ({
      id: FEATURE * 1000 + index + 1,
      function_id: FEATURE,
      target_value,
      target_reward: `${itemId}#${count};${COIN}#${target_value}`,
    })),
    globalconfig: [
      { id: 'competition_receive_task_cnt', neirong1: TAKES },
      { id: 'competition_flush_task_cost', neirong2: `${GEM}#${REFRESH_GEMS}` },
      { id: 'COMPETITION_HOT_FLOWER_RATE', neirong1: 100 * BONUS_PERCENT },
      { id: 'competition_board_size', neirong1: 12 },
      { id: 'competition_hot_flower_cnt', neirong1: 3 },
      { id: 'competition_rising_places', neirong1: RISING_PLACES },
      { id: 'competition_safe_places', neirong1: SAFE_PLACES },
    ],
    note: [{ id: ViewType.GuildMatchView, txtDes: 'note_guild_match' }],
  },
  texts: {
    ...matchItems.texts,
    note_guild_match: [
      `竞赛每周一期。每位成员每期可以接取${TAKES}个任务，同一时间只能进行一个。`,
      '任务从接取时开始计数，要在限时内完成并领取，积分才会记给商会。超时的任务会回到任务板，次数不返还。',
      `花${REFRESH_GEMS}钻石可以把手上的任务换成另一个。本期鲜花的任务额外获得${BONUS_PERCENT}%积分。`,
      '商会积分达到要求后，每位成员都可以开启宝箱。',
      `每期结束时，前${RISING_PLACES}名的商会晋级，没有进入前${SAFE_PLACES}名的商会降级。获得过积分的成员会收到排行奖励邮件，商会里积分最高的成员另有MVP奖励。`,
    ].join('\n'),
    mail_guild_match_title: '商会竞赛排行奖励',
    mail_guild_match_content: '上一期竞赛结束了，感谢你出的一份力！你的商会的名次：',
    mail_guild_mvp_title: '商会竞赛MVP奖励',
    mail_guild_mvp_content: '你是上一期竞赛中商会里得分最高的成员！你的商会的名次：',
  },
  pictures: {
    'art/guildmatch/banner': banner,
    'art/guildmatch/closed': trophy(PALETTE.stone, 'locked'),
    'art/guildmatch/copper': trophy('#dd8f5a', 'seedling'),
    'art/guildmatch/silver': trophy('#b9c6d8', 'tulip'),
    'art/guildmatch/gold': trophy(PALETTE.gold, 'sunflower'),
    'art/guildmatch/diamond': trophy('#7fd0f5', 'gem-stone'),
  },
  cdn: matchItems.cdn,
});
