/*
 * Assembles the content of the two team events: their items, activities, rewards, wheel drops,
 * settings and pictures. Each wheel multiplier produces a drop row, an entry in the drop list and
 * a display row, all tied together by its index in MULTIPLIERS. Each house pairs the shared build
 * targets with BUILD_REWARDS by stage, so the two lists need the same length. The solo event has
 * its own ladder of points and its own table of random events.
 */
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ActivityOpenType, ActivityShowType } from '@/game/activity/activityApi';
import { buildRewardsKey } from '@/game/activity/teams/teamsApi';
import { defineActivities } from '../activity/defineActivities';
import { icon } from '../art/icon';
import { PALETTE as P } from '../art/palette';
import { resize } from '../art/svg';
import { MOON_TICKET, WISH_TICKET } from '../draws/catalogue';
import * as ids from '../items/catalogue';
import { BagTab, COIN, GEM, Grade, WATER } from '../items/catalogue';
import { defineItems, defineItemTypes } from '../items/defineItems';
import { Jump } from '../jumps/catalogue';
import type { Reward } from '../mainui/goals';
import { collect, defineContent } from '../pack';
import {
  BRICK,
  BRICKS_PER_SPIN,
  BUILD_SCORE,
  BUILD_TARGETS,
  FREE_SPIN,
  PARTNER_GIFT,
  SCORE_PER_SPIN,
  SOLO_POINTS,
} from './catalogue';
import { HOUSES, houseStages } from './houses';
import { eventRow, meadow, soloBanner } from './scenes';
import { cellsAt, MULTIPLIERS, pointer, wheel, wheelGlow } from './wheel';

/**
 * These ids also serve as number ranges, since row ids start from 1000 times the value. In the
 * build rewards every house takes ten numbers: house 1 has the endings 11 to 15 and house 4 has 41
 * to 45. More than ten targets for a house would run into the next one.
 */
const { SoloTeam_2101: SOLO, MultipleTeam_2102: TEAMS } = Function_ID;
const { List, ActivityBar } = ActivityShowType;
const RANDOM_DROP = 1;
/**
 * Takes the bare multiple of 1000. The wheel's drops start one above it, so the two cannot collide
 * in item_drop_config.
 */
const HIDDEN_GIFT_DROP = 1000 * TEAMS;
/**
 * The drop rows and the MultipleTeam_Drop setting both get their ids here. Reordering MULTIPLIERS
 * moves the ids, ratios and display rows together.
 */
const wheelDropId = (index: number) => 1000 * TEAMS + index + 1;

/**
 * Writes `id#count` for each reward, joined by semicolons: ten bricks alone become `13420701#10`.
 * Only the first two numbers of an entry are read, and anything after them is left out of the
 * text.
 */
const itemsText = (...rewards: readonly (readonly number[])[]) =>
  rewards.map(([id, count]) => `${id}#${count}`).join(';');

/** One list for each stage of a house. */
// biome-ignore format: one stage to a line
const BUILD_REWARDS: readonly (readonly Reward[])[] = [
  [[COIN, 1000], [BRICK, 20]],
  [[WATER, 20], [BRICK, 20]],
  [[ids.PLANT_SPEED_UP, 3], [BRICK, 30]],
  [[GEM, 20], [ids.BLOOM_ESSENCE, 3], [BRICK, 30]],
  [[WISH_TICKET, 2], [GEM, 30], [COIN, 3000]],
];

/**
 * Points must rise from step to step. The probabilities in SOLO_EVENTS add up to 100; drawn by
 * those odds, an event brings 9.65 points on average, so the last step at 200 takes about 21
 * events. Each step has a single reward, which the table row wraps in a list.
 */
const SOLO_LADDER: readonly (readonly [points: number, Reward])[] = [
  [20, [BRICK, 50]],
  [50, [COIN, 1500]],
  [90, [ids.PLANT_SPEED_UP, 3]],
  [140, [GEM, 20]],
  [200, [WISH_TICKET, 2]],
];

