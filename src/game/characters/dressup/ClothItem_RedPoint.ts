/*
 * Ties a red dot to one cloth id, and checks it again as soon as `SetClothId` changes that id.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';

/** Marks one cloth as new. */
export class ClothItem_RedPoint extends RedPointBase {
  private clothId = 0;

  SetClothId(clothId: number): void {
    this.clothId = clothId;
    this.check();
  }

  checkRedPointState(): boolean {
    return GameLogic.Modules.Cloth.isClothShowRedpoint(this.clothId);
  }
}
