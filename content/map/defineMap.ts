/*
 * Turns a garden plan and a theme into a map: its record, its pictures, its ornament rows and, for
 * a shop, its house entry. `defineMap` gathers flat scenery, then fences, plants and benches, and
 * works out from the same garden which cells are blocked. Plans are in cells, and `mapPosition`
 * converts them where a piece or the house is placed. Pieces refer to pictures by file name, so
 * the keys of `sceneryPictures` tie the record to the files in the map's folder.
 */
import type { HouseRecord, MapRecord, SceneryPiece } from '@/game/map/data/mapFiles';
import { type Area, type Cell, cellsOf, isoFloor } from '../art/iso';
import { mix, PALETTE } from '../art/palette';
import type { Shapes } from '../art/svg';
import { type ContentFile, collect, json, type Picture } from '../pack';
import { defineUnits, floorUnit, type UnitShape } from './defineUnits';
import { type Garden, ORNAMENT_CELLS, Ornament } from './gardens';
import { HOUSE_BOX, HOUSE_SCALE, housePicture } from './house';
import { FIELD_PITCH, FLOOR_POINT, LEGAL_AREA, mapPosition, WALLPAPER_POINT } from './layout';
import * as art from './nature';
import type { Theme } from './themes';

export interface MapSource {
  /**
   * Names the map's folder, its JSON file and its key in `houseInfo`.
   */
  readonly name: string;
  readonly theme: Theme;
  readonly garden: Garden;
  /** The `house_item` id of an ornament is this plus its number. */
  readonly ornamentBase: number;
  /** A shop has a house record. Without one, the building is part of the scenery. */
  readonly isShop: boolean;
}

/** The background: larger than the legal area and than the widest view. */
const SIZE = { width: 7800, height: 5400 };
/**
 * Written into the record as a bare file name and stored under the map's folder by the same
 * constant.
 */
const GRASS = 'grass.png';
const HOUSE = 'house.png';

/**
 * The near edges belong to the area and the far ones don't, so neighbouring areas share no cell.
 * With x 0 and width 4, x runs from 0 to just under 4. A margin of 1 widens that to -1 and 5, and
 * a margin of -1 narrows it to 1 and 3.
 */
function contains({ x, y, width, depth }: Area, cell: Cell, margin = 0): boolean {
  return cell.x >= x - margin && cell.x < x + width + margin && cell.y >= y - margin && cell.y < y + depth + margin;
}

function ornamentShapes(theme: Theme): Record<Ornament, UnitShape> {
  // Ornaments stand on one cell unless told otherwise. `obstacles` reads the size from
  // `ORNAMENT_CELLS` for every kind, so a kind that grows there must pass its size here too, as
  // the fountain does.
  const upright = (height: number, margin: number, shapes: Shapes, cells = 1) =>
    floorUnit({ width: cells, depth: cells, height, margin }, art.inMiddleOf(cells, shapes));
  const tree = (kind: art.TreeKind) => upright(art.TREE_HEIGHT - 130, 110, art.tree(kind, theme));
  return {
    [Ornament.BlossomTree]: tree('blossom'),
    [Ornament.LeafyTree]: tree('leafy'),
    [Ornament.SlimTree]: tree('slim'),
    [Ornament.Lamp]: upright(art.LAMP_HEIGHT, 4, art.lamp(theme)),
    [Ornament.Bush]: upright(40, 46, art.bush(theme.bush, theme.flowers[0])),
    [Ornament.Fountain]: upright(120, 0, art.fountain(theme), ORNAMENT_CELLS[Ornament.Fountain]),
  };
}

