/*
 * Draws the shop's facilities, railings and field states as isometric units built from flat SVG
 * shapes. The facility and field helpers look up a footprint and pass the shapes on in painting
 * order. Nothing here sorts by depth, so overlapping parts must be listed from the far side (low
 * y, high x) to the near side (high y, low x). The faces on view are the high y one, decorated
 * through alongX, and the low x one, decorated through alongY; both count y downwards from the
 * height they are given.
 */
import { iconAt } from '../../art/icon';
import { alongX, alongY, CELL, iso, isoFloor, isoShadow, onFloor, standing } from '../../art/iso';
import { darken, lighten, PALETTE } from '../../art/palette';
import {
  circle,
  ellipse,
  group,
  heart,
  line,
  path,
  polygon,
  rect,
  ring,
  type Shapes,
  sparkle,
  times,
} from '../../art/svg';
import type { FlowerKey } from '../../flowers/catalogue';
import { floorUnit, type UnitShape } from '../../map/defineUnits';
import { type DefaultUnitId, FOOTPRINTS, Unit } from '../../map/layout';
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
  table,
  WALNUT,
  ZINC,
} from './pieces';

/**
 * The footprint comes from the shared layout table, so a drawing has to fit the cells reserved for
 * its id there. The shapes keep their order, and the first one is painted lowest.
 */
function facility(id: DefaultUnitId, height: number, ...shapes: Shapes[]): UnitShape {
  return floorUnit({ ...FOOTPRINTS[id], height, margin: 44 }, shapes);
}

/** A strip of cloth that ends in half circles, hanging from y = 0. */
function scallops(width: number, drop: number, count: number, colors: readonly string[]): Shapes {
  // Each strip goes down by drop and closes with a half circle of radius step / 2, so the cloth
  // reaches drop + step / 2. With width 80, count 4 and drop 10, a step is 20 and the lowest point
  // is at 20. Colours repeat by index, and an empty list falls back to ivory.
  const step = width / count;
  return times(count, (n) =>
    path(`M${n * step} 0v${drop}a${step / 2} ${step / 2} 0 0 0 ${step} 0V0Z`, colors[n % colors.length] ?? IVORY),
  );
}

export function salesTable(wood: string, cloth: string): UnitShape {
  const top = area(0.05, 0.05, 2.9, 1.9);
  // The cloth block spans 70 to 78 and so swallows the table top at 76. The scallops hang from 71,
  // just inside the block's lower edge, which leaves no gap. The low x side gets the darker cloth
  // as shading.
  return facility(
    Unit.SalesTable,
    84,
    isoShadow(inset(top, 0.1)),
    table(top, 76, wood),
    block(top, 70, 78, cloth),
    alongY(top.x, top.y, 71, scallops(top.depth * CELL, 10, 5, [darken(cloth, 0.16)])),
    alongX(top.x, top.y + top.depth, 71, scallops(top.width * CELL, 10, 7, [cloth])),
    onFloor(
      1.5,
      1,
      78,
      ring(14, circle(0, -36, 8, PALETTE.white)),
      circle(0, 0, 37, PALETTE.white),
      circle(0, 0, 28, { stroke: cloth }),
    ),
  );
}

export function arrangingTable(wood: string, paper: string): UnitShape {
  const top = area(0.05, 0.05, 1.9, 3.9);
  const body = inset(top, 0.12);
  // Drawers repeat every 61 units. The knob is at the panel's centre: for n = 1 the panel runs
  // from 71 to 125 and the knob sits at 98.
  const drawer = (n: number) => [
    panel(10 + n * 61, 8, 54, 24, darken(wood, 0.06), darken(wood, 0.3), 2),
    circle(37 + n * 61, 20, 4, PALETTE.gold),
  ];
  // The legs reach 40 while the body starts at 34, so the overlap hides the joint. Everything on
  // the table uses 86, the height of the top block; change both together. The paper comes first
  // because the flowers lie on it.
  return facility(
    Unit.ArrangingTable,
    150,
    isoShadow(body),
    legs(body, 40, darken(wood, 0.1)),
    block(body, 34, 74, wood),
    alongY(body.x, body.y, 74, times(3, drawer)),
    block(top, 74, 86, lighten(wood, 0.2)),
    onFloor(
      1,
      2.1,
      86,
      group({ rotate: 14 }, rect(-36, -44, 72, 88, paper, 4), rect(-28, -36, 56, 72, lighten(paper, 0.5), 4)),
    ),
    standing(1.2, 0.6, 86, pot(22, 42, ZINC, PALETTE.teal), bunch('tulip', -40)),
    standing(
      1,
      2.1,
      86,
      line('M-30 8L14-10M-28 14L26 2', PALETTE.leafDark, 4),
      bloom('rose', 18, -12, 32),
      bloom('daisy', 30, 2, 28),
    ),
    standing(1.5, 3.4, 86, drum(14, 0, 12, PALETTE.rose), drum(12, 12, 22, PALETTE.gold)),
    standing(0.55, 3.3, 86, iconAt('scissors', 0, -6, 40)),
  );
}

