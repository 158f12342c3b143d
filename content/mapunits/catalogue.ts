/** The `house_item` ids of the furniture that other packs and tests name. */
export const Furniture = {
  Chair: 31001,
  Armchair: 31003,
  Desk: 31004,
  Sofa: 31005,
  TeaTable: 31006,
  Bookshelf: 31007,
  FlowerStand: 31008,
  Piano: 31010,
  Fireplace: 31013,
  Palm: 32001,
  Cactus: 32002,
  FloorLamp: 32003,
  FlowerBuckets: 32004,
  Easel: 32005,
  Birdcage: 32006,
  CatBed: 32007,
  Gramophone: 32008,
  Aquarium: 32010,
  Teddy: 32011,
  DaisyRug: 33001,
  Doormat: 33004,
  SunflowerPicture: 34001,
  Window: 34003,
  Clock: 34004,
  WallShelf: 34005,
  Bunting: 34007,
} as const;

/** The same for designs other than the first of their kind. */
export const Design = { LaceTable: 11002, PinkWallpaper: 21002, MintFloor: 22002 } as const;

export const DECORATION_ITEM_TYPE = 16;

/** The bag item that places a house item, or stands for its design. Its sub type is the house type. */
export function itemOf(houseItemId: number): number {
  return DECORATION_ITEM_TYPE * 1_000_000 + houseItemId;
}
