import {
  type AnyComponent,
  type Child,
  type ComponentFactory,
  Drawable,
  director,
  type Node,
  nodeOf,
  type Vec2,
} from '@/engine';
import { Logger } from './Logger';

/** The component of this type on the owner's node, added when there is none. The owner may be the node itself. */
export function addOrGetComponent<C extends AnyComponent, Args extends unknown[]>(
  owner: Child,
  type: ComponentFactory<C, Args>,
  ...args: Args
): C {
  const node = nodeOf(owner);
  return node.components.find((found): found is C => found instanceof type) ?? node.addComponent(type, ...args);
}

/** Greys a button out, or brings it back. Its children are left alone. */
export function changeBtnStatus(node: Node, enabled: boolean): void {
  for (const component of node.components) {
    if ('interactable' in component) component.interactable = enabled;
    if (component instanceof Drawable) component.grayscale = !enabled;
  }
}

/** Names a service's node and lets it outlive every scene. */
export function makePersistent(node: Node, name: string): void {
  node.name = name;
  Logger.info(`AddPersistRootNode:${name}`);
  director.addPersistentRoot(node);
}

export function GetWorldPosition(node: Node): Vec2 {
  return node.worldPosition;
}
