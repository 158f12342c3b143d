/*
 * Writes the water settings into the game's tables: regeneration, free windows, the advert and the
 * purchases for gems. Settings in `globalconfig` are packed into strings, with `#` between fields
 * and `;` between entries, so the order of the fields matters.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { GEM, WATER } from '../items/catalogue';
import { defineContent } from '../pack';

const HOUR = 3600;
const REGENERATION = { seconds: 60, count: 1 };
/**
 * Whole hours of the day, turned into seconds below: the first window becomes `21600#50400`,
 * followed by the item, the count and the gems. The second starts where the first ends, so there
 * is no gap at 14.
 */
const FREE_HOURS = [
  [6, 14],
  [14, 23],
] as const;
const FREE_WATER = 30;
const LATE_CLAIM_GEMS = 5;
/**
 * Goes into both `globalconfig_5` and the advert's reward, which keeps the two equal.
 */
const ADVERT_WATER = 20;
const BOUGHT_WATER = 50;
/** The day's first, second and later purchases. */
const PRICES_IN_GEMS = [10, 15, 20, 30, 40];
const WATER_ADVERT = 100801;

/** How water regenerates, and the three ways to get more. */
export default defineContent({
  tables: {
    globalconfig: [
      { id: 'globalconfig_3', neirong2: `${REGENERATION.seconds}#${REGENERATION.count}` },
      {
        id: 'globalconfig_4',
        neirong2: FREE_HOURS.map(([from, to]) =>
          [from * HOUR, to * HOUR, WATER, FREE_WATER, LATE_CLAIM_GEMS].join('#'),
        ).join(';'),
      },
      { id: 'globalconfig_5', neirong2: `${WATER}#${ADVERT_WATER}` },
    ],
    purchase_frequency: PRICES_IN_GEMS.map((price, index) => ({
      function_id: Function_ID.BuyWaterCostBunus_1008,
      purchase_count: index + 1,
      cost: [[GEM, price]],
      reward: [[WATER, BOUGHT_WATER]],
    })),
    advertising: [
      {
        id: WATER_ADVERT,
        function_id: Function_ID.BuyWaterCostBunus_1008,
        name: 'advertising_water',
        limitation_type: 1,
        reward: [[WATER, ADVERT_WATER]],
      },
    ],
  },
  texts: { advertising_water: '看广告领水滴' },
});
