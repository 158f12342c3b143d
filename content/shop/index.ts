/*
 * Turns the short lists for the shop into the rows, texts and pictures that make up its content
 * pack. Display tables, order sizes and reward boxes are mapped to table rows whose ids come from
 * their place in the list, so inserting an entry in the middle renumbers those after it. The
 * arrival ticket is defined as an item here, and its rows, texts and icon are each spread into
 * their own part of the pack. Level rows and level tasks arrive ready-made from the levels module,
 * while the refresh count and customer interval come from the catalogue.
 */
import type { TableRowInput } from '@/config/tables';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { UnlockType } from '@/core/unlock/UnlockType';
import { ShopBuff } from '@/game/shop/shopApi';
import { ViewType } from '@/ui/ViewType';
import { icon } from '../art/icon';
import { STARTER } from '../flowers/catalogue';
import * as ids from '../items/catalogue';
import { defineItems } from '../items/defineItems';
import { Jump } from '../jumps/catalogue';
import type { Reward } from '../mainui/goals';
import { collect, defineContent } from '../pack';
import { banner, blossoms, glow, scissors } from './animations';
import { displayStand, doily, garland, shopFloor, showroom, workshop } from './art';
import { ARRIVAL_TICKET, CUSTOMER_INTERVAL, DISPLAY_TABLES, FREE_REFRESHES } from './catalogue';
import { shopLevels, shopTasks } from './levels';

const { COIN, GEM, TABLE_SPEED_UP } = ids;
/**
 * The order boxes, the paid refreshes and the advert all carry this id, so the three must change
 * together.
 */
const ORDERS = Function_ID.FlowerOrder_1004;
const ORDER_ADVERT = 100401;
/**
 * The box ids count up from here by position, so the four boxes get 100401 to 100404. The advert
 * has the same number, but its row goes into a different table.
 */
const FIRST_BOX = 100401;

/** Each is "least, most". The first row keeps the tutorial's two orders within the flowers that it hands out. */
const ORDER_SIZES = [
  { levels: [1, 4], kinds: [1, 2], flowers: [2, 4], restSeconds: [20, 30] },
  { levels: [5, 9], kinds: [1, 3], flowers: [3, 5], restSeconds: [40, 60] },
  { levels: [10, 19], kinds: [2, 3], flowers: [4, 8], restSeconds: [60, 90] },
  { levels: [20, 30], kinds: [2, 3], flowers: [6, 12], restSeconds: [90, 150] },
];

/** By the orders served in a day. */
// biome-ignore format: one box to a line
const BOXES: readonly (readonly [orders: number, ...Reward[]])[] = [
  [3, [COIN, 200], [ids.WATER, 10]],
  [6, [TABLE_SPEED_UP, 3], [ids.RICH_SOIL, 2], [ids.MORNING_DEW, 1]],
  [10, [ARRIVAL_TICKET, 2], [ids.SUNLIGHT, 2], [ids.HONEY, 1]],
  [15, [GEM, 20], [ids.MOONLIGHT, 1], [ids.RAINBOW_DUST, 1]],
];

/**
 * Each key ends up in a file name and each value is the name of the icon drawn there: `pyxh` puts
 * the tulip at `uiview_res/shopupgradeview/dpsj_iocn_pyxh.png`. A changed key therefore moves the
 * picture to another path.
 */
const TASK_ICONS = {
  pyxh: 'tulip',
  djts: 'glowing-star',
  frd: 'rosette',
  jshp: 'amphora',
  sjgy: 'woman-farmer-light',
};

/**
 * The jump leads to the flower orders because the box for ten orders holds two of these tickets.
 * The level tasks and level rewards hand them out as well.
 */
const items = defineItems([
  {
    id: ARRIVAL_TICKET,
    name: '迎宾请柬',
    description: '让还在路上的顾客立刻到店。可从鲜花订单的宝箱中获得。',
    grade: ids.Grade.B,
    icon: icon('admission-tickets'),
    cells: { jump_id: [[Jump.FlowerOrders]] },
  },
]);

