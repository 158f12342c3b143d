import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import type { ConfirmHandler } from '@/core/tips/GlobalTipManager';
import { Tip_TodayHintEnum } from '@/core/tips/Tip_TodayHintEnum';
import type { Label, Node } from '@/engine';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '../SimpleButton';
import type { SimpleToggle } from '../SimpleToggle';

export interface TipViewData {
  readonly isShowConsume: boolean;
  /** The message; for a cost, the words before it, a ";" and the words after it. */
  readonly txtTip: string;
  readonly itemID?: number;
  readonly consumeNum?: number;
  readonly hintType: Tip_TodayHintEnum;
  readonly clickHandler: ConfirmHandler;
  /** The handler runs on this, and not at all without it. */
  readonly targetArgs?: object;
}

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.TipView]: TipViewData;
  }
}

interface TipViewParts {
  readonly txtTitle: Label;
  readonly comTip: Node;
  readonly txtTipByComTip: Label;
  readonly checkTgl: SimpleToggle;
  readonly consumeTip: Node;
  readonly txtDes: Label;
  readonly txtTipByConsumeTip: Label;
  readonly imgIcon: PropImgSimple;
  readonly txtNum: Label;
  readonly btnCancel: SimpleButton;
  readonly btnVerify: SimpleButton;
}

/** Asks the player to confirm an action or a cost, and answers the asker exactly once. */
export class TipView extends UIViewBase<TipViewParts, ViewType.TipView> {
  /** The request taken at entry, until it is answered. One that comes while the dialog is open is ignored. */
  private pending: TipViewData | undefined;

  override OnEnterStart(): void {
    const { txtTitle, comTip, consumeTip, txtTipByComTip, checkTgl, btnCancel, btnVerify } = this.parts;
    const request = this.GetParam();
    this.pending = request;
    txtTitle.text = localize('提示');
    btnVerify.SetLabal(localize('确定'));
    btnCancel.SetLabal(localize('取消'));
    comTip.active = !request.isShowConsume;
    consumeTip.active = request.isShowConsume;
    if (request.isShowConsume) this.showCost(request);
    else txtTipByComTip.text = localize(request.txtTip);
    checkTgl.node.active = request.hintType !== Tip_TodayHintEnum.None;
    checkTgl.RegisterToggleFunction((silenced) => setSilenced(request.hintType, silenced), this);
    btnVerify.RegisterClickFunction(() => this.answer(true), this);
    btnCancel.RegisterClickFunction(() => this.answer(false), this);
  }

  override OnRelease(): void {
    tell(this.takeRequest(), false);
  }

  private showCost({ txtTip, itemID = 0, consumeNum = 0 }: TipViewData): void {
    const { txtDes, txtTipByConsumeTip, imgIcon, txtNum } = this.parts;
    const [before = '', after = ''] = txtTip.split(';');
    txtDes.text = localize(before);
    txtTipByConsumeTip.text = localize(after);
    imgIcon.SetPropID(itemID);
    txtNum.text = consumeNum;
  }

  /** Closes first, so that a handler which asks another question gets a fresh dialog. */
  private answer(confirmed: boolean): void {
    const request = this.takeRequest();
    this.SelfClose();
    tell(request, confirmed);
  }

  private takeRequest(): TipViewData | undefined {
    const request = this.pending;
    this.pending = undefined;
    return request;
  }
}

function tell(request: TipViewData | undefined, confirmed: boolean): void {
  if (request?.targetArgs) request.clickHandler.call(request.targetArgs, confirmed);
}

function setSilenced(kind: Tip_TodayHintEnum, silenced: boolean): void {
  if (silenced) GameLogic.Modules.GlobalTip.SetTipHintType(kind);
  else GameLogic.Modules.GlobalTip.ResetTipHintType(kind);
}