function sceneryPictures(theme: Theme) {
  const { aroundOrigin: around, centredOn, PAVING, FENCE } = art;
  const tree = (kind: art.TreeKind) => around(160, 390, art.tree(kind, theme));
  const drift = (n: 0 | 1 | 2) => around(120, 80, art.flowerDrift(theme, theme.flowers[n], n + 1));
  const paving = (seed: number) => around(196, 110, centredOn(PAVING / 2, PAVING / 2, art.paving(theme, seed)));
  const lawn = mix(theme.grass, PALETTE.leafDark, 0.22);
  // One field's square centred on the origin, because `piece` places a picture by the middle of
  // its tile.
  const bed = { x: -FIELD_PITCH / 2, y: -FIELD_PITCH / 2, width: FIELD_PITCH, depth: FIELD_PITCH };
  return {
    blossomTree: tree('blossom'),
    leafyTree: tree('leafy'),
    slimTree: tree('slim'),
    bush: around(96, 110, art.bush(theme.bush)),
    roseBush: around(96, 110, art.bush(theme.bush, theme.flowers[0])),
    drift0: drift(0),
    drift1: drift(1),
    drift2: drift(2),
    rocks: around(76, 50, art.rocks()),
    paving0: paving(1),
    paving1: paving(2),
    lawn: around(220, 134, isoFloor(bed, { fill: lawn, stroke: lawn, strokeWidth: 50 })),
    fence: around(124, 150, centredOn(FENCE / 2, 0, art.fence(theme))),
    bench: around(100, 150, centredOn(1.5, 0.5, art.bench(theme))),
    pond: around(450, 240, art.pond(theme)),
  } satisfies Record<string, Picture>;
}

/**
 * Taken from the keys, which `satisfies` keeps as literal names, so a piece can't ask for a
 * picture that isn't drawn.
 */
type SceneryName = keyof ReturnType<typeof sceneryPictures>;

function piece(
  name: SceneryName,
  x: number,
  y: number,
  look: Pick<SceneryPiece, 'scale' | 'mirrored'> = {},
): SceneryPiece {
  // Takes cells, which may be fractions, and stores whole map units.
  const position = mapPosition(x, y);
  return { url: `${name}.png`, x: Math.round(position.x), y: Math.round(position.y), ...look };
}

function middleOf({ x, y, width, depth }: Area): [number, number] {
  return [x + width / 2, y + depth / 2];
}

/** The middles of the squares of `side` cells that fill an area. */
function tilesOf({ x, y, width, depth }: Area, side: number): Cell[] {
  // Works in units of one tile, then scales back. An area from x 10 with width 8 and a side of 4
  // gives middles at 12 and 16.
  return cellsOf({ x: 0, y: 0, width: width / side, depth: depth / side }).map((tile) => ({
    x: x + (tile.x + 0.5) * side,
    y: y + (tile.y + 0.5) * side,
  }));
}

/**
 * The order is that of the layers: lawns, then paving, then the pond. The dice spread the two
 * paving pictures over the paths.
 */
function flatScenery({ paths, plots, pond }: Garden): SceneryPiece[] {
  const roll = art.dice(5);
  return [
    ...plots.flatMap((plot) => tilesOf(plot, FIELD_PITCH)).map(({ x, y }) => piece('lawn', x - 0.5, y - 0.5)),
    ...paths
      .flatMap((path) => tilesOf(path, art.PAVING))
      .map(({ x, y }) => piece(roll(0, 1) < 0.5 ? 'paving0' : 'paving1', x, y)),
    piece('pond', ...middleOf(pond)),
  ];
}

/** Around the legal area, open where a path leads out. */
function fences({ paths }: Garden): SceneryPiece[] {
  const { x, y, width, depth } = LEGAL_AREA;
  // The middles of the panels along a side: panels of 2 cells on a side of 6 stand at 1, 3 and 5.
  // The length of the array drops fractions, so a side that is no multiple of `FENCE` would end in
  // a gap.
  const steps = (length: number) => Array.from({ length: length / art.FENCE }, (_, n) => (n + 0.5) * art.FENCE);
  const alongX = steps(width).flatMap((step) =>
    [y, y + depth].map((side) => ({ x: x + step, y: side, mirrored: false })),
  );
  // The same picture serves both directions, mirrored for the sides that run along y.
  const alongY = steps(depth).flatMap((step) =>
    [x, x + width].map((side) => ({ x: side, y: y + step, mirrored: true })),
  );
  // A panel is left out when its middle lies on a path or within one cell of it.
  return [...alongX, ...alongY]
    .filter((at) => !paths.some((path) => contains(path, at, 1)))
    .map((at) => piece('fence', at.x, at.y, { mirrored: at.mirrored }));
}