const NOTE_FLOWERS: readonly FlowerKey[] = ['rose', 'sunflower', 'tulip', 'pansy', 'poppy', 'cosmos'];

export function orderBoard(wood: string, roof: string): UnitShape {
  // Notes fill rows of three and tilt alternately. For n = 4 the column is 1 and the row is 1,
  // giving x 77, y 106 and a tilt of -3. A seventh note would land at y 168, below the paper,
  // which ends at 138.
  const note = (flower: FlowerKey, n: number) =>
    group(
      { x: 31 + 46 * (n % 3), y: 44 + 62 * Math.floor(n / 3), rotate: n % 2 ? 4 : -3 },
      rect(-18, -24, 36, 48, PALETTE.white, 3),
      bloom(flower, 0, -5, 24),
      line('M-10 15H10', PALETTE.stone, 3),
    );
  // The far post at x 2.6 precedes the near one, and the board then covers both. The roof slopes
  // from 228 at the back to 216 at the front, and its scallops hang from that front edge with the
  // same start, -0.1, and the same width, 3.2 cells.
  return facility(
    Unit.OrderBoard,
    225,
    isoShadow(area(0.1, 0.3, 2.8, 0.4)),
    [2.6, 0.15].map((x) => block(area(x, 0.3, 0.25, 0.25), 0, 200, darken(wood, 0.1))),
    block(area(0.1, 0.42, 2.85, 0.18), 50, 195, wood),
    alongX(0.1, 0.6, 195, rect(7, 10, 140, 128, '#f0cf9a', 6), NOTE_FLOWERS.map(note)),
    polygon([iso(-0.1, 0.2, 228), iso(3.1, 0.2, 228), iso(3.1, 0.9, 216), iso(-0.1, 0.9, 216)], lighten(roof, 0.2)),
    alongX(-0.1, 0.9, 217, scallops(3.2 * CELL, 4, 8, [roof, IVORY])),
  );
}

/**
 * Shared by the walls and both roof slopes so that their edges meet. The same near and far serve
 * both axes, which makes the plan square, and ridge has to stay halfway between them, (0.3 + 5.7)
 * / 2 = 3, or the gable no longer matches the roof.
 */
const GREENHOUSE = { near: 0.3, far: 5.7, ridge: 3, eaves: 200, peak: 330, plinth: 40 };

/**
 * Draws one slope, from the eaves at x = edge up to the ridge, so passing near or far selects the
 * side.
 */
function greenhouseRoof(edge: number, color: string, frame: string): Shapes {
  const { near, far, ridge, eaves, peak } = GREENHOUSE;
  // The three rafters divide the slope into four equal bays, at y 1.65, 3 and 4.35.
  const rafter = (y: number) => line(`M${iso(edge, y, eaves)} ${iso(ridge, y, peak)}`, frame, 7);
  const corners = [iso(edge, near, eaves), iso(ridge, near, peak), iso(ridge, far, peak), iso(edge, far, eaves)];
  return [
    polygon(corners, { fill: color, stroke: frame, strokeWidth: 11 }),
    times(3, (n) => rafter(near + ((far - near) * (n + 1)) / 4)),
  ];
}

