import type { Area } from '../art/iso';
import { copies, DEFAULT_UNITS, FIELD_PLOTS, FOOTPRINTS, GUILD_AREA, type Placement, SHOP_AREA, Unit } from './layout';

/** What stands among the characters, and so must be a unit that takes part in the depth order. */
export enum Ornament {
  BlossomTree = 1,
  LeafyTree = 2,
  SlimTree = 3,
  Lamp = 4,
  Bush = 5,
  Fountain = 6,
}

/** The side of each ornament's square footprint, in cells. */
export const ORNAMENT_CELLS: Readonly<Record<Ornament, number>> = {
  [Ornament.BlossomTree]: 1,
  [Ornament.LeafyTree]: 1,
  [Ornament.SlimTree]: 1,
  [Ornament.Lamp]: 1,
  [Ornament.Bush]: 1,
  [Ornament.Fountain]: 5,
};

/** The plan of a map, whatever its colours. */
export interface Garden {
  /** The floor of its building. */
  readonly hall: Area;
  /** Each is a whole number of paving tiles. */
  readonly paths: readonly Area[];
  /** Wooded, and closed to characters: the building is drawn under them, so nobody may walk behind it. */
  readonly groves: readonly Area[];
  readonly pond: Area;
  readonly plots: readonly Area[];
  /** Along x, three cells long. */
  readonly benches: readonly Area[];
  readonly ornaments: readonly Placement<Ornament>[];
  readonly units: readonly Placement[];
  /** The ground that the units take. */
  readonly taken: readonly Area[];
}

const area = (x: number, y: number, width: number, depth: number): Area => ({ x, y, width, depth });

export const SHOP_GARDEN: Garden = {
  hall: SHOP_AREA,
  paths: [
    area(10, 25, 44, 4),
    area(54, 25, 12, 16),
    area(66, 33, 12, 8),
    area(78, 37, 20, 4),
    area(54, 41, 64, 4),
    area(82, 45, 4, 16),
  ],
  groves: [area(66, 10, 54, 12), area(66, 22, 12, 6), area(72, 28, 6, 6), area(98, 22, 22, 16)],
  pond: area(43, 47, 12, 12),
  plots: FIELD_PLOTS,
  benches: [area(55, 24, 3, 1), area(103, 39, 3, 1), area(46, 44, 3, 1)],
  ornaments: [
    ...copies(Ornament.BlossomTree, [48, 40], [65, 21], [44, 20], [111, 50], [108, 38]),
    ...copies(Ornament.LeafyTree, [43, 36], [51, 15], [60, 14], [115, 58]),
    ...copies(Ornament.SlimTree, [46, 23], [51, 23], [59, 22], [44, 13], [116, 48], [113, 38]),
    ...copies(Ornament.Lamp, [53, 30], [65, 24], [100, 40], [98, 45], [56, 45], [42, 24], [110, 45]),
    ...copies(Ornament.Bush, [44, 31], [48, 31], [55, 49], [80, 56], [80, 60], [111, 60], [52, 42]),
    ...copies(Ornament.Fountain, [59, 36]),
  ],
  units: DEFAULT_UNITS,
  taken: DEFAULT_UNITS.filter(({ id }) => id !== Unit.Field).map(({ id, pos }) => ({ ...pos, ...FOOTPRINTS[id] })),
};

export const GUILD_GARDEN: Garden = {
  hall: GUILD_AREA,
  paths: [area(4, 32, 64, 4), area(68, 26, 28, 16), area(68, 14, 8, 12), area(80, 42, 4, 20), area(96, 32, 20, 4)],
  groves: [area(68, 10, 28, 1), area(96, 10, 24, 17)],
  pond: area(92, 46, 12, 12),
  plots: [],
  benches: [area(58, 30, 3, 1), area(102, 30, 3, 1), area(50, 30, 3, 1)],
  ornaments: [
    ...copies(Ornament.BlossomTree, [64, 26], [66, 45], [88, 46], [74, 52], [110, 42], [54, 20]),
    ...copies(Ornament.LeafyTree, [46, 24], [52, 46], [60, 56], [112, 56], [60, 14]),
    ...copies(Ornament.SlimTree, [66, 14], [66, 19], [78, 48], [78, 56], [86, 56], [44, 56]),
    ...copies(Ornament.Lamp, [67, 30], [67, 37], [97, 30], [97, 37], [79, 43], [85, 43]),
    ...copies(Ornament.Bush, [70, 43], [74, 43], [90, 43], [94, 43], [56, 38], [48, 38]),
    ...copies(Ornament.Fountain, [80, 32]),
  ],
  units: [],
  taken: [],
};
