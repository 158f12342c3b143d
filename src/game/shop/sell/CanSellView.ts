/*
 * Lets the player pick an arrangement from the bag, set a count and put it on sale, on this table
 * or through the one-key call. `UpdateState` supplies the table and must run before a sale can be
 * sent. A tap on a cell goes through `setChoice`, which switches the controls, and `showChoice`,
 * which sets the stepper's limit and announces the arrangement by event. The stepper reports back
 * to `onCountChanged`, which keeps the count for sending and prices the batch.
 */
import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node, type VirtualList } from '@/engine';
import type { ItemData } from '@/game/items/Bag';
import type { Prop_SelectItem } from '@/game/items/Prop_SelectItem';
import { BonusID } from '@/game/player/BonusID';
import type { ChangeCountCom } from '@/widgets/ChangeCountCom';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerSellData } from '../shopApi';
import { ShopGuide } from '../shopGuides';
import { batchValue, type SellCostView } from './SellCostView';

export interface CanSellParts {
  readonly sellCost: SellCostView;
  /** Stands in for the stepper while nothing is chosen. */
  readonly noSelectNode: Node;
  /** Tells a player who taps a button too early to choose first. */
  readonly operate: Node;
  readonly scrollView: VirtualList<Prop_SelectItem>;
  readonly changeCount: ChangeCountCom;
  readonly btnOnSell: SimpleButton;
  readonly btnOneKeyOnSell: SimpleButton;
}

const ARRANGEMENTS = { type: 11, subtype: 5 } as const;
const Step = { Choose: 2, List: 3 } as const;

/** The panel of an empty table: which arrangement to put on sale, and how many. */
export class CanSellView extends Component<CanSellParts> {
  private flowerSellData: FlowerSellData | undefined;
  private itemDataMap: ItemData[] = [];
  /** The choice is an item and not a cell, which shows another one after a scroll. */
  private chosenId: number | undefined;
  private selectCount = 1;

  override onLoad(): void {
    const { scrollView, changeCount, btnOnSell, btnOneKeyOnSell } = this.parts;
    scrollView.onRender = (cell, index) => this.SetCell(cell, index);
    changeCount.RegisterChangeFunc(this.onCountChanged, this);
    btnOnSell.RegisterClickFunction(this.onSell, this);
    btnOneKeyOnSell.RegisterClickFunction(this.onOneKeySell, this);
    // A bag update passes the stored table object in again, so `UpdateState` sees the same table
    // and can keep the choice.
    listen(
      this,
      EventID.BAG_ITEMS_UPDATE,
      () => this.isRunning && this.flowerSellData && this.UpdateState(this.flowerSellData),
    );
  }

  /** The choice for a table outlasts news of other tables and of the bag. */
  UpdateState(flowerSellData: FlowerSellData): void {
    const { scrollView, sellCost, operate } = this.parts;
    // Compared by reference and before the field is overwritten: a different object counts as
    // another table, even with the same position, and drops the choice.
    const isSameTable = flowerSellData === this.flowerSellData;
    this.flowerSellData = flowerSellData;
    this.itemDataMap = GameLogic.Modules.Bag.GetItemDataList(ARRANGEMENTS.type, ARRANGEMENTS.subtype);
    // The cell after the last arrangement leads to the flower table.
    scrollView.count = this.itemDataMap.length + 1;
    // The chosen arrangement must still be in the bag. If it is, only the limit is worked out
    // anew, since the bag may now hold more or fewer of it; otherwise the panel goes back to
    // having no choice.
    if (isSameTable && this.itemDataMap.some(({ itemId }) => itemId === this.chosenId)) {
      this.showChoice();
      return;
    }
    sellCost.SetNoCost();
    operate.active = false;
    this.setChoice(undefined);
  }

  private SetCell(cell: Prop_SelectItem, index: number): void {
    // With five arrangements the list has six cells: indexes 0 to 4 find an item, and index 5
    // finds none and becomes the jump cell. With an empty bag, index 0 is the jump cell and also
    // the one registered for the guide.
    const item = this.itemDataMap[index];
    if (index === 0) GameLogic.Modules.Guide.addUICatch(ShopGuide.Sell, [Step.Choose], cell.node);
    if (!item) {
      cell.SetJump();
      return;
    }
    cell.SetData(item.toPC());
    cell.ChangeSelectState(item.itemId === this.chosenId);
    // The handler holds the item's id and not the index, because the same index can stand for
    // another item once the bag has changed.
    cell.RegiserClickEvent(() => this.OnClickHandler(item.itemId), this);
  }

