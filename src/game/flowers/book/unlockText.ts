import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { type FlowerInfoData, FlowerState } from '../Flowers';

/** The name of the place where something is obtained; empty for a jump without a row. */
export function sourceName(jumpId: number): string {
  return localize(tlan(CJTable.Instance.Config_jumpto_map.get(jumpId)?.JumpName ?? ''));
}

/** What stands between the player and a flower that is not cultivated. */
export function flowerUnlockText({ flowerID, flowerCfg }: FlowerInfoData): string {
  const hasCard = GameLogic.Modules.Flowers.FlowerState(flowerID) === FlowerState.UnLock;
  return hasCard ? localize('未培育') : sourceName(flowerCfg.jumpid);
}
