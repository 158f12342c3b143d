import { Logger } from '@/base/Logger';
import { type Point, Vec2 } from '@/engine';

/** The three surfaces that units stand on. */
export enum Surface {
  Floor = 0,
  Wall1 = 1,
  Wall2 = 2,
}

/** A floor step up and to the right, and one down and to the right. */
export const FLOOR_X_AXIS: Point = { x: 47.384459300149636, y: 25.8981276704024 };
export const FLOOR_Y_AXIS: Point = { x: 47.324160451364264, y: -26.00814944538597 };

const SMALLEST_DETERMINANT = 1e-6;
/** Keeps a position on a cell's boundary from slipping into the lower cell through a rounding error. */
const BOUNDARY_SLACK = 1e-9;

type Matrix = readonly [readonly [number, number], readonly [number, number]];

/** Turns the grid points of one surface into map positions and back. Every vector that it returns is new. */
export class GridConst {
  readonly CELL_SIDE_LENGTH = 54;
  /** A floor cell is alive when a path leads from it to this one. */
  readonly AliveTargetPoint: Point = { x: 55, y: 34 };
  /** The corner of cell (0, 0). Like `DecoSize` it changes in place, so a holder sees each new map's value. */
  readonly gridOrigin = new Vec2(-6000, -1750);
  /** The size in cells of the area that can be decorated. */
  readonly DecoSize = new Vec2();
  rightAxis = Vec2.from(FLOOR_X_AXIS);
  downAxis = Vec2.from(FLOOR_Y_AXIS);
  /** From a cell's corner to its centre. */
  gridcenter = this.rightAxis.plus(this.downAxis).times(0.5);
  gridT: Surface | undefined;
  isGetGridPointCalculateCenter = true;
  inverseBasisMatrix: Matrix = [
    [1, 0],
    [0, 1],
  ];

  calculateBasisMatrix(): void {
    const { rightAxis: right, downAxis: down } = this;
    const determinant = right.x * down.y - down.x * right.y;
    if (Math.abs(determinant) < SMALLEST_DETERMINANT) {
      Logger.Error('基矩阵不可逆，可能纵轴和横轴向量线性相关！');
      return;
    }
    this.inverseBasisMatrix = [
      [down.y / determinant, -down.x / determinant],
      [-right.y / determinant, right.x / determinant],
    ];
  }

  /** The cell that holds a map position. */
  GetGridPoint(position: Point): Vec2 {
    const relative = Vec2.from(position).minus(this.gridOrigin);
    return this.nearestCell(this.isGetGridPointCalculateCenter ? relative.minus(this.gridcenter) : relative);
  }

  /** The same for an offset from the grid's origin. */
  DeltaPositasion2Point(offset: Point): Vec2 {
    return this.nearestCell(Vec2.from(offset).minus(this.gridcenter));
  }

  /** The map offset of a cell from cell (0, 0). */
  Point2LocalPoistion(row: number, col: number): Vec2 {
    return this.rightAxis.times(row).plus(this.downAxis.times(col));
  }

  Point2WordPoistion_corner(row: number, col: number): Vec2 {
    return this.Point2LocalPoistion(row, col).plus(this.gridOrigin);
  }

  /** The map position of a cell's centre. */
  Point2WordPoistion2(row: number, col: number): Vec2 {
    return this.Point2WordPoistion_corner(row, col).plus(this.gridcenter);
  }

  Point2WordPoistion(point: Point): Vec2 {
    return this.Point2WordPoistion2(point.x, point.y);
  }

  ResetGirdOrigin(origin: Point): void {
    this.gridOrigin.copy(origin);
  }

  ResetDecoSize(size: Point): void {
    this.DecoSize.copy(size);
  }

  private nearestCell({ x, y }: Point): Vec2 {
    const along = ([a, b]: Matrix[number]) => Math.floor(a * x + b * y + 0.5 + BOUNDARY_SLACK);
    return new Vec2(along(this.inverseBasisMatrix[0]), along(this.inverseBasisMatrix[1]));
  }
}
