/*
 * Places a mask's hole from two typed coordinates and an alignment picked with three buttons. The
 * picked alignment is held in `alignValue` and read only when the button for x and y is clicked,
 * so picking another one changes the label at once but the hole not before that click. The mask's
 * node is switched on and off together with the view.
 */
import type { EditBox, Label } from '@/engine';
import type { Action_MaskRect } from '@/game/guide/tutorial/mask/Action_MaskRect';
import { HighlightAlign } from '@/game/guide/tutorial/mask/placeHighlight';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { typedNumber } from '../typedNumber';
import { GuideMakeInfoViewBase } from './GuideMakeInfoViewBase';

export interface MaskInfoParts {
  readonly maskRect: Action_MaskRect;
  readonly editX: EditBox;
  readonly editY: EditBox;
  readonly btnXY: SimpleButton;
  /** A placed hole has a fixed size, so this row changes nothing. */
  readonly editW: EditBox;
  readonly editH: EditBox;
  readonly btnWH: SimpleButton;
  readonly btnUP: SimpleButton;
  readonly btnCenter: SimpleButton;
  readonly btnDown: SimpleButton;
  readonly alignLabel: Label;
}

/**
 * `updateAlign` looks up whatever alignment it is given, so a new member of `HighlightAlign` needs
 * a name here too.
 */
const ALIGN_NAMES = { [HighlightAlign.Centre]: '中', [HighlightAlign.Top]: '上', [HighlightAlign.Bottom]: '下' };

/** Shows where a guide step's hole stands for an `x`, a `y` and an alignment. */
export class GuideMaker_MaskInfo extends GuideMakeInfoViewBase<MaskInfoParts> {
  private alignValue = HighlightAlign.Centre;

  override onEnable(): void {
    this.parts.maskRect.node.active = true;
  }

  override onDisable(): void {
    this.parts.maskRect.node.active = false;
  }

  protected initView(): void {
    const { parts } = this;
    parts.btnXY.RegisterClickFunction(this.changeXY, this);
    parts.btnUP.RegisterClickFunction(() => this.updateAlign(HighlightAlign.Top), this);
    parts.btnCenter.RegisterClickFunction(() => this.updateAlign(HighlightAlign.Centre), this);
    parts.btnDown.RegisterClickFunction(() => this.updateAlign(HighlightAlign.Bottom), this);
    // Sends the initial value through the same path as a click, so that the label agrees with the
    // field from the start.
    this.updateAlign(this.alignValue);
  }

  private updateAlign(align: HighlightAlign): void {
    this.alignValue = align;
    this.parts.alignLabel.text = `框对齐：${ALIGN_NAMES[align]}`;
  }

  private changeXY(): void {
    const [x, y] = [typedNumber(this.parts.editX.text), typedNumber(this.parts.editY.text)];
    // Compared with undefined because 0 is a valid coordinate. With "120" and an empty box the
    // hole stays where it is.
    if (x !== undefined && y !== undefined) this.parts.maskRect.SetXY(x, y, this.alignValue);
  }
}