/** By quality. The first is an order that brings nothing. */
const SOLO_EVENTS = [
  { name: '平常的一单', points: 0, probability: 10 },
  { name: '客人点头微笑', points: 5, probability: 45 },
  { name: '收到一句好评', points: 10, probability: 28 },
  { name: '客人带来朋友', points: 20, probability: 13 },
  { name: '登上小镇日报', points: 50, probability: 4 },
];

/**
 * Bricks and solo points both send the player to the flower orders. The points spread this
 * together with `notInBag`, since the two set different cells.
 */
const fromOrders = { jump_id: [[Jump.FlowerOrders]] };
/**
 * For things that are counted or applied but not kept as belongings. Bricks go without it because
 * the player holds and spends them.
 */
const notInBag = { package_type: BagTab.Nowhere };

// biome-ignore format: one item to a line
const items = defineItems([
  { id: BRICK, name: '小红砖', description: `在多人团建中转动转盘，和伙伴一起盖小屋。除了转到的奖励，每次还会增加${SCORE_PER_SPIN}点建造值，并随倍率翻倍。交付鲜花订单即可获得。`, grade: Grade.B, icon: icon('brick'), cells: fromOrders },
  { id: SOLO_POINTS, name: '团建积分', description: '单人团建的积分，每周一清零。', grade: Grade.A, icon: icon('sports-medal'), cells: { ...fromOrders, ...notInBag } },
  { id: BUILD_SCORE, name: '建造值', description: '让小屋越盖越高。', grade: Grade.B, icon: icon('hammer'), cells: notInBag },
  { id: FREE_SPIN, name: '小蜜蜂', description: '小蜜蜂来帮忙，下一次转动免费。', grade: Grade.A, icon: icon('honeybee'), cells: notInBag },
  { id: PARTNER_GIFT, name: '伙伴礼物', description: '挑一份礼物送给伙伴。', grade: Grade.A, icon: icon('wrapped-gift'), cells: notInBag },
]);

const types = defineItemTypes({ '13#42': '团建道具' });

/**
 * Both open weekly, in line with the item text that says the solo points are cleared each Monday.
 * The rows and the `cdn` pictures that come out of this go into separate parts of the pack.
 */
const activities = defineActivities([
  {
    row: { id: 2_101_001, unlockId: SOLO, openType: ActivityOpenType.Weekly, showtype: [List] },
    look: { emblem: 'camping', color: P.sky, prizes: [] },
  },
  {
    row: { id: 2_102_001, unlockId: TEAMS, openType: ActivityOpenType.Weekly, showtype: [List, ActivityBar] },
    look: { emblem: 'house-with-garden', color: P.orange, prizes: [] },
  },
]);

/**
 * Each drawing is filed twice under the same name, at full size for the `lottery` folder and
 * resized to 320 for `team`. Houses count from 1 and stages from 0, so the finished mill, third in
 * the list, is `3-1-5.png`. The house number is the same one that `buildRewardsKey` receives, so
 * reordering HOUSES changes which house goes with which rewards key.
 */
const housePictures = collect(
  HOUSES.flatMap((look, index) =>
    houseStages(look).map((house, stage) => ({ house, file: `${index + 1}-1-${stage}.png` })),
  ),
  ({ house, file }) => ({
    [`uiview_res/activity/multipleteamview/lottery/${file}`]: house,
    [`uiview_res/activity/multipleteamview/team/${file}`]: resize(house, 320),
  }),
);

