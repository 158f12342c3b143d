import { GameLogic } from '@/core/GameLogic';
import type { Function_ID } from '@/core/unlock/Function_ID';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';

/** Answers a tap on a one-key control: tells whether its feature is open, and if not, offers the card that opens it. */
export function isOpenOrOffered(feature: Function_ID): boolean {
  if (GameLogic.Modules.Unlock.checkIsUnlock(feature)) return true;
  UIManager.Instance.Open(ViewType.BuyMonthCardView);
  return false;
}
