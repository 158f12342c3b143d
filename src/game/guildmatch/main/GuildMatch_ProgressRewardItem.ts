import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { MilestoneBox } from '@/game/items/milestones/MilestoneBox';
import type { ProgressRewardRow } from '@/game/items/ProgressRewardManager';
import { GuildMatch_RedPoint } from '../GuildMatch_RedPoint';
import { GuildMatchManager, MatchStatus } from '../GuildMatchManager';

/** A box on the guild's score bar. Until it is told a score that reaches it, a tap only shows what it holds. */
export class GuildMatch_ProgressRewardItem extends MilestoneBox {
  override setPW(row: ProgressRewardRow): void {
    super.setPW(row);
    this.getComponent(GuildMatch_RedPoint)?.SetProgressId(row.id);
    this.refreshView();
  }

  /** The overview names the claimed boxes by their rows. */
  protected get claimedTargets(): number[] {
    const rowIds = GuildMatchManager.Instance.matchData?.rewardIds ?? [];
    return rowIds.flatMap((id) => CJTable.Instance.Config_public_progress_reward_map.get(id)?.target_value ?? []);
  }

  protected override claim({ id }: ProgressRewardRow, done: () => void): void {
    const match = GuildMatchManager.Instance;
    if (match.matchStatus === MatchStatus.Competing) match.reqGuildProReward(id, done);
    else TipsUtil.ShowFloat(localize('竞赛开始后再加入的玩家无法获得奖励'));
  }
}
