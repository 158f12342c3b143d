/*
 * Builds the skeleton of a curtain with three clips: `in` closes it, `idle` sways it and `out`
 * opens it. Cloth, leaves and flowers hang from a `left` or `right` bone, so sliding those two
 * bones moves everything on them, while the wreath and peony hang from `crest`. The list of pieces
 * supplies the bones, the slots and the idle sway, matched by name. Loose petals hang from the
 * root and fall in each clip. The resting pose is the closed curtain.
 */
import type { AnimationJson, BoneJson, BoneTimelinesJson } from '@/engine/animation/skeleton/format';
import { lighten, PALETTE } from '../art/palette';
import { EASE, OVERSHOOT, part, type SlotSource, skeleton, swing } from '../art/skeleton';
import { circle, gradient, group, line, path, rect, ring, round, type Shapes, times } from '../art/svg';
import { cherry, cosmos, daisy, peony, rose } from '../flowers/art/blossoms';

/** The curtain covers 750 by 1,800; its view enlarges it for a taller screen. */
const HEIGHT = 1800;
/**
 * With the overlap of 20, the closed halves span 780, a little more than the 750 they must cover.
 */
const HALF_WIDTH = 400;
/** How far each half slides to be out of sight, garland and all. */
const OPEN_X = 540;
/** The cloth is a small picture, stretched. */
const CLOTH_SCALE = 10;
export const SLIDE_SECONDS = 0.6;
const IDLE_SECONDS = 2.4;
/**
 * Names of entries in `parts`, since each becomes a slot's attachment.
 */
const GARLAND = ['rose', 'daisy', 'cosmos', 'cherry', 'sunnyRose'];
/**
 * `side` doubles as the name of the parent bone, and `sign` mirrors positions, angles and slides
 * about the middle.
 */
const SIDES = [
  { side: 'left', sign: -1 },
  { side: 'right', sign: 1 },
];

interface Piece extends Omit<BoneJson, 'name'> {
  readonly shows: string;
  /** Degrees to either side while the curtain is closed. */
  readonly sway?: number;
}

const blossom = (shapes: Shapes) => part(-70, -70, 140, 140, group({ scale: 1.3 }, shapes));

/**
 * The stem is at the origin and the tip at y -128, so a turned leaf swings about its stem.
 */
const leafShape = (color: string): Shapes => [
  path('M0 0C-44-34-36-92 0-128C36-92 44-34 0 0Z', color),
  line('M0-10V-104M0-38L-16-58M0-38L16-58M0-66L-11-82M0-66L11-82', lighten(color, 0.4), 3),
];

/**
 * The cloth is drawn at 40 by 180 and stretched tenfold. Its fill runs 10 past the box on every
 * side, so no transparent rim gets stretched along with it. The wreath's second ring of leaves is
 * turned by half a step, about 12.9 degrees, to fill the gaps in the first.
 */
const parts = {
  cloth: part(
    -HALF_WIDTH / CLOTH_SCALE / 2,
    -HEIGHT / CLOTH_SCALE / 2,
    HALF_WIDTH / CLOTH_SCALE,
    HEIGHT / CLOTH_SCALE,
    gradient([PALETTE.blush, '#fff1e6', lighten(PALETTE.leafLight, 0.5)], (fill) => rect(-30, -100, 60, 200, fill)),
  ),
  print: part(-40, -40, 80, 80, ring(5, circle(0, -20, 15, PALETTE.white)), circle(0, 0, 9, PALETTE.yellow)),
  leaf: part(-36, -132, 72, 136, leafShape(PALETTE.leaf)),
  darkLeaf: part(-36, -132, 72, 136, leafShape(PALETTE.leafDark)),
  petal: part(-22, -28, 44, 56, path('M0 26C-26 8-24-20-7-26L0-18L7-26C24-20 26 8 0 26Z', PALETTE.pink)),
  rose: blossom(rose(PALETTE.rose)),
  sunnyRose: blossom(rose(PALETTE.gold)),
  daisy: blossom(daisy(PALETTE.white)),
  cosmos: blossom(cosmos(PALETTE.lilac)),
  cherry: blossom(cherry(PALETTE.blush)),
  wreath: part(
    -210,
    -210,
    420,
    420,
    ring(14, group({ y: -100, scale: 0.8 }, leafShape(PALETTE.leafDark))),
    ring(14, group({ y: -96, scale: 0.7 }, leafShape(PALETTE.leafLight)), 180 / 14),
    circle(0, 0, 138, { fill: PALETTE.cream, stroke: PALETTE.gold, strokeWidth: 8 }),
  ),
  peony: part(-125, -125, 250, 250, group({ scale: 2.3 }, peony(PALETTE.pink))),
};

/** Evenly spaced heights from the bottom edge to the top. */
const heights = (count: number, shift = 0) => times(count, (step) => ((step + shift) / (count - 1) - 0.5) * HEIGHT);

function cloth(parent: string, sign: number): Piece[] {
  const prints = heights(11).map((y, step) => ({
    shows: 'print',
    parent,
    x: sign * (step % 2 ? 200 : 310),
    y,
    sway: 14,
  }));
  // The halves overlap a little, so that no seam shows.
  const x = sign * (HALF_WIDTH / 2 - CLOTH_SCALE);
  // The cloth comes first so that the prints are drawn over it. They hang from the side bone, not
  // from the cloth, and so escape its tenfold scale.
  return [{ shows: 'cloth', parent, x, scaleX: CLOTH_SCALE, scaleY: CLOTH_SCALE }, ...prints];
}

