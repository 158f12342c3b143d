import { type NodeProps, node } from '@/engine';
import { SimpleSpine } from './SimpleSpine';

/** An empty place for a skeleton, whose origin is the node's. */
export function simpleSpine(props: NodeProps = {}): SimpleSpine {
  return node(props).addComponent(SimpleSpine);
}
