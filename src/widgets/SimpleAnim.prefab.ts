/*
 * Puts the skeleton and its player on one node; a caller's `name` replaces the default.
 */
import type { NodeProps } from '@/engine';
import { SimpleAnim } from './SimpleAnim';
import { simpleSpine } from './SimpleSpine.prefab';

export function simpleAnim(props: NodeProps = {}): SimpleAnim {
  const spine = simpleSpine({ name: 'simpleAnim', ...props });
  return spine.node.addComponent(SimpleAnim, { spine });
}
