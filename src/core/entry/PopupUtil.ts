/*
 * Queues the greeting popups, each behind its own condition, and leaves the opening to PopupCtrl.
 * The order of the calls in StartGamePop is the order in which the player sees them, because the
 * queue is first in, first out.
 */
import { RookieStep } from '@/game/guide/RookieStep';
import { ViewType } from '@/ui/ViewType';
import { GameLogic } from '../GameLogic';
import { Function_ID } from '../unlock/Function_ID';
import { PopupCtrl } from './PopupCtrl';

/** Decides which popups greet the player. */
export class PopupUtil {
  static StartGamePop(): void {
    // Steps are compared by number, so a player at any step below Step3Finish gets none of the
    // three popups.
    if (GameLogic.Modules.Rookie.CurrentRookieStep < RookieStep.Step3Finish) return;
    PopupUtil.Pop_FirstChargeGift();
    PopupUtil.Pop_LimitCardFaceView();
    PopupUtil.Pop_TriggerGiftView();
  }

  static Pop_FirstChargeGift(): void {
    popIfOpen(Function_ID.FirstChargeGift_1042, ViewType.FirstChargeGiftView);
  }

  static Pop_LimitCardFaceView(): void {
    popIfOpen(Function_ID.FlowerWish_1041, ViewType.LimitCardFaceView);
  }

  static Pop_TriggerGiftView(): void {
    if (GameLogic.Modules.TriggerGift.HasGift) PopupCtrl.Instance.addPop(ViewType.TriggerGiftView);
  }
}

function popIfOpen(feature: Function_ID, view: ViewType): void {
  if (GameLogic.Modules.Unlock.checkIsUnlock(feature)) PopupCtrl.Instance.addPop(view);
}
