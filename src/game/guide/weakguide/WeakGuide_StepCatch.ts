import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';

/** Marks the control that a soft hint points at once it has led the player into this view. */
export class WeakGuide_StepCatch extends Component {
  override onLoad(): void {
    GameLogic.Modules.WeakGuide.addStepNodeUUID(this.node);
  }
}
