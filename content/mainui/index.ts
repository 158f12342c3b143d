/*
 * Gathers the tables, texts and pictures of the task and ranking screens into one content
 * definition. The chain and the lists each bring a `task` table, so `task` is joined by hand after
 * both spreads; without that, the rows of the second spread would replace those of the first. The
 * points that tasks pay are defined here as items, under ids from the task lists. Medal and row
 * pictures are numbered from 1, in the order of their arrays.
 */
import { RankType } from '@/game/mainui/rank/rankApi';
import { ViewType } from '@/ui/ViewType';
import { icon } from '../art/icon';
import { lighten } from '../art/palette';
import { BagTab, BLOOM_ESSENCE, COIN, GEM, Grade } from '../items/catalogue';
import { defineItems } from '../items/defineItems';
import { collect, defineContent } from '../pack';
import { eagerBox, levelUpEmblem, MEDALS, ROW_BACKGROUNDS, rankingStage, taskGlow } from './art';
import { mainChain } from './mainChain';
import { ACHIEVEMENT_TAB, DAILY_POINTS, SEVEN_DAY_POINTS, taskLists } from './taskLists';

/**
 * Shared by both points items, which count progress and get no bag tab.
 */
const unlisted = { grade: Grade.B, cells: { package_type: BagTab.None } };
const points = defineItems([
  { id: DAILY_POINTS, name: '活跃度', description: '完成每日任务获得，每天0点清零。', icon: icon('fire'), ...unlisted },
  {
    id: SEVEN_DAY_POINTS,
    name: '七日活跃度',
    description: '完成七日目标获得。',
    icon: icon('glowing-star'),
    ...unlisted,
  },
]);

/** First and last place, and the diamonds that the band wins. */
const RANK_BANDS = [
  [1, 1, 300],
  [2, 2, 200],
  [3, 3, 150],
  [4, 10, 100],
  [11, 50, 50],
  [51, 1000, 20],
] as const;

/**
 * Every ranking pays the same bands. The type sets the hundreds of the id and the band's index the
 * rest, so a type has room for 100 bands. Second place, with 200 diamonds, also gets 4000 coins
 * and 20 essences. Keep diamonds a multiple of 10, or the essences become a fraction.
 */
const rankRewards = [RankType.Prosperity, RankType.Flowers, RankType.Employees].flatMap((type) =>
  RANK_BANDS.map(([first, last, gems], index) => ({
    id: 100 * type + index,
    rank_id: type,
    number: `${first}#${last}`,
    rank_reward: [
      [GEM, gems],
      [COIN, 20 * gems],
      [BLOOM_ESSENCE, gems / 10],
    ],
  })),
);

/**
 * The keys become file names, so the achievement tab's must stay the id of its `task_toggle` row.
 * Each icon is drawn twice: plain as `daily_1.png`, lightened as `daily.png`.
 */
const TAB_ICONS = { daily: 'sun', [ACHIEVEMENT_TAB]: 'sports-medal' };

/** The main task chain, the task lists, the rankings and the pictures of their screens. */
export default defineContent({
  tables: {
    ...mainChain,
    ...taskLists,
    task: [...mainChain.task, ...taskLists.task],
    items: points.rows,
    rank: rankRewards,
    globalconfig: [
      { id: 'rank_number', neirong1: 20 },
      { id: 'rank_like_reward', neirong2: `${COIN}#100;${GEM}#2` },
    ],
    note: [
      { id: ViewType.TaskView, txtDes: 'note_tasks' },
      { id: ViewType.RankingView, txtDes: 'note_rankings' },
    ],
  },
  texts: {
    ...points.texts,
    note_tasks:
      '1. 每日任务每天0点刷新，完成后可领取奖励和活跃度。\n2. 活跃度达到要求即可开启宝箱，每天0点清零。\n3. 成就累计计算，领取后会开启下一阶段。',
    note_rankings:
      '1. 繁荣榜按花店的繁荣度排名。\n2. 鲜花榜按所有鲜花的等级之和排名。\n3. 雇员榜按所有雇员的等级之和排名。\n4. 每个榜单每天可以点赞一次，并获得奖励。\n5. 每周一0点结算名次，奖励通过邮件发放。',
  },
  pictures: { 'art/mainui/levelUp': levelUpEmblem },
  cdn: {
    ...points.cdn,
    'uiview_spine/texiaozhiying/texiaozhiying': taskGlow,
    'uiview_spine/meirirenwu/meirirenwu': eagerBox,
    'uiview_res/rankingview/phb_bg.png': rankingStage,
    ...collect([...MEDALS.entries()], ([index, medal]) => ({
      [`uiview_res/rankingview/phb_icon_${index + 1}.png`]: medal,
    })),
    ...collect([...ROW_BACKGROUNDS.entries()], ([index, background]) => ({
      [`uiview_res/rankingview/phb_mdi_0${index + 1}.png`]: background,
    })),
    ...collect(Object.entries(TAB_ICONS), ([tab, name]) => ({
      [`uiview_res/taskview/${tab}_1.png`]: icon(name),
      [`uiview_res/taskview/${tab}.png`]: icon(name, { recolor: (color) => lighten(color, 0.25) }),
    })),
  },
});
