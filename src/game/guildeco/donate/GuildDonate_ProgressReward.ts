import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import { MilestoneBar } from '@/game/items/milestones/MilestoneBar';

/** The bar of what the guild has donated today, with its reward boxes. */
export class GuildDonate_ProgressReward extends MilestoneBar {
  protected readonly functionId = Function_ID.Guild_donate_1021;

  protected override get points(): number {
    return GameLogic.Modules.Guild.guildData?.guildDonate ?? 0;
  }

  override onLoad(): void {
    listen(this, EventID.GUILD_DONATE_PROGRESS_UPDATE, this.OnProgressUpdate);
  }
}
