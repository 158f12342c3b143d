import { ZqCore } from '@/launcher/ZqCore';

/** What can be done with a field next. */
export enum Plant_Operation_Type {
  None = 0,
  CanWater = 1,
  CanHarvest = 2,
  WaitHarvest = 3,
  WaitPlant = 4,
}

/** The plant record of one owned field. A reply replaces it as a whole; it ripens by the clock alone. */
export class PlantData {
  /** The field's number. */
  plantId = 0;
  /** 0 while nothing is planted. */
  flowerId = 0;
  /** When the flower is ripe; 0 while it waits for water. */
  harvestTime = 0;
  /** The crops already taken from this planting. */
  status = 0;
  /** The planted flower's level. */
  level = 0;
  /** The players who have stolen from this crop. */
  stealInfo: number[] = [];

  get hasPlant(): boolean {
    return this.flowerId > 0;
  }

  get ProgressType(): Plant_Operation_Type {
    if (!this.hasPlant) return Plant_Operation_Type.WaitPlant;
    if (this.harvestTime === 0) return Plant_Operation_Type.CanWater;
    return ZqCore.now >= this.harvestTime ? Plant_Operation_Type.CanHarvest : Plant_Operation_Type.WaitHarvest;
  }

  get CanWater(): boolean {
    return this.ProgressType === Plant_Operation_Type.CanWater;
  }

  get CanHarvest(): boolean {
    return this.ProgressType === Plant_Operation_Type.CanHarvest;
  }

  get WaitHarvest(): boolean {
    return this.ProgressType === Plant_Operation_Type.WaitHarvest;
  }
}
