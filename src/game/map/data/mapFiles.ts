import type { Point, Size } from '@/engine';

// The formats of the map's data files.

/** A picture that lies on the background, under everything else. */
export interface SceneryPiece extends Point {
  /** Like `bgUrl`, a path in the map's folder. */
  readonly url: string;
  readonly scale?: number;
  readonly mirrored?: boolean;
}

/** A background is one whole picture, or a small one repeated over `size` with `scenery` laid on it. */
export interface MapBackground {
  readonly bgUrl: string;
  readonly size?: Size;
  /** In drawing order. */
  readonly scenery?: readonly SceneryPiece[];
}

export interface Placement {
  /** The `house_item` row. */
  readonly id: number;
  /** The number of this copy; a field's number. */
  readonly index: number;
  readonly pos: Point;
}

export interface MapPut {
  readonly putList: readonly Placement[];
  /** Start and size of the legal area, where characters may stand. */
  readonly area1xy: Point;
  readonly area1wh: Point;
  /** Start and size of the decoration area. */
  readonly area2xy: Point;
  readonly area2wh: Point;
}

export interface MapRecord {
  readonly bg: MapBackground;
  readonly put: MapPut;
  readonly obs: { readonly obsList: readonly Point[] };
}

/** One entry of the resource "houseInfo". */
export interface HouseRecord extends Size {
  readonly url: string;
  readonly point: Point;
  /** Where the wallpaper's picture lies. */
  readonly qiangPoint: Point;
  /** Where the floor's picture lies. */
  readonly diPoint: Point;
}

/** Cells are written "x#y", and lists of them are joined by ";". */
export interface HouseItemFile {
  /** Bits of `ItemTypeEnum`. */
  readonly v: number;
  readonly u: string;
  /** The anchor cell. */
  readonly sp: string;
  /** The footprint. */
  readonly fp: string;
  /** The cells that it blocks. */
  readonly zp: string;
}
