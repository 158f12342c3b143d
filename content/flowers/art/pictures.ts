/*
 * Composes the still pictures of flowers and vases: icons for the cut flower, its card and its
 * seeds, the plant in bloom, and two placings of a vase. Icons are drawn about the origin and
 * `itemIcon` moves them to the middle of the canvas. Plants and vases are instead placed by their
 * foot, with their height running upwards into negative y.
 */
import { ICON_SIZE } from '../../art/icon';
import { darken, lighten, PALETTE } from '../../art/palette';
import { circle, ellipse, group, line, path, picture, rect, type Shapes, sparkle, star, times } from '../../art/svg';
import { GRADES } from '../../items/catalogue';
import type { Picture } from '../../pack';
import type { Flower, Vase } from '../catalogue';
import { LOOKS, type Look } from './looks';
import { edged, fan } from './petals';
import { PLANT_SIZE, plantInBloom } from './plant';
import { VASE_LOOKS } from './vases';

const VASE_CANVAS = 260;
const VASE_SCALE = 1.05;

function itemIcon(...shapes: Shapes[]): Picture {
  return picture(ICON_SIZE, ICON_SIZE, group({ x: ICON_SIZE / 2, y: ICON_SIZE / 2 }, shapes));
}

/** One cut flower, 120 high about the origin. */
function sprig(look: Look): Shapes {
  // Leaves, stem and blossom are stacked in this order, so the blossom hides the stem's upper end.
  // For a spray the stem stops at 34, where the blossom's own twigs take over.
  return [
    group({ y: 52 }, fan([70], group({ scale: [0.38, 0.45] }, look.leaf))),
    line(`M0 60V${look.isSpray ? 34 : 0}`, look.stemColor, 4.5),
    group({ y: -10, scale: 0.95 }, look.blossom),
  ];
}

export function flowerIcon({ key }: Flower): Picture {
  return itemIcon(sprig(LOOKS[key]));
}

export function cardIcon({ key, grade }: Flower): Picture {
  // Grades count from 1, the list from 0; a grade outside the list gets the leaf colour. The stars
  // are centred whatever their number: three stand at -12.5, 0 and 12.5, two at -6.25 and 6.25.
  const color = GRADES[grade - 1]?.color ?? PALETTE.leaf;
  return itemIcon(
    group(
      { rotate: 6 },
      rect(-44, -57, 88, 114, edged(color, 2.5), 11),
      rect(-37, -50, 74, 86, lighten(color, 0.82), 7),
      group({ y: -7, scale: 0.64 }, sprig(LOOKS[key])),
      times(grade, (index) => star((index - (grade - 1) / 2) * 12.5, 46.5, 6, PALETTE.cream)),
    ),
  );
}

/**
 * The cream disc, 66 across, keeps the blossom, about 56 across at this scale, clear of the bag's
 * sand colour.
 */
export function seedIcon({ key }: Flower): Picture {
  const { sand, wood, soil, cream } = PALETTE;
  const seed = (x: number, y: number, rotate: number) => group({ x, y, rotate }, ellipse(0, 0, 5, 8, edged(soil)));
  return itemIcon(
    path('M-18-32L-30-54Q-14-60-8-52Q2-62 10-52Q20-60 30-54L18-32Z', edged(sand, 2.5)),
    path('M-18-34C-58-8-62 56-10 56H10C62 56 58-8 18-34Z', edged(darken(sand, 0.05), 2.5)),
    line('M-20-33H20M14-33Q32-34 36-20', darken(wood, 0.2), 6),
    circle(0, 15, 33, cream),
    group({ y: 15, scale: 0.56 }, LOOKS[key].blossom),
    seed(42, 51, 40),
    seed(54, 43, -10),
  );
}

export function flowerPicture({ key }: Flower): Picture {
  return picture(
    PLANT_SIZE,
    PLANT_SIZE,
    group({ x: PLANT_SIZE / 2, y: PLANT_SIZE - 24, scale: 0.98 }, plantInBloom(LOOKS[key])),
  );
}

/**
 * `footY` is where the vase's origin lands. Grades above 3 also get two glints, the left one
 * following the vase's height.
 */
function vaseOnCanvas({ key, grade }: Vase, footY: number): Picture {
  const { shapes, height } = VASE_LOOKS[key];
  const glints = [sparkle(-100, -height + 6, 12, PALETTE.yellow), sparkle(104, -26, 9, PALETTE.yellow)];
  const placement = { x: VASE_CANVAS / 2, y: footY, scale: VASE_SCALE };
  return picture(VASE_CANVAS, VASE_CANVAS, group(placement, shapes, grade > 3 ? glints : []));
}

/** In the middle of its canvas, for cells. */
export function vasePicture(vase: Vase): Picture {
  // Half the drawn height below the middle: a vase 200 high is drawn 210 high, so its foot is at
  // 235 and 25 stay free above and below.
  return vaseOnCanvas(vase, (VASE_CANVAS + VASE_LOOKS[vase.key].height * VASE_SCALE) / 2);
}

/** On the bottom of its canvas, so that vases of any height stand on the same table. */
export function standingVasePicture(vase: Vase): Picture {
  // The foot is fixed at 244, so a vase higher than about 232 would be cut off at the top.
  return vaseOnCanvas(vase, VASE_CANVAS - 16);
}
