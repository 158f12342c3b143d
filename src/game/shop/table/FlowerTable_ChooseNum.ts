import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { Component, type Node } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import type { ChangeCountCom } from '@/widgets/ChangeCountCom';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface ChooseNumParts {
  readonly changeNum: ChangeCountCom;
  readonly btnMerge: SimpleButton;
  readonly btnCancel: SimpleButton;
}

/** How many to make: at most as many as the scarcest picked flower allows. */
export class FlowerTable_ChooseNum extends Component<ChooseNumParts> {
  private flowerIds: readonly number[] = [];
  private count = 1;

  constructor(node: Node, parts: ChooseNumParts) {
    super(node, parts);
    parts.changeNum.RegisterChangeFunc(this.onCountChanged, this);
    // The flowers that are picked show the count.
    listen(this, EventID.BAG_ITEMS_UPDATE, () => this.isRunning && this.limitCount());
    parts.btnMerge.RegisterClickFunction(this.onMake, this);
    parts.btnCancel.RegisterClickFunction(() => EventMgr.emit(EventID.FLOWERTABLE_FLOWERART_REST), this);
  }

  InitCount(flowerIds: readonly number[], count = 1): void {
    this.flowerIds = flowerIds;
    this.ChangeChooseNum(count);
  }

  ChangeChooseNum(count = this.count): void {
    this.limitCount(count);
    this.parts.changeNum.count = count;
  }

  /** With a flower that is not owned at all the count still stands, and the make button says what is missing. */
  private limitCount(count = this.count): void {
    const owned = this.flowerIds.map((flowerId) => PropUtil.getItemCount_ByItemId(flowerId));
    const largest = owned.length > 0 ? Math.min(...owned) : 0;
    this.parts.changeNum.currentMax = largest > 0 ? largest : count;
  }

  RestChooseNum(): void {
    this.ChangeChooseNum(1);
  }

  private onCountChanged(count: number): void {
    this.count = count;
    EventMgr.emit(EventID.FLOWERTABLE_FLOWERART_MAKENUM, { Params1: count });
  }

  private onMake(): void {
    const { count } = this;
    if (this.flowerIds.every((itemId) => PropUtil.canPay({ itemId, count })))
      EventMgr.emit(EventID.FLOWERTABLE_FLOWERART_MAKE, { Params1: count });
  }
}
