import type { Point } from '@/engine';

export function pointKeyOf({ x, y }: Point): string {
  return `${x}#${y}`;
}

export function unitKeyOf(houseItemId: number, index: number): string {
  return `${houseItemId}#${index}`;
}

/** The far edges of the area are outside it. */
export function isInArea({ x, y }: Point, start: Point, size: Point): boolean {
  return x >= start.x && x < start.x + size.x && y >= start.y && y < start.y + size.y;
}

/** The cells of a footprint whose anchor lies on `anchor`. */
export function cellsAt(anchor: Point, offsets: readonly Point[]): Point[] {
  return offsets.map(({ x, y }) => ({ x: anchor.x + x, y: anchor.y + y }));
}
