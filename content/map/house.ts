/*
 * Draws the whole building in a theme's colours as one picture. The helpers return shapes in
 * pixels measured from the floor point (0, 0), with y growing downwards, and `housePicture` stacks
 * them so that later ones cover earlier ones. The walls and floor come from `shopWalls` and
 * `shopFloor`, and the roof, valance and posts are sized from the same `SHOP_AREA`, so they follow
 * a change of the floor. The stack is then shifted into `HOUSE_BOX` and shrunk, and `HOUSE_SCALE`
 * is the factor that undoes the shrinking.
 */
import { iconAt } from '../art/icon';
import { alongX, alongY, CELL, iso, isoBox, isoFloor, standing } from '../art/iso';
import { darken, lighten, PALETTE } from '../art/palette';
import { circle, clip, group, path, picture, polygon, rect, resize, type Shapes, times } from '../art/svg';
import type { Picture } from '../pack';
import { shopFloor, shopWalls } from './defineUnits';
import { SHOP_AREA, WALL_ROWS } from './layout';
import { blossom, bush } from './nature';
import type { Theme } from './themes';

// The shop, cut open towards the viewer. Its floor starts at the floor point (0, 0).

const { width: WIDTH, depth: DEPTH } = SHOP_AREA;
const TOP = WALL_ROWS * CELL;
/** The walls' thickness, in cells. */
const THICK = 0.7;
/**
 * Height of the two gable windows' sills above the floor, in pixels.
 */
const SILL = 220;
const VALANCE = 62;
/**
 * The valance's backing rises `VALANCE + 14` = 76 pixels above the wall top, so it ends exactly
 * where the roof begins.
 */
const EAVES = TOP + VALANCE + 14;
/** How far the roof runs back from the eaves, in cells, and how far it rises, in pixels. */
const ROOF = { run: 3.2, rise: 130, courses: 5 };

/** The picture's box, from the floor's first corner. */
export const HOUSE_BOX = { left: -220, top: -1500, width: 2100, height: 1960 };
/** The picture is stretched to its box, which keeps the download and the texture small. */
const PIXELS = 1600;

function plinth({ paving }: Theme): Shapes {
  const stone = lighten(paving, 0.3);
  // Reaches from x = -0.5 to `WIDTH + THICK` and from y = `-THICK` to `DEPTH + 1`. With z = -18
  // and height 18 its top is level with the floor.
  const base = { x: -0.5, y: -THICK, width: WIDTH + THICK + 0.5, depth: DEPTH + THICK + 1 };
  return [
    isoFloor(base, { fill: PALETTE.ink, stroke: PALETTE.ink, strokeWidth: 22, opacity: 0.12 }, -20),
    isoBox({ ...base, z: -18, height: 18 }, { top: stone, left: darken(stone, 0.26), right: darken(stone, 0.14) }),
  ];
}

const WAINSCOT = 130;
/**
 * Must divide both wall lengths evenly: 20 cells give four windows, 15 give three.
 */
const WINDOW_PITCH = 5 * CELL;

/** The hall as it is built. In a shop, the wallpaper and the floor lie over it. */
function room({ awning, timber }: Theme): Shapes {
  // Called once for each wall with that wall's size, y = 0 being its top edge. Each window stands
  // in the middle of its bay, its sill 70 pixels above the wainscot.
  const wall = (width: number, height: number) => [
    rect(0, 0, width, height, PALETTE.cream),
    times(width / CELL, (n) => rect(n * CELL, 0, CELL / 2, height, lighten(awning, 0.82))),
    rect(0, height - WAINSCOT, width, WAINSCOT, lighten(timber, 0.5)),
    rect(0, height - WAINSCOT, width, 14, timber),
    times(width / WINDOW_PITCH, (n) =>
      group({ x: (n + 0.5) * WINDOW_PITCH, y: height - WAINSCOT - 70 }, archedWindow(timber)),
    ),
  ];
  // A board is one pixel deeper than its row, so the next one overlaps it and no gap shows. The
  // last board's surplus is cut off by the clip in `shopFloor`.
  const boards = (width: number, height: number) =>
    times(height / CELL, (n) => rect(0, n * CELL, width, CELL + 1, lighten(PALETTE.wood, n % 2 ? 0.42 : 0.5)));
  return [shopFloor(boards), shopWalls(wall)];
}

