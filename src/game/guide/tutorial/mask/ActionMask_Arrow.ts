import { Component } from '@/engine';
import type { GuideMaskRect } from '../GuideFile';

const QUARTER_TURN = 90;
const DIRECTIONS = [1, 2, 3, 4];

/** The arrow beside the hole. It turns about its node's origin. */
export class ActionMask_Arrow extends Component {
  SetMaskRect({ arrow = 0 }: GuideMaskRect): void {
    const turns = DIRECTIONS.indexOf(arrow);
    this.node.set({ active: turns >= 0, angle: Math.max(0, turns) * QUARTER_TURN });
  }
}
