import type { GuideMaskRect } from '../GuideFile';
import type { Action_MaskTouchCatch } from './Action_MaskTouchCatch';
import { Action_NormalRect, type HighlightParts } from './Action_NormalRect';
import type { ActionMask_Arrow } from './ActionMask_Arrow';

interface MaskRectParts extends HighlightParts {
  readonly dark: Action_MaskTouchCatch;
  readonly arrow: ActionMask_Arrow;
}

/** The highlight of a restricted step: a hole in a dark layer, with a hand and an arrow. */
export class Action_MaskRect extends Action_NormalRect<MaskRectParts> {
  override setRectInfo(mask: GuideMaskRect): void {
    super.setRectInfo(mask);
    this.parts.dark.delay = mask.delay ?? 0;
    this.SetArrow(mask);
  }

  SetArrow(mask: GuideMaskRect): void {
    this.parts.arrow.SetMaskRect(mask);
  }
}
