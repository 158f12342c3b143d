import type { ItemAmount } from '@/config/ConfigUtil';
import { FloatLabelManager } from '@/ui/tips/FloatLabelManager';
import { GameLogic } from '../GameLogic';
import type { ConfirmHandler } from './GlobalTipManager';

/** Shortcuts for the confirm dialog without its toggle, and for floating tips. */
export class TipsUtil {
  static ShowConfirm(text: string, handler: ConfirmHandler, target: object): void {
    GameLogic.Modules.GlobalTip.ShowTipViewByComTip(text, target, handler);
  }

  /** The text holds the words before the cost, a ";" and the words after it. */
  static ShowCostConfirm(text: string, cost: ItemAmount, handler: ConfirmHandler, target: object): void {
    GameLogic.Modules.GlobalTip.ShowTipViewByConsumeTip(text, cost.itemId, cost.count, target, handler);
  }

  static ShowFloat(text: string): void {
    FloatLabelManager.Instance.ShowTip(text);
  }
}
