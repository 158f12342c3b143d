/*
 * Decides when the badge of a donation box is lit, by comparing the guild's donation total with
 * the target of the box's config row.
 */
import type { CJ_public_progress_reward } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';

/** Lit while its donation box can be claimed. */
export class DonateProgress_RedPoint extends RedPointBase {
  private row: CJ_public_progress_reward | undefined;

  SetProgressId(id: number): void {
    this.row = CJTable.Instance.Config_public_progress_reward_map.get(id);
    this.check();
  }

  checkRedPointState(): boolean {
    const { Guild } = GameLogic.Modules;
    if (!this.row || !Guild.guildData) return false;
    const target = this.row.target_value;
    // Reaching the target is enough: 500 donated lights a target of 500.
    return Guild.guildData.guildDonate >= target && !Guild.getPublicProgressRewardStatu(target);
  }
}
