/*
 * Shows one display table at a time and switches between the panels for choosing, selling and
 * collecting. `RefreshSellTable` is the centre: it reads the sale for the current position, sets
 * what is visible from its state, and hands the sale to the matching panel. Opening the view,
 * turning a page and the sale events all lead there. The panels answer through events, such as the
 * choice of an arrangement that is to be pictured on the table.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node } from '@/engine';
import { FlowerArt_Cloth } from '@/game/flowers/pictures/FlowerArt_Cloth';
import type { FlowerArt_ClothItem } from '@/game/flowers/pictures/FlowerArt_ClothItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { FlowerSellState } from '../FlowerSell_Model';
import type { CanSellView } from './CanSellView';
import type { SellDoneView } from './SellDoneView';
import type { SellSpeedUpView } from './SellSpeedUpView';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The table, counted from 0. */
    [ViewType.FlowerSellView]: { index?: number } | undefined;
  }
}

export interface FlowerSellParts {
  readonly txtTitle: Label;
  readonly btnLeft: SimpleButton;
  readonly btnRight: SimpleButton;
  /** The table itself, and the takings that are shown in its place. */
  readonly diBgNode: Node;
  readonly takingsNode: Node;
  readonly infoNode: Node;
  readonly flowerCloth_Item: FlowerArt_ClothItem;
  readonly txtName: Label;
  readonly canSellNode: CanSellView;
  readonly sellSpeedUpNode: SellSpeedUpView;
  readonly sellDoneNode: SellDoneView;
}

/** One of the player's display tables at a time, with the panel for the state of its sale. */
export class FlowerSellView extends UIViewBase<FlowerSellParts, ViewType.FlowerSellView> {
  /**
   * Counted from 1 like the `position` of a sale, whereas the view's parameter counts from 0.
   */
  private position = 1;
  private readonly flowerCloth = new FlowerArt_Cloth();

  override OnEnterStart(): void {
    // An `index` of 2 opens table 3; without parameters the view opens table 1.
    this.position = (this.GetParam()?.index ?? 0) + 1;
    this.parts.btnLeft.RegisterClickFunction(() => this.turnPage(-1), this);
    this.parts.btnRight.RegisterClickFunction(() => this.turnPage(1), this);
    listen(this, EventID.FLOWERSELL_REFRESHSTATE, this.RefreshSellTable);
    // `SellSpeedUpView` emits this when its countdown ends, so the state is asked for again at
    // that moment.
    listen(this, EventID.FLOWERSELL_SPEEDUPDONE, this.RefreshSellTable);
    // Comes from `CanSellView` and pictures an arrangement that is chosen but not yet on sale.
    listen(this, EventID.FLOWERTABLE_CHOOSE_FLOWERART, ({ Params1 }) => this.showArrangement(Params1));
  }

  override OnEnterDone(): void {
    this.RefreshSellTable();
  }

  private RefreshSellTable(): void {
    const { txtTitle, infoNode, diBgNode, takingsNode, canSellNode, sellSpeedUpNode, sellDoneNode } = this.parts;
    const { FlowerSell } = GameLogic.Modules;
    const sale = FlowerSell.GetFlowerSellData(this.position);
    const state = FlowerSell.State(sale);
    txtTitle.text = wlan(localize('{0}号摆台'), this.position);
    // Has to be hidden before the panel is updated: `UpdateState` on a table that keeps its choice
    // emits the event that shows it again, and hiding it afterwards would lose the picture.
    infoNode.active = false;
    diBgNode.active = state !== FlowerSellState.SellDone;
    takingsNode.active = state === FlowerSellState.SellDone;
    canSellNode.node.active = state === FlowerSellState.None;
    sellSpeedUpNode.node.active = state === FlowerSellState.Selling;
    sellDoneNode.node.active = state === FlowerSellState.SellDone;
    // Without a sale record the flags above are still set, but no panel has data to take over.
    if (!sale) return;
    if (state === FlowerSellState.None) {
      canSellNode.UpdateState(sale);
    } else if (state === FlowerSellState.Selling) {
      this.showArrangement(sale.flowerArtId);
      sellSpeedUpNode.UpdateSell(sale);
    } else {
      sellDoneNode.UpdateSell(sale);
    }
  }

  /**
   * Also makes `infoNode` visible, which `RefreshSellTable` has just hidden. One `FlowerArt_Cloth`
   * is refilled for each arrangement.
   */
  private showArrangement(artId: number): void {
    const { flowerCloth_Item, infoNode, txtName } = this.parts;
    this.flowerCloth.RefreshAllClothById(artId);
    flowerCloth_Item.SetCloth(this.flowerCloth);
    infoNode.active = true;
    txtName.text = PropUtil.GetPropName(artId);
  }

  /** Goes round the owned tables by their numbers. */
  private turnPage(step: -1 | 1): void {
    // `map` makes a new array, so sorting it leaves the order of the module's own data alone.
    const owned = GameLogic.Modules.FlowerSell.FlowerSellDataMap.map(({ position }) => position).sort((a, b) => a - b);
    // With tables 1, 2 and 4, a step forward from 4 gives (2 + 1) % 3 = 0 and so table 1; a step
    // back from 1 gives -1, which `at` reads from the end as table 4. With no tables the remainder
    // is NaN, `at` finds nothing and the position stays.
    this.position = owned.at((owned.indexOf(this.position) + step) % owned.length) ?? this.position;
    this.RefreshSellTable();
  }
}
