/*
 * Shows one vase of the list in the state that the bag gives it. The view's drawVase calls
 * InitVaseData and then registers its tap on btn, while setSelected switches the selection mark
 * independently of both.
 */
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface VaseItemParts {
  readonly item: Prop_TotalItem;
  readonly lockMark: Node;
  readonly makeableMark: Node;
  readonly select: Node;
  /** Hears every tap, also one on the vase that is selected already. */
  readonly btn: SimpleButton;
}

/** A vase in the flower table's list. */
export class FlowerTable_VaseItem extends Component<VaseItemParts> {
  readonly btn = this.parts.btn;
  UnLock = false;

  InitVaseData(vaseId: number): void {
    const { item, lockMark, makeableMark } = this.parts;
    this.UnLock = PropUtil.getItemCount_ByItemId(vaseId) > 0;
    item.SetPropID(vaseId);
    item.SetIconGray(!this.UnLock);
    lockMark.active = !this.UnLock;
    // The two marks share one place on the cell, so they must exclude each other: this one needs
    // an owned vase.
    makeableMark.active = this.UnLock && GameLogic.Modules.FlowerTable.IsCanDoFlowerArt(vaseId);
  }

  setSelected(selected: boolean): void {
    this.parts.select.active = selected;
  }
}
