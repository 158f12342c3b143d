import { Component, type Node } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { MainBtnType } from '../MainUI_Model';

export interface MenuBtnParts {
  readonly btnType: MainBtnType;
  readonly simBtn: SimpleButton;
}

export type MenuBtnHandler = (type: MainBtnType, node: Node) => void;

/** A feature button of the main screen or the main menu. Buttons that show more than a caption derive from it. */
export class Main_MenuBtn<Parts extends MenuBtnParts = MenuBtnParts> extends Component<Parts> {
  readonly btnType = this.parts.btnType;
  readonly simBtn = this.parts.simBtn;

  SetData(caption: string, handler: MenuBtnHandler, target: object | undefined): void {
    this.simBtn.SetLabal(caption);
    this.InitMenuBtn();
    this.simBtn.RegisterClickFunction(() => handler.call(target, this.btnType, this.node), target);
  }

  /** Runs once the caption is set. */
  protected InitMenuBtn(): void {}
}
