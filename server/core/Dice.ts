/** The usual draws, all from one injected source of numbers in [0, 1). */
export class Dice {
  constructor(readonly next: () => number) {}

  /** A whole number from `min` to `max`, both included. */
  int(min: number, max: number): number {
    // The draw stays below 1, so `max` is the ceiling: int(1, 6) at 0.99 gives 1 + 5 = 6.
    return min + Math.floor(this.next() * (max - min + 1));
  }

  chance(probability: number): boolean {
    // Strictly less, so 0 never happens and 1 always does.
    return this.next() < probability;
  }

  pick<T>(choices: readonly T[]): T {
    return this.weighted(choices, () => 1);
  }

  weighted<T>(choices: readonly T[], weightOf: (choice: T) => number): T {
    const possible = choices.filter((choice) => weightOf(choice) > 0);
    // Weights 1 and 3 at 0.5 take `rest` from 2 to 1 to -2: the second wins.
    let rest = this.next() * possible.reduce((sum, choice) => sum + weightOf(choice), 0);
    for (const [index, choice] of possible.entries()) {
      rest -= weightOf(choice);
      // The last choice also catches a `rest` that rounding kept from going negative.
      if (rest < 0 || index === possible.length - 1) return choice;
    }
    throw new Error('There is nothing to draw from');
  }

  shuffled<T>(choices: readonly T[]): T[] {
    // Sorts a new array, so `choices` keeps its order.
    return choices
      .map((choice) => ({ choice, order: this.next() }))
      .sort((a, b) => a.order - b.order)
      .map(({ choice }) => choice);
  }
}
