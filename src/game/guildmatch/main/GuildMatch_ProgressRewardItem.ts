import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import type { CJ_public_progress_reward } from '@/config/CJ_ConfigFile';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component } from '@/engine';
import { BoxStatus, type MilestoneBoxParts } from '@/game/items/milestones/MilestoneBox';
import { GuildMatchManager, MatchStatus } from '../GuildMatchManager';

/** A box on the guild's score bar. Until it is told a score that reaches it, a tap only shows what it holds. */
export class GuildMatch_ProgressRewardItem extends Component<MilestoneBoxParts> {
  private progressRewardCfg: CJ_public_progress_reward | undefined;
  private _isarrive = false;

  get status(): BoxStatus {
    if (!this.progressRewardCfg || !this._isarrive) return BoxStatus.Running;
    const isClaimed = GuildMatchManager.Instance.matchData?.rewardIds.includes(this.progressRewardCfg.id);
    return isClaimed ? BoxStatus.Claimed : BoxStatus.Claimable;
  }

  setPW(row: CJ_public_progress_reward): void {
    this.progressRewardCfg = row;
    this.parts.sBtn.SetLabal(String(row.target_value));
    this.parts.sBtn.RegisterClickFunction(() => this.onTap(row), this);
    this.redraw();
  }

  updateStatus(score: number): void {
    this._isarrive = this.progressRewardCfg !== undefined && score >= this.progressRewardCfg.target_value;
    this.redraw();
  }

  private redraw(): void {
    const { looks, catSprites } = this.parts;
    for (const [status, look] of [...looks.entries(), ...catSprites.entries()]) look.active = status === this.status;
  }

  private onTap(row: CJ_public_progress_reward): void {
    const match = GuildMatchManager.Instance;
    if (this.status !== BoxStatus.Claimable) {
      EventMgr.emit(EventID.SHOW_PRO_REWARDONTIP, { Params1: this.node, Params2: row });
    } else if (match.matchStatus === MatchStatus.Competing) {
      match.reqGuildProReward(row.id, () => this.isValid && this.redraw());
    } else {
      TipsUtil.ShowFloat(localize('竞赛开始后再加入的玩家无法获得奖励'));
    }
  }
}
