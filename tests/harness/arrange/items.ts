import { ARRANGEMENTS, FLOWERS } from '@content/flowers/catalogue';
import * as ids from '@content/items/catalogue';
import type { Arrangement } from '../Hands';
import { owning } from '../players';

/** Something on every page of the bag, and a pack of each kind. */
export const withFullBag: Arrangement = owning({
  [ids.STARTER_PACK]: 3,
  [ids.LUCKY_BAG]: 120,
  [ids.FLOWER_CHOICE_PACK]: 2,
  [ids.GRAND_HAMPER]: 1,
  [ids.MORNING_BASKET]: 1,
  [ids.MARKET_FLYER]: 1,
  [ids.CRYSTAL_SHARD]: 15,
  [ids.FRAGRANCE_OIL]: 7,
  [ids.RANDOM_PILL]: 2,
  ...Object.fromEntries(ids.MATERIAL_TIERS.flat().map((id) => [id, 8])),
  ...Object.fromEntries(FLOWERS.slice(0, 12).map(({ id }, index) => [id, 60 - 4 * index])),
  ...Object.fromEntries(ARRANGEMENTS.slice(0, 14).map(({ id }) => [id, 2])),
});