/**
 * A repeated name is a weight: six of the nine entries are trees.
 */
const WOODS: readonly SceneryName[] = [
  'blossomTree',
  'blossomTree',
  'leafyTree',
  'leafyTree',
  'slimTree',
  'slimTree',
  'roseBush',
  'drift0',
  'drift1',
];
const VERGE: readonly SceneryName[] = ['roseBush', 'roseBush', 'bush', 'drift0', 'drift1', 'drift2', 'rocks'];
const MEADOW: readonly SceneryName[] = ['drift0', 'drift1', 'drift2'];
/**
 * Cells between sowing spots. `plants` moves a spot by up to 1.7 either way, so neighbours in a
 * row stay at least 1.6 apart along it.
 */
const SOWING_PITCH = 5;
/** A tree in front of the fence would reach over the characters within this many cells. */
const TREE_REACH = 7;

/** What may grow at a point. Scenery is drawn under the characters, so it stays low wherever they may be behind it. */
function growthAt(at: Cell, garden: Garden): readonly SceneryName[] {
  const { hall, paths, plots, pond, groves, taken, benches } = garden;
  const isNear = (areas: readonly Area[], margin: number) => areas.some((area) => contains(area, at, margin));
  // An empty list means that nothing grows. Being near a path, plot, bench or taken area, in the
  // pond or close to the hall rules a point out before its surroundings matter.
  if (isNear([...paths, ...plots, ...taken, ...benches], 1.6) || isNear([pond], 0) || isNear([hall], 3.5)) return [];
  const isInside = contains(LEGAL_AREA, at, -1.5);
  // Keeps a strip of 1.5 cells on both sides of the fence line bare.
  if (!isInside && contains(LEGAL_AREA, at, 1.5)) return [];
  // Inside the fence, trees grow just in the groves, a cell in from their edge. `obstacles` blocks
  // the groves, so no character gets behind those trunks from within. Elsewhere there are low
  // flowers.
  if (isInside) return isNear(groves, -1) ? WOODS : MEADOW;
  // Looks at the cell that lies `reach` behind the point, towards higher x and lower y. For a
  // point at (20, 90) the two calls test (27, 83) and (23.5, 86.5); the half reach finds a narrow
  // path that the full one would jump over.
  const hides = (reach: number) =>
    [LEGAL_AREA, ...paths].some((area) => contains(area, { x: at.x + reach, y: at.y - reach }));
  return hides(TREE_REACH) || hides(TREE_REACH / 2) ? VERGE : WOODS;
}

function plants(garden: Garden): SceneryPiece[] {
  const roll = art.dice(11);
  return tilesOf({ x: -10, y: -70, width: 210, depth: 200 }, SOWING_PITCH).flatMap((spot) => {
    const at = { x: spot.x + roll(-1.7, 1.7), y: spot.y + roll(-1.7, 1.7) };
    const choices = growthAt(at, garden);
    // The roll stops at 0.99, so the index stays below the length: nine choices give 8 at most.
    // With no choices the name is undefined and the spot stays empty.
    const name = choices[Math.floor(roll(0, 0.99) * choices.length)];
    // Growth is denser within 14 cells of the legal area and thins out beyond.
    const isSown = roll(0, 1) < (contains(LEGAL_AREA, at, 14) ? 0.85 : 0.5);
    const { x, y } = mapPosition(at.x, at.y);
    // Drops what would lie well outside the background. With its present size, x may reach 4000
    // either way and y may run from -3050 to 2750.
    const isSeen = Math.abs(x) < SIZE.width / 2 + 100 && Math.abs(y + 150) < SIZE.height / 2 + 200;
    return name && isSown && isSeen ? [piece(name, at.x, at.y, { scale: roll(0.9, 1.25) })] : [];
  });
}

