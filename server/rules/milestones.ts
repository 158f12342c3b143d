import type { TableRow } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type Context, refuse } from '../kit';

/** A row of `progress_reward` or of `public_progress_reward`. */
export type Milestone = TableRow<'public_progress_reward'> & Partial<TableRow<'progress_reward'>>;

export interface ClaimedMilestone {
  readonly id: number;
  /** The progress at which it was reached: its `target_value`, plus the earlier cycles of a repeating row. */
  readonly target: number;
}

declare module '../core/state' {
  interface PlayerState {
    /** The claimed boxes, by feature id. */
    milestones: Record<number, ClaimedMilestone[]>;
  }
  interface Announcements {
    /**
     * A box of this feature is about to be claimed. `progress` starts as the owned count of the row's `target_prop`,
     * or 0. A feature that counts otherwise sets it, and one that is closed refuses.
     */
    milestoneProgressAsked: { readonly functionId: number; progress: number };
    milestoneClaimed: ClaimedMilestone & { readonly functionId: number };
  }
}

export function claimedMilestones(ctx: Context, functionId: number): readonly ClaimedMilestone[] {
  return ctx.player.milestones[functionId] ?? [];
}

/** The screens of these features know a claimed box by its row id; all others know it by its target value. */
const KNOWN_BY_ID: readonly number[] = [Function_ID.Guild_match_1026];

/** A feature's claimed boxes, as its screens read them in `rewardIds` and the like. */
export function claimedBoxes(ctx: Context, functionId: number): number[] {
  return claimedMilestones(ctx, functionId).map(({ id, target }) => (KNOWN_BY_ID.includes(functionId) ? id : target));
}

/** Lets a feature's boxes be claimed again, as on a new day. */
export function resetMilestones(ctx: Context, functionId: number): void {
  delete ctx.player.milestones[functionId];
}

/** Pays a box that is reached and not yet claimed. `earlierCycles` is the progress that went into those. */
export function claimMilestone(ctx: Context, row: Milestone, earlierCycles = 0): void {
  const { id, function_id: functionId, target_prop } = row;
  const target = earlierCycles + row.target_value;
  const question = { functionId, progress: target_prop ? ctx.items.count(target_prop) : 0 };
  ctx.announce('milestoneProgressAsked', question);
  const claimed = claimedMilestones(ctx, functionId);
  if (claimed.some((box) => box.id === id && box.target === target)) refuse('AlreadyClaimed');
  if (question.progress < target) refuse('NotFinished');
  ctx.player.milestones[functionId] = [...claimed, { id, target }];
  ctx.items.give(row.target_reward);
  ctx.announce('milestoneClaimed', { functionId, id, target });
}
