/** One outcome for each step, in order; its value is the step's number. */
export type GateOutcomes = readonly PromiseSettledResult<number>[];

/** Waits for a number of steps, counted from 1, and then runs its handler once, on a later turn. */
export class PromiseGate {
  private status: 'pending' | 'settled' | 'abandoned';
  private readonly resolvers: ((step: number) => void)[] = [];

  /** A gate of no steps is settled from the start. */
  constructor(steps = 0, handler?: (outcomes: GateOutcomes) => void) {
    this.status = steps > 0 ? 'pending' : 'settled';
    if (steps <= 0) return;
    const promises = Array.from(
      { length: steps },
      () => new Promise<number>((resolve) => this.resolvers.push(resolve)),
    );
    void Promise.allSettled(promises).then((outcomes) => {
      if (!this.needSettle) return;
      this.status = 'settled';
      handler?.(outcomes);
    });
  }

  get needSettle(): boolean {
    return this.status === 'pending';
  }

  get isSettled(): boolean {
    return this.status === 'settled';
  }

  /** A step resolved twice counts once; an unknown one is ignored. */
  resolve(step: number): void {
    this.resolvers[step - 1]?.(step);
  }

  /** The handler of a pending gate will never run. */
  abandon(): void {
    if (this.needSettle) this.status = 'abandoned';
  }
}
