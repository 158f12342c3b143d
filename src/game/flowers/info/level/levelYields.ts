import type { CJ_flower_lv } from '@/config/CJ_ConfigFile';
import { toInt } from '@/config/ConfigObjectParam';
import { firstAmount } from '@/config/ConfigUtil';

export const YIELD_KINDS = ['flowers', 'seeds', 'harvests', 'seconds'] as const;
export type YieldKind = (typeof YIELD_KINDS)[number];

/** Flowers and seeds per harvest, harvests per planting, and the seconds that one takes to grow. */
export function levelYields(row: CJ_flower_lv): Record<YieldKind, number> {
  return {
    flowers: firstAmount(row.flower_reward)?.count ?? 0,
    seeds: firstAmount(row.seed_reward)?.count ?? 0,
    harvests: row.pick_times,
    seconds: toInt(row.pick_interval),
  };
}
