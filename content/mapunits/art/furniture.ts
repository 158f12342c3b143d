/*
 * Draws the movable furniture, ornaments and carpets as isometric units whose sizes are given in
 * cells. Solid pieces are stacked from blocks, drums and tables between a lower and an upper
 * height, and flat details are then laid on their faces. Painting order alone decides what hides
 * what, so far parts are listed before near ones and contents before the bars or frames in front
 * of them. Cupboard-like pieces share one helper that adds a top slab, and objects placed on them
 * must allow for its thickness.
 */
import { iconAt } from '../../art/icon';
import { type Area, alongX, CELL, isoShadow, onFloor, standing } from '../../art/iso';
import { darken, lighten, PALETTE } from '../../art/palette';
import { circle, ellipse, group, heart, line, path, rect, ring, type Shapes, times } from '../../art/svg';
import type { FlowerKey } from '../../flowers/catalogue';
import { floorUnit, type UnitShape } from '../../map/defineUnits';
import {
  area,
  block,
  bloom,
  bunch,
  drum,
  GLASS,
  grounded,
  IVORY,
  inset,
  leaf,
  legs,
  OAK,
  panel,
  pot,
  potted,
  TERRACOTTA,
  table,
  WALNUT,
  ZINC,
} from './pieces';

const { blue, blush, gold, leafDark, lilac, mint, navy, orange, pink, red, rose, sky, teal, white, yellow } = PALETTE;

/**
 * Takes the footprint directly instead of looking it up, so a piece's size is stated where it is
 * drawn.
 */
function unit(width: number, depth: number, height: number, ...shapes: Shapes[]): UnitShape {
  return floorUnit({ width, depth, height }, shapes);
}

/** A cupboard with a drawing on its front, whose (0, 0) is the front's top left corner. */
function cupboard(base: Area, height: number, color: string, ...front: Shapes[]): Shapes {
  // The slab on top is 9 thick and juts out 0.06 on each side, so things standing on the piece
  // belong at height + 9: the dresser is 102 high and its mirror starts at 111. It is painted last
  // and covers the top edge of the front.
  return [
    isoShadow(base),
    block(base, 0, height, color),
    alongX(base.x, base.y + base.depth, height, front),
    block(inset(base, -0.06), height, height + 9, color),
  ];
}

function upholstered(seats: number, color: string, cushion: string): UnitShape {
  // One seat takes 2 cells; any other count takes 4 and shares that width.
  const width = seats === 1 ? 2 : 4;
  const base = area(0.1, 0.2, width - 0.2, 1.6);
  const arm = (x: number) => block(area(x, 0.5, 0.3, 1.3), 12, 72, color);
  // The 0.6 is the two arms, 0.3 each. The sofa has (3.8 - 0.6) / 2 = 1.6 per seat and the
  // armchair 1.2.
  const seatWidth = (base.width - 0.6) / seats;
  const seat = (n: number) => {
    // Counts down from the far end so that nearer seats are painted later. On the sofa, seat 0
    // starts at x 2 and seat 1 at 0.4, right beside the near arm.
    const x = 0.4 + (seats - 1 - n) * seatWidth;
    return [
      block(area(x + 0.03, 0.55, seatWidth - 0.06, 1.25), 34, 50, lighten(color, 0.25)),
      alongX(x + seatWidth / 2, 0.7, 50, rect(-23, -46, 46, 44, cushion, 12), heart(0, -23, 12, color)),
    ];
  };
  // The far arm goes before the seats and the near arm after them, since it hides part of the
  // nearest cushion.
  return unit(
    width,
    2,
    115,
    isoShadow(base),
    legs(base, 14, WALNUT),
    block(base, 12, 34, color),
    block({ ...base, depth: 0.35 }, 34, 112, color),
    arm(width - 0.4),
    times(seats, seat),
    arm(0.1),
  );
}

