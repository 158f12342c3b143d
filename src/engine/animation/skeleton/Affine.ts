const RADIANS_PER_DEGREE = Math.PI / 180;

/** A place relative to a parent: scaled, then turned, then moved. */
export interface Placement {
  x: number;
  y: number;
  rotation: number;
  scaleX: number;
  scaleY: number;
}

/** A 2D transform that is overwritten in place, so that posing allocates nothing. */
export class Affine {
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  x = 0;
  y = 0;

  /** Becomes the transform of something placed in `parent`. */
  place(parent: Affine, local: Placement): this {
    const cos = Math.cos(local.rotation * RADIANS_PER_DEGREE);
    const sin = Math.sin(local.rotation * RADIANS_PER_DEGREE);
    this.a = (parent.a * cos + parent.c * sin) * local.scaleX;
    this.b = (parent.b * cos + parent.d * sin) * local.scaleX;
    this.c = (parent.c * cos - parent.a * sin) * local.scaleY;
    this.d = (parent.d * cos - parent.b * sin) * local.scaleY;
    this.x = parent.a * local.x + parent.c * local.y + parent.x;
    this.y = parent.b * local.x + parent.d * local.y + parent.y;
    return this;
  }

  /** Transforms a list of x, y pairs into `out`. */
  apply(points: readonly number[], out: number[]): number[] {
    for (let index = 0; index < points.length; index += 2) {
      const x = points[index] ?? 0;
      const y = points[index + 1] ?? 0;
      out[index] = this.a * x + this.c * y + this.x;
      out[index + 1] = this.b * x + this.d * y + this.y;
    }
    return out;
  }

  /** The nearest placement; a mirrored transform gets a negative vertical scale. */
  toPlacement(): Placement {
    const mirrored = this.a * this.d < this.b * this.c;
    return {
      x: this.x,
      y: this.y,
      rotation: Math.atan2(this.b, this.a) / RADIANS_PER_DEGREE,
      scaleX: Math.hypot(this.a, this.b),
      scaleY: Math.hypot(this.c, this.d) * (mirrored ? -1 : 1),
    };
  }
}

export const IDENTITY: Affine = new Affine();
