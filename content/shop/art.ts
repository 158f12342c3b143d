/*
 * Draws the still pictures of the flower shop: the workshop, the showroom, the shop floor and the
 * pieces that stand in them. The helpers for walls, bunting, shelves and boards take sizes and
 * places, so the rooms differ mostly in the numbers they pass. Shapes are stacked in the order
 * given, with the wall first and the furniture and flowers later.
 */
import { iconAt } from '../art/icon';
import { darken, lighten, PALETTE } from '../art/palette';
import { circle, ellipse, gradient, group, line, path, picture, rect, type Shapes, shadow, times } from '../art/svg';

const { white, cream, wood, woodDark, blush, pink, leaf, leafLight, sky, gold } = PALETTE;

function stripedWall(width: number, height: number, color: string): Shapes {
  // A light ground with a darker stripe of 30 in each 60. The count is rounded up so that the
  // pattern reaches the right edge at any width.
  return [
    rect(0, 0, width, height, lighten(color, 0.55)),
    times(Math.ceil(width / 60), (index) => rect(index * 60, 0, 30, height, lighten(color, 0.4))),
  ];
}

function archedWindow(x: number, y: number): string {
  // Drawn twice, filled for the sky and stroked for the frame. The frame comes after the hills and
  // clouds so that it covers their edges.
  const arch = 'M-130 150V-20A130 130 0 0 1 130-20V150Z';
  return group(
    { x, y },
    gradient([sky, lighten(sky, 0.8)], (fill) => path(arch, fill)),
    path('M-130 150V100Q-70 60-10 110Q60 50 130 100V150Z', lighten(leafLight, 0.35)),
    ellipse(-50, -50, 44, 16, white),
    ellipse(-30, -64, 26, 16, white),
    path(arch, { stroke: white, strokeWidth: 16 }),
    rect(-152, 146, 304, 18, white, 9),
  );
}

function shelf(x: number, y: number, icons: readonly string[]): string {
  // `x` is the middle of the shelf and `y` the top of its board. Three icons at x = 600 take 192,
  // so they are centred at 536, 600 and 664, and the board sticks out by 8 at each end.
  const width = 64 * icons.length;
  return group(
    { x: x - width / 2, y },
    icons.map((name, index) => iconAt(name, 32 + 64 * index, -29, 60)),
    rect(-8, 0, width + 16, 12, wood, 6),
  );
}

function bunting(width: number, y: number): Shapes {
  // The count is rounded up here too: a width of 750 gets 14 flags, and the last, which begins at
  // 734, is cut by the picture's edge.
  const colors = [pink, gold, leafLight, sky];
  return [
    times(Math.ceil(width / 56), (index) =>
      path(`M${index * 56 + 6} ${y}h44l-22 36Z`, colors[index % colors.length] ?? pink),
    ),
    line(`M0 ${y}H${width}`, woodDark, 3),
  ];
}

function boards(width: number, top: number, height: number): Shapes {
  // The count of joints is rounded down so that none falls below the floor. A height of 110 gets
  // three, 36 apart.
  return [
    rect(0, top, width, height, lighten(wood, 0.35)),
    rect(0, top, width, 8, lighten(wood, 0.1)),
    times(Math.floor(height / 36), (index) => line(`M0 ${top + 36 * (index + 1)}H${width}`, wood, 2, 0.5)),
  ];
}

/** Tall enough for the longest screens; shorter ones show its lower part. */
export const workshop = picture(
  750,
  900,
  stripedWall(750, 900, blush),
  bunting(750, 190),
  archedWindow(250, 590),
  shelf(600, 485, ['potted-plant', 'tulip', 'sunflower']),
  boards(750, 790, 110),
  iconAt('scissors', 520, 848, 64),
  iconAt('ribbon', 600, 842, 60),
  iconAt('herb', 686, 838, 76),
);

export const garland = picture(750, 44, bunting(750, 4));

/** The lace mat under the vase. */
export const doily = picture(
  320,
  90,
  times(20, (index) => {
    // Twenty steps of 18 degrees make one full turn. The small ellipses are centred on the rim of
    // the white one drawn after them, so only their outer halves show, as scallops.
    const angle = (index * Math.PI) / 10;
    return ellipse(Math.round(160 + 136 * Math.cos(angle)), Math.round(45 + 32 * Math.sin(angle)), 22, 11, white);
  }),
  ellipse(160, 45, 136, 32, white),
  ellipse(160, 45, 118, 25, { fill: blush, stroke: pink, strokeWidth: 3 }),
);

export const showroom = picture(
  600,
  400,
  stripedWall(600, 400, leafLight),
  bunting(600, 8),
  shelf(84, 150, ['potted-plant', 'tulip']),
  shelf(516, 150, ['blossom', 'cactus']),
  boards(600, 310, 90),
);

/**
 * The legs come first, then the cloth and then the top, so that each covers the upper edge of the
 * one before. Eight scallops of 34 make 272, which takes the cloth from x = 14 to 286, exactly as
 * wide as the top.
 */
export const displayStand = picture(
  300,
  120,
  shadow(150, 104, 130, 14),
  rect(52, 40, 20, 66, woodDark, 8),
  rect(228, 40, 20, 66, woodDark, 8),
  path(`M14 30V62${'q17 22 34 0'.repeat(8)}V30Z`, pink),
  ellipse(150, 30, 136, 26, cream),
  ellipse(150, 30, 112, 19, { stroke: blush, strokeWidth: 4 }),
);

/**
 * Ten awning strips of 60 fill the width of 600. The counter, its top, the four dots and the two
 * icons are all centred on x = 450, so they have to move together.
 */
export const shopFloor = picture(
  600,
  340,
  stripedWall(600, 340, gold),
  times(10, (index) => path(`M${index * 60} 0h60v20a30 24 0 0 1-60 0Z`, index % 2 ? white : pink)),
  boards(600, 270, 70),
  rect(330, 262, 240, 56, darken(wood, 0.05), 10),
  rect(318, 250, 264, 18, cream, 9),
  times(4, (index) => circle(366 + 56 * index, 292, 9, index % 2 ? leaf : blush)),
  iconAt('bellhop-bell', 380, 230, 48),
  iconAt('bouquet', 520, 220, 68),
);