function books(count: number, bottom: number, shift: number): Shapes {
  const colors = [rose, teal, gold, navy, IVORY, orange, lilac];
  return times(count, (n) => {
    // Gives heights of 34, 40 or 46 in a fixed pattern, so the same shelf looks the same on every
    // drawing. With shift 0 the first books are 34, 40 and 46 high. Subtracting the height from
    // bottom keeps them all standing on the board.
    const height = 34 + ((n * 7 + shift) % 3) * 6;
    return rect(14 + n * 17, bottom - height, 15, height, colors[(n + shift) % colors.length] ?? rose, 2);
  });
}

// Furniture

export function chair(): UnitShape {
  const seat = area(0.4, 0.4, 1.2, 1.2);
  const back = [
    line('M5 0V-72M60 0V-72', OAK, 9),
    rect(0, -80, 65, 34, lighten(OAK, 0.1), 12),
    heart(32, -62, 11, WALNUT),
    line('M5-24H60', OAK, 7),
  ];
  // The cushion comes after the back so that it covers the lower ends of the uprights, which start
  // at 48, just under the seat's top.
  return unit(
    2,
    2,
    115,
    isoShadow(seat),
    table(seat, 50, OAK),
    alongX(0.4, 0.5, 48, back),
    block(inset(seat, 0.18), 50, 57, PALETTE.leafLight),
  );
}

export function stool(): UnitShape {
  // Spread around y -50, the top of the red drum. The zero defaults only satisfy the type checker,
  // as each pair is complete.
  const dots = [
    [-18, -52],
    [12, -58],
    [20, -46],
    [-4, -43],
  ].map(([x = 0, y = 0]) => ellipse(x, y, 7, 4, white));
  return unit(1, 1, 60, grounded(0.5, 0.5, 32, drum(19, 0, 36, IVORY), drum(38, 38, 50, red), dots));
}

export const armchair = () => upholstered(1, teal, IVORY);
export const sofa = () => upholstered(2, pink, white);

export function desk(): UnitShape {
  const top = area(0.1, 0.2, 2.8, 1.6);
  // Each knob is centred on its panel: the first panel spans 5 to 49 by 6 to 28, which puts the
  // knob at 27, 17.
  const drawers = times(2, (n) => [
    panel(5, 6 + n * 28, 44, 22, lighten(WALNUT, 0.15), darken(WALNUT), 2),
    circle(27, 17 + n * 28, 4, gold),
  ]);
  const lamp = [ellipse(0, 0, 14, 7, gold), line('M0 0V-34', gold, 5), path('M-24-32Q0-72 24-32Z', leafDark)];
  // The drawer block at high x is painted before the legs at low x. Both reach 66, 2 into the
  // table top, which hides the joints. Paper and lamp rest on the top at 76.
  return unit(
    3,
    2,
    120,
    isoShadow(top),
    block(area(1.8, 0.3, 1, 1.4), 0, 66, WALNUT),
    alongX(1.8, 1.7, 66, drawers),
    legs(area(0.2, 0.3, 0.2, 1.4), 66, WALNUT),
    block(top, 64, 76, WALNUT),
    onFloor(0.6, 0.8, 76, rect(0, 0, 66, 42, white, 3), line('M33 0V42M8 12H25M8 24H25M41 12H58', PALETTE.stone, 2)),
    standing(2.4, 0.7, 76, lamp),
  );
}

export function teaTable(): UnitShape {
  // The foot, stem and top are drums stacked upwards, with the stem running 2 into the top. The
  // teapot and cake follow, drawn over the top's surface.
  return unit(
    2,
    2,
    100,
    grounded(
      1,
      1,
      56,
      drum(28, 0, 6, PALETTE.stone),
      drum(6, 6, 64, PALETTE.stone),
      drum(66, 62, 72, blush, white),
      iconAt('teapot', -14, -94, 56),
      iconAt('shortcake', 30, -76, 34),
    ),
  );
}

export function bookshelf(): UnitShape {
  // The dark recess ends at 66 + n * 66, the same line that the books take as their bottom. The
  // shelves hold 7, 5 and 7 books, each with a different shift so that the rows do not look alike.
  // The tallest book, 46, fits the 56 high opening.
  const shelf = (n: number) => [
    rect(9, 10 + n * 66, 133, 56, darken(OAK, 0.4), 3),
    books(7 - (n % 2) * 2, 66 + n * 66, n * 2),
  ];
  return unit(3, 1, 225, cupboard(area(0.1, 0.1, 2.8, 0.8), 210, OAK, times(3, shelf)));
}