/** Team building with its wheel and houses, and the solo event. Both run from Monday to Monday. */
export default defineContent({
  tables: {
    items: items.rows,
    item_type_config: types.rows,
    activity: activities.rows,
    public_progress_reward: HOUSES.flatMap((_, index) =>
      BUILD_TARGETS.map((target_value, stage) => ({
        id: 1000 * TEAMS + 10 * (index + 1) + stage + 1,
        function_id: buildRewardsKey(index + 1),
        target_value,
        target_reward: BUILD_REWARDS[stage],
      })),
    ),
    progress_reward: SOLO_LADDER.map(([target_value, reward], index) => ({
      id: 1000 * SOLO + index + 1,
      function_id: SOLO,
      target_prop: SOLO_POINTS,
      target_value,
      target_reward: [reward],
      is_repeatable: 1,
    })),
    solo_score_event: SOLO_EVENTS.map(({ points, probability }, id) => ({
      id,
      event_points: points,
      probability,
      cn_key: `solo_event_${id}`,
    })),
    item_drop_config: [
      ...MULTIPLIERS.map((multiplier, index) => ({ ID: wheelDropId(index), drop_content: cellsAt(multiplier) })),
      {
        ID: HIDDEN_GIFT_DROP,
        drop_content: [
          [BRICK, 15, 4],
          [GEM, 3, 3],
          [WATER, 5, 3],
        ],
      },
    ].map((drop) => ({ ...drop, drop_type: RANDOM_DROP })),
    globalconfig: [
      { id: Global_Const.SoloTeam_Progress_ItemID, neirong1: SOLO_POINTS },
      { id: Global_Const.SoloTeam_Round_MaxNum, neirong1: 3 },
      {
        id: Global_Const.MultipleTeam_SuperReward,
        neirong2: itemsText([MOON_TICKET, 10], [GEM, 200], [ids.RAINBOW_DUST, 3], [COIN, 10_000]),
      },
      { id: Global_Const.MultipleTeam_Cost, neirong2: itemsText([BRICK, BRICKS_PER_SPIN]) },
      { id: Global_Const.MultipleTeam_Ratio, neirong2: MULTIPLIERS.join('#') },
      { id: Global_Const.MultipleTeam_Drop, neirong2: MULTIPLIERS.map((_, index) => wheelDropId(index)).join(';') },
      ...MULTIPLIERS.map((multiplier, index) => ({
        id: `team_build_wheel_rewards_display${index + 1}`,
        neirong2: itemsText(...cellsAt(multiplier)),
      })),
      // Only the stand-in reads the rest.
      { id: 'team_build_order_reward', neirong2: itemsText([BRICK, BRICKS_PER_SPIN]) },
      { id: 'team_build_spin_score', neirong1: SCORE_PER_SPIN },
      { id: 'team_build_score_item', neirong1: BUILD_SCORE },
      { id: 'team_build_free_spin_item', neirong1: FREE_SPIN },
      { id: 'team_build_gift_item', neirong1: PARTNER_GIFT },
      { id: 'team_build_partner_gifts', neirong2: itemsText([BRICK, 10], [COIN, 200]) },
      { id: 'team_build_hidden_gift_drop', neirong1: HIDDEN_GIFT_DROP },
    ],
  },
  texts: {
    ...items.texts,
    ...types.texts,
    ...collect([...SOLO_EVENTS.entries()], ([id, { name, points }]) => ({
      [`solo_event_${id}`]: `${name} +${points}分`,
    })),
    天: '天',
    时: '时',
    神秘礼物: '神秘礼物',
    team_bee: '小蜜蜂正在帮忙，免费转动时不能更改倍率',
    mail_team_gift_title: '伙伴的礼物',
    mail_team_gift: '一起盖小屋的伙伴为你挑了一份礼物。送礼的是：',
  },
  pictures: {
    'art/teams/wheel': wheel,
    'art/teams/wheel_glow': wheelGlow,
    'art/teams/pointer': pointer,
    'art/teams/plot': meadow(317, 270),
    'art/teams/site': meadow(702, 450),
    'art/teams/solo': soloBanner,
    'art/teams/event_1': eventRow(P.leaf, 'smiling-face-with-smiling-eyes'),
    'art/teams/event_2': eventRow(P.blue, 'thumbs-up'),
    'art/teams/event_3': eventRow(P.purple, 'people-hugging'),
    'art/teams/event_4': eventRow(P.gold, 'rolled-up-newspaper'),
  },
  cdn: { ...items.cdn, ...activities.cdn, ...housePictures },
});
