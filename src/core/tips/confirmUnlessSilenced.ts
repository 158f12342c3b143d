import type { ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '../GameLogic';
import type { Tip_TodayHintEnum } from './Tip_TodayHintEnum';

/** Asks before a cost is paid, unless the player has silenced the question for today. Saying no brings it back. */
export function confirmUnlessSilenced(
  kind: Tip_TodayHintEnum,
  question: string,
  cost: ItemAmount,
  pay: () => void,
): void {
  const { GlobalTip } = GameLogic.Modules;
  if (GlobalTip.GetTipHintType(kind)) {
    pay();
    return;
  }
  const onAnswer = (confirmed: boolean) => (confirmed ? pay() : GlobalTip.ResetTipHintType(kind));
  GlobalTip.ShowTipViewByConsumeTip(question, cost.itemId, cost.count, GlobalTip, onAnswer, kind);
}
