/*
 * Fills the flower dialog as it opens, from match data that GuildMatchManager already holds. It
 * sends no request itself; without match data the shelf is simply empty.
 */
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import type { Label, VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { GuildMatchManager } from '../GuildMatchManager';

/**
 * The rate counts hundredths of a percent: 2,000 / 100 is shown as 20%.
 */
const RATE_PER_PERCENT = 100;

/** The flowers whose tasks score extra in this competition, with the player's stock of each. */
export class GuildMatchSpecialFlowerView extends UIViewBase<
  { readonly descLab: Label; readonly list: VirtualList<Prop_TotalItem> },
  ViewType.GuildMatchSpecialFlowerView
> {
  override OnEnterStart(): void {
    const { specialRate, matchData } = GuildMatchManager.Instance;
    const wording = localize('提交以上鲜花相关任务时,会额外获得{0}%积分');
    this.parts.descLab.text = wlan(wording, specialRate / RATE_PER_PERCENT);
    // The count is read from the bag as each cell is drawn.
    this.parts.list.show(matchData?.specialFlowers ?? [], (cell, itemId) =>
      cell.SetPropCount_model({ itemId, count: GameLogic.Modules.Bag.getCountByItem(itemId) }),
    );
  }
}
