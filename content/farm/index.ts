/*
 * Gathers the farm's content into one pack: the fields with their prices and conditions, the three
 * boxes of cultivation materials, the settings for speeding up growth, and the pictures. `fields`
 * and `boxes` are worked out once as lists, and the pack then reads each of them several times,
 * for tables, texts or constants, so ids and keys agree everywhere. The main task chain is asked
 * which task a field waits for, and its answer goes into both the row and the tip that the player
 * reads.
 */
import type { TableRowInput } from '@/config/tables';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { UseType } from '@/game/items/itemsApi';
import { ViewType } from '@/ui/ViewType';
import { PALETTE } from '../art/palette';
import { times } from '../art/svg';
import { flower } from '../flowers/catalogue';
import { Guide } from '../guide/catalogue';
import { Corner, Grade, MATERIAL_TIERS, PLANT_SPEED_UP } from '../items/catalogue';
import { defineItems } from '../items/defineItems';
import { giftBox } from '../items/packs';
import { claimOf, stepThatOpens, stepThatStarts } from '../mainui/mainChain';
import { collect, defineContent } from '../pack';
import { FIRST_FIELDS, MATERIAL_BOXES } from './catalogue';
import { fieldDemo } from './demo';
import { bloomBurst, greenhouse, workbench } from './greenhouse';
import { harvestBasket, shovel, wateringCan } from './tools';

/**
 * Also sets the dearest field: number 40 is the 34th for sale and costs 29240 at level 24.
 */
const FIELD_COUNT = 40;
/** This field also waits for the main task that brings flower arranging. */
const STORY_FIELD = 9;
/**
 * Goes into `unlock_type` together with a task id in `unlock_value`. Fields without a task have 0
 * in both.
 */
const AFTER_MAIN_TASK = 1;
const SECONDS_PER_DIAMOND = 30;
const SPEED_UP_ADVERT = 100901;
const SPEED_UP_ADVERTS_A_DAY = 5;
/**
 * Marks the drop list of a box as one to choose from. It belongs with `UseType.ChosenDrop` on the
 * item.
 */
const CHOSEN_DROP = 2;
/**
 * Third cell of each drop, after the material and its count of 1.
 */
const CERTAIN = -1;

/** The first fields for sale wait for the guide that has the player buy one. */
function taskBefore(fieldId: number) {
  // Asks for the task by what it opens and not by its id, so the field follows when the main chain
  // is rearranged.
  if (fieldId === STORY_FIELD) return stepThatOpens(Function_ID.FlowerArt_1005);
  // With six first fields this holds for fields 7 and 8 only. From field 10 on the level alone
  // decides.
  return fieldId > FIRST_FIELDS && fieldId < STORY_FIELD ? stepThatStarts(Guide.BuyField) : undefined;
}

/** A field without a price is owned from the start. */
const fields = times(FIELD_COUNT, (index) => {
  // Ids start at 1, while `times` counts from 0.
  const id = index + 1;
  // Which purchase this field is, counted from 1. It is 0 for the first fields, which makes their
  // price 0 as well.
  const bought = Math.max(0, id - FIRST_FIELDS);
  // Rises by about seven levels for ten fields and never falls below 1. Field 7 needs level 1,
  // field 8 level 2 (1.4 rounded up) and field 40 level 24.
  const level = Math.max(1, Math.ceil(bought * 0.7));
  const task = taskBefore(id);
  // The price grows with the square of the purchases: 200 for field 7, 440 for field 8, 720 for
  // field 9.
  const row: TableRowInput<'field_unlock_config'> = {
    id,
    unlocklv: level,
    buy_price: 180 * bought + 20 * bought * bought,
    unlock_type: task ? AFTER_MAIN_TASK : 0,
    unlock_value: task?.id ?? 0,
    unlock_tip: `field_unlock_tip_${id}`,
  };
  // Level 1 is no condition, since everybody has it. Conditions that don't apply are false or
  // undefined and are filtered out before the rest are joined, so field 10 names only its level,
  // 3.
  const conditions = [level > 1 && `${level}级`, task && claimOf(task)];
  return { row, tip: `${conditions.filter(Boolean).join('并')}后可以开垦` };
});

