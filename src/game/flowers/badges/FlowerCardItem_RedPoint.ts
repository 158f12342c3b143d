import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';

/** Marks a flower card that the player has never selected. */
export class FlowerCardItem_RedPoint extends RedPointBase {
  private cardId = 0;

  SetCardID(id: number): void {
    this.cardId = id;
    this.check();
  }

  checkRedPointState(): boolean {
    return this.cardId !== 0 && RedPointUtil.isNew(RedPointUtil.getNewFlowerCardKey(this.cardId));
  }
}
