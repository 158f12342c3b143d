import type { TableRowInput } from '@/config/tables';
import { BLOOM_ESSENCE, GUILD_GOLD, PLANT_SPEED_UP, WATER } from '../items/catalogue';
import { GUILD_EXP, HOUSE_KEY } from './catalogue';

/** The cells of `guild_lv` for the donation caps and the black market, `step` levels above the first. */
export function economyCells(step: number): Partial<TableRowInput<'guild_lv'>> {
  return {
    donate_rewards_limit: [
      [GUILD_GOLD, 240 + 20 * step],
      [GUILD_EXP, 120 + 10 * step],
    ],
    blackMarketItems: [
      [HOUSE_KEY, 1 + Math.floor(step / 3)],
      [PLANT_SPEED_UP, 10 + 2 * step],
      [BLOOM_ESSENCE, 5 + step],
      [WATER, 40 + 10 * step],
    ],
    blackMarketCosts: 100 + 20 * step,
  };
}
