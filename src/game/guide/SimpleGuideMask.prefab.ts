/*
 * Builds the pointer's node tree and passes the component its hand, shown along with the pointer,
 * and its close button, whose tap hides the whole tree again.
 */
import { node } from '@/engine';
import { hidden, tappable } from '@/widgets/kit';
import { SimpleGuideMask } from './SimpleGuideMask';
import { HIGHLIGHT_SIZE } from './tutorial/mask/Action_NormalRect';
import { BEYOND_SCREEN, highlightRing, pointingHand } from './tutorial/mask/highlight.prefab';

/** Hidden until `ShowByNode`. */
export function simpleGuideMask(size = { width: HIGHLIGHT_SIZE, height: HIGHLIGHT_SIZE }): SimpleGuideMask {
  const hand = pointingHand();
  // A press scale of 1 means no change of size under the finger.
  const closeBtn = tappable(node(BEYOND_SCREEN), { pressScale: 1 });
  const root = hidden(node({ name: 'pointer', ...size }, closeBtn, highlightRing(), hand));
  return root.addComponent(SimpleGuideMask, { hand, closeBtn });
}
