/** A member of the map's depth order: a unit, a plant, a mark or a role. */
export interface IMapSorting {
  readonly ID: string | number;
  /** `ZqConst.MapSiblingBaseIndex` minus its rounded map y; a greater value is drawn later. */
  readonly SibilingIndex: number;
  /** Moves its node behind all the others. */
  SetSiblingTo0(): void;
  /** Whether its node still exists. */
  IsSortingValid(): boolean;
  Dispose(): void;
}
