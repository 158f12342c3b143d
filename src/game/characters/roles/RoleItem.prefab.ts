import { node } from '@/engine';
import { RoleItem } from './RoleItem';

/** A figure on the map. Its origin is between its feet, and its area is what can be tapped. */
export function roleItem(): RoleItem {
  const animRoot = node({ name: 'animRoot' });
  return node({ width: 120, height: 240, anchorY: 0 }, animRoot).addComponent(RoleItem, { animRoot });
}
