import type { GuideMaskRect } from '../GuideFile';
import { Action_NormalRect, type HighlightParts } from './Action_NormalRect';
import type { ActionMask_Arrow } from './ActionMask_Arrow';

/** The highlight of a restricted step: a hole in a dark layer, with a hand and an arrow. */
export class Action_MaskRect extends Action_NormalRect<HighlightParts & { readonly arrow: ActionMask_Arrow }> {
  override setRectInfo(mask: GuideMaskRect): void {
    super.setRectInfo(mask);
    this.SetArrow(mask);
  }

  SetArrow(mask: GuideMaskRect): void {
    this.parts.arrow.SetMaskRect(mask);
  }
}
