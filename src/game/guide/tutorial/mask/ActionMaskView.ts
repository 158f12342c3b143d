import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Node } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { ActionCtrl } from '../../ActionCtrl';
import type { GuideTalk } from '../GuideFile';
import type { Action_GuideTalk } from './Action_GuideTalk';
import { ActionMaskType, type MaskRequest } from './Action_Mask';
import type { Action_MaskRect } from './Action_MaskRect';
import type { Action_NormalRect } from './Action_NormalRect';

export interface ActionMaskParts {
  /** The block: a button over the whole screen. */
  readonly stopRect: SimpleButton;
  readonly maskRect: Action_MaskRect;
  readonly normalRect: Action_NormalRect;
  readonly guidetalk: Action_GuideTalk;
  readonly continueHint: Node;
  readonly reconnectHint: Node;
  readonly skipBtn: SimpleButton;
  readonly nextBtn: SimpleButton;
}

/** Lies over every screen, either to block it or to show the tutorial's current step. */
export class ActionMaskView extends UIViewBase<ActionMaskParts> {
  private guideCallEnable = false;

  override OnEnterStart(): void {
    const { stopRect, skipBtn, nextBtn } = this.parts;
    stopRect.RegisterClickFunction(this.onBlockTapped, this);
    skipBtn.RegisterClickFunction(this.onSkip, this);
    nextBtn.RegisterClickFunction(this.onNext, this);
    listen(this, EventID.GUIDE_ENABLE_MASKSTEPCALL, ({ Params1 }) => {
      this.guideCallEnable = Params1;
    });
  }

  /** The skip and next buttons are for authors of guides, and never offered to the player. */
  setActive(visible: boolean): void {
    this.node.active = visible;
    this.parts.skipBtn.node.active = false;
    this.parts.nextBtn.node.active = false;
  }

  RefreshMaskRect({ maskType, guideStep: step }: MaskRequest): void {
    const { maskRect, normalRect, continueHint, reconnectHint } = this.parts;
    const isRestricted = step?.clickRestrict === true;
    const isTapAnywhere = step !== undefined && !isRestricted;
    const highlight = isRestricted ? maskRect : normalRect;
    if (step?.mask) highlight.setRectInfo(step.mask);
    this.SetblockAll(maskType === ActionMaskType.BlockAll || isTapAnywhere);
    maskRect.node.active = isRestricted;
    normalRect.node.active = isTapAnywhere;
    continueHint.active = isTapAnywhere;
    reconnectHint.active = maskType === ActionMaskType.Reconnect;
    this.refreshTalk(step?.talk, step?.mask?.follow ? highlight.node : undefined);
  }

  refreshTalk(talk: GuideTalk | undefined, avoided?: Node): void {
    this.parts.guidetalk.SetTalkKey(talk, avoided);
  }

  SetblockAll(isOn: boolean): void {
    this.parts.stopRect.node.active = isOn;
  }

  /** The block is also up for a reconnection in the middle of a step; a tap on that must not count. */
  private onBlockTapped(): void {
    if (!this.guideCallEnable || !this.parts.normalRect.node.active) return;
    this.guideCallEnable = false;
    void GameLogic.Modules.Guide.checkNormalNextStep();
  }

  private onSkip(): void {
    this.SetblockAll(false);
    GameLogic.Modules.Guide.CallFinish();
  }

  private onNext(): void {
    ActionCtrl.Instance.DisableCatch();
    void GameLogic.Modules.Guide._gmNextStep();
  }
}
