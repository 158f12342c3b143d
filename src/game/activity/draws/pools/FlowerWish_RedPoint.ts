/*
 * Lights a tab's badge once the player holds ten of the item its pool takes; a pool without a
 * price stays dark.
 */
import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { drawCost, holdsManyTickets } from '../drawCosts';

/** The badge of a pool's tab. */
export class FlowerWish_RedPoint extends RedPointBase {
  private cardId = 0;

  SetCardId(drawId: number): void {
    this.cardId = drawId;
    this.check();
  }

  checkRedPointState(): boolean {
    const cost = drawCost(this.cardId);
    return cost !== undefined && holdsManyTickets(cost.itemId);
  }
}