function obstacles({ hall, groves, pond, benches, ornaments, taken }: Garden): Cell[] {
  const ornamentAreas = ornaments.map(({ id, pos }) => ({
    ...pos,
    width: ORNAMENT_CELLS[id],
    depth: ORNAMENT_CELLS[id],
  }));
  const blocked = [...groves, ...benches, ...ornamentAreas, ...taken];
  const [pondX, pondY] = middleOf(pond);
  // Treats the pond as a circle across its width and measures from the middle of a cell. A pond 10
  // wide blocks cells whose middle is less than 5.5 away.
  const isWater = ({ x, y }: Cell) => Math.hypot(x + 0.5 - pondX, y + 0.5 - pondY) < pond.width / 2 + 0.5;
  // The fence in front is scenery too: characters keep far enough from it not to be drawn over it.
  const isAtFence = ({ x, y }: Cell) => y >= LEGAL_AREA.y + LEGAL_AREA.depth - 2 || x === LEGAL_AREA.x;
  // The hall is tested first, so none of its cells is listed, even where another area overlaps it.
  return cellsOf(LEGAL_AREA).filter(
    (cell) =>
      !contains(hall, cell) && (isWater(cell) || isAtFence(cell) || blocked.some((area) => contains(area, cell))),
  );
}

function houseRecord(hall: Area): HouseRecord {
  const { left, top, width, height } = HOUSE_BOX;
  const corner = mapPosition(hall.x, hall.y);
  // The middle of the house picture. The box is measured from the hall's corner with its top
  // counted downwards, while map y grows upwards, hence the minus signs: a corner at y 0, a top of
  // -400 and a height of 600 give 100.
  const point = { x: Math.round(corner.x + left + width / 2), y: Math.round(corner.y - top - height / 2) };
  return { url: HOUSE, width, height, point, qiangPoint: WALLPAPER_POINT, diPoint: FLOOR_POINT };
}

/**
 * The second cell is a size, with the width in x and the depth in y.
 */
function startAndSize({ x, y, width, depth }: Area): [Cell, Cell] {
  return [
    { x, y },
    { x: width, y: depth },
  ];
}

/** One map's file and pictures, its entry of "houseInfo", and the `house_item` rows of its ornaments. */
export function defineMap({ name, theme, garden, ornamentBase, isShop }: MapSource) {
  const house = houseRecord(garden.hall);
  const upright = [
    ...fences(garden),
    ...plants(garden),
    ...garden.benches.map((bench) => piece('bench', ...middleOf(bench))),
  ];
  // Flat pieces come first and upright ones follow by falling y, from back to front, so that
  // nearer ones can cover those behind.
  const scenery = [...flatScenery(garden), ...upright.sort((a, b) => b.y - a.y)];
  // Added after the sorting, so the house follows all other scenery. A shop's house goes into
  // `houseInfo` instead.
  if (!isShop) scenery.push({ url: HOUSE, ...house.point, scale: HOUSE_SCALE });

  const [area1xy, area1wh] = startAndSize(LEGAL_AREA);
  const [area2xy, area2wh] = startAndSize(garden.hall);
  // Ornaments get the same ids here as in `defineUnits` below: with a base of 500, ornament 2 is
  // 502 in both.
  const putList = [
    ...garden.units,
    ...garden.ornaments.map((ornament) => ({ ...ornament, id: ornamentBase + ornament.id })),
  ];
  const file: MapRecord = {
    bg: { bgUrl: GRASS, size: SIZE, scenery },
    put: { putList, area1xy, area1wh, area2xy, area2wh },
    obs: { obsList: obstacles(garden) },
  };

  // Defines every kind of ornament, whether or not the garden places it. Object keys are strings,
  // so without `Number` the sum would join digits instead of adding.
  const ornaments = defineUnits(
    Object.entries(ornamentShapes(theme)).map(([number, shape]) => ({ id: ornamentBase + Number(number), shape })),
  );
  const folder = `map_res/${name}`;
  const cdn: Record<string, ContentFile> = {
    ...ornaments.cdn,
    ...collect(Object.entries(sceneryPictures(theme)), ([key, picture]) => ({ [`${folder}/${key}.png`]: picture })),
    [`${folder}/${name}.json`]: json(file),
    [`${folder}/${GRASS}`]: art.grassTile(theme),
    [`${folder}/${HOUSE}`]: housePicture(theme),
  };
  return { file, cdn, rows: ornaments.rows, houseInfo: isShop ? { [name]: house } : {} };
}
