import type { Area, Cell, Footprint } from '../art/iso';

// Where things stand on the shop maps, in floor cells. Every shop scene has this one layout, so a saved decoration fits
// them all. A unit's `pos` is the cell of its footprint with the lowest x and y.

/** Where characters may stand. */
export const LEGAL_AREA: Area = { x: 40, y: 10, width: 80, depth: 55 };
/** The shop floor, where furniture may stand. It fills a phone's width at the start position. */
export const SHOP_AREA: Area = { x: 78, y: 22, width: 20, depth: 15 };
/** The guild hall's floor. */
export const GUILD_AREA: Area = { x: 76, y: 11, width: 20, depth: 15 };
/** The walls' height in cells. Wall 1 is as long as the floor is wide, wall 2 as long as it is deep. */
export const WALL_ROWS = 9;

/** The map positions of the middle of a wallpaper's and a floor's picture. */
export const WALLPAPER_POINT = { x: -544.5, y: 184.2 };
export const FLOOR_POINT = { x: -429.5, y: -257.5 };

/** The `shop_map` rows; each is opened by owning its item. */
export const Scene = {
  Spring: { id: 1, map: 'map1', item: 12040001 },
  Autumn: { id: 2, map: 'map2', item: 12040002 },
} as const;
export const GUILD_MAP = 'map4';

/** The `house_item` ids of the units that every shop has. */
export const Unit = {
  SalesTable: 11001,
  ArrangingTable: 12001,
  OrderBoard: 13001,
  FlowerHouse: 14001,
  CustomerCounter: 15001,
  UpgradeSign: 16001,
  Wallpaper: 21001,
  Floor: 22001,
  Railing: 23001,
  Field: 42001,
  LikeGift: 45001,
  TourCart: 46001,
  NpcOrderBoard: 47001,
} as const;

export const FOOTPRINTS = {
  [Unit.SalesTable]: { width: 3, depth: 2 },
  [Unit.ArrangingTable]: { width: 2, depth: 4 },
  [Unit.OrderBoard]: { width: 3, depth: 1 },
  [Unit.FlowerHouse]: { width: 6, depth: 6 },
  [Unit.CustomerCounter]: { width: 4, depth: 2 },
  [Unit.UpgradeSign]: { width: 2, depth: 1 },
  [Unit.Wallpaper]: { width: 1, depth: 1 },
  [Unit.Floor]: { width: 1, depth: 1 },
  [Unit.Railing]: { width: 3, depth: 1 },
  /** Beds lie 4 cells apart. A plant stands in the middle of this footprint; a bed may reach 0.3 cells beyond it. */
  [Unit.Field]: { width: 3, depth: 3 },
  [Unit.LikeGift]: { width: 2, depth: 2 },
  [Unit.TourCart]: { width: 4, depth: 3 },
  [Unit.NpcOrderBoard]: { width: 2, depth: 1 },
} as const satisfies Record<number, Footprint>;

export type DefaultUnitId = keyof typeof FOOTPRINTS;

export interface Placement<Id extends number = number> {
  readonly id: Id;
  readonly index: number;
  readonly pos: Cell;
}

export const FIELD_PITCH = 4;
/** Twenty beds each. */
export const FIELD_PLOTS: readonly Area[] = [
  { x: 58, y: 46, width: 20, depth: 16 },
  { x: 88, y: 46, width: 20, depth: 16 },
];
const FIRST_FIELD: Cell = { x: 70, y: 46 };

/** Numbered outwards from the first, so that the beds a player owns always lie together. */
function fieldCells(): Cell[] {
  const distance = ({ x, y }: Cell) => Math.hypot(x - FIRST_FIELD.x, 1.01 * (y - FIRST_FIELD.y));
  const cells: Cell[] = [];
  for (const plot of FIELD_PLOTS) {
    for (let y = plot.y; y < plot.y + plot.depth; y += FIELD_PITCH) {
      for (let x = plot.x; x < plot.x + plot.width; x += FIELD_PITCH) cells.push({ x, y });
    }
  }
  return cells.sort((a, b) => distance(a) - distance(b));
}

/** Copies of one unit, numbered from 1. */
export function copies<Id extends number>(
  id: Id,
  ...cells: readonly (readonly [x: number, y: number])[]
): Placement<Id>[] {
  return cells.map(([x, y], n) => ({ id, index: n + 1, pos: { x, y } }));
}

export const DEFAULT_UNITS: readonly Placement<DefaultUnitId>[] = [
  ...copies(Unit.Wallpaper, [SHOP_AREA.x, SHOP_AREA.y]),
  ...copies(Unit.Floor, [SHOP_AREA.x, SHOP_AREA.y]),
  ...copies(Unit.SalesTable, [80, 32], [85, 32], [90, 32], [80, 26], [85, 26], [90, 26]),
  ...copies(Unit.ArrangingTable, [95, 29]),
  ...copies(Unit.OrderBoard, [72, 38]),
  ...copies(Unit.FlowerHouse, [66, 28]),
  // Far enough back that a waiting customer, who takes touches, does not hide it.
  ...copies(Unit.CustomerCounter, [62, 25]),
  ...copies(Unit.UpgradeSign, [95, 39]),
  ...copies(Unit.Railing, [78, 37], [81, 37], [92, 37], [95, 37]),
  ...copies(Unit.LikeGift, [81, 39]),
  ...copies(Unit.TourCart, [79, 46]),
  ...copies(Unit.NpcOrderBoard, [66, 39]),
  ...copies(Unit.Field, ...fieldCells().map(({ x, y }) => [x, y] as const)),
];

/** Cells that the client's code names, which must stay free and connected. */
export const SHOP_LANDMARKS: readonly Cell[] = [
  { x: 55, y: 34 },
  { x: 75, y: 43 },
  { x: 41, y: 27 },
  { x: 112, y: 44 },
  { x: 62, y: 33 },
  { x: 57, y: 30 },
  { x: 61, y: 30 },
];
export const GUILD_LANDMARKS: readonly Cell[] = [
  { x: 55, y: 34 },
  { x: 82, y: 14 },
];

/** The map position (y up) of a floor point; whole numbers are the corners of cells. */
export function mapPosition(x: number, y: number): { readonly x: number; readonly y: number } {
  return { x: -6000 + x * 47.384459 + y * 47.32416, y: -1750 + x * 25.898128 - y * 26.008149 };
}
