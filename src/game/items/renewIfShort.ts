import { director, type Node } from '@/engine';
import type { PropCount_Model } from './PropCount_Model';
import { PropUtil } from './PropUtil';

/**
 * For a button that has just done what its price paid for. When the player is short of the next price, the second half
 * of a double tap was not meant to ask where to get more.
 */
export function renewIfShort(button: Node, nextPrice: readonly PropCount_Model[]): void {
  if (PropUtil.CheckItemListCountBySatisfy(nextPrice).length > 0) director.touches.renew(button);
}
