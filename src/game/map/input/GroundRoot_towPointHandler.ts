import { type Point, Vec2 } from '@/engine';

const PINCH_FINGERS = 2;

/** Follows up to two fingers, and reports each change of the distance between them. */
export class GroundRoot_towPointHandler {
  /** Positions by touch id. */
  private readonly fingers = new Map<number, Vec2>();

  constructor(private readonly onChange: (change: number) => void) {}

  /** `count` is the number of fingers down, this one included. */
  SetTouchIDStart(id: number, location: Point, count: number): void {
    if (count === 1) this.fingers.clear();
    if (count <= PINCH_FINGERS && this.fingers.size < PINCH_FINGERS) this.fingers.set(id, Vec2.from(location));
  }

  /** Tells whether the move was a step of a pinch. */
  SetTouchIDMove(id: number, delta: Point): boolean {
    const position = this.fingers.get(id);
    if (!position) return false;
    const moved = position.plus(delta);
    this.fingers.set(id, moved);
    const other = [...this.fingers.values()].find((finger) => finger !== moved);
    if (other) this.onChange(moved.distanceTo(other) - position.distanceTo(other));
    return other !== undefined;
  }

  SetTouchIDEnd(id: number, remaining: number): void {
    if (remaining === 0) this.fingers.clear();
    else this.fingers.delete(id);
  }
}
