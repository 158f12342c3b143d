import { GameLogic } from '@/core/GameLogic';
import type { Function_ID } from '@/core/unlock/Function_ID';

/** Answers a tap on a one-key control: tells whether its feature is open, and if not, how to open it. */
export function isOpenOrOffered(feature: Function_ID): boolean {
  // TODO(purchase): open `BuyMonthCardView` in place of the feature's tip.
  return GameLogic.Modules.Unlock.checkIsUnlock(feature, true);
}