export function flowerStand(): UnitShape {
  // Pots run from x 2.4 down to 0.6, so nearer ones overlap those behind. The higher back step has
  // to be drawn before the lower front one.
  const step = (y: number, top: number, flowers: readonly FlowerKey[]) => [
    table(area(0.1, y, 2.8, 0.85), top, IVORY),
    flowers.map((flower, n) => standing(2.4 - n * 0.9, y + 0.42, top, potted(flower, n % 2 ? sky : TERRACOTTA, 0.8))),
  ];
  return unit(
    3,
    2,
    165,
    isoShadow(area(0.2, 0.2, 2.6, 1.6)),
    step(0.1, 96, ['sunflower', 'hydrangea', 'lily']),
    step(1.05, 40, ['tulip', 'daisy', 'poppy']),
  );
}

export function dresser(): UnitShape {
  const drawer = (n: number) => [
    panel(8, 8 + n * 30, 81, 24, lighten(lilac, 0.4), white, 2),
    circle(48, 20 + n * 30, 4, gold),
  ];
  // Coordinates are negative because the mirror rises from the dresser's top; its lowest point,
  // -48 + 44, stays just above it.
  const mirror = [
    ellipse(48, -48, 33, 44, { fill: GLASS, stroke: gold, strokeWidth: 7 }),
    line('M34-52l16-20M42-36l18-22', white, 4),
  ];
  return unit(
    2,
    1,
    200,
    cupboard(area(0.1, 0.1, 1.8, 0.8), 102, lilac, times(3, drawer)),
    alongX(0.1, 0.35, 111, mirror),
  );
}

export function piano(): UnitShape {
  const body = area(0.1, 0.2, 2.8, 0.8);
  // Every fourth black key is left out: n = 3 and n = 7 give an empty string, which leaves nine
  // keys in groups of three.
  const keys = [
    rect(0, 0, 140, 26, white),
    times(11, (n) => (n % 4 === 3 ? '' : rect(7 + n * 12, 0, 6, 16, PALETTE.ink))),
  ];
  const score = [
    rect(50, 14, 52, 38, IVORY, 3),
    iconAt('musical-notes', 76, 33, 28),
    line('M62 134v8M76 134v8M90 134v8', gold, 6),
  ];
  // The keyboard is a separate table in front of the case, so it comes after the case and the keys
  // go on its top at 78. The pot stands at 155, the case's 146 plus the slab.
  return unit(
    3,
    2,
    165,
    cupboard(body, 146, navy, score),
    table(area(0.1, 1, 2.8, 0.65), 78, navy),
    onFloor(0.2, 1.1, 78, keys),
    standing(2.4, 0.6, 155, potted('rose', white, 0.55)),
  );
}

export function bench(): UnitShape {
  const seat = area(0.1, 0.1, 2.8, 0.85);
  // The two slats are painted over the uprights, at y -62 and -37, and the daisy goes on top of
  // both.
  return unit(
    3,
    1,
    110,
    isoShadow(seat),
    table(seat, 46, leafDark, yellow),
    alongX(
      0.1,
      0.2,
      46,
      line('M14 0V-58M137 0V-58', leafDark, 8),
      times(2, (n) => rect(0, -62 + n * 25, 151, 18, gold, 7)),
      bloom('daisy', 76, -52, 30),
    ),
  );
}

