/*
 * Turns one seeded source into the kinds of choice the random players need; as each choice
 * advances that source, adding or reordering draws changes the rest of a run.
 */
import { seededRandom } from '@/engine/platform/random';

/** Repeatable choices. */
export class Chance {
  private readonly source;

  constructor(seed: number) {
    this.source = seededRandom(seed);
  }

  between(min: number, max: number): number {
    return min + this.source.next() * (max - min);
  }

  /** A whole number from `min` to `max`, both included. */
  whole(min: number, max: number): number {
    return Math.floor(this.between(min, max + 1));
  }

  happens(probability: number): boolean {
    return this.source.next() < probability;
  }

  oneOf<const T>([first, ...others]: readonly [T, ...T[]]): T {
    // An index of -1 finds nothing and so yields the first item.
    return others[this.whole(-1, others.length - 1)] ?? first;
  }

  weighted<T>(items: readonly T[], weightOf: (item: T) => number): T | undefined {
    const weights = items.map(weightOf);
    const total = weights.reduce((sum, weight) => sum + weight, 0);
    // With weights 90 and 10, a draw of 93 leaves 3, then -7, and picks the second.
    let left = this.between(0, total);
    return items.find((_, index) => {
      left -= weights[index] ?? 0;
      return left < 0;
    });
  }
}
