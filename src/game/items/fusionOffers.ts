import type { CJ_fusion_config } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import type { ConfigObjectParam } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import { FusionCondition } from './itemsApi';

const LISTED = 1;

/** The recipes that the bag's fusion page offers this player now, in table order. */
export function offeredFusions(): CJ_fusion_config[] {
  return CJTable.Instance.Config_fusion_config_map.values().filter(({ show_type, use_condition, hiddleCondition }) => {
    const [opens] = use_condition;
    const [hides] = hiddleCondition;
    return show_type === LISTED && (!opens || isMet(opens) === true) && (!hides || isMet(hides) === false);
  });
}

/** Has no answer for an unknown kind, which keeps the recipe off the page in either column. */
function isMet(condition: ConfigObjectParam): boolean | undefined {
  const { User, Flowers, Bag } = GameLogic.Modules;
  const value = condition.int(1);
  switch (condition.int(0)) {
    case FusionCondition.Level:
      return User.userInfo.level >= value;
    case FusionCondition.FlowerUnlocked:
      return Flowers.isFlowerUnlock(value);
    case FusionCondition.ItemOwned:
      return Bag.getCountByItem(value) > 0;
    default:
      return undefined;
  }
}
