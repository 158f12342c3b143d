/*
 * Shows the reward bands for a pair of choices, the kind from the tabs and the tier from the
 * drop-down. Both paths end in changeList, which reads the two choices, asks the manager for the
 * matching bands and redraws the one list. The drop-down must be initialised before the first
 * changeList, since the tier is read back from it.
 */
import { localize } from '@/base/localization';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { DropDownComponents } from '@/widgets/DropDownComponents';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { GuildMatchManager } from '../GuildMatchManager';
import { GUILD_MATCH_LV, RewardKind, TIERS } from '../guildmatchApi';
import type { GuildMatchRankRewardItem } from './GuildMatchRankRewardItem';

const SCROLL_SECONDS = 0.5;

export interface MatchRewardParts {
  readonly list: VirtualList<GuildMatchRankRewardItem>;
  readonly dropDown: DropDownComponents<GUILD_MATCH_LV>;
  /** In the order of `RewardKind`. */
  readonly togArr: readonly SimpleToggle[];
}

/** What the final places win in each tier. It opens on the guild's tier, or on the lowest while that is unknown. */
export class GuildMatchRankRewardView extends UIViewBase<MatchRewardParts, ViewType.GuildMatchRankRewardView> {
  private currIndex = RewardKind.Rank;

  override OnEnterStart(): void {
    const match = GuildMatchManager.Instance;
    const { togArr, dropDown } = this.parts;
    for (const [kind, toggle] of togArr.entries()) {
      toggle.RegisterToggleFunction((isCheck) => isCheck && this.onSelTog(kind), this);
    }
    const tiers = TIERS.map((tier) => ({ showString: match.getTxtByLv(tier), modelData: tier }));
    const ownTier = match.matchData?.matchLv ?? GUILD_MATCH_LV.COPPER;
    // The drop-down takes a position, not a tier: COPPER gives 0 and the tier one above it gives
    // 1. This relies on TIERS rising from COPPER without gaps.
    dropDown.InitDropDown(tiers, this.changeList, this, ownTier - GUILD_MATCH_LV.COPPER);
    this.changeList();
  }

  private onSelTog(kind: RewardKind): void {
    if (kind === this.currIndex) return;
    if (kind === RewardKind.Auction) {
      TipsUtil.ShowFloat(localize('暂未开启，敬请期待'));
      // The auction page is not entered, so currIndex still names the page on show and its toggle
      // is checked again. Should that call back into onSelTog, the equality test at the top ends
      // it.
      const shown = this.parts.togArr[this.currIndex];
      if (shown) shown.isCheck = true;
      return;
    }
    this.currIndex = kind;
    this.changeList();
  }

  private changeList(): void {
    const { list, dropDown } = this.parts;
    const showMatchLv = dropDown.CurrentSeleteModel?.modelData ?? GUILD_MATCH_LV.COPPER;
    const bands = GuildMatchManager.Instance.rewardCfgArrByIndexAndLv(this.currIndex, showMatchLv);
    // The number is the band's position counted from 1, not a player's place: the second band gets
    // 2 however many places the first one covers.
    list.show(bands, (cell, band, index) => cell.setData(index + 1, band));
    // Another kind or tier starts from its top band instead of the old scroll position.
    list.scrollTo(0, SCROLL_SECONDS);
  }
}
