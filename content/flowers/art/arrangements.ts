import { group, line, picture, polar, type Shapes } from '../../art/svg';
import type { Picture } from '../../pack';
import type { Arrangement } from '../catalogue';
import { LOOKS, type Look } from './looks';
import { head, NECK } from './plant';
import { VASE_LOOKS } from './vases';

/** Every layer is a picture of this size, so layers stack without offsets. */
const CANVAS = 480;
const FOOT_Y = 464;
/** How far stems reach down into the vase. */
const STEM_DEPTH = 100;

/** Degrees from upright, distance from the vase's mouth, and scale. */
type Spot = readonly [angle: number, reach: number, scale: number];

const BACKDROP: readonly Spot[] = [
  [-25, 168, 1.1],
  [25, 168, 1.1],
  [0, 168, 1.15],
];
const COMPANIONS: readonly Spot[] = [
  [-45, 112, 0.92],
  [45, 112, 0.92],
  [-77, 104, 0.98],
  [77, 104, 0.98],
];
/** Centres of the main blossoms, which hang in front of the vase and so need no stems. */
const MAINS = [
  { x: 0, y: -114, rotate: 0, scale: 1.18 },
  { x: -50, y: -40, rotate: -18, scale: 1.05 },
  { x: 50, y: -36, rotate: 20, scale: 1.1 },
];

export interface Layer {
  /** 0 for the vase. */
  readonly flowerId: number;
  readonly picture: Picture;
}

function stemmed(look: Look, spots: readonly Spot[]): Shapes {
  const placed = spots.map(([angle, reach, scale]) => ({ angle, scale, at: polar(reach, angle) }));
  return [
    placed.map(({ angle, at: [x, y] }) => [
      line(`M${-angle / 5} ${STEM_DEPTH}L${angle / 8} 0Q${x * 0.4} ${y * 0.6 - 8} ${x} ${y}`, look.stemColor, 4.5),
      group({ x: x * 0.5, y: y * 0.6, rotate: angle * 1.35, scale: 0.62 }, look.leaf),
    ]),
    placed.map(({ angle, scale, at: [x, y] }) => group({ x, y, rotate: angle * 0.7, scale }, head(look))),
  ];
}

function centrepiece(look: Look): Shapes {
  return [
    MAINS.map(({ x, y, scale }) => line(`M${x / 4}-4Q${x / 3}-14 ${x} ${y + (NECK / 2) * scale}`, look.stemColor, 5)),
    [-112, 112, -32, 32].map((rotate) => group({ x: rotate / 4, y: -16, rotate, scale: 0.74 }, look.leaf)),
    MAINS.map((placement) => group(placement, look.blossom)),
  ];
}

/** Bottom to top: backdrop, companions, vase, main flower. */
export function arrangementLayers({ vase, flowers: [main, companion, backdrop] }: Arrangement): Layer[] {
  const { shapes, height } = VASE_LOOKS[vase.key];
  const layer = (flowerId: number, y: number, drawing: Shapes): Layer => ({
    flowerId,
    picture: picture(CANVAS, CANVAS, group({ x: CANVAS / 2, y }, drawing)),
  });
  const mouthY = FOOT_Y - height;
  return [
    layer(backdrop.id, mouthY, stemmed(LOOKS[backdrop.key], BACKDROP)),
    layer(companion.id, mouthY, stemmed(LOOKS[companion.key], COMPANIONS)),
    layer(0, FOOT_Y, shapes),
    layer(main.id, mouthY, centrepiece(LOOKS[main.key])),
  ];
}

export function arrangementPicture(arrangement: Arrangement): Picture {
  return picture(
    CANVAS,
    CANVAS,
    arrangementLayers(arrangement).map((layer) => layer.picture.body),
  );
}
