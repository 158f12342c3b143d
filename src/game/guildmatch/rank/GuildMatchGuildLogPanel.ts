/*
 * Writes the guild's history into labels once, on loading; a later change of the match data does
 * not redraw it. Tiers and columns are matched by position, so the labels must follow the order of
 * `historyArr`.
 */
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { Component, type Label } from '@/engine';
import { GuildMatchManager } from '../GuildMatchManager';
import { GUILD_MATCH_LV } from '../guildmatchApi';

export interface TierLog {
  readonly gradeNameLab: Label;
  readonly cntLabs: readonly Label[];
}

/** The guild's three counts in each tier, the lowest tier first; zeros while its history is unknown. */
export class GuildMatchGuildLogPanel extends Component<{ readonly tiers: readonly TierLog[] }> {
  override onLoad(): void {
    this.InitView();
  }

  private InitView(): void {
    const match = GuildMatchManager.Instance;
    for (const [index, { gradeNameLab, cntLabs }] of this.parts.tiers.entries()) {
      const counts = match.matchData?.historyArr[index] ?? [];
      // The index starts at 0 and COPPER is 1, so index 2 names GOLD.
      gradeNameLab.text = match.getTxtByLv(GUILD_MATCH_LV.COPPER + index);
      for (const [column, label] of cntLabs.entries()) label.text = wlan(localize('{0}次'), counts[column] ?? 0);
    }
  }
}
