import { Component, type Node } from '@/engine';
import type { SimpleButton } from './SimpleButton';

/** One choice of a drop-down. */
export interface DropDownModel<Data = unknown> {
  /** The caption, already in the player's language. */
  readonly showString: string;
  readonly modelData: Data;
}

/** One row of an open drop-down. */
export class DropDownItem extends Component<{ readonly btn: SimpleButton; readonly selectedMark: Node }> {
  SetModel<Model extends DropDownModel>(model: Model, callBack: (model: Model) => void, tar?: object): void {
    this.parts.btn.SetLabal(model.showString);
    this.parts.btn.RegisterClickFunction(() => callBack.call(tar, model), this);
  }

  setSelected(selected: boolean): void {
    this.parts.selectedMark.active = selected;
  }
}
