import type { FlowerUnlockData } from '@/game/flowers/flowersApi';

/** One owned field, as the server sends it. */
export interface PlantRecord {
  /** The field's number. */
  plantId: number;
  /** 0 while nothing is planted. */
  flowerId: number;
  /** The planted flower's level. */
  level: number;
  /** When the flower is ripe; 0 while it waits for water. */
  harvestTime: number;
  /** The crops already taken from this planting. */
  status: number;
  /** The players who have stolen from this crop. */
  stealInfo?: number[];
}

/** What one harvested field yields. */
export interface FieldYield {
  plantId: number;
  deltaItems: string[];
}

/** The flower house's one slot. */
export interface CultivateStateData {
  /** 0 while the slot is empty. */
  flowerId: number;
  harvestTime: number;
}

export enum SpeedUpType {
  Item = 1,
  Advert = 2,
}

/** The flower of the cultivation tutorial. */
export const ROOKIE_FLOWER = 11021001;

/** A flower id, "|", and the field ids joined by "#". */
export type PlantingText = string;

/** The records of the fields that the call changed. */
type Changed = { plantList: PlantRecord[] };

declare module '@/net/ApiMap' {
  interface ApiMap {
    'building.unlock': { args: [fieldId: number]; reply: { plantData: PlantRecord } };
    'plant.plant': { args: [plantings: PlantingText[]]; reply: Changed };
    'plant.plantAll': { args: [plantings: PlantingText[]]; reply: Changed };
    'plant.water': { args: [fieldIds: number[]]; reply: Changed };
    'plant.harvestFlower': {
      args: [fieldIds: number[]];
      reply: Changed & { reward: FieldYield[]; isUpgrade: boolean };
    };
    'plant.seepUp': { args: [fieldIds: number[], type: SpeedUpType]; reply: Changed };
    /** Uproots. */
    'plant.produce': { args: [fieldIds: number[]]; reply: Changed };

    'flower.cultivate': { args: []; reply: CultivateStateData };
    'flower.newCultivate': { args: [flowerId: number, isRookie: boolean]; reply: CultivateStateData };
    'flower.harvestCultivate': { args: []; reply: { flowerUnlock: FlowerUnlockData } };
    'flower.speedUp': { args: []; reply: { harvestTime: number } };
  }
}
