import { type Child, type Node, nodeOf } from '@/engine';
import { box, redDot, roundSurface } from '@/ui/kit';
import { glyph } from './buttons';

/** Stands for a shop's prosperity beside every figure of it. */
export const PROSPERITY_ICON = 'icon/rosette';

/** Puts a red dot on something, and gives the dot back for its badge. */
export function dotOn(target: Child): Node {
  const dot = redDot();
  nodeOf(target).add(dot);
  return dot;
}

/** The tick over something that was claimed. */
export function claimedTick(): Node {
  return box(roundSurface('green'), { name: 'finish', width: 40, height: 40 }, glyph('check', 24));
}
