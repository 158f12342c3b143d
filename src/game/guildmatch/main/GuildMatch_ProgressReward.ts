/*
 * Shows the guild's tier, score and place above a bar with reward boxes. `onLoad` makes the boxes
 * once and spaces them by target; later calls only change their state. `InitRewards` decides by
 * the match status whether the card is open, while a GUILD_MATCH_GUILD_SCORE_CHANGE event
 * refreshes score and place alone. Both ways meet in `show`, which relies on the boxes and the
 * largest target stored by `onLoad`.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Component, type Label, type Node, type ProgressBar } from '@/engine';
import { lengthenTrack } from '@/game/items/milestones/MilestoneBar';
import { NOT_RANKED_TEXT } from '@/game/mainui/rank/places';
import { GuildMatchManager, MatchStatus } from '../GuildMatchManager';
import { GUILD_MATCH_LV, TIERS } from '../guildmatchApi';
import type { GuildMatch_ProgressRewardItem } from './GuildMatch_ProgressRewardItem';

export interface MatchProgressParts {
  readonly oriItem: () => GuildMatch_ProgressRewardItem;
  /** The boxes stand on it. */
  readonly bar: ProgressBar;
  readonly scoreLab: Label;
  readonly rankLab: Label;
  readonly gradeLab: Label;
  /** One for each tier. */
  readonly gradeSprites: readonly Node[];
  /** Stands in for the tier while the boxes are locked. */
  readonly zeroBg: Node;
}

/** The guild's tier, score and place, and the bar of boxes that its score opens. */
export class GuildMatch_ProgressReward extends Component<MatchProgressParts> {
  private items: GuildMatch_ProgressRewardItem[] = [];
  /**
   * The target at the full end of the bar; 0 when there are no reward rows.
   */
  private maxTargetValue = 0;

  override onLoad(): void {
    const { bar, oriItem } = this.parts;
    const rows = GameLogic.Modules.ProgressReward.getPublicProgressRewardArray(Function_ID.Guild_match_1026) ?? [];
    // The ascending order is what lets the last row give the largest target.
    rows.sort((a, b) => a.target_value - b.target_value);
    this.maxTargetValue = rows.at(-1)?.target_value ?? 0;
    // Has to come before the boxes are placed, because their positions are computed from the bar's
    // width.
    lengthenTrack(bar.node, rows);
    this.items = rows.map((row) => {
      const box = oriItem();
      box.setPW(row);
      // A box stands at its target's share of the bar: with a largest target of 1,000 and a bar
      // 600 wide, a target of 250 lies 150 from the left edge.
      box.node.x = bar.node.bounds.x + (row.target_value / this.maxTargetValue) * bar.node.width;
      bar.node.addChild(box.node);
      return box;
    });
    listen(this, EventID.GUILD_MATCH_GUILD_SCORE_CHANGE, this.updateProgressBar);
  }

  InitRewards(): void {
    const { matchStatus, matchData } = GuildMatchManager.Instance;
    // A player who joined late still sees the guild's progress, although the boxes refuse the
    // claim.
    const isOpen = matchStatus === MatchStatus.Competing || matchStatus === MatchStatus.JoinedLate;
    this.parts.zeroBg.active = !isOpen;
    // NONE equals no entry of TIERS, so it hides every trophy.
    this.showTier(isOpen && matchData ? matchData.matchLv : GUILD_MATCH_LV.NONE);
    if (isOpen) this.updateProgressBar();
    else this.show(0, 0);
  }

  updateProgressBar(): void {
    const { matchData } = GuildMatchManager.Instance;
    // A place below 1 means that the guild is not ranked, and a text replaces the number.
    if (matchData) this.show(matchData.score, matchData.rankNum < 1 ? localize(NOT_RANKED_TEXT) : matchData.rankNum);
  }

  private showTier(tier: GUILD_MATCH_LV): void {
    for (const [index, trophy] of this.parts.gradeSprites.entries()) trophy.active = TIERS[index] === tier;
    this.parts.gradeLab.text = GuildMatchManager.Instance.getTxtByLv(tier);
  }

  private show(score: number, place: number | string): void {
    const { scoreLab, rankLab, bar } = this.parts;
    scoreLab.text = score;
    rankLab.text = wlan(localize('当前排名：{0}'), place);
    // The fallback to 1 avoids a division by zero without reward rows. A score of 300 with a
    // largest target of 1,000 gives 0.3.
    bar.progress = score / (this.maxTargetValue || 1);
    for (const box of this.items) box.updateStatus(score);
  }
}
