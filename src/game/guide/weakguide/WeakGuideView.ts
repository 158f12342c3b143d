import { toInt } from '@/config/ConfigObjectParam';
import { Component, isValid, type Node, type Point } from '@/engine';
import type { SimpleAnim } from '@/widgets/SimpleAnim';
import { HighlightAlign, placeHighlight } from '../tutorial/mask/placeHighlight';
import { middleOf } from '../tutorial/onScreen';
import { ON_TARGET } from './WeakGuide_Type';

const RING_ANIMATION = 'weakguide';

/** The soft hint's ring: a plain node on the mask layer, and no touch target, so every touch goes past it. */
export class WeakGuideView extends Component<{ readonly rect: Node; readonly ring: SimpleAnim }> {
  private followed: { readonly target: Node; readonly offset: Point } | undefined;

  /** `place` holds alignment, x and y, as a table's cell does. */
  Show(place: readonly string[] = [], target?: Node): void {
    const { rect, ring } = this.parts;
    const [align = HighlightAlign.Centre, x = 0, y = 0] = place.map(toInt);
    placeHighlight(rect, x, y, align);
    this.followed = align === ON_TARGET && target ? { target, offset: { x, y } } : undefined;
    rect.active = true;
    this.lateUpdate();
    ring.LoadSpine(RING_ANIMATION, 'attack', false, (spine) => spine.AddAnimation('idle'), this);
  }

  Hide(): void {
    this.followed = undefined;
    this.parts.rect.active = false;
  }

  Release(): void {
    this.node.destroy();
  }

  override lateUpdate(): void {
    const { followed, parts } = this;
    if (isValid(followed?.target)) parts.rect.position = middleOf(followed.target, parts.rect).plus(followed.offset);
  }
}
