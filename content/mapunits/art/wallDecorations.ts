/*
 * Draws the decorations that hang on a wall, each as a wallUnit() with its size in cells followed
 * by its shapes. Coordinates are pixels from the top left at 54 to a cell, so a piece three cells
 * wide has its middle at x = 81. Later shapes cover earlier ones, and many drawings rely on that
 * to hide edges and joints. The functions take no arguments and share no state; goods.ts calls
 * them once and gives them their ids by their order there.
 */
import { iconAt } from '../../art/icon';
import { PALETTE } from '../../art/palette';
import { circle, clip, ellipse, group, line, path, polar, rect, ring, star, times } from '../../art/svg';
import type { FlowerKey } from '../../flowers/catalogue';
import { type UnitShape, wallUnit } from '../../map/defineUnits';
import { bloom, bunch, GLASS, IVORY, leaf, OAK, panel, potted, WALNUT } from './pieces';

const { gold, ink, leafDark, leafLight, lilac, mint, navy, pink, rose, sky, white, yellow } = PALETTE;

export function sunflowerPicture(): UnitShape {
  return wallUnit(
    3,
    3,
    panel(22, 10, 118, 142, '#fdeab0', gold, 13),
    group({ x: 81, y: 138 }, rect(-17, -38, 34, 38, navy, 10), bunch('sunflower', -36, 1.2)),
  );
}

export function seaPicture(): UnitShape {
  // The waves end at x = 154, two pixels beyond the view.
  const view = [
    rect(10, 12, 142, 84, sky),
    circle(120, 36, 13, yellow),
    path('M10 70q18-10 36 0t36 0t36 0t36 0V96H10Z', PALETTE.blue),
    iconAt('sailboat', 62, 52, 52),
  ];
  // The frame repeats the view's rectangle and comes last, so its 11 pixel stroke covers the
  // view's edges and the overhang of the waves.
  return wallUnit(3, 2, view, rect(10, 12, 142, 84, { stroke: WALNUT, strokeWidth: 11 }, 3));
}

export function archedWindow(): UnitShape {
  // Used twice, to clip the landscape and to draw the window frame. It is a closed path, so the
  // glazing bars can be appended to it as further strokes.
  const opening = 'M40 190V90Q40 20 135 20T230 90V190Z';
  // Only the left curtain is drawn. The right one is its mirror image, x becoming 270 - x, so 270
  // must stay the width of the five cells.
  const curtain = [path('M14 14H84Q80 96 40 128L52 196H14Z', pink), line('M16 126H42', gold, 8)];
  const outside = [
    rect(40, 20, 190, 170, sky),
    iconAt('cloud', 168, 66, 62),
    ellipse(90, 200, 110, 54, leafLight),
    ellipse(210, 204, 90, 46, PALETTE.leaf),
  ];
  return wallUnit(
    5,
    4,
    clip(path(opening, white), outside),
    line(`${opening}M135 20V190M40 108H230`, white, 10),
    curtain,
    group({ x: 270, scale: [-1, 1] }, curtain),
    line('M8 12H262', WALNUT, 9),
    rect(26, 192, 218, 16, OAK, 5),
  );
}

/**
 * The petals reach in to 32 from the middle, and the white face of radius 50 is drawn over them so
 * that only their outer ends show. The hands stand at about four o'clock.
 */
export function flowerClock(): UnitShape {
  return wallUnit(
    3,
    3,
    group(
      { x: 81, y: 81 },
      ring(10, circle(0, -52, 20, mint)),
      circle(0, 0, 50, white),
      ring(12, circle(0, -40, 3, WALNUT)),
      line('M0-30V0L20 10', ink, 6),
      circle(0, 0, 6, rose),
    ),
  );
}

export function wallShelf(): UnitShape {
  const flowers: readonly FlowerKey[] = ['pansy', 'daisy', 'tulip'];
  // The pots are placed at 72, above the board's top at 76, because a pot's rounded foot hangs
  // about 6 pixels below its origin at this scale. An undefined colour gives the outer two
  // potted()'s terracotta.
  return wallUnit(
    3,
    2,
    line('M30 86v18l16-18M132 86v18l-16-18', WALNUT, 6),
    rect(4, 76, 154, 12, OAK, 4),
    flowers.map((flower, n) => group({ x: 31 + n * 50, y: 72 }, potted(flower, n === 1 ? sky : undefined, 0.72))),
  );
}

export function wreath(): UnitShape {
  const flowers: readonly FlowerKey[] = ['rose', 'daisy', 'cosmos'];
  // Nine heads at 40 degrees close the circle, with each flower coming round three times. The
  // remainder is always a valid index, so the fallback only satisfies the type checker.
  const heads = times(9, (n) => bloom(flowers[n % flowers.length] ?? 'rose', ...polar(50, n * 40), 32));
  return wallUnit(
    3,
    3,
    group(
      { x: 81, y: 78 },
      circle(0, 0, 50, { stroke: leafDark, strokeWidth: 20 }),
      ring(14, leaf(0, -52, 32, 62)),
      heads,
      iconAt('ribbon', 0, 54, 52),
    ),
  );
}

export function bunting(): UnitShape {
  const colors = [rose, gold, mint, sky, lilac];
  // Height and tilt follow the sagging string, which is at its lowest in the middle: the flags
  // hang at y = 22, 37, 42, 37 and 22 and turn by 18, 9, 0, -9 and -18 degrees. Changing the
  // string's curve means changing these too.
  const flag = (n: number) =>
    group(
      { x: 29 + n * 53, y: 22 + (4 - (n - 2) ** 2) * 5, rotate: (2 - n) * 9 },
      path('M-21 0H21L0 50Z', colors[n] ?? rose),
      star(0, 16, 8, white),
    );
  return wallUnit(5, 2, line('M4 12Q135 72 266 12', WALNUT, 4), times(5, flag));
}

export function wallMirror(): UnitShape {
  // The glass is centred at 112, a little below the middle of the four cells, which leaves room
  // for the peony above the frame.
  return wallUnit(
    3,
    4,
    group(
      { x: 81, y: 112 },
      ellipse(0, 0, 54, 86, { fill: GLASS, stroke: gold, strokeWidth: 13 }),
      line('M-26-10L10-54M-16 22L26-30', white, 8),
      leaf(0, -86, 40, -80),
      leaf(0, -86, 40, 80),
      bloom('peony', 0, -88, 42),
    ),
  );
}

export function wallLamp(): UnitShape {
  return wallUnit(
    1,
    2,
    circle(27, 42, 42, { fill: yellow, opacity: 0.3 }),
    circle(27, 92, 11, WALNUT),
    line('M27 92V64', WALNUT, 6),
    path('M8 26H46L39 66H15Z', { fill: IVORY, stroke: WALNUT, strokeWidth: 5 }),
    path('M4 26L27 6L50 26Z', WALNUT),
    ellipse(27, 48, 7, 11, gold),
  );
}
