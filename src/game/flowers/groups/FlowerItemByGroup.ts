/*
 * Shows one flower in a cell and answers taps on it. UpdateFlowerInfo stores the flower and sets
 * up icon and button; onTap then either selects the cell or opens the item tip. Selection exists
 * just for cells built with isByFlowerTable, and the remaining cells go straight to the tip.
 */
import { Component, type Node } from '@/engine';
import { type Prop_NumberLabel, Prop_NumberType } from '@/game/items/Prop_NumberLabel';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface GroupFlower {
  readonly flowerID: number;
  /** Owned when the list was made. */
  readonly flowerNum: number;
}

export interface FlowerItemByGroupParts {
  readonly btnClick: SimpleButton;
  readonly imgIcon: PropImgSimple;
  /** At the arrangement table a cell has a count and can be selected. */
  readonly isByFlowerTable?: boolean;
  readonly imgSelect?: Node;
  readonly txtNum?: Prop_NumberLabel;
}

/** One flower that can fill a place of a vase. */
export class FlowerItemByGroup extends Component<FlowerItemByGroupParts> {
  private flowerItemData: GroupFlower | undefined;
  private isChoose = false;

  UpdateFlowerInfo(data: GroupFlower, isClick = true): void {
    const { btnClick, imgIcon, isByFlowerTable } = this.parts;
    this.flowerItemData = data;
    // A cell that is filled again starts unselected. This has to follow the assignment above,
    // since the count label takes its flower from flowerItemData.
    if (isByFlowerTable) this.UpdateSelectState(false);
    btnClick.SetEnable(isClick);
    imgIcon.SetPropID(data.flowerID);
    // The handler holds the data of this fill, so it is registered anew each time.
    btnClick.RegisterClickFunction(() => this.onTap(data), this);
  }

  UpdateSelectState(active: boolean, needNum = 1): void {
    const { imgSelect, txtNum } = this.parts;
    this.isChoose = active;
    if (imgSelect) imgSelect.active = active;
    // A cell without a count label, or one not filled yet, still gets its selection mark above but
    // no number.
    if (!txtNum || !this.flowerItemData) return;
    txtNum.LabelType = active ? Prop_NumberType.NumberAndNeed : Prop_NumberType.HavaNum;
    txtNum.SetPropIdAndNeedCount(this.flowerItemData.flowerID, needNum);
  }

  private onTap({ flowerID, flowerNum }: GroupFlower): void {
    // At the table the first tap selects and a second one opens the tip. No tap here deselects;
    // that takes UpdateSelectState(false) or a new fill.
    if (this.parts.isByFlowerTable && !this.isChoose) this.UpdateSelectState(true);
    else PropUtil.ShowPropTip({ itemId: flowerID, count: flowerNum });
  }
}