export function greenhouse(frame: string, roof: string): UnitShape {
  const { near, far, ridge, eaves, peak, plinth } = GREENHOUSE;
  const base = area(near, near, far - near, far - near);
  const side = base.width * CELL;
  // The glass is 160 tall, because it stops at the plinth's top instead of the ground.
  const [tall, middle] = [eaves - plinth, side / 2];
  // Each wall has four bays with one bunch in the middle of each, standing on the plinth. The
  // translucent white goes over the flowers so that they look as if they were behind glass, and
  // the frame goes on last to stay crisp. The list should hold four flowers, since a fifth would
  // be centred beyond the wall.
  const glazing = (glass: string, flowers: readonly FlowerKey[]) => [
    rect(0, 0, side, tall, glass),
    flowers.map((flower, n) => group({ x: (side * (n + 0.5)) / 4, y: tall }, bunch(flower, 0, n % 2 ? 1.05 : 1.3))),
    rect(0, 0, side, tall, { fill: PALETTE.white, opacity: 0.18 }),
    times(4, (n) => [
      rect((side * n) / 4, 0, side / 4, tall, { stroke: frame, strokeWidth: 8 }),
      line(`M${(side * n) / 4 + 18} 36l20-18`, PALETTE.white, 5, 0.8),
    ]),
    line(`M0 52H${side}`, frame, 5),
  ];
  // Shares the front wall's origin at the eaves, so upward is negative: the tip is at 200 - 330 =
  // -130.
  const gable = [
    path(`M0 0L${middle} ${eaves - peak}L${side} 0Z`, { fill: GLASS, stroke: frame, strokeWidth: 10 }),
    circle(middle, -48, 33, { fill: IVORY, stroke: frame, strokeWidth: 7 }),
    bloom('cherry', middle, -48, 48),
  ];
  // Starting from the eaves, y = 200 is the ground, so the door runs down across the plinth. Its
  // arch peaks at 70 - 46 = 24 below the eaves.
  const door = [
    path(`M${middle - 46} ${eaves}V70a46 46 0 0 1 92 0V${eaves}Z`, { fill: roof, stroke: frame, strokeWidth: 8 }),
    path(`M${middle - 28} 116V72a28 28 0 0 1 56 0V116Z`, GLASS),
    circle(middle + 28, 138, 6, PALETTE.gold),
  ];
  // The far slope comes before the walls and the near slope after the low x wall, so the roof
  // rests on that wall. The front follows with its gable and then the door, which has to cover the
  // middle panes.
  return facility(
    Unit.FlowerHouse,
    290,
    isoShadow(inset(base, -0.15)),
    block(base, 0, plinth, '#dd9a76'),
    greenhouseRoof(far, lighten(roof, 0.2), frame),
    alongY(near, near, eaves, glazing(darken(GLASS, 0.08), ['sunflower', 'rose', 'hydrangea', 'tulip'])),
    greenhouseRoof(near, lighten(roof, 0.42), frame),
    alongX(near, far, eaves, glazing(GLASS, ['peony', 'daisy', 'daisy', 'lily']), gable, door),
    standing(ridge, far, peak, circle(0, -12, 12, PALETTE.gold)),
    grounded(1.5, 6, 26, potted('poppy')),
    grounded(4.6, 6, 26, potted('pansy')),
  );
}

export function customerCounter(): UnitShape {
  const body = area(0.15, 0.5, 3.7, 1.3);
  const stripes = [PALETTE.pink, IVORY];
  // A stripe is half a cell wide, so eight span the four cells of the counter. For n = 3 it covers
  // x 1.5 to 2 in ivory. The eight scallops below use the same width and colour order, so each one
  // continues its stripe.
  const stripe = (n: number) =>
    polygon(
      [iso(n / 2, 0, 285), iso((n + 1) / 2, 0, 285), iso((n + 1) / 2, 1.5, 262), iso(n / 2, 1.5, 262)],
      stripes[n % 2] ?? IVORY,
    );
  // The posts stand behind the counter and are painted before it. The awning comes after the goods
  // because it reaches forward over them, and its scallops start at 263, tucked 1 above the front
  // edge at 262.
  return facility(
    Unit.CustomerCounter,
    270,
    isoShadow(body),
    [3.65, 0.2].map((x) => block(area(x, 0.4, 0.16, 0.16), 0, 270, IVORY)),
    block(body, 0, 80, PALETTE.mint),
    alongX(
      body.x,
      1.8,
      80,
      times(3, (n) => [
        panel(12 + n * 61, 16, 53, 50, lighten(PALETTE.mint), PALETTE.white, 3),
        heart(38 + n * 61, 42, 14, PALETTE.pink),
      ]),
    ),
    block(inset(body, -0.1), 80, 92, OAK),
    standing(3.1, 1.1, 92, potted('rose', PALETTE.sky, 0.9)),
    standing(1.9, 1.2, 92, iconAt('bellhop-bell', 0, -14, 42)),
    standing(0.8, 1.2, 92, iconAt('shopping-bags', 0, -24, 62)),
    times(8, stripe),
    alongX(0, 1.5, 263, scallops(4 * CELL, 10, 8, stripes)),
  );
}