export function till(): UnitShape {
  const stripes = times(7, (n) => rect(8 + n * 20, 10, 14, 64, n % 2 ? white : lighten(orange, 0.4), 4));
  // Starts at 91, the counter's 82 plus its slab. The keys lie on the lower block's top at 112 in
  // rows of three, so n = 4 is at 18, 11.
  const register = [
    block(area(0.6, 0.6, 1, 0.8), 91, 112, mint),
    block(area(0.65, 0.6, 0.9, 0.3), 112, 146, mint),
    alongX(0.65, 0.9, 146, rect(7, 6, 34, 16, PALETTE.ink, 3)),
    onFloor(
      0.75,
      1.05,
      112,
      times(6, (n) => circle(4 + (n % 3) * 14, Math.floor(n / 3) * 11, 4, white)),
    ),
  ];
  // The pot at x 2.3 is farther away than the register and is therefore painted first.
  return unit(
    3,
    2,
    140,
    cupboard(area(0.1, 0.35, 2.8, 1.3), 82, orange, stripes),
    standing(2.3, 1, 91, potted('narcissus', white, 0.7)),
    register,
  );
}

export function fireplace(): UnitShape {
  // Rows of four, with odd rows moved 5 to the right to break the joints. For n = 5 the column is
  // 1 and the row is 1, giving x 4 + 36 + 5 = 45 and y 39.
  const bricks = times(16, (n) =>
    rect(
      4 + (n % 4) * 36 + (Math.floor(n / 4) % 2) * 5,
      8 + Math.floor(n / 4) * 31,
      30,
      22,
      lighten(TERRACOTTA, 0.2),
      3,
    ),
  );
  const hearth = [
    path('M32 136V76a44 40 0 0 1 88 0V136Z', PALETTE.ink),
    iconAt('fire', 76, 100, 62),
    line('M52 130H100', WALNUT, 10),
  ];
  // The hearth is painted over the bricks, so they need no gap for it. The mantel spans 138 to 150
  // and swallows the cupboard's own slab, which ends at 145; the clock and candle therefore stand
  // at 150.
  return unit(
    3,
    1,
    175,
    cupboard(area(0.1, 0.1, 2.8, 0.8), 136, TERRACOTTA, bricks, hearth),
    block(area(0, 0, 3, 1), 138, 150, IVORY),
    standing(2.3, 0.5, 150, iconAt('mantelpiece-clock', 0, -20, 50)),
    standing(0.7, 0.5, 150, iconAt('candle', 0, -22, 48)),
  );
}

export function flowerCooler(): UnitShape {
  const flowers: readonly FlowerKey[] = ['orchid', 'rose', 'iris', 'peony'];
  // Two pots to a row: the fourth, n = 3, is at 107, 188.
  const inside = flowers.map((flower, n) =>
    group({ x: 45 + (n % 2) * 62, y: 104 + Math.floor(n / 2) * 84 }, potted(flower, ZINC, 0.7)),
  );
  // The flowers go between the glass and the grey bars, which makes them appear to be inside.
  return unit(
    3,
    2,
    220,
    cupboard(
      area(0.1, 0.3, 2.8, 1.3),
      210,
      white,
      panel(10, 26, 131, 172, GLASS, ZINC),
      inside,
      line('M10 112H141M76 26V198', ZINC, 4),
      rect(10, 6, 131, 13, pink, 6),
    ),
  );
}

// Ornaments

export function palm(): UnitShape {
  // The outermost fronds come first and the upright one last, so the middle covers the places
  // where they meet. All turn around the pot's rim at y -56, and the leaves grow from 62 to 110.
  // Every third one, starting with the first, is dark.
  const fronds = [-78, 76, -50, 48, -22, 20, 0].map((angle, n) =>
    group(
      { y: -56, rotate: angle },
      line('M0 0V-50', leafDark, 5),
      leaf(0, -34, 62 + n * 8, 0, n % 3 ? PALETTE.leaf : leafDark),
    ),
  );
  return unit(2, 2, 180, grounded(1, 1, 44, pot(38, 56, white), line('M-26-28q26 14 52 0', gold, 6), fronds));
}

export function cactus(): UnitShape {
  return unit(
    1,
    1,
    125,
    grounded(
      0.5,
      0.5,
      30,
      pot(26, 34, yellow),
      line('M0-44V-108', PALETTE.leaf, 26),
      line('M-26-92V-76q0 12 20 12M26-102V-88q0 12-20 12', PALETTE.leaf, 15),
      line('M0-50V-104', leafDark, 2),
      bloom('cosmos', 6, -122, 26),
    ),
  );
}

