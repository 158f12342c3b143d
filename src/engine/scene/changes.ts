import type { Node } from './Node';

/** What has changed on a node since it was last drawn. */
export const Change = {
  /** Scale or angle. */
  Transform: 1,
  Opacity: 2,
  /** `active`. */
  Visibility: 4,
  /** Which children it has, or their order. */
  Children: 8,
  /** Size, anchor, or anything about its drawable or mask. */
  Content: 16,
  /** A camera was put on the node, taken off or zoomed. */
  Camera: 32,
  Destroyed: 64,
  /** Apart from the rest of the transform, because most of what changes only moves. */
  Position: 128,
} as const;

/** Nodes whose `changes` are not zero. The frame's draw consumes and clears the list. */
export const changedNodes: Node[] = [];