function leaves(parent: string, sign: number): Piece[] {
  // The shift of a quarter step goes down on the left and up on the right, which leaves the two
  // rows half a step apart, about 41, so that their leaves interleave when closed. No `x` is set,
  // so they sit on the line where the halves meet.
  return heights(23, sign / 4).map((y, step) => ({
    shows: step % 2 ? 'leaf' : 'darkLeaf',
    parent,
    y,
    rotation: step % 2 ? -sign * 62 : sign * 40,
    sway: step % 3 ? 6 : -8,
  }));
}

function flowers(parent: string, sign: number): Piece[] {
  return heights(10, sign / 4).map((y, step) => {
    const scale = step % 2 ? 0.8 : 1;
    // Adding 1 keeps the index from going negative on the left. The left garland starts at `rose`
    // and the right one two further on, at `cosmos`, so facing flowers differ.
    const shows = GARLAND[(step + sign + 1) % GARLAND.length] ?? 'rose';
    return { shows, parent, x: sign * 24, y, scaleX: scale, scaleY: scale, sway: step % 2 ? 10 : -10 };
  });
}

/**
 * Must not be a multiple of 5, the step used for `x` below: with 15 petals there would be only
 * three columns.
 */
const PETAL_COUNT = 14;

/**
 * The order here is the drawing order: both cloths with their prints, then leaves, flowers, wreath
 * and peony. The index makes each name unique, as in `cloth0` and `cloth12`.
 */
const pieces = [
  ...[cloth, leaves, flowers].flatMap((layer) => SIDES.flatMap(({ side, sign }) => layer(side, sign))),
  { shows: 'wreath', parent: 'crest', sway: -6 },
  { shows: 'peony', parent: 'crest', sway: 12 },
].map((piece: Piece, index) => ({ ...piece, name: `${piece.shows}${index}` }));

/** Strewn over the screen by steps that share no factor with their count. */
const petals = times(PETAL_COUNT, (index) => ({
  name: `petal${index}`,
  parent: 'root',
  x: round((((index * 5) % PETAL_COUNT) / PETAL_COUNT - 0.46) * 700),
  y: round((index / PETAL_COUNT - 0.4) * 1400),
  rotation: index * 77,
}));

/** Each petal fades in, flutters down and fades out within the clip, so that any clip can follow any other. */
function withPetals(seconds: number, bones: Record<string, BoneTimelinesJson>): AnimationJson {
  // An empty first key stands for the resting pose at time 0. Longer clips fall further: petal 0
  // drops 186 in the slide and 294 in the idle clip.
  const fall = (index: number): BoneTimelinesJson => ({
    translate: [{}, { time: seconds, x: index % 2 ? 70 : -70, y: -150 - 30 * (index % 4) - 60 * seconds }],
    rotate: [{}, { time: seconds, angle: index % 3 ? 150 : -150 }],
  });
  // Only the alpha changes: clear at both ends and full through the middle third. That hides the
  // petals' jump back to their starting places when a clip ends.
  const color = ['ffffff00', 'ffffffff', 'ffffffff', 'ffffff00'].map((value, step) => ({
    time: round((seconds * step) / 3),
    color: value,
  }));
  return {
    bones: { ...bones, ...Object.fromEntries(petals.map(({ name }, index) => [name, fall(index)])) },
    slots: Object.fromEntries(petals.map(({ name }) => [name, { color }])),
  };
}

function slide(from: number, to: number): Record<string, BoneTimelinesJson> {
  // A key without a time is at 0, and its curve shapes the way to the next key. `slide(540, 0)`
  // brings the left half from -540 and the right half from 540.
  const keys = (sign: number) => [
    { x: sign * from, curve: EASE },
    { time: SLIDE_SECONDS, x: sign * to },
  ];
  return Object.fromEntries(SIDES.map(({ side, sign }) => [side, { translate: keys(sign) }]));
}

const slots: SlotSource[] = [
  ...pieces.map(({ name, shows }) => ({ name, bone: name, attachment: shows })),
  ...petals.map(({ name }) => ({ name, bone: name, attachment: 'petal' })),
];

/**
 * Parents are listed before their children, as the skeleton format needs. `shows` and `sway` are
 * taken off because they are not bone data. The crest stays at scale 0 for the first half of `in`,
 * until the halves are nearly together, and is gone halfway through `out`.
 */
const files = skeleton({
  parts,
  bones: [
    { name: 'root' },
    ...['left', 'right', 'crest'].map((name) => ({ name, parent: 'root' })),
    ...pieces.map(({ shows: _shows, sway: _sway, ...bone }) => bone),
    ...petals,
  ],
  slots,
  animations: {
    in: withPetals(SLIDE_SECONDS, {
      ...slide(OPEN_X, 0),
      crest: {
        scale: [
          { x: 0, y: 0 },
          { time: SLIDE_SECONDS / 2, x: 0, y: 0, curve: OVERSHOOT },
          { time: SLIDE_SECONDS, x: 1, y: 1 },
        ],
      },
    }),
    idle: withPetals(
      IDLE_SECONDS,
      Object.fromEntries(
        pieces.flatMap(({ name, sway }) => (sway ? [[name, { rotate: swing(sway, IDLE_SECONDS) }]] : [])),
      ),
    ),
    out: withPetals(SLIDE_SECONDS, {
      ...slide(0, OPEN_X),
      crest: {
        scale: [
          { x: 1, y: 1, curve: EASE },
          { time: SLIDE_SECONDS / 2, x: 0, y: 0 },
        ],
        rotate: [{}, { time: SLIDE_SECONDS / 2, angle: -90 }],
      },
    }),
  },
  density: 1.5,
});

/** Two flowered cloths with garlands along their edges slide together, and a wreath blooms where they meet. */
export const curtain = { ...files, sheet: { ...files.sheet, keepsShades: true } };
