/*
 * Fits the shared milestone box to daily sign-in: claimed targets come from the sign-in record,
 * and showing the contents emits an event with the box's node and row, on which DailySignInView
 * opens its tip.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_progress_reward } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import type { Node } from '@/engine';
import { MilestoneBox } from '@/game/items/milestones/MilestoneBox';

declare module '@/base/EventID' {
  interface EventPayloads {
    [EventID.DAILYSIGNIN_PROGRESSREWARD_TIP]: { Params1: Node; Params2: CJ_progress_reward };
  }
}

/** A box for a number of days signed. */
export class DailySignIn_ProgressRewardItem extends MilestoneBox {
  protected get claimedTargets(): number[] {
    // Without a record, no target counts as claimed.
    return GameLogic.Modules.Activity.signIn.DailySignDt?.reward ?? [];
  }

  protected override showContents(row: CJ_progress_reward): void {
    EventMgr.emit(EventID.DAILYSIGNIN_PROGRESSREWARD_TIP, { Params1: this.node, Params2: row });
  }
}
