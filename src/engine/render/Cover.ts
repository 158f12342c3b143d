import { Box } from '../controls/Box';
import { channelsOf } from '../math/color';
import type { Size } from '../math/Vec2';
import { DESIGN_WIDTH } from '../platform/Platform';
import type { Node } from '../scene/Node';

const OPAQUE = 255;
/** A gap of this many design units at the screen's edge is rounding. */
const SLACK = 0.01;

/** Whether a node's own look would hide the screen, if it lay in the right place. */
export function mayCover({ drawable, width }: Node): boolean {
  if (!(drawable instanceof Box) || !drawable.enabled || width < DESIGN_WIDTH) return false;
  const { fill, radius, border } = drawable.style;
  if (!fill || radius || border) return false;
  return [fill, drawable.color].flat().every((color) => channelsOf(color).a === OPAQUE);
}

/** The subtrees that are drawn before the last of these nodes that really hides the whole screen. */
export function coveredBy(candidates: Iterable<Node>, screen: Size): Set<Node> {
  const covered = new Set<Node>();
  for (const cover of candidates) {
    if (!fillsScreen(cover, screen)) continue;
    for (let node = cover; node.parent; node = node.parent) {
      for (const sibling of node.parent.children) {
        if (sibling === node) break;
        covered.add(sibling);
      }
    }
  }
  return covered;
}

export function liesIn(subtrees: ReadonlySet<Node>, node: Node): boolean {
  if (subtrees.size === 0) return false;
  for (let above: Node | undefined = node; above; above = above.parent) if (subtrees.has(above)) return true;
  return false;
}

function fillsScreen(cover: Node, screen: Size): boolean {
  for (let node: Node | undefined = cover; node; node = node.parent) {
    if (node.opacity < OPAQUE || node.angle !== 0 || node.drawScale !== 1 || node.mask) return false;
  }
  const { x, y, width, height } = cover.screenBounds;
  return x <= SLACK && y <= SLACK && x + width >= screen.width - SLACK && y + height >= screen.height - SLACK;
}
