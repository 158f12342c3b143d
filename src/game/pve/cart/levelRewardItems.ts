import type { CJ_cruise_car } from '@/config/CJ_ConfigFile';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';

/** The reward for reaching a level of the cart; nothing beyond the last level. */
export function levelRewardItems(row: CJ_cruise_car | undefined): PropCount_Model[] {
  return row ? PropUtil.GetPropCount_byDropId(row.level_reward) : [];
}
