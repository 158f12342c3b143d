import { STARTER } from '@content/flowers/catalogue';
import type { Arrangement } from '../Hands';

/** Has these customers waiting, and their goods in the bag. The order of the nth has the id and the position n. */
export function withCustomers(...npcIds: readonly number[]): Arrangement {
  return ({ customers }, ctx) => {
    const order = { flowerArtId: STARTER.arrangementId, count: 1, refreshTime: 0, reward: '' };
    customers.orders = npcIds.map((npcId, index) => ({ ...order, id: index + 1, position: index + 1, npcId }));
    customers.lastOrderId = npcIds.length;
    ctx.items.give(STARTER.arrangementId, npcIds.length);
  };
}
