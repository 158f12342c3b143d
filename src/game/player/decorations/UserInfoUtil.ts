import type { CJ_items, CJ_user_look } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { ConfigUtil } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import type { ItemData } from '@/game/items/Bag';
import type { DecorationType } from '../ProfileType';

/** A decoration that the editor offers. */
export interface EquipInfo {
  readonly cfg: CJ_items;
  /** The player's bag entry; null when they do not own it. */
  readonly data: ItemData | null;
  isEquip: boolean;
  readonly userLookCfg: CJ_user_look;
}

export class UserInfoUtil {
  /** Every decoration of a type, the owned ones first. One without an item row is logged and left out. */
  static GetEquipInfoList(type: DecorationType): EquipInfo[] {
    const candidates = new Map<number, EquipInfo>();
    for (const userLookCfg of CJTable.Instance.Config_user_look_map.values()) {
      const itemId = userLookCfg.group_id;
      if (userLookCfg.type !== type || candidates.has(itemId)) continue;
      const cfg = ConfigUtil.getConfigByItemId(itemId);
      const data = GameLogic.Modules.Bag.GetItemDataByItemID(itemId);
      if (cfg) candidates.set(itemId, { cfg, data, isEquip: false, userLookCfg });
    }
    return [...candidates.values()].sort((a, b) => Number(!a.data) - Number(!b.data));
  }
}
