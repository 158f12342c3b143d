import { platform, type RandomSource } from './Platform';

/** A real number in [min, max). */
export function randomRange(min: number, max: number): number {
  return min + platform().random.next() * (max - min);
}

/** A whole number in [min, max). */
export function randomInt(min: number, max: number): number {
  return Math.floor(randomRange(min, max));
}

export function randomItem<T>(items: readonly T[]): T | undefined {
  return items[randomInt(0, items.length)];
}

/** A repeatable source: a 32-bit counter run through an integer hash. */
export function seededRandom(seed: number): RandomSource {
  let counter = seed;
  return {
    next() {
      counter = (counter + 0x9e3779b9) | 0;
      let bits = Math.imul(counter ^ (counter >>> 16), 0x21f0aaad);
      bits = Math.imul(bits ^ (bits >>> 15), 0x735a2d97);
      return ((bits ^ (bits >>> 15)) >>> 0) / 2 ** 32;
    },
  };
}