/** The tiles of one slope; `place` turns a point of it (cells along, share down from the ridge) into the picture's. */
function slope(
  length: number,
  color: string,
  place: (along: number, down: number) => readonly [number, number],
): Shapes {
  const { courses } = ROOF;
  // Starts with the course at the eaves, so that each higher course overlaps the one below it.
  return times(courses, (n) => {
    const row = courses - 1 - n;
    // The rounded end hangs a further 0.45 of a course below `lower`, half of its control point's
    // 0.9. With five courses, row 4 thus spans 0.74 to 0.91 and its curve just reaches 1, the
    // eaves.
    const [upper, lower] = [(row - 0.3) / courses, (row + 0.55) / courses];
    // Four spare tiles at either end cover the overhang and the slanted edge where the slopes
    // meet; the caller clips the rest. Odd rows are shifted by half a tile.
    return times(length + 8, (column) => {
      const from = column - 4 + (row % 2) / 2;
      // A point in a template string turns into "x,y", which is valid path syntax.
      const outline = `M${place(from, upper)}L${place(from, lower)}Q${place(from + 0.5, lower + 0.9 / courses)} ${place(from + 1, lower)}L${place(from + 1, upper)}Z`;
      return path(outline, {
        fill: lighten(color, row * 0.03 + (column % 3 ? 0 : 0.1)),
        stroke: darken(color, 0.16),
        strokeWidth: 3,
      });
    });
  });
}

function roof({ roof: color, timber }: Theme): Shapes {
  const { run, rise } = ROOF;
  const [start, end] = [-THICK - 0.3, DEPTH + THICK + 0.3];
  // Ridge and eaves list matching points, so that index 1 of both is the corner where the two
  // slopes meet. The slopes share that edge and leave no gap.
  const ridge = [
    iso(start, -run, EAVES + rise),
    iso(WIDTH + run, -run, EAVES + rise),
    iso(WIDTH + run, end, EAVES + rise),
  ] as const;
  const eaves = [iso(start, 0, EAVES), iso(WIDTH, 0, EAVES), iso(WIDTH, end, EAVES)] as const;
  const first = [eaves[0], eaves[1], ridge[1], ridge[0]];
  const second = [eaves[1], eaves[2], ridge[2], ridge[1]];
  const shaded = darken(color, 0.1);
  const trim = { stroke: lighten(color, 0.55), strokeWidth: 18 };
  const gable = { fill: PALETTE.cream, stroke: timber, strokeWidth: 10 };
  // The gable ends and their windows come first, then the slopes, then the trim over their edges.
  // Each slope has a dark ground under its tiles. In the first, share 1 gives y = 0 at `EAVES`,
  // and share 0 gives y = `-run` at `EAVES + rise`.
  return [
    polygon([iso(-THICK, 0, 0), iso(-THICK, -run, 0), iso(-THICK, -run, EAVES + rise), iso(-THICK, 0, EAVES)], {
      ...gable,
      fill: darken(PALETTE.cream, 0.1),
    }),
    polygon(
      [
        iso(WIDTH, DEPTH + THICK, 0),
        iso(WIDTH + run, DEPTH + THICK, 0),
        iso(WIDTH + run, DEPTH + THICK, EAVES + rise),
        iso(WIDTH, DEPTH + THICK, EAVES),
      ],
      gable,
    ),
    alongY(-THICK, -run / 2, SILL, archedWindow(timber)),
    alongX(WIDTH + run / 2, DEPTH + THICK, SILL, archedWindow(timber)),
    clip(
      polygon(first, color),
      polygon(first, darken(color, 0.2)),
      slope(WIDTH, color, (along, down) => iso(along, -run * (1 - down), EAVES + rise * (1 - down))),
    ),
    clip(
      polygon(second, color),
      polygon(second, darken(color, 0.3)),
      slope(DEPTH, shaded, (along, down) => iso(WIDTH + run * (1 - down), along, EAVES + rise * (1 - down))),
    ),
    path(`M${eaves[0]} ${ridge.join(' ')} ${eaves[2]}M${eaves[1]} ${ridge[1]}`, trim),
  ];
}

