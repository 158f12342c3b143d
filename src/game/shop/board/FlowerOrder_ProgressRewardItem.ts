/*
 * Ties a milestone box to the order board: setPW gives the row to the base class and its id to the
 * red point on the same node, while the claimed list and the claim go through the FlowerOrder
 * module.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { MilestoneBox } from '@/game/items/milestones/MilestoneBox';
import type { ProgressRewardRow } from '@/game/items/ProgressRewardManager';
import { FlowerOrder_RedPoint } from './FlowerOrder_RedPoint';

/** A reward box on the order board's bar. */
export class FlowerOrder_ProgressRewardItem extends MilestoneBox {
  get progressRewardCfg(): ProgressRewardRow | undefined {
    return this.row;
  }

  override setPW(row: ProgressRewardRow): void {
    super.setPW(row);
    this.getComponent(FlowerOrder_RedPoint)?.SetProgressID(row.id);
  }

  protected get claimedTargets(): number[] {
    // Until there is order data, no box counts as claimed.
    return GameLogic.Modules.FlowerOrder.totalOrderData?.hasReward ?? [];
  }

  protected override showContents(): void {
    EventMgr.emit(EventID.FlowerOrder_showProgressRewardOnTip, { Params1: this.node, Params2: this });
  }

  protected override onClaimed(): void {
    GameLogic.Modules.FlowerOrder.onBoxClaimed();
  }
}