export function upgradeSign(): UnitShape {
  // The post ends at 90, behind a board that starts at 62, so its top is never seen. The daisies
  // stand in front of the board and are painted last.
  return facility(
    Unit.UpgradeSign,
    160,
    isoShadow(area(0.6, 0.3, 0.8, 0.4)),
    block(area(0.88, 0.3, 0.24, 0.2), 0, 90, WALNUT),
    block(area(0.05, 0.45, 1.9, 0.15), 62, 156, OAK),
    alongX(
      0.05,
      0.6,
      156,
      rect(8, 8, 87, 78, IVORY, 8),
      iconAt('house-with-garden', 44, 48, 58),
      path('M80 16L96 38H87V56H73V38H64Z', { fill: PALETTE.leaf, stroke: PALETTE.white, strokeWidth: 3 }),
    ),
    standing(0.7, 0.8, 0, bunch('daisy', 0, 0.7)),
  );
}

export function likeGift(): UnitShape {
  const lid = area(0.25, 0.25, 1.5, 1.5);
  // Only the left loop of the bow is described; the right one is the same path mirrored with a
  // scale of -1.
  const loop = path('M0 0C-46-46-60 10 0 0Z', {
    fill: PALETTE.gold,
    stroke: darken(PALETTE.gold, 0.15),
    strokeWidth: 3,
  });
  // The ribbon is 0.3 wide and centred on x = 1 and y = 1, so the pieces down the sides start at
  // 0.85 to line up with the bands across the lid. The bands lie at 73, just above the lid's 72,
  // and the bow covers their crossing.
  return facility(
    Unit.LikeGift,
    100,
    isoShadow(lid),
    block(inset(lid, 0.08), 0, 56, PALETTE.pink),
    block(lid, 54, 72, PALETTE.rose),
    alongX(0.85, 1.75, 72, rect(0, 0, 16, 70, PALETTE.gold)),
    alongY(0.25, 0.85, 72, rect(0, 0, 16, 70, darken(PALETTE.gold, 0.12))),
    [area(0.85, 0.25, 0.3, 1.5), area(0.25, 0.85, 1.5, 0.3)].map((band) => isoFloor(band, PALETTE.yellow, 73)),
    standing(
      1,
      1,
      74,
      loop,
      group({ scale: [-1, 1] }, loop),
      heart(0, -2, 16, PALETTE.red),
      sparkle(56, -34, 14, PALETTE.yellow),
    ),
  );
}

