import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import { type CatchId, parseCatchIds } from './catchIds';

/** Registers its node as the catch node of some tutorial steps when it first shows. Prefabs use `guideCatch`. */
export class ActionTouch_CatchItem extends Component<{ readonly params: readonly CatchId[] }> {
  override onLoad(): void {
    for (const { guideId, steps } of parseCatchIds(this.parts.params)) {
      GameLogic.Modules.Guide.addCatchItemByComponent(guideId, steps, this.node);
    }
  }
}