export function floorLamp(): UnitShape {
  // The pale glow is painted before the shade, which would otherwise be tinted by it.
  return unit(
    1,
    1,
    205,
    grounded(
      0.5,
      0.5,
      28,
      drum(22, 0, 8, WALNUT),
      line('M0-8V-150', WALNUT, 7),
      circle(0, -164, 60, { fill: yellow, opacity: 0.25 }),
      path('M-22-204H22L42-146Q0-128-42-146Z', yellow),
      line('M-42-146Q0-128 42-146', orange, 6),
    ),
  );
}

export function flowerBuckets(): UnitShape {
  // Upwards is negative, so the bunch is raised by the bucket's own height to start at its rim.
  const bucket = (x: number, y: number, flower: FlowerKey, height: number) =>
    grounded(x, y, 28, pot(25, height, ZINC, teal), bunch(flower, -height, 1.15));
  return unit(
    2,
    2,
    125,
    bucket(1.4, 0.55, 'sunflower', 70),
    bucket(0.5, 0.7, 'carnation', 46),
    bucket(1.2, 1.5, 'forgetMeNot', 38),
  );
}

export function easel(): UnitShape {
  // Drawn from the ground, so all heights are negative. The legs lean evenly towards x 49, which
  // is also the centre of the canvas and the tulip. The ledge comes last, just below the canvas's
  // edge at -64.
  return unit(
    2,
    1,
    180,
    isoShadow(area(0.3, 0.2, 1.4, 0.6)),
    alongX(
      0.1,
      0.6,
      0,
      line('M14 0L42-180M84 0L56-180', OAK, 8),
      panel(6, -160, 86, 96, white, PALETTE.sand),
      iconAt('tulip', 49, -112, 72),
      line('M2-60H96', WALNUT, 9),
    ),
  );
}

export function birdcage(): UnitShape {
  // The bird comes first so that the bars run across it. They begin at -100, the top of the gold
  // tray in the stand below.
  const cage = [
    iconAt('bird', 0, -128, 44),
    line('M-32-100V-146a32 34 0 0 1 64 0V-100M-16-96V-150q0-26 16-30q16 4 16 30V-96', gold, 3),
    circle(0, -188, 7, { stroke: gold, strokeWidth: 4 }),
  ];
  return unit(
    1,
    1,
    190,
    grounded(0.5, 0.5, 28, drum(22, 0, 7, IVORY), drum(5, 7, 92, IVORY), drum(35, 92, 100, gold), cage),
  );
}

export function catBed(): UnitShape {
  return unit(
    2,
    2,
    70,
    grounded(1, 1, 60, drum(58, 0, 22, OAK), ellipse(0, -22, 48, 25, blush), iconAt('cat', 0, -52, 84)),
  );
}

export function gramophone(): UnitShape {
  // The turntable lies at the bottom, followed by the arm and the cone, and the tilted mouth
  // finally covers the cone's open end.
  const horn = [
    ellipse(0, 0, 28, 14, PALETTE.ink),
    ellipse(0, 0, 8, 4, red),
    line('M22-4q18-30-8-44', gold, 9),
    path('M18-44L-38-44L-10-94Z', gold),
    group({ x: -24, y: -69, rotate: 28 }, ellipse(0, 0, 17, 31, yellow), ellipse(2, 0, 8, 17, orange)),
  ];
  return unit(
    2,
    2,
    165,
    isoShadow(area(0.4, 0.4, 1.2, 1.2)),
    table(area(0.35, 0.35, 1.3, 1.3), 58, WALNUT),
    block(area(0.5, 0.5, 1, 1), 58, 82, rose),
    standing(1, 1, 82, horn),
  );
}

export function grandfatherClock(): UnitShape {
  // The dark case has to precede the pendulum, whose rod and bob share x 22 with the dial.
  const face = [
    circle(22, 28, 18, IVORY),
    line('M22 16V28L31 33', PALETTE.ink, 3),
    rect(8, 58, 28, 110, darken(WALNUT, 0.4), 12),
    line('M22 62V138', gold, 3),
    circle(22, 144, 10, gold),
  ];
  return unit(1, 1, 225, cupboard(area(0.1, 0.15, 0.8, 0.7), 206, WALNUT, face));
}

