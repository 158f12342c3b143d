import type { Context } from './Context';
import type { Habit } from './module';
import { Refusal } from './Refusal';
import type { World } from './World';

/** 'answering' neighbours react to what players do; 'lively' ones also act of their own accord. */
export type Mood = 'still' | 'answering' | 'lively';

/** Moves the made-up players. Each deed is a request of its own, and a refusal just ends it. */
export class Neighbours {
  private readonly habits: ReadonlyMap<string, Habit>;

  constructor(
    private readonly world: World,
    private readonly report: (problem: unknown) => void,
    public mood: Mood,
  ) {
    this.habits = new Map(world.services.modules.flatMap(({ habits = {} }) => Object.entries(habits)));
  }

  /** Called once a second. */
  stir(): void {
    if (this.mood !== 'still') this.runDueErrands();
    if (this.mood !== 'lively') return;
    const { hub, dice } = this.world.services;
    for (const userId of hub.connected('msg')) {
      for (const [name, { everySeconds }] of this.habits) if (dice.chance(1 / everySeconds)) this.act(name, userId);
    }
  }

  /** Follows one habit now, for one real player. Tells whether the deed went through. */
  act(habitName: string, userId: number): boolean {
    const habit = this.habits.get(habitName);
    if (!habit) throw new Error(`No module has the habit "${habitName}"`);
    return this.attempt(userId, (ctx) => habit.act(ctx));
  }

  private runDueErrands(): void {
    const due = this.world.transact((transaction) => {
      const errands = transaction.records('errand');
      return errands.keys().flatMap((key) => {
        const errand = errands.peek(key);
        return errand && errand.dueAt <= transaction.now ? { key, ...errand } : [];
      });
    });
    for (const { key, userId, name, details } of due) {
      const isDone = this.attempt(userId, (ctx) => {
        ctx.records('errand').delete(key);
        Reflect.apply(ctx.announce, ctx, [name, structuredClone(details)]);
      });
      if (!isDone) this.world.transact((transaction) => transaction.records('errand').delete(key));
    }
  }

  private attempt(userId: number, deed: (ctx: Context) => void): boolean {
    try {
      this.world.transact((transaction) => deed(transaction.context(userId)));
      return true;
    } catch (error) {
      if (!(error instanceof Refusal)) this.report(error);
      return false;
    }
  }
}
