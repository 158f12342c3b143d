/*
 * Builds the ring and the pointing hand that both kinds of highlight share.
 */
import { type Node, node } from '@/engine';
import { box, colors, fill, picture } from '@/ui/kit';
import { ActionMask_Hand } from './ActionMask_Hand';

/**
 * The hole is cut with the same radius, so that its corners match the ring's.
 */
export const HIGHLIGHT_RADIUS = 32;
/** Reaches past every edge of the screen from anywhere on it. */
export const BEYOND_SCREEN = { width: 1600, height: 3600 };

export function highlightRing(): Node {
  return fill(box({ radius: HIGHLIGHT_RADIUS, border: { color: colors.sun, width: 7 } }));
}

export function pointingHand(): ActionMask_Hand {
  const glove = picture('icon/backhand-index-pointing-up', 116).node.set({ anchorX: 0.42, anchorY: 1, y: -12 });
  // This node takes the tapping tween, which would otherwise overwrite the glove's own y of -12.
  const finger = node({}, glove);
  return node({ name: 'hand' }, finger).addComponent(ActionMask_Hand, { finger });
}
