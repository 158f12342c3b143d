import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import type { ActionPassCatchType } from './catchIds';

/** Marks a node that may be touched in every restricted step. */
export class ActionTouch_PassCatch extends Component<{ readonly passType: ActionPassCatchType }> {
  override onLoad(): void {
    GameLogic.Modules.Guide.addPassCatch(this.parts.passType, this.node);
  }
}
