/**
 * Plain 2D geometry, plus the number helpers `lerp` and `clamp`. Operands need only be a `Point`,
 * so object literals work as well as a `Vec2`. `set` and `copy` write in place, so everyone
 * holding that instance sees the change; `clone` or `from` gives an independent one.
 */
export interface Point {
  readonly x: number;
  readonly y: number;
}

export interface Size {
  readonly width: number;
  readonly height: number;
}

/** `x` and `y` are the bottom left corner. */
export interface Rect extends Point, Size {}

/** A point or direction. Arithmetic returns a new vector; only `set` and `copy` change this one. */
export class Vec2 implements Point {
  constructor(
    public x = 0,
    public y = 0,
  ) {}

  static from(point: Point): Vec2 {
    return new Vec2(point.x, point.y);
  }

  get length(): number {
    return Math.hypot(this.x, this.y);
  }

  set(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  copy(point: Point): this {
    return this.set(point.x, point.y);
  }

  clone(): Vec2 {
    return new Vec2(this.x, this.y);
  }

  plus(other: Point): Vec2 {
    return new Vec2(this.x + other.x, this.y + other.y);
  }

  minus(other: Point): Vec2 {
    return new Vec2(this.x - other.x, this.y - other.y);
  }

  times(factor: number): Vec2 {
    return new Vec2(this.x * factor, this.y * factor);
  }

  /** The same direction with length 1; the zero vector stays zero. */
  normalized(): Vec2 {
    // A zero length counts as 1, since 0 times 1/0 would make both coordinates NaN.
    return this.times(1 / (this.length || 1));
  }

  distanceTo(other: Point): number {
    return Math.hypot(this.x - other.x, this.y - other.y);
  }

  lerpTo(other: Point, ratio: number): Vec2 {
    return new Vec2(lerp(this.x, other.x, ratio), lerp(this.y, other.y, ratio));
  }

  equals(other: Point): boolean {
    return this.x === other.x && this.y === other.y;
  }
}

/**
 * The ratio is not clamped: `lerp(10, 20, 1.5)` gives 25.
 */
export function lerp(from: number, to: number, ratio: number): number {
  return from + (to - from) * ratio;
}

/**
 * The upper bound is applied last, so it wins if the bounds cross: `clamp(5, 8, 3)` gives 3.
 */
export function clamp(value: number, min: number, max: number): number {
  return Math.min(Math.max(value, min), max);
}

/**
 * All four edges count as inside, so a point on a shared border lies in both rectangles.
 */
export function rectContains(rect: Rect, { x, y }: Point): boolean {
  return x >= rect.x && x <= rect.x + rect.width && y >= rect.y && y <= rect.y + rect.height;
}

export function rectCenter(rect: Rect): Vec2 {
  return new Vec2(rect.x + rect.width / 2, rect.y + rect.height / 2);
}
