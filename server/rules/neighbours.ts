import type { AnnouncementDetails, Announcements } from '../core/state';
import { type Context, type PlayerState, refuse } from '../kit';

/** Whether this is one of the made-up players. */
export function isNeighbour({ player }: Context): boolean {
  return player.account.isSample;
}

/** One of the made-up players, by chance. Refuses when none fits, which ends a habit quietly. */
export function someNeighbour(ctx: Context, fits: (player: Readonly<PlayerState>) => boolean = () => true): Context {
  const candidates = ctx.neighbourIds.filter((id) => id !== ctx.userId && fits(ctx.peek(id)));
  return candidates.length > 0 ? ctx.other(ctx.random.pick(candidates)) : refuse('NoSuchPlayer', 'no neighbour fits');
}

/** Has a neighbour hear an announcement after a while, also across a restart. The listener does the deed. */
export function later<K extends keyof Announcements>(
  neighbour: Context,
  seconds: number,
  name: K,
  ...[details]: AnnouncementDetails<K>
): void {
  const errands = neighbour.records('errand');
  errands.put(errands.nextId(), { dueAt: neighbour.now + seconds, userId: neighbour.userId, name, details });
}