/**
 * `tier` picks both the box id and its materials, so the order here has to match `MATERIAL_BOXES`
 * and `MATERIAL_TIERS`. The `as const` keeps each tier a literal 0, 1 or 2, which lets the lookup
 * in the fixed list of ids give a definite number.
 */
const boxes = (
  [
    { tier: 0, name: '初级', grade: Grade.B, icon: giftBox(PALETTE.mint, PALETTE.gold, 'seedling') },
    { tier: 1, name: '中级', grade: Grade.S, icon: giftBox(PALETTE.orange, PALETTE.yellow, 'sun') },
    { tier: 2, name: '高级', grade: Grade.SSS, icon: giftBox(PALETTE.navy, PALETTE.lilac, 'rainbow') },
  ] as const
).map((box) => ({ ...box, id: MATERIAL_BOXES[box.tier], materials: MATERIAL_TIERS[box.tier] }));

/**
 * `use_params` names the row of `item_drop_config` to choose from. That row carries the box's own
 * id, so one number links the two tables.
 */
const items = defineItems(
  boxes.map(({ id, name, grade, icon }) => ({
    id,
    name: `${name}培育礼盒`,
    description: `可以任选一份${name}培育材料，缺什么就补什么。`,
    grade,
    icon,
    cells: { can_use: 1, use_type: UseType.ChosenDrop, use_params: id, use_upper: 99, icon_corner_url: Corner.Choice },
  })),
);

/** The fields, the flower house, and the pictures of both. Water is a pack of its own. */
export default defineContent({
  tables: {
    field_unlock_config: fields.map(({ row }) => row),
    items: items.rows,
    item_drop_config: boxes.map(({ id, materials }) => ({
      ID: id,
      drop_type: CHOSEN_DROP,
      drop_content: materials.map((material) => [material, 1, CERTAIN]),
    })),
    globalconfig: [
      { id: Global_Const.Plant_SpeedUp, neirong1: PLANT_SPEED_UP },
      { id: Global_Const.SpeedUpKEY, neirong1: SECONDS_PER_DIAMOND },
      { id: Global_Const.DefultFlowerCard_ItemID, neirong1: flower('daisy').cardId },
      ...boxes.map(({ id, tier, materials }) => ({
        id: `flower_cultivation_item${tier + 1}`,
        neirong1: id,
        neirong2: materials.join(';'),
      })),
    ],
    advertising: [
      {
        id: SPEED_UP_ADVERT,
        function_id: Function_ID.Plant_1009,
        name: 'advertising_plant_speed_up',
        limitation_type: 1,
        limitation_number: SPEED_UP_ADVERTS_A_DAY,
      },
    ],
    note: [{ id: ViewType.FlowerCultivateView, txtDes: 'note_cultivate' }],
  },
  texts: {
    ...items.texts,
    ...collect(fields, ({ row, tip }) => ({ [`field_unlock_tip_${row.id}`]: tip })),
    advertising_plant_speed_up: '看视频催熟鲜花',
    note_cultivate: [
      '1. 选择一张花卡，备齐材料和金币，就可以开始培育。',
      '2. 花房一次只能培育一种鲜花，花费钻石可以立即完成。',
      '3. 材料不够时，可以用培育礼盒补全。',
      '4. 培育成功的鲜花，以后随时都能种进花田。',
    ].join('\n'),
  },
  pictures: { 'art/farm/can': wateringCan, 'art/farm/basket': harvestBasket, 'art/farm/shovel': shovel },
  cdn: {
    ...items.cdn,
    'map_res/6_changjingUI/water.png': wateringCan,
    'map_res/6_changjingUI/havest.png': harvestBasket,
    'uiview_res/flowercultivateview/xhpy_wxh_bg.png': greenhouse,
    'uiview_res/flowercultivateview/xhpy_wxh_panel.png': workbench,
    'uiview_spine/peiyuwanchen/peiyuwanchen': bloomBurst,
    'uiview_spine/field_demo/field_demo': fieldDemo,
  },
});
