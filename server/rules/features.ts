import type { Function_ID } from '@/core/unlock/Function_ID';
import { UnlockType } from '@/core/unlock/UnlockType';
import { type Context, refuse } from '../kit';
import { peekGuild } from './guilds';

/** Whether the `unlock` table has opened a feature to this player. One without a row is open. */
export function isFeatureOpen(ctx: Context, id: Function_ID): boolean {
  const row = ctx.tables.find('unlock', id);
  // The neighbours do not play the main chain, and take part in everything.
  const { isSample } = ctx.player.account;
  switch (row?.unlock_type) {
    case undefined:
      return true;
    case UnlockType.Level:
      return isSample || ctx.player.level >= row.number;
    case UnlockType.Item:
      return [row.number, row.add_num].some((itemId) => ctx.items.has(itemId));
    case UnlockType.MainTask:
      return isSample || ctx.player.mainTask.id > row.number;
    case UnlockType.Guild:
      return (peekGuild(ctx)?.level ?? 0) >= row.number;
    default:
      return false;
  }
}

export function requireFeature(ctx: Context, id: Function_ID): void {
  if (!isFeatureOpen(ctx, id)) refuse('Locked', `feature ${id}`);
}
