/*
 * Gathers what sets one flower apart from another: colour, blossom, bud, leaf, stem colour and
 * habit. `look` turns a short row of choices into finished shapes, taking the leaf from a set of
 * drawing functions and filling omitted traits with defaults. The whole table is built once as the
 * module loads, and its users share the same shapes. The constants that `look` reads must
 * therefore stand above `LOOKS`.
 */
import { darken, lighten, PALETTE } from '../../art/palette';
import { group, line, path, place, type Shapes, times } from '../../art/svg';
import type { Picture } from '../../pack';
import { FLOWERS, type FlowerKey, requireLooks } from '../catalogue';
import * as blossoms from './blossoms';
import { edged, fan, petal } from './petals';

/** Leaves stand on the origin, point up and are about 100 long. */
const LEAVES = {
  // The second argument is about half the leaf's width, as for petals.
  oval: (green: string) => veinedLeaf(green, 27),
  broad: (green: string) => veinedLeaf(green, 38),
  blade: (green: string) => [petal('pointed', 135, 14, edged(green, 2)), line('M0-8V-108', lighten(green, 0.3), 2.5)],
  // Four pairs of leaflets climb the rib from 24 to 75 while their length falls from 38 to 26. A
  // single leaflet closes the top, with its tip at 108.
  feather: (green: string) => [
    line('M0 0V-84', darken(green, 0.12), 4),
    times(4, (pair) => group({ y: -24 - pair * 17 }, fan([44], petal('pointed', 38 - pair * 4, 7, edged(green))))),
    group({ y: -80 }, petal('pointed', 28, 7, edged(green))),
  ],
  // The outline dips to a notch at its foot, where the stalk comes in. The fan yields five veins,
  // because 110 and 55 are mirrored and 0 is drawn once.
  pad: (green: string) => [
    line('M0 0V-50', darken(green, 0.12), 5),
    path('M0-58L-8-28C-52-36-48-102 0-102C48-102 52-36 8-28Z', edged(green, 2)),
    group({ y: -62 }, fan([110, 55, 0], line('M0 0V-29', lighten(green, 0.3), 2.5))),
  ],
} satisfies Record<string, (green: string) => Shapes>;

/**
 * Side veins shorten towards the tip and scale with the width, so that they stay inside the leaf.
 * For a width of 27 they are about 20, 16 and 13 long, at heights 22, 40 and 58.
 */
function veinedLeaf(green: string, width: number): Shapes {
  const vein = lighten(green, 0.3);
  return [
    petal('pointed', 100, width, edged(green, 2)),
    line('M0-6V-80', vein, 2.5),
    times(3, (pair) =>
      group({ y: -22 - pair * 18 }, fan([48], line(`M0 0V${-width * (0.75 - pair * 0.14)}`, vein, 2))),
    ),
  ];
}

/** How a plant carries its flowers: see `plant.ts`. */
export type Habit = 'trio' | 'meadow' | 'tall' | 'bush';

/**
 * Holds finished drawings, not recipes: the colour is already worked into the shapes, so changing
 * `color` alone would not repaint them.
 */
export interface Look {
  readonly color: string;
  readonly blossom: Shapes;
  readonly bud: Shapes;
  readonly leaf: Shapes;
  readonly stemColor: string;
  readonly habit: Habit;
  /** A spray draws its own twigs, so the stem stops below it instead of running up behind it. */
  readonly isSpray: boolean;
}

/**
 * Exceptions to the usual plant. What is left out falls back to the palette's greens and to a
 * flower that is no spray.
 */
interface Traits {
  readonly green?: string;
  readonly stemColor?: string;
  readonly isSpray?: boolean;
}

/** The space that a blossom fills, about its origin. */
const BLOSSOM_SIZE = 100;
const SAGE = '#7fb88a';
const DEEP = '#4aa35c';
const SPRAY = { isSpray: true };