  private OnClickHandler(itemId: number): void {
    const { operate, changeCount } = this.parts;
    operate.active = false;
    // Tapping the chosen arrangement again keeps the count that was set, where going on would put
    // it back to 1.
    if (itemId === this.chosenId) return;
    // The choice has to be stored before the count and the limit are touched, because
    // `onCountChanged` and `showChoice` both read `chosenId`.
    this.setChoice(itemId);
    changeCount.count = 1;
    this.showChoice();
    GameLogic.Modules.Guide.checkUINextStep(ShopGuide.Sell, Step.Choose);
  }

  /**
   * Caps the stepper at the smaller of what the bag holds and what one table takes: with 12 in the
   * bag and a table limit of 10 the cap is 10, with 3 in the bag it is 3. The event then makes
   * `FlowerSellView` show the arrangement on the table.
   */
  private showChoice(): void {
    const { Bag, Bonus } = GameLogic.Modules;
    const artId = this.chosenId ?? 0;
    this.parts.changeCount.currentMax = Math.min(
      Bag.getCountByItem(artId),
      Bonus.GetBonusTotalValue(BonusID.B4_SingleTableArtPutNum),
    );
    EventMgr.emit(EventID.FLOWERTABLE_CHOOSE_FLOWERART, { Params1: artId });
  }

  /**
   * The one place that writes `chosenId`, so that the cell marks, the grey buttons and the swap
   * between hint and stepper can't drift apart. It marks just the cells that exist now; `SetCell`
   * marks the others when they are rendered.
   */
  private setChoice(itemId: number | undefined): void {
    const { scrollView, btnOnSell, btnOneKeyOnSell, noSelectNode, changeCount } = this.parts;
    const canClick = itemId !== undefined;
    this.chosenId = itemId;
    // Without the `canClick` test, clearing the choice would mark a cell that has no `PropModel`,
    // since undefined equals undefined.
    for (const cell of scrollView.cells) cell.ChangeSelectState(canClick && cell.PropModel?.itemId === itemId);
    btnOnSell.SetGray(!canClick);
    btnOneKeyOnSell.SetGray(!canClick);
    noSelectNode.active = !canClick;
    changeCount.node.active = canClick;
  }

  private onCountChanged(count: number): void {
    // The count is kept even when no arrangement is found below, because `onSell` sends this field
    // and doesn't ask the stepper.
    this.selectCount = count;
    const art = CJTable.Instance.Config_flower_art_map.get(this.chosenId ?? 0);
    // The time is a span, not an end time: three pieces with a `sale_time` of 60 give 180.
    if (art) this.parts.sellCost.SetCost(batchValue(art.id, count), art.sale_time * count);
  }

  /** The arrangement to put on sale, unless the player must first choose one or see the month card's offer. */
  private choiceToSend(): number | undefined {
    this.parts.operate.active = this.chosenId === undefined;
    // The month card check runs only once something is chosen, and a false result from it holds
    // the sale back.
    return this.chosenId && GameLogic.Modules.TriggerGift.ShowMonthCardPropView() ? this.chosenId : undefined;
  }

  private onSell(): void {
    const { FlowerSell, Guide } = GameLogic.Modules;
    const artId = this.choiceToSend();
    if (!artId || !this.flowerSellData) return;
    FlowerSell.SendSellOnSellMsg(this.flowerSellData.position, artId, this.selectCount, () =>
      Guide.checkUINextStep(ShopGuide.Sell, Step.List),
    );
  }

  private onOneKeySell(): void {
    const artId = this.choiceToSend();
    // This sends the stepper's `limitMax` and not the chosen count, and needs no table, as the
    // call puts the arrangement on several at once.
    if (artId) GameLogic.Modules.FlowerSell.SendSellOneKeyOnSell(artId, this.parts.changeCount.limitMax);
  }
}
