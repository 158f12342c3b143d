/** The `type` of a `house_item` row. */
export enum HouseType {
  Facility = 1,
  Building = 2,
  Furnishing = 3,
  Other = 4,
}

/** A row's `type` and `sub_type` as one value. */
export const HouseKind = {
  SalesTable: '1/1',
  ArrangingTable: '1/2',
  OrderBoard: '1/3',
  FlowerHouse: '1/4',
  CustomerOrders: '1/5',
  ShopUpgrade: '1/6',
  Wallpaper: '2/1',
  Floor: '2/2',
  Railing: '2/3',
  Furniture: '3/1',
  Ornament: '3/2',
  Carpet: '3/3',
  WallDecoration: '3/4',
  Tree: '4/1',
  Field: '4/2',
  Rubbish: '4/3',
  Clutter: '4/4',
  LikeReward: '4/5',
  PveTour: '4/6',
  NpcOrders: '4/7',
} as const;

/**
 * Spread into both sets below, so a kind added here becomes touchable and sorted at once.
 */
const TAPPED_OTHERS = [HouseKind.Clutter, HouseKind.LikeReward, HouseKind.PveTour, HouseKind.NpcOrders];

const TOUCHABLE_OTHERS: ReadonlySet<string> = new Set([HouseKind.Field, ...TAPPED_OTHERS]);

const SORTED: ReadonlySet<string> = new Set([
  HouseKind.SalesTable,
  HouseKind.ArrangingTable,
  HouseKind.OrderBoard,
  HouseKind.CustomerOrders,
  HouseKind.Railing,
  HouseKind.Furniture,
  HouseKind.Ornament,
  HouseKind.WallDecoration,
  HouseKind.Tree,
  ...TAPPED_OTHERS,
]);

/**
 * The format must match the values of `HouseKind`: 4 and 2 give '4/2', which is `Field`. An
 * unlisted pair gives a string that equals none of them.
 */
export function houseKindOf(type: number, subType: number): string {
  return `${type}/${subType}`;
}

/**
 * Types 1 and 3 pass whatever their kind, type 2 fails, and type 4 depends on the set: '4/2'
 * passes, '4/1' does not.
 */
export function isTouchable(type: number, kind: string): boolean {
  return (type < HouseType.Other && type !== HouseType.Building) || TOUCHABLE_OTHERS.has(kind);
}

export function isSorted(kind: string): boolean {
  return SORTED.has(kind);
}

/**
 * Buildings pass; of the facilities the two tables fail, so '1/3' passes and '1/1' does not. Types
 * 3 and 4 fail.
 */
export function hasSkins(type: number, kind: string): boolean {
  const isTable = kind === HouseKind.SalesTable || kind === HouseKind.ArrangingTable;
  return type === HouseType.Building || (type === HouseType.Facility && !isTable);
}
