import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import { type Prop_TotalItem, PropNumberShowType } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerPick } from '../shopEvents';
import type { FlowerGroup_Table } from './FlowerGroup_Table';

export interface FlowerElementParts {
  readonly item: Prop_TotalItem;
  readonly txtName: Label;
  readonly select: Node;
  readonly btnClick: SimpleButton;
}

/** One flower of a group. While it is picked it shows how many are owned against how many the make takes. */
export class FlowerGroup_Elment_Table extends Component<FlowerElementParts> {
  /** Its place in the group. */
  idx = 0;
  group: FlowerGroup_Table | undefined;
  private itemId = 0;
  private guideCheck: (() => void) | undefined;

  override onLoad(): void {
    this.parts.btnClick.RegisterClickFunction(this.onClick, this);
    listen(this, EventID.FLOWERTABLE_FLOWER_SELECT, this.onFlowerPicked);
    listen(this, EventID.FLOWERTABLE_FLOWERART_MAKENUM, this.onCountChanged);
  }

  InitFlower(flowerId: number): void {
    this.itemId = flowerId;
    this.parts.txtName.text = PropUtil.GetPropName(flowerId);
    this.show(false);
  }

  /** Runs after each tap that picks this cell. */
  AddGuideCheck(callback: () => void): void {
    this.guideCheck = callback;
  }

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
    if (this.isPicked) {
      if (!GameLogic.Modules.Guide.isGuideRuning) PropUtil.ShowPropInfoTip(this.itemId);
      return;
    }
    this.group?.SetSelect(this.idx);
    this.guideCheck?.();
  }

  private onFlowerPicked({ Params1: groupId, Params2: flowerId }: FlowerPick): void {
    if (this.isRunning && groupId === this.group?.groupId) this.show(flowerId === this.itemId);
  }

  private onCountChanged({ Params1: count }: EventPayload<EventID.FLOWERTABLE_FLOWERART_MAKENUM>): void {
    if (this.isRunning && this.isPicked) this.show(true, count);
  }
}
