/*
 * Lists the reward bands of one ranking, chosen from the config table by the rank type that the
 * opener passes as the view's parameter.
 */
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import type { VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { RankType } from '../rankApi';
import type { RankRewardItem } from './RankRewardItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.RankRewardView]: RankType;
  }
}

/** What a ranking pays at the end of the week. */
export class RankRewardView extends UIViewBase<
  { readonly list: VirtualList<RankRewardItem> },
  ViewType.RankRewardView
> {
  override OnEnterStart(): void {
    const bands = CJTable.Instance.Config_rank_map.values().filter(({ rank_id }) => toInt(rank_id) === this.GetParam());
    // Positions count from 1, so the band at index 0 gets medal 1. The order of the table thus
    // decides which bands wear medals.
    this.parts.list.show(bands, (cell, band, index) => cell.InitRank(index + 1, band));
  }
}
