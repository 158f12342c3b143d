import { GameLogic } from '@/core/GameLogic';
import { Component, clamp, type Node } from '@/engine';
import type { GuideMaskRect } from '../GuideFile';
import { isOnScreen, middleOf, touchBoxOf } from '../onScreen';
import type { ActionMask_Hand } from './ActionMask_Hand';
import { placeHighlight } from './placeHighlight';

export interface HighlightParts {
  /** All that is drawn around the highlighted spot. */
  readonly marker: Node;
  readonly hand: ActionMask_Hand;
}

/** The side of a highlight that follows nothing. */
export const HIGHLIGHT_SIZE = 150;
const MARGIN = 10;
const SMALLEST = 90;
const LARGEST = { width: 720, height: 640 };

/** The highlight of a tap-anywhere step: a ring around something to look at. */
export class Action_NormalRect<Parts extends HighlightParts = HighlightParts> extends Component<Parts> {
  private follows = false;

  setRectInfo(mask: GuideMaskRect): void {
    this.follows = mask.follow ?? false;
    this.SetHand(mask);
    if (this.follows) {
      this.SetXY(0, 0, undefined);
      this.lateUpdate();
      return;
    }
    this.parts.marker.active = true;
    this.node.setSize(HIGHLIGHT_SIZE, HIGHLIGHT_SIZE);
    this.SetXY(mask.x, mask.y, mask.a);
  }

  SetHand(mask: GuideMaskRect): void {
    this.parts.hand.SetMaskRect(mask);
  }

  SetXY(x: number, y: number, a: number | undefined): void {
    placeHighlight(this.node, x, y, a);
  }

  /** The target may still be sliding in, or may not be there yet; until it is, nothing is highlighted. */
  override lateUpdate(): void {
    if (!this.follows) return;
    const target = GameLogic.Modules.Guide.getCurrentRestrictCatchParam()?.node;
    this.parts.marker.active = isOnScreen(target);
    if (isOnScreen(target)) this.surround(target);
    else this.node.setSize(0, 0);
  }

  private surround(target: Node): void {
    const { width, height } = touchBoxOf(target);
    const side = (length: number, largest: number) => clamp(Math.round(length) + 2 * MARGIN, SMALLEST, largest);
    this.node.setSize(side(width, LARGEST.width), side(height, LARGEST.height));
    this.node.position = middleOf(target, this.node);
  }
}
