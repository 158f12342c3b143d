/*
 * Sends test values to the badges in the demo dialog through the RedPoint module. The view does
 * not touch the icons: it emits an id with a value, and what they show is left to the badge
 * components. Each value is logged before it is sent, which helps to compare the prompt and
 * delayed reactions.
 */
import { Logger } from '@/base/Logger';
import { GameLogic } from '@/core/GameLogic';
import { RedpointID } from '@/core/redpoint/RedpointID';
import type { Button, Toggle } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { GMSimpleButton } from '../widgets/GMSimpleButton';

export interface GMRedPointViewParts {
  readonly btn_b1: Button;
  readonly toggle1: Toggle;
  readonly btn_n1: Button;
  readonly btn_n2: Button;
  readonly btn_n3: Button;
  readonly closeBtn: GMSimpleButton;
}

/** Shows the two kinds of badge at work, each prompt and delayed. */
export class GMRedPointView extends UIViewBase<GMRedPointViewParts, ViewType.GMRedPointView> {
  override OnEnterStart(): void {
    const { btn_b1, btn_n1, btn_n2, btn_n3, closeBtn } = this.parts;
    btn_b1.clicked.on(() => this.onbtn_b1());
    // The number buttons emit the same id and differ in the value alone.
    btn_n1.clicked.on(() => sendNumber(1));
    btn_n2.clicked.on(() => sendNumber(2));
    btn_n3.clicked.on(() => sendNumber(3));
    closeBtn.RegisterClickFunction(this.SelfClose, this);
  }

  /**
   * The toggle is read at the click, so ticking it changes nothing until this button is pressed.
   */
  private onbtn_b1(): void {
    const { checked } = this.parts.toggle1;
    Logger.info(`${RedpointID.RD_BOOLEAN} active:${checked}`);
    GameLogic.Modules.RedPoint.Emit_Redpoint(RedpointID.RD_BOOLEAN, checked);
  }
}

/**
 * Needs nothing from the view, so it stands outside the class.
 */
function sendNumber(value: number): void {
  Logger.info(`${RedpointID.RD_NUMBER} num:${value}`);
  GameLogic.Modules.RedPoint.Emit_Redpoint(RedpointID.RD_NUMBER, value);
}
