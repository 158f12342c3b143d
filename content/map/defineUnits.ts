import type { TableRowInput } from '@/config/tables';
import { alongX, alongY, CELL, type Cell, cellsOf, type Footprint, iso, onFloor, silhouette } from '../art/iso';
import { clip, group, type Point, picture, rect, type Shapes } from '../art/svg';
import { type ContentFile, collect, json, type Picture } from '../pack';
import { FLOOR_POINT, mapPosition, SHOP_AREA, WALL_ROWS, WALLPAPER_POINT } from './layout';

type HouseItemRow = TableRowInput<'house_item'>;

/** How a unit looks and which cells it takes. Made with `floorUnit`, `wallUnit`, `wallpaperUnit` or `flooringUnit`. */
export interface UnitShape {
  readonly footprint: Footprint;
  /** The footprint's cell on which the picture is centred, and by which the unit is sorted. */
  readonly centre: Cell;
  readonly isOnWall: boolean;
  readonly picture: Picture;
  /** Where a touch counts, from the picture's middle with y up. Empty for a unit that is never touched. */
  readonly outline: readonly Cell[];
}

export interface UnitSource {
  /** Its first digit is the row's type, its second the sub type. */
  readonly id: number;
  readonly shape: UnitShape;
  /** Further pictures by the suffix of their name, such as a field's "_1" and "_2". */
  readonly variants?: Readonly<Record<string, UnitShape>>;
  readonly movable?: boolean;
  readonly recyclable?: boolean;
  /** False for what is walked over and stood upon, such as a carpet. */
  readonly blocks?: boolean;
  /** Further cells of the `house_item` row. */
  readonly cells?: Partial<HouseItemRow>;
}

const Kind = { wall: 1, movable: 4, recyclable: 8 } as const;
/** Room around a unit's box for leaves, eaves and shadows. */
const MARGIN = 30;

/** The one `map_putting_config` row, which the map pack supplies. */
export const PUTTING_ID = 1;

/** The client centres a picture on its unit, so the canvas reaches equally far on opposite sides of `middle`. */
function centred(middle: Point, corners: readonly Point[], margin: number, shapes: Shapes) {
  const outline = corners.map(([x, y]) => ({ x: Math.round(x - middle[0]), y: Math.round(middle[1] - y) }));
  const reach = (axis: keyof Cell) => Math.max(...outline.map((corner) => Math.abs(corner[axis]))) + margin;
  const [x, y] = [reach('x'), reach('y')];
  return { outline, picture: picture(2 * x, 2 * y, group({ x: x - middle[0], y: y - middle[1] }, shapes)) };
}

function middleCell({ width, depth }: Footprint): Cell {
  return { x: Math.floor((width - 1) / 2), y: Math.floor(depth / 2) };
}

/** A thing on the floor, `height` pixels tall. Draw it with `content/art/iso`; its footprint starts at (0, 0). */
export function floorUnit(
  size: Footprint & { readonly height: number; readonly margin?: number },
  ...shapes: Shapes[]
): UnitShape {
  const centre = middleCell(size);
  const corners = silhouette({ x: 0, y: 0, ...size });
  const drawing = centred(iso(centre.x + 0.5, centre.y + 0.5), corners, size.margin ?? MARGIN, shapes);
  return { footprint: size, centre, isOnWall: false, ...drawing };
}

/**
 * A thing on a wall, drawn flat in a box of `columns` by `rows` cells with (0, 0) at its top left. Keep `columns` odd:
 * on wall 2 the picture is mirrored about its middle cell.
 */
export function wallUnit(columns: number, rows: number, ...shapes: Shapes[]): UnitShape {
  const footprint = { width: columns, depth: rows };
  const centre = middleCell(footprint);
  const top = rows * CELL;
  const corners = [iso(0, 0), iso(columns, 0), iso(columns, 0, top), iso(0, 0, top)];
  const drawing = centred(iso(centre.x + 0.5, 0, (centre.y + 0.5) * CELL), corners, MARGIN, alongX(0, 0, top, shapes));
  return { footprint, centre, isOnWall: true, ...drawing };
}

