import { darken, lighten, PALETTE } from '../../art/palette';
import { circle, ellipse, group, line, path, type Shapes } from '../../art/svg';
import type { Habit, Look } from './looks';
import { edged, fan, petal } from './petals';

/** A whole plant stands on the origin and is about this wide and high. */
export const PLANT_SIZE = 440;

/** Where a stem meets its blossom, in the blossom's own units below its centre. */
export const NECK = 44;

export interface Stalk {
  /** Degrees clockwise from upright. */
  readonly lean: number;
  readonly length: number;
  readonly blossomScale: number;
}

const stalks = (...rows: [number, number, number][]): Stalk[] =>
  rows.map(([lean, length, blossomScale]) => ({ lean, length, blossomScale }));

/** Back to front. */
export const STALKS: Readonly<Record<Habit, readonly Stalk[]>> = {
  trio: stalks([-29, 170, 1.45], [30, 155, 1.45], [0, 235, 1.8]),
  meadow: stalks([-20, 245, 1.25], [17, 260, 1.3], [-42, 145, 1.2], [42, 150, 1.2], [0, 135, 1.5]),
  tall: stalks([30, 175, 1.35], [-36, 130, 1.25], [-3, 220, 2.05]),
  bush: stalks([0, 215, 1.75], [-36, 115, 1.65], [35, 105, 1.75]),
};

/** The leaves at the foot of every plant, back to front. */
export const FOOT_LEAVES = [
  { lean: -30, scale: 1.3 },
  { lean: 28, scale: 1.25 },
  { lean: -68, scale: 1.3 },
  { lean: 70, scale: 1.25 },
] as const;

export const LEAF_NARROWING = 0.78;

export function stem(look: Look, { lean, length }: Stalk): Shapes {
  const side = lean < 0 ? -1 : 1;
  return [
    group({ x: -side * 4, y: -length * 0.62, rotate: side * 52, scale: 0.58 }, look.leaf),
    line(`M0 0Q${-side * 12} ${-length / 2} 0 ${-length}`, look.stemColor, 8),
  ];
}

/** A blossom standing on the origin by its neck. */
export function head(look: Look): string {
  return group({ y: -NECK }, look.isSpray ? [] : line(`M0 ${NECK}V10`, look.stemColor, 4.5), look.blossom);
}

export function budHead(look: Look): string {
  return group({ y: -38 }, look.bud);
}

export function mound(): Shapes {
  return [
    path('M-74 10C-60-26 60-26 74 10C50 26-50 26-74 10Z', PALETTE.soil),
    ellipse(-10, -3, 40, 8, lighten(PALETTE.soil, 0.14)),
    circle(38, 8, 4, darken(PALETTE.soil)),
    circle(-40, 11, 3, darken(PALETTE.soil)),
  ];
}

/** Two seed leaves around a bead of the colour to come. */
export function sprout(look: Look): Shapes {
  return [
    line('M0 0Q-8-35 0-70', PALETTE.leaf, 11),
    group(
      { y: -64 },
      petal('pointed', 50, 15, edged(look.color, 2)),
      fan([60], [petal('round', 78, 26, edged(PALETTE.leafLight, 2.5)), line('M0-8V-54', PALETTE.leaf, 3)]),
    ),
  ];
}

/** The plant in full bloom, as its skeleton shows it. */
export function plantInBloom(look: Look): Shapes {
  const all = STALKS[look.habit];
  return [
    all.map((stalk) => group({ rotate: stalk.lean }, stem(look, stalk))),
    FOOT_LEAVES.map(({ lean, scale }) => group({ rotate: lean, scale: [scale * LEAF_NARROWING, scale] }, look.leaf)),
    mound(),
    all.map(({ lean, length, blossomScale }) =>
      group({ rotate: lean }, group({ y: -length, rotate: -lean / 2, scale: blossomScale }, head(look))),
    ),
  ];
}
