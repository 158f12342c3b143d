import { type Effect, type Services, Transaction } from './Transaction';

/** Runs each change to the game's state as a whole or not at all, and holds its pushes until they are due. */
export class World {
  private outbox: { readonly dueMs: number; readonly pushes: Effect[] }[] = [];

  constructor(readonly services: Services) {}

  /** When `work` throws, nothing is kept and nothing is pushed. */
  transact<T>(work: (transaction: Transaction) => T, pushDelayMs = 0, timestamp?: number): T {
    const transaction = new Transaction(this.services, timestamp);
    const result = work(transaction);
    const pushes = transaction.commit();
    if (pushes.length > 0) this.outbox.push({ dueMs: this.services.clock.now() + pushDelayMs, pushes });
    return result;
  }

  sendDuePushes(): void {
    const now = this.services.clock.now();
    const due = this.outbox.filter(({ dueMs }) => dueMs <= now);
    this.outbox = this.outbox.filter(({ dueMs }) => dueMs > now);
    for (const push of due.flatMap(({ pushes }) => pushes)) push(this.services.hub);
  }

  seedSamplePlayers(count: number): void {
    this.transact((transaction) => {
      for (let index = 0; index < count; index++) {
        const ctx = transaction.register(`sample:${index}`, true);
        ctx.announce('sampleSeeded', { index, progress: index / Math.max(1, count - 1) });
      }
      const first = transaction.accounts.find(({ isSample }) => isSample);
      if (first) transaction.context(first.userId).announce('neighboursSeeded');
    });
  }
}