/** Draws a surface flat, in a box of the given pixels; what lies outside is cut off. */
export type SurfacePattern = (width: number, height: number) => Shapes;

function filled(pattern: SurfacePattern, columns: number, rows: number): string {
  return clip(rect(0, 0, columns * CELL, rows * CELL, '#000'), pattern(columns * CELL, rows * CELL));
}

/** Both walls of the shop, whose floor starts at (0, 0). Wall 2 lies in the shade. */
export function shopWalls(pattern: SurfacePattern): Shapes {
  const { width, depth } = SHOP_AREA;
  const top = WALL_ROWS * CELL;
  const shade = rect(0, 0, depth * CELL, top, { fill: '#4a1f3d', opacity: 0.1 });
  return [
    alongX(0, 0, top, filled(pattern, width, WALL_ROWS)),
    alongY(width, 0, top, filled(pattern, depth, WALL_ROWS), shade),
  ];
}

export function shopFloor(pattern: SurfacePattern): Shapes {
  return onFloor(0, 0, 0, filled(pattern, SHOP_AREA.width, SHOP_AREA.depth));
}

function skin(point: Cell, height: number, shapes: Shapes): UnitShape {
  const corner = mapPosition(SHOP_AREA.x, SHOP_AREA.y);
  const corners = silhouette({ ...SHOP_AREA, x: 0, y: 0, height });
  const drawing = centred([point.x - corner.x, corner.y - point.y], corners, 2, shapes);
  return {
    footprint: { width: 1, depth: 1 },
    centre: { x: 0, y: 0 },
    isOnWall: false,
    picture: drawing.picture,
    outline: [],
  };
}

export function wallpaperUnit(pattern: SurfacePattern): UnitShape {
  return skin(WALLPAPER_POINT, WALL_ROWS * CELL, shopWalls(pattern));
}

export function flooringUnit(pattern: SurfacePattern): UnitShape {
  return skin(FLOOR_POINT, 0, shopFloor(pattern));
}

function unitUrl(id: number): string {
  return `units/${id}`;
}

function unitFile({ id, shape, movable, recyclable, blocks = true }: UnitSource): ContentFile {
  const { centre, footprint, isOnWall } = shape;
  // The file counts cells from the one that the picture is centred on.
  const first = { x: -centre.x, y: -centre.y };
  const pair = ({ x, y }: Cell) => `${x}#${y}`;
  const cells = cellsOf({ ...footprint, ...first })
    .map(pair)
    .join(';');
  const v = (isOnWall ? Kind.wall : 0) | (movable ? Kind.movable : 0) | (recyclable ? Kind.recyclable : 0);
  return json({ v, u: unitUrl(id), sp: pair(first), fp: cells, zp: blocks ? cells : '' });
}

/** The `house_item` rows of some units, their CDN files, and their entries for the resource "unit_Collider". */
export function defineUnits(units: readonly UnitSource[]) {
  const rows = units.map(({ id, cells }): HouseItemRow => {
    const [type = 0, sub_type = 0] = [...String(id)].map(Number);
    return { id, type, sub_type, putting_id: PUTTING_ID, item: 0, url: unitUrl(id), ...cells };
  });
  const cdn = collect(units, (unit): Record<string, ContentFile> => {
    const path = `map_res/${unitUrl(unit.id)}`;
    const looks = Object.entries({ '': unit.shape, ...unit.variants });
    return {
      [`${path}.json`]: unitFile(unit),
      ...collect(looks, ([suffix, look]) => ({ [`${path}${suffix}.png`]: look.picture })),
    };
  });
  return { rows, cdn, colliders: collect(units, ({ id, shape }) => ({ [id]: shape.outline })) };
}
