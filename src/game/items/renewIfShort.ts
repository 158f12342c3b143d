import { director, type Node } from '@/engine';
import type { PropCount_Model } from './PropCount_Model';
import { PropUtil } from './PropUtil';

/**
 * For a button that has just done what its price paid for. When the player is short of what it asks for now, the second
 * half of a double tap was not meant to ask where to get more. By then it may stand for something else, which counts.
 */
export function renewIfShort(button: Node, price: readonly PropCount_Model[]): void {
  if (PropUtil.CheckItemListCountBySatisfy(price).length > 0) director.touches.renew(button);
}
