import { Component, type Node } from '@/engine';
import type { Prop_TotalItem } from '../Prop_TotalItem';
import type { PropCount_Model } from '../PropCount_Model';

/** One option of a choice pack. It marks itself on a tap; its dialog clears the mark of the one before. */
export class PropTipItem extends Component<{ readonly item: Prop_TotalItem; readonly imgSelect: Node }> {
  private onChoose: ((cell: PropTipItem) => void) | undefined;

  get ItemID(): number {
    return this.parts.item.PropID;
  }

  UpdateItemData(pc: PropCount_Model, active = false): void {
    this.UpdateSelectState(active);
    this.parts.item.SetPropCount_model(pc);
    this.parts.item.RegisterClickCallBack(this.OnClickHandler, this);
  }

  RegisterClickCallBack(func: (cell: PropTipItem) => void, target: object | undefined): void {
    this.onChoose = target && func.bind(target);
  }

  UpdateSelectState(active: boolean): void {
    this.parts.imgSelect.active = active;
  }

  private OnClickHandler(): void {
    if (this.parts.imgSelect.active) return;
    this.UpdateSelectState(true);
    this.onChoose?.(this);
  }
}