export function aquarium(): UnitShape {
  const tank = area(0.2, 0.15, 2.6, 0.7);
  // Measured down from the tank's top at 139: the sand ends at 76, and 139 - 76 = 63 is the tank's
  // floor.
  const life = [
    rect(0, 66, 140, 10, PALETTE.sand),
    iconAt('coral', 24, 52, 40),
    iconAt('tropical-fish', 72, 32, 38),
    iconAt('fish', 112, 48, 28),
    circle(52, 14, 4, white),
  ];
  // The tank stands on the cabinet's slab, 54 + 9 = 63. Its block has a plain fill, so the fish
  // are painted on its front afterwards, and the lid closes the top.
  return unit(
    3,
    1,
    150,
    cupboard(
      area(0.1, 0.1, 2.8, 0.8),
      54,
      IVORY,
      times(2, (n) => panel(9 + n * 70, 9, 63, 36, white, PALETTE.sand, 3)),
    ),
    block(tank, 63, 139, sky),
    alongX(0.2, 0.85, 139, life),
    block(inset(tank, -0.04), 139, 146, blue),
  );
}

export function teddy(): UnitShape {
  return unit(2, 2, 110, grounded(1, 1, 48, iconAt('teddy-bear', 0, -52, 132), bloom('peony', 30, -106, 30)));
}

// Carpets

function carpet(width: number, depth: number, draw: (width: number, height: number) => Shapes): UnitShape {
  // Hands the drawing its size in flat units, cells times CELL, and lays the result on the floor,
  // so patterns can be drawn as if seen from above.
  return unit(width, depth, 2, onFloor(0, 0, 0, draw(width * CELL, depth * CELL)));
}

export function daisyRug(): UnitShape {
  // One side is enough because the rug is square. The petals reach from 22 to 94 from the centre;
  // the gold disc of radius 30 hides their inner ends and the mint circle of 106 holds their tips.
  return carpet(4, 4, (side) =>
    group(
      { x: side / 2, y: side / 2 },
      circle(0, 0, 106, mint),
      ring(10, ellipse(0, -58, 17, 36, white)),
      circle(0, 0, 30, gold),
    ),
  );
}

export function stripedRunner(): UnitShape {
  const colors = [sky, white, yellow, white, pink, white];
  // The ivory lines are painted first and show only at both ends, as a fringe. Stripes are 18.5
  // wide but repeat every 18, and the small overlap prevents hairline gaps.
  return carpet(5, 3, (width, height) => [
    times(10, (n) => line(`M3 ${14 + n * 15}H${width - 3}`, IVORY, 4)),
    times(13, (n) => rect(18 + n * 18, 6, 18.5, height - 12, colors[n % colors.length] ?? white)),
  ]);
}

export function roseCarpet(): UnitShape {
  // The daisies take the four corners, 50 in from each edge: n = 0 is top right, 1 top left, 2
  // bottom right and 3 bottom left.
  return carpet(6, 4, (width, height) => [
    rect(4, 4, width - 8, height - 8, '#c94f66', 14),
    rect(22, 22, width - 44, height - 44, { fill: '#e8788c', stroke: gold, strokeWidth: 6 }, 8),
    group(
      { x: width / 2, y: height / 2 },
      ellipse(0, 0, 92, 62, IVORY),
      ring(6, leaf(0, -20, 36, 0)),
      bloom('rose', 0, 0, 70),
    ),
    times(4, (n) => bloom('daisy', n % 2 ? 50 : width - 50, n < 2 ? 50 : height - 50, 34)),
  ]);
}

export function doormat(): UnitShape {
  // The hearts sit 40 apart at x 41, 81 and 121, and only the middle one is rose.
  return carpet(3, 2, (width, height) => [
    rect(6, 6, width - 12, height - 12, { fill: PALETTE.leafLight, stroke: leafDark, strokeWidth: 7 }, 22),
    times(3, (n) => heart(41 + n * 40, height / 2, 17, n === 1 ? rose : white)),
  ]);
}
