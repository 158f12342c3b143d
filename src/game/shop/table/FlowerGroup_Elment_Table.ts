/*
 * Lets a tap choose a flower and shows the choice when it comes back as an event. A tap goes to
 * the group's SetSelect, and the mark moves on FLOWERTABLE_FLOWER_SELECT, so picks made in code,
 * as by the view's preselect, mark the cells in the same way. FLOWERTABLE_FLOWERART_MAKENUM then
 * redraws the picked cells with the new count.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Node } from '@/engine';
import { PropNumberShowType } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerPick } from '../shopEvents';
import { type FlowerElementParts, FlowerGroup_Elment } from './FlowerGroup_Elment';

export interface PickableFlowerParts extends FlowerElementParts {
  readonly select: Node;
  readonly btnClick: SimpleButton;
}

/** A flower on the table. While it is picked it shows how many are owned against how many the make takes. */
export class FlowerGroup_Elment_Table extends FlowerGroup_Elment<PickableFlowerParts> {
  private guideCheck: (() => void) | undefined;

  override onLoad(): void {
    this.parts.btnClick.RegisterClickFunction(this.onClick, this);
    listen(this, EventID.FLOWERTABLE_FLOWER_SELECT, this.onFlowerPicked);
    listen(this, EventID.FLOWERTABLE_FLOWERART_MAKENUM, this.onCountChanged);
    // A picked cell is left out, since show(false) would take away its mark.
    listen(this, EventID.BAG_ITEMS_UPDATE, () => this.isRunning && !this.isPicked && this.show(false));
  }

  override InitFlower(flowerId: number): void {
    super.InitFlower(flowerId);
    this.show(false);
  }

  /** Runs after each tap that picks this cell. */
  AddGuideCheck(callback: () => void): void {
    this.guideCheck = callback;
  }

  /**
   * The mark's node is the only record of the pick, so show is the one place that switches it.
   */
  private get isPicked(): boolean {
    return this.parts.select.active;
  }

  private show(isPicked: boolean, count = 1): void {
    const { item, select } = this.parts;
    select.active = isPicked;
    item.NumberType = isPicked ? PropNumberShowType.HavaAndNeed : PropNumberShowType.Have;
    item.SetPropCount_model({ itemId: this.itemId, count });
  }

  private onClick(): void {
    // A second tap does not unpick. It opens the item's info, or does nothing while a tutorial
    // runs.
    if (this.isPicked) {
      if (!GameLogic.Modules.Guide.isGuideRuning) PropUtil.ShowPropInfoTip(this.itemId);
      return;
    }
    this.group?.SetSelect(this.idx);
    this.guideCheck?.();
  }

  private onFlowerPicked({ Params1: groupId, Params2: flowerId }: FlowerPick): void {
    // Cells of other groups ignore the pick. In this group a cell with another flower clears its
    // mark.
    if (this.isRunning && groupId === this.group?.groupId) this.show(flowerId === this.itemId);
  }

  private onCountChanged({ Params1: count }: EventPayload<EventID.FLOWERTABLE_FLOWERART_MAKENUM>): void {
    if (this.isRunning && this.isPicked) this.show(true, count);
  }
}