/** The bud, the leaves and the stem are always drawn, the bud in the given colour. */
function look(
  blossom: Picture | ((color: string) => Shapes),
  color: string,
  leaf: keyof typeof LEAVES,
  habit: Habit,
  traits: Traits = {},
): Look {
  const { green = PALETTE.leaf, stemColor = PALETTE.leafDark, isSpray = false } = traits;
  // A drawing function is called with the flower's colour. A ready picture keeps its own colours
  // and is fitted to `BLOSSOM_SIZE`, so there the colour reaches just the bud and the `color`
  // field.
  return {
    color,
    blossom: typeof blossom === 'function' ? blossom(color) : place(blossom, 0, 0, BLOSSOM_SIZE),
    bud: blossoms.bud(color),
    leaf: LEAVES[leaf](green),
    stemColor,
    habit,
    isSpray,
  };
}

/**
 * The record type makes a missing flower a compile error. The key need not match the name of the
 * drawing: `blueRose` uses `starlitRose`. Where `SPRAY` is spread, the other traits are added
 * beside it, so a spray can still have its own greens.
 */
export const LOOKS: Readonly<Record<FlowerKey, Look>> = {
  rose: look(blossoms.rose, '#f0435a', 'oval', 'trio', { green: DEEP }),
  daisy: look(blossoms.daisy, '#ffffff', 'feather', 'meadow'),
  forgetMeNot: look(blossoms.forgetMeNot, '#5aaef5', 'oval', 'meadow', SPRAY),
  tulip: look(blossoms.tulip, '#ff7a6b', 'blade', 'trio'),
  cosmos: look(blossoms.cosmos, '#ff9ccb', 'feather', 'meadow'),
  sunflower: look(blossoms.sunflower, '#ffd23e', 'broad', 'tall'),
  lavender: look(blossoms.lavender, '#9d78e6', 'blade', 'meadow', { ...SPRAY, green: SAGE }),
  carnation: look(blossoms.carnation, '#fa6f9a', 'blade', 'trio', { green: SAGE }),
  pansy: look(blossoms.pansy, '#8a56d6', 'broad', 'bush'),
  poppy: look(blossoms.poppy, '#ff7f3a', 'feather', 'tall', { green: SAGE }),
  narcissus: look(blossoms.narcissus, '#fffbe8', 'blade', 'meadow', { green: DEEP }),
  lily: look(blossoms.lily, '#fff0f4', 'blade', 'tall'),
  bellflower: look(blossoms.bellflower, '#7d82f0', 'oval', 'trio', SPRAY),
  hydrangea: look(blossoms.hydrangea, '#78aef7', 'broad', 'bush', { green: DEEP }),
  calla: look(blossoms.calla, '#fffdf4', 'broad', 'trio', { green: DEEP, stemColor: PALETTE.leaf }),
  iris: look(blossoms.iris, '#6355d9', 'blade', 'tall', { green: DEEP }),
  lilyOfTheValley: look(blossoms.lilyOfTheValley, '#ffffff', 'broad', 'trio', SPRAY),
  cherry: look(blossoms.cherry, '#ffc2d6', 'oval', 'meadow', {
    ...SPRAY,
    green: PALETTE.leafLight,
    stemColor: PALETTE.soil,
  }),
  dahlia: look(blossoms.dahlia, '#ea4a4f', 'oval', 'tall'),
  lotus: look(blossoms.lotus, '#ff86b0', 'pad', 'tall', { green: '#4fb583' }),
  orchid: look(blossoms.orchid, '#e583e0', 'broad', 'meadow', { green: DEEP }),
  birdOfParadise: look(blossoms.birdOfParadise, '#ff8c26', 'blade', 'tall', {
    ...SPRAY,
    green: '#3fa583',
    stemColor: '#3aa096',
  }),
  spiderLily: look(blossoms.spiderLily, '#e82c3f', 'blade', 'trio', { green: DEEP }),
  peony: look(blossoms.peony, '#ee3f86', 'broad', 'bush', { green: DEEP }),
  nightCereus: look(blossoms.nightCereus, '#ffffff', 'blade', 'tall', { green: '#3fa583' }),
  blueRose: look(blossoms.starlitRose, '#3f7df0', 'oval', 'trio', { green: '#3fa583' }),
};

// Runs while the module loads and has to stay below the table, since a `const` can't be read
// before it is set.
requireLooks(FLOWERS, LOOKS);
