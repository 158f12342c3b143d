import { GameLogic } from '@/core/GameLogic';
import { ActionCtrl } from './ActionCtrl';

/** Whether a guide or a story is on. What opened by itself now would cover what the player is being shown. */
export function isBeingLed(): boolean {
  return GameLogic.Modules.Guide.isGuideRuning || ActionCtrl.Instance.IsDialoguePlaying;
}
