/*
 * Ties the milestone box to the guild's donations: it names the claimed targets, asks for the tip
 * through an event and sends the claim. Setting a row also passes its id to the badge on the same
 * node.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { MilestoneBox } from '@/game/items/milestones/MilestoneBox';
import type { ProgressRewardRow } from '@/game/items/ProgressRewardManager';
import { DonateProgress_RedPoint } from './DonateProgress_RedPoint';

/** A reward box on the donation bar. */
export class GuildDonate_ProgressRewardItem extends MilestoneBox {
  get progressRewardCfg(): ProgressRewardRow | undefined {
    return this.row;
  }

  override setPW(row: ProgressRewardRow): void {
    super.setPW(row);
    this.getComponent(DonateProgress_RedPoint)?.SetProgressId(row.id);
  }

  protected get claimedTargets(): number[] {
    // Empty while the guild's data is missing, so no target counts as claimed then.
    return GameLogic.Modules.Guild.guildData?.donateRewardIds ?? [];
  }

  protected override showContents(): void {
    EventMgr.emit(EventID.GuildDonate_showProgressRewardOnTip, { Params1: this.node, Params2: this });
  }

  protected override claim({ id }: ProgressRewardRow, done: () => void): void {
    void GameLogic.Modules.Guild.req_PublicProgressReward(id, done);
  }
}
