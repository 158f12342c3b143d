import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { icon } from '../art/icon';
import { times } from '../art/svg';
import { MOON_TICKET, WISH_TICKET } from '../draws/catalogue';
import * as ids from '../items/catalogue';
import { BagTab, COIN, GEM, Grade } from '../items/catalogue';
import { defineItems } from '../items/defineItems';
import type { Reward } from '../mainui/goals';
import { defineContent } from '../pack';

const SIGN_IN = Function_ID.DailySignIn_1017;
/** Its count is the days signed this month. */
export const DAYS_SIGNED = 13500601;
const LONGEST_MONTH = 31;
const WEEKLY_MATERIALS = [ids.SUNLIGHT, ids.HONEY, ids.MOONLIGHT, ids.RAINBOW_DUST];

/** Seven days' rewards, which grow from week to week. */
const weekOfRewards = (week: number): Reward[] => [
  [COIN, 500 + 250 * week],
  [WISH_TICKET, 2],
  [week % 2 ? ids.PLANT_SPEED_UP : ids.WATER, week % 2 ? 5 : 30],
  [GEM, 20 + 5 * week],
  [WEEKLY_MATERIALS[week] ?? ids.BLOOM_ESSENCE, 3],
  [week % 2 ? ids.LUCKY_BAG : ids.TABLE_SPEED_UP, week % 2 ? 1 : 3],
  [MOON_TICKET, 3],
];

/** By the days signed. The last can be reached in every month. */
// biome-ignore format: one box to a line
const BOXES: readonly (readonly [days: number, ...Reward[]])[] = [
  [2, [WISH_TICKET, 2], [COIN, 1000]],
  [8, [MOON_TICKET, 3], [ids.BLOOM_ESSENCE, 5]],
  [15, [WISH_TICKET, 5], [GEM, 50]],
  [22, [MOON_TICKET, 5], [ids.BREAK_CRYSTAL, 2]],
  [28, [MOON_TICKET, 10], [GEM, 100], [ids.RAINBOW_DUST, 2]],
];

/** In diamonds, for the month's first make-up, its second, and so on. */
const MAKE_UP_PRICES = [10, 20, 30, 40, 50];

const items = defineItems([
  {
    id: DAYS_SIGNED,
    name: '签到天数',
    description: '本月累计签到的天数，每月1号清零。',
    grade: Grade.C,
    icon: icon('spiral-calendar'),
    cells: { package_type: BagTab.Nowhere },
  },
]);

/** The calendar of the monthly sign-in, its boxes and the prices of making up for a day. */
export default defineContent({
  tables: {
    items: items.rows,
    stick: times(5, weekOfRewards)
      .flat()
      .slice(0, LONGEST_MONTH)
      .map((reward, index) => ({ id: String(index + 1), count: index + 1, reward: [reward], functionId: SIGN_IN })),
    progress_reward: BOXES.map(([target_value, ...target_reward], index) => ({
      id: 1000 * SIGN_IN + index + 1,
      function_id: SIGN_IN,
      target_prop: DAYS_SIGNED,
      target_value,
      target_reward,
    })),
    purchase_frequency: MAKE_UP_PRICES.map((price, index) => ({
      function_id: SIGN_IN,
      purchase_count: index + 1,
      cost: [[GEM, price]],
    })),
    globalconfig: [{ id: Global_Const.DailySignIn_Progress_ItemID, neirong1: DAYS_SIGNED }],
  },
  texts: items.texts,
  cdn: items.cdn,
});
