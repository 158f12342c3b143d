/*
 * Switches between three pages and asks the chosen ranking for fresh data. A checked toggle passes
 * its index to changeTab, which records it, shows that page alone and calls load. The CAUGHT_UP
 * event calls load directly, so the open page is refreshed without a switch.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { GuildMatchGuildLogPanel } from './GuildMatchGuildLogPanel';
import type { GuildMatchGuildRankPanel } from './GuildMatchGuildRankPanel';
import type { GuildMatchMemberRankPanel } from './GuildMatchMemberRankPanel';

enum Tab {
  /**
   * Equals no page, so the first changeTab(Tab.Guilds) is not taken for a repeat.
   */
  None = -1,
  Guilds = 0,
  History = 1,
  Members = 2,
}

export interface MatchRankParts {
  readonly guildRankPanel: GuildMatchGuildRankPanel;
  readonly guildLogPanel: GuildMatchGuildLogPanel;
  readonly memberRankPanel: GuildMatchMemberRankPanel;
  /** In the order of `Tab`. */
  readonly togBtnArr: readonly SimpleToggle[];
}

/** The guilds' ranking, the guild's history and its members' ranking. A ranking is fetched whenever its tab is chosen. */
export class GuildMatchRankView extends UIViewBase<MatchRankParts, ViewType.GuildMatchRankView> {
  private currIndex = Tab.None;

  override OnEnterStart(): void {
    for (const [tab, toggle] of this.parts.togBtnArr.entries()) {
      // The callback also hears of a toggle being unchecked, which is ignored. The index is the
      // tab: the toggle at 2 opens Members.
      toggle.RegisterToggleFunction((isCheck) => isCheck && this.changeTab(tab), this);
    }
  }

  override OnEnterDone(): void {
    listen(this, EventID.CAUGHT_UP, this.load);
    this.changeTab(Tab.Guilds);
  }

  private changeTab(tab: Tab): void {
    const { guildRankPanel, guildLogPanel, memberRankPanel } = this.parts;
    // Choosing the open tab again sends no second request.
    if (tab === this.currIndex) return;
    this.currIndex = tab;
    guildRankPanel.node.active = tab === Tab.Guilds;
    guildLogPanel.node.active = tab === Tab.History;
    memberRankPanel.node.active = tab === Tab.Members;
    this.load();
  }

  /**
   * The history page is only shown or hidden by changeTab; nothing is requested for it here.
   */
  private load(): void {
    const { guildRankPanel, memberRankPanel } = this.parts;
    if (this.currIndex === Tab.Guilds) guildRankPanel.updateView();
    if (this.currIndex === Tab.Members) memberRankPanel.updateView();
  }
}
