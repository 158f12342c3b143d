import type { CJ_progress_reward } from '@/config/CJ_ConfigFile';
import type { Node } from '@/engine';
import type { PayState } from './PayState';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** The product that was credited. */
    [EventID.RECHARGE_DONE_UPDATE]: { Params1: number };
    /** A pay button was tapped in a state in which it buys nothing. */
    [EventID.RECHARGE_DRAWSTATE_CALLBACL]: { Params1: number; Params2: PayState };
    [EventID.ACTIVITY_BONUSCARD_PROGRESSREWARD_TIP]: { Params1: Node; Params2: CJ_progress_reward };
  }
}