export function tourCart(): UnitShape {
  const bed = area(0.5, 0.5, 3.2, 2);
  // The hub sits 36 above the ground line, and the tyre is drawn over the outer ends of the
  // spokes.
  const wheel = (x: number) =>
    group(
      { x, y: -36 },
      ring(8, line('M0 0V-33', IVORY, 4)),
      circle(0, 0, 34, { stroke: WALNUT, strokeWidth: 9 }),
      circle(0, 0, 8, PALETTE.gold),
    );
  // Listed from the back row to the front and from high x to low x, which lets nearer bunches
  // overlap those behind.
  const load: readonly (readonly [number, number, FlowerKey])[] = [
    [3.1, 1, 'sunflower'],
    [2.1, 1, 'hydrangea'],
    [1.1, 1, 'lily'],
    [3.1, 2, 'tulip'],
    [2.1, 2, 'rose'],
    [1.1, 2, 'daisy'],
  ];
  // The ivory panel reuses the points of the pink canopy's lower edge from -56 to 56, so it covers
  // the middle exactly. Move those points in both paths.
  const parasol = [
    line('M0 0V-150', IVORY, 7),
    path('M-112-140Q0-256 112-140Q84-122 56-134Q28-116 0-130Q-28-116-56-134Q-84-122-112-140Z', PALETTE.pink),
    path('M0-198Q-44-180-56-134Q-28-116 0-130Q28-116 56-134Q44-180 0-198Z', IVORY),
    circle(0, -200, 7, PALETTE.gold),
  ];
  // The parasol goes before the flowers so that they hide the foot of its pole. The wheels are
  // last, at y 2.6, just in front of the bed's face at 2.5.
  return facility(
    Unit.TourCart,
    250,
    isoShadow(bed),
    block(bed, 44, 104, PALETTE.teal),
    isoFloor(inset(bed, 0.15), darken(PALETTE.teal, 0.3), 104),
    line(`M${iso(0.5, 0.8, 90)} ${iso(-0.1, 0.8, 112)} ${iso(-0.1, 2.2, 112)} ${iso(0.5, 2.2, 90)}`, WALNUT, 8),
    standing(2.3, 1.4, 104, parasol),
    load.map(([x, y, flower]) => standing(x, y, 100, bunch(flower, 0, 1.1))),
    alongX(0.5, 2.5, 104, scallops(bed.width * CELL, 6, 8, [IVORY])),
    alongX(0.5, 2.6, 0, wheel(136), wheel(36)),
  );
}

export function npcOrderBoard(): UnitShape {
  const chalk = [
    iconAt('bouquet', 32, 38, 40),
    line('M58 28H76M58 44H72M18 74H74M18 92H58', PALETTE.white, 5, 0.85),
    heart(72, 94, 9, PALETTE.pink),
  ];
  // The back legs lean from y 0 on the ground to y 0.6 near the top, and are painted first so that
  // the front panel hides their upper ends.
  return facility(
    Unit.NpcOrderBoard,
    150,
    isoShadow(area(0.2, 0.1, 1.6, 0.7)),
    [1.75, 0.25].map((x) => line(`M${iso(x, 0.6, 140)} ${iso(x, 0, 0)}`, WALNUT, 8)),
    alongX(0.15, 0.7, 146, line('M4 100V144M88 100V144', OAK, 9), panel(4, 4, 84, 112, '#47705f', OAK, 9), chalk),
  );
}

/**
 * All railings share one footprint, height and shadow, so a new design supplies only what stands
 * on it.
 */
function railing(...face: Shapes[]): UnitShape {
  return facility(Unit.Railing, 80, isoShadow(area(0.1, 0.4, 2.8, 0.2)), face);
}

export function picketFence(): UnitShape {
  // Pickets are 16 wide and repeat every 27, so the sixth ends at 6 + 135 + 16 = 157, inside the
  // 162 long rails.
  const picket = (n: number) =>
    path(`M${6 + n * 27} 0V-56l8-12l8 12V0Z`, { fill: PALETTE.white, stroke: PALETTE.sand });
  return railing(alongX(0, 0.5, 0, line('M0-20H162M0-44H162', PALETTE.sand, 8), times(6, picket)));
}

export function planterFence(): UnitShape {
  const flowers: readonly FlowerKey[] = ['tulip', 'narcissus', 'cosmos'];
  const trough = area(0.05, 0.15, 2.9, 0.7);
  // The flowers stand at 34, slightly below the soil at 36, and run from x 2.45 down to 0.55.
  return railing(
    block(trough, 0, 36, OAK),
    isoFloor(inset(trough, 0.1), PALETTE.soil, 36),
    flowers.map((flower, n) => standing(2.45 - n * 0.95, 0.5, 34, bunch(flower, 0, 0.85))),
  );
}

export function roseTrellis(): UnitShape {
  // Each arch is as wide as the spacing, 52, so neighbours share a post: the first ends at x 55,
  // where the second begins. The middle spike rises to 72, the arch's crown, 46 + 26.
  const arch = (n: number) => line(`M${3 + n * 52} 0V-46a26 26 0 0 1 52 0V0M${29 + n * 52} 0V-72`, PALETTE.navy, 5);
  const rose = (n: number) => [
    leaf(14 + n * 33, -44, 24, n % 2 ? 110 : -60),
    bloom('rose', 14 + n * 33, n % 2 ? -34 : -54, 26),
  ];
  return railing(alongX(0, 0.5, 0, times(3, arch), line('M3-20H159', PALETTE.navy, 5), times(5, rose)));
}

