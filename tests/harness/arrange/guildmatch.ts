import type { Context } from '@server/kit';
import { MATCH } from '@server/rules/competition';
import { beginTake, ownCompetitor } from '@server/rules/competitionBoard';
import { periodOf } from '@server/rules/schedule';
import type { Arrangement } from '../Hands';

/** The row of `guildTask` whose task has this text. */
export function boardTaskId(ctx: Context, text: string): number {
  const row = ctx.tables.rows('guildTask').find(({ taskId }) => ctx.tables.row('task', taskId).desc === text);
  if (!row) throw new Error(`No board task reads "${text}"`);
  return row.id;
}

/** The guild's board holds this task at position 1, and nowhere else. */
export function withBoardTask(text: string): Arrangement {
  return (_player, ctx) => {
    const id = boardTaskId(ctx, text);
    const { board } = ownCompetitor(ctx);
    const [first] = board;
    if (!first) return;
    for (const slot of board) if (slot.id === id) slot.id = first.id;
    first.id = id;
  };
}

/** The player has taken the task at this position. */
export function holdingBoardTask(pos: number): Arrangement {
  return (_player, ctx) => {
    for (const slot of ownCompetitor(ctx).board) if (slot.pos === pos) beginTake(ctx, slot);
  };
}

export function withGuildScore(score: number): Arrangement {
  return (_player, ctx) => {
    ownCompetitor(ctx).score = score;
  };
}

export function secondsToEndOf(ctx: Context, phase: 'advance' | 'during' | 'settle'): number {
  return periodOf(ctx, MATCH)[phase][1] - ctx.now;
}
