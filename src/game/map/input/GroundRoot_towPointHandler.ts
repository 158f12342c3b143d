import { type Point, Vec2 } from '@/engine';

const PINCH_FINGERS = 2;
/** By how much two fingers may slip together or apart while each of them only taps. */
const TAP_SLIP = 24;

/** Follows up to two fingers, and reports each change of the distance between them. */
export class GroundRoot_towPointHandler {
  /** Positions by touch id. */
  private readonly fingers = new Map<number, Vec2>();
  private firstDistance = 0;

  constructor(private readonly onChange: (change: number) => void) {}

  /** The fingers, once they do more than tap. */
  get pinching(): number[] {
    return Math.abs(this.distance - this.firstDistance) < TAP_SLIP ? [] : [...this.fingers.keys()];
  }

  /** `count` is the number of fingers down, this one included. */
  SetTouchIDStart(id: number, location: Point, count: number): void {
    if (count === 1) this.fingers.clear();
    if (count > PINCH_FINGERS || this.fingers.size === PINCH_FINGERS) return;
    this.fingers.set(id, Vec2.from(location));
    this.firstDistance = this.distance;
  }

  /** Tells whether the move was a step of a pinch. */
  SetTouchIDMove(id: number, delta: Point): boolean {
    const position = this.fingers.get(id);
    if (!position) return false;
    const before = this.distance;
    this.fingers.set(id, position.plus(delta));
    if (this.fingers.size < PINCH_FINGERS) return false;
    this.onChange(this.distance - before);
    return true;
  }

  SetTouchIDEnd(id: number, remaining: number): void {
    if (remaining === 0) this.fingers.clear();
    else this.fingers.delete(id);
  }

  private get distance(): number {
    const [first, second] = this.fingers.values();
    return first && second ? first.distanceTo(second) : 0;
  }
}