// Fields

const BED = area(-0.25, -0.25, 3.5, 3.5);
/**
 * The 0.2 left on each side is the bed's wooden rim. Owned, damp, locked and for sale fields all
 * use this rectangle, so their soil lines up.
 */
const SOIL = inset(BED, 0.2);
/**
 * Soil, furrows and the selection lie at this height. Locked and for sale fields stay at ground
 * level because they have no raised bed.
 */
const BED_HEIGHT = 14;

/**
 * Unlike facility, this passes no margin.
 */
function field(...shapes: Shapes[]): UnitShape {
  return floorUnit({ ...FOOTPRINTS[Unit.Field], height: 24 }, shapes);
}

function furrows(color: string): string {
  // Four lines at y 24, 64, 104 and 144. Owned and damp soil both call this, so their furrows
  // coincide.
  return onFloor(
    SOIL.x,
    SOIL.y,
    BED_HEIGHT,
    times(4, (n) => line(`M18 ${24 + n * 40}H150`, color, 13)),
  );
}

function tufts(color: string): Shapes {
  // Kept near the corners so that the middle stays free for the lock or the sign.
  const spots = [
    [0.4, 0.5],
    [2.5, 0.6],
    [0.6, 2.5],
    [2.4, 2.5],
  ] as const;
  return spots.map(([x, y]) => standing(x, y, 0, line('M-9 0l-5-12M0 0V-17M9 0l5-12', color, 5)));
}

export function ownedField(): UnitShape {
  return field(
    isoShadow(BED),
    block(BED, 0, BED_HEIGHT, OAK),
    isoFloor(SOIL, '#b57d52', BED_HEIGHT),
    furrows('#a06a44'),
  );
}

export function lockedField(): UnitShape {
  const turf = { fill: PALETTE.leafDark, stroke: PALETTE.leafDark, strokeWidth: 14, opacity: 0.3 };
  // The lock is lightened colour by colour and then faded as a group, so its overlapping parts do
  // not show through one another.
  return field(
    isoFloor(SOIL, turf),
    tufts(PALETTE.leafDark),
    standing(
      1.5,
      1.5,
      0,
      group(
        { opacity: 0.7 },
        iconAt('locked', 0, -12, 54, (color) => lighten(color, 0.45)),
      ),
    ),
  );
}

export function fieldForSale(): UnitShape {
  const sign = [
    line('M0 0V-30', WALNUT, 9),
    rect(-38, -84, 76, 56, { fill: IVORY, stroke: OAK, strokeWidth: 7 }, 10),
    line('M-15-56H15M0-71V-41', PALETTE.leaf, 10),
  ];
  // The small ellipse is the disturbed earth around the post and has to lie beneath it.
  return field(
    isoFloor(SOIL, { fill: '#cfa878', stroke: '#cfa878', strokeWidth: 14 }),
    tufts(PALETTE.leaf),
    standing(1.5, 1.5, 0, ellipse(0, 0, 20, 9, '#b57d52'), sign),
  );
}

/** Laid over an owned field. */
export function dampSoil(): UnitShape {
  const glints = [
    [0.5, 0.9],
    [2.4, 1.6],
    [1, 2.4],
  ] as const;
  // Covers exactly the soil of the owned field and leaves that field's rim and shadow visible. The
  // furrows are drawn again because the new soil hides the old ones.
  return field(
    isoFloor(SOIL, '#7d5138', BED_HEIGHT),
    furrows('#68412e'),
    glints.map(([x, y]) => standing(x, y, BED_HEIGHT, ellipse(0, 0, 10, 4, { fill: PALETTE.sky, opacity: 0.6 }))),
  );
}

export function fieldSelection(): UnitShape {
  // The 8 wide gold line goes over the 16 wide white one, which leaves 4 of white on either side
  // of it. The reverse order would hide the gold.
  const rim = (stroke: string, strokeWidth: number) => isoFloor(BED, { stroke, strokeWidth }, BED_HEIGHT);
  return field(
    isoFloor(BED, { fill: PALETTE.yellow, opacity: 0.22 }, BED_HEIGHT),
    rim(PALETTE.white, 16),
    rim(PALETTE.gold, 8),
  );
}
