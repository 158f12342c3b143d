import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';

/** Shows while the gift of a VIP level is waiting. */
export class VIP_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    return GameLogic.Modules.VIP.CheckVIPRedDotState();
  }
}
