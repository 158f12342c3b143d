/*
 * Gathers the draw pools, the free tickets and the real-flower event into one pack of tables,
 * texts and pictures. Rows of pools, drops and tasks come ready from `pools`, drawings from
 * `scenes` and `cards`; here they are joined by shared ids. `LIMITED_PRIZE` is at once the flower
 * of the event, the name in its mail and the subject of the posters, so changing it changes them
 * together. `SPARE_CARD_PETALS` likewise feeds both the setting and the rules text. In the
 * pictures the standard pool goes with `DAY` and the limited pool with `NIGHT`.
 */
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ActivityOpenType, ActivityShowType } from '@/game/activity/activityApi';
import { LIMITED_POOL, STANDARD_POOL } from '@/game/activity/draws/drawsApi';
import { ViewType } from '@/ui/ViewType';
import { defineActivities } from '../activity/defineActivities';
import { PALETTE as P } from '../art/palette';
import { GRADES } from '../items/catalogue';
import { defineItemTypes } from '../items/defineItems';
import { collect, defineContent } from '../pack';
import { cardSkeleton } from './cards';
import { BOUQUET_VOUCHER, MOON_TICKET, WISH_TICKET } from './catalogue';
import { drawItems } from './items';
import { freeDrawTasks, LIMITED_PRIZE, poolDrops, poolRows, STANDARD_PRIZE } from './pools';
import * as scenes from './scenes';

/**
 * The ways an activity can be shown. Only the two pools carry `DrawPool`; the other two activities
 * use the list with a bar or a banner.
 */
const { List, ActivityBar, Banner, DrawPool } = ActivityShowType;
/**
 * `DRAWS` unlocks both pools, so they open together, while the free draws and the real-flower
 * event each have a feature of their own.
 */
const { FlowerWish_1041: DRAWS, CrazyGacha_1050: FREE_DRAWS, WinRealFlower_1051: REAL_FLOWER } = Function_ID;
/** The petals that a card which the player has already is worth, for each of its grades. */
const SPARE_CARD_PETALS = 5;

const types = defineItemTypes({ '13#41': '祈愿道具' });

/**
 * Each id continues the number in its feature's name: 1041 gives 1_041_001 and 1_041_002, which
 * leaves room for more activities under one feature. `feature_config` ties a row to its pool and
 * is left out where there is none. Only the limited pool is weekly. The two activities shown as a
 * `Banner` name three prizes each, and those without one have an empty list, so keep the two in
 * step when changing `showtype`.
 */
const activities = defineActivities([
  {
    row: { id: 1_041_001, unlockId: DRAWS, feature_config: STANDARD_POOL, showtype: [ActivityBar, DrawPool] },
    look: { emblem: 'crystal-ball', color: P.pink, prizes: [] },
  },
  {
    row: {
      id: 1_041_002,
      unlockId: DRAWS,
      feature_config: LIMITED_POOL,
      openType: ActivityOpenType.Weekly,
      showtype: [List, Banner, DrawPool],
    },
    look: { emblem: 'crystal-ball', color: P.lilac, prizes: ['crescent-moon', 'lotus', 'glowing-star'] },
  },
  {
    row: { id: 1_050_001, unlockId: FREE_DRAWS, showtype: [List, ActivityBar] },
    look: { emblem: 'admission-tickets', color: P.yellow, prizes: [] },
  },
  {
    row: { id: 1_051_001, unlockId: REAL_FLOWER, showtype: [List, Banner] },
    look: { emblem: 'bouquet', color: P.mint, prizes: ['seedling', 'full-moon', 'love-letter'] },
  },
]);

/** The draw pools, the tasks that pay their tickets, and the real-flower event. */
export default defineContent({
  tables: {
    items: drawItems.rows,
    item_type_config: types.rows,
    activity: activities.rows,
    draw: poolRows,
    item_drop_config: poolDrops,
    task: freeDrawTasks,
    taskport: freeDrawTasks.map(({ id }, index) => ({ id, task_id: id, sortit: index + 1 })),
    globalconfig: [
      { id: Global_Const.DrawCard_Cost, neirong2: `${WISH_TICKET};${MOON_TICKET}` },
      { id: 'draw_spare_card_points', neirong1: SPARE_CARD_PETALS },
      { id: Global_Const.Activity_WinRealFlowerID, neirong1: BOUQUET_VOUCHER },
      { id: 'plant_flower_activity_flower', neirong1: LIMITED_PRIZE.id },
    ],
    note: [{ id: ViewType.FlowerWishView, txtDes: 'note_draws' }],
  },
  texts: {
    ...drawItems.texts,
    ...types.texts,
    chouka_tip1: '抽满次数必得「{0}」',
    note_draws: `1. 每次祈愿消耗一张券，获得一份奖励和一片花瓣。花瓣可以在兑换商店里使用。\n2. 抽满次数必得大奖；提前抽中大奖，次数重新计算。\n3. 限时祈愿每周一期，已抽的次数会保留到下一期。\n4. 已经拥有的花卡会换成花瓣，每一星${SPARE_CARD_PETALS}片。\n5. 每日签到和「疯狂抽卡」都能免费获得祈愿用的券。`,
    mail_real_flower_title: '种花赢鲜花',
    mail_real_flower: `恭喜你培育出了${LIMITED_PRIZE.name}！你的名字已经登上获奖名单，请收下这张纪念券。`,
  },
  pictures: { 'art/draws/starry_sky': scenes.starrySky, 'art/draws/free_draws': scenes.freeDrawsBanner },
  cdn: {
    ...drawItems.cdn,
    ...activities.cdn,
    ...collect(GRADES, (grade) => ({
      [`uiview_spine/wish_card_${grade.id}/wish_card_${grade.id}`]: cardSkeleton(grade),
    })),
    'uiview_res/flowerwish/hy_bg_xyhl.png': scenes.wishingArch,
    'uiview_res/flowerwish/hy_bg_wmn.png': scenes.moonlitStage,
    'uiview_res/flowerwish/xsplt_wzt.png': scenes.limitedPoster(LIMITED_PRIZE),
    [`uiview_res/flowerwish/${STANDARD_POOL}.png`]: scenes.poolTab(scenes.DAY, STANDARD_PRIZE),
    [`uiview_res/flowerwish/${LIMITED_POOL}.png`]: scenes.poolTab(scenes.NIGHT, LIMITED_PRIZE),
    [`uiview_res/flowerwish/Tip_${STANDARD_POOL}.png`]: scenes.guaranteeBanner(scenes.DAY, STANDARD_PRIZE),
    [`uiview_res/flowerwish/Tip_${LIMITED_POOL}.png`]: scenes.guaranteeBanner(scenes.NIGHT, LIMITED_PRIZE),
    'uiview_res/activity/activityplantflowerview/shyzh_bg.png': scenes.realFlowerPoster(LIMITED_PRIZE),
  },
});