/** Drawn around the middle of its sill. */
function archedWindow(timber: string): Shapes {
  // The pane is 88 wide and 174 tall, 130 straight and 44 of arch. The upright bar stops at 172,
  // inside the frame.
  const pane = path('M-44 0v-130a44 44 0 0 1 88 0v130Z', { fill: PALETTE.sky, stroke: timber, strokeWidth: 10 });
  return [pane, rect(-3, -172, 6, 172, timber), rect(-44, -96, 88, 6, timber), rect(-58, 0, 116, 14, timber, 6)];
}

/** The striped band under the eaves, `cells` long, above its origin. */
function valance(cells: number, { awning, timber }: Theme): Shapes {
  const stripes = times(cells, (n) =>
    path(
      `M${n * CELL} ${-VALANCE - 6}h${CELL}v${VALANCE - 21}a27 25 0 0 1 ${-CELL} 0Z`,
      n % 2 ? PALETTE.white : awning,
    ),
  );
  // The backing reaches one pixel below the origin, so no line shows between it and the wall top.
  return [
    rect(0, -VALANCE - 14, cells * CELL, VALANCE + 15, darken(timber, 0.1)),
    stripes,
    rect(0, -VALANCE - 18, cells * CELL, 18, lighten(timber, 0.2)),
  ];
}

/** A post at a wall's open end, with a rose climbing it. */
function post(x: number, y: number, theme: Theme): Shapes {
  // Leaves and roses share this curve. A rose comes every 70 pixels and a leaf every 36, so rose n
  // takes the sway of leaf 2n and stays on the stem.
  const sway = (n: number) => Math.round(Math.sin(n * 1.3) * 15);
  const leaves = times(15, (n) => circle(sway(n), -n * 36 - 20, 21, n % 2 ? theme.bush : darken(theme.bush, 0.12)));
  const roses = times(8, (n) => blossom(sway(2 * n) + 3, -n * 70 - 34, 15, theme.flowers[n % 2 ? 1 : 0]));
  return [
    isoBox({ x, y, width: THICK, depth: THICK, height: EAVES }, theme.timber),
    standing(x, y + THICK, 0, leaves, roses),
  ];
}

function sign({ awning, timber, bush: leaves, flowers }: Theme): Shapes {
  // Sixteen steps of 22.5 degrees close the circle. The leaves lie under the board's discs and the
  // blooms over its rim.
  const wreath = times(16, (n) => group({ rotate: n * 22.5 }, circle(0, -104, 21, leaves)));
  const blooms = times(8, (n) => group({ rotate: n * 45 }, blossom(0, -106, 17, flowers[n % 2 ? 2 : 1])));
  return standing(
    WIDTH,
    0,
    EAVES + 70,
    wreath,
    circle(0, 0, 96, timber),
    circle(0, 0, 85, awning),
    circle(0, 0, 75, PALETTE.cream),
    blooms,
    iconAt('bouquet', 0, 0, 112),
  );
}

export function housePicture(theme: Theme): Picture {
  const chimney = { x: 5, y: -2.8, width: 1.5, depth: 1.2 };
  const drawing = [
    plinth(theme),
    roof(theme),
    room(theme),
    isoBox({ ...chimney, z: EAVES + 70, height: 130 }, PALETTE.sand),
    isoBox({ x: 4.85, y: -2.95, width: 1.8, depth: 1.5, z: EAVES + 200, height: 22 }, theme.timber),
    alongX(0, 0, TOP, valance(WIDTH, theme)),
    alongY(WIDTH, 0, TOP, valance(DEPTH, theme)),
    post(-THICK, -THICK, theme),
    post(WIDTH, DEPTH, theme),
    standing(-1.2, -2, 0, bush(theme.bush, theme.flowers[0])),
    standing(WIDTH + 2.2, DEPTH + 1.1, 0, bush(theme.bush, theme.flowers[0])),
    sign(theme),
  ];
  // The floor point (0, 0) lands at (220, 1500) on the canvas. Whatever is drawn outside the box
  // is lost, so a taller roof or sign needs a larger box.
  const { left, top, width, height } = HOUSE_BOX;
  return resize(picture(width, height, group({ x: -left, y: -top }, drawing)), PIXELS);
}

/**
 * Box pixels for each picture pixel, 2100 / 1600 = 1.3125. Whoever places the picture must enlarge
 * it by this.
 */
export const HOUSE_SCALE = HOUSE_BOX.width / PIXELS;
