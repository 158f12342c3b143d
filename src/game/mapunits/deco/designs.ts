import type { CJ_house_item } from '@/config/CJ_ConfigFile';
import { HouseKind, HouseType, houseKindOf } from '@/game/map/data/houseKinds';

export function kindOf({ type, sub_type }: CJ_house_item): string {
  return houseKindOf(type, sub_type);
}

/** A design is chosen for a whole kind of unit, where furniture is placed piece by piece. */
export function isDesign({ type }: CJ_house_item): boolean {
  return type === HouseType.Facility || type === HouseType.Building;
}

/** A table's design is the house item of each placed table. Other facilities and buildings wear a skin. */
export function isTable(row: CJ_house_item): boolean {
  return kindOf(row) === HouseKind.SalesTable || kindOf(row) === HouseKind.ArrangingTable;
}