/** Prices in gems, for the purchases from number `first` on. */
function ladder(
  function_id: Function_ID,
  first: number,
  prices: readonly number[],
): TableRowInput<'purchase_frequency'>[] {
  // The count goes up by one for each price. With three free refreshes the orders start at
  // purchase 4, so 2, 4, 6 and 10 gems fall on purchases 4 to 7, and 1 to 3 have no row. Customer
  // orders have no free ones and start at 1. Since `first` is worked out from FREE_REFRESHES,
  // changing that constant moves the prices along with the limit in globalconfig.
  return prices.map((price, index) => ({ function_id, purchase_count: first + index, cost: [[GEM, price]] }));
}

/**
 * Both the table rows and the texts build their key here, so that they agree. The first two
 * display tables are both of level 1 and share `table_unlock_tip_1`, which is harmless because the
 * text depends on the level alone.
 */
const tableTipKey = (level: number) => `table_unlock_tip_${level}`;

/** Display tables, orders, customers and the shop's levels. The scenes belong to the maps. */
export default defineContent({
  tables: {
    items: items.rows,
    flower_table_unlock_config: DISPLAY_TABLES.map(({ level, price }, index) => ({
      id: index + 1,
      unlock: [[UnlockType.Level, level]],
      buy_price: price > 0 ? [[COIN, price]] : [],
      unlock_tip: tableTipKey(level),
    })),
    order_refresh: ORDER_SIZES.map(({ levels, kinds, flowers, restSeconds }, index) => ({
      id: index + 1,
      level_range: [levels],
      flower_species_count: [kinds],
      flower_num: [flowers],
      flower_time: [restSeconds],
    })),
    progress_reward: BOXES.map(([target_value, ...target_reward], index) => ({
      id: FIRST_BOX + index,
      function_id: ORDERS,
      target_value,
      target_reward,
      target_prop: ids.ORDER_PROGRESS,
    })),
    purchase_frequency: [
      ...ladder(ORDERS, FREE_REFRESHES + 1, [2, 4, 6, 10]),
      ...ladder(Function_ID.CustomerOrder_1007, 1, [10, 20, 30]),
    ],
    advertising: [
      { id: ORDER_ADVERT, function_id: ORDERS, name: '视频订单', limitation_type: 1, limitation_number: 5 },
    ],
    shop_lv: shopLevels,
    task: shopTasks,
    buff: [{ id: ShopBuff.OrderGold, des: 'buff_order_gold' }],
    globalconfig: [
      { id: Global_Const.Default_FlowerArt_ID, neirong1: STARTER.arrangementId },
      { id: Global_Const.TableSell_SpeedUp, neirong1: TABLE_SPEED_UP },
      { id: Global_Const.Npc_RestTime, neirong1: ARRIVAL_TICKET },
      { id: Global_Const.flowerOrder_refresh, neirong1: FREE_REFRESHES },
      { id: 'flower_order_ad_reward', neirong2: `${GEM}#5;${TABLE_SPEED_UP}#1` },
      { id: 'npc_order_interval', neirong1: CUSTOMER_INTERVAL },
    ],
    note: [{ id: ViewType.FlowerTableView, txtDes: 'note_flower_table' }],
  },
  texts: {
    ...items.texts,
    ...collect(DISPLAY_TABLES, ({ level }) => ({ [tableTipKey(level)]: `${level}级解锁这个摆台` })),
    buff_order_gold: '{0}订单金币加成(%)',
    note_flower_table:
      '1. 先选一只花瓶，再从每组里各选一种鲜花，就能插成一件花艺。\n2. 每件花艺消耗所选鲜花各一朵，花瓶可以反复使用。\n3. 鲜花的等级越高，花艺的售价越高。\n4. 花艺可以放上摆台出售、交给顾客，也可以送给雇员。',
  },
  cdn: {
    ...items.cdn,
    ...collect(Object.entries(TASK_ICONS), ([key, name]) => ({
      [`uiview_res/shopupgradeview/dpsj_iocn_${key}.png`]: icon(name),
    })),
    'uiview_spine/changjing/changjing': glow,
    'uiview_spine/ziti/ziti': banner,
    'uiview_spine/jiandao/jiandao': scissors,
    'uiview_spine/chahua/chahua': blossoms,
  },
  pictures: {
    'art/shop/workshop': workshop,
    'art/shop/garland': garland,
    'art/shop/doily': doily,
    'art/shop/showroom': showroom,
    'art/shop/display_stand': displayStand,
    'art/shop/shop_floor': shopFloor,
  },
});
