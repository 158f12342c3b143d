import { type BoardTaskRecord, specialBonus, TaskIconType } from '@/game/guildmatch/guildmatchApi';
import { type Context, type ItemAmount, refuse } from '../kit';
import { isWaitOver } from './calendar';
import { type BoardSlot, type Competitor, competitorOf, rewardOfBoardTask, seasonOf } from './competition';
import { peekGuild } from './guilds';
import { playerRecord } from './profiles';
import { setting } from './settings';
import { type Progress, taskProgress } from './taskProgress';

/** The player's guild as it stands now: its board is full, and takes that have run out are free again. */
export function ownCompetitor(ctx: Context): Competitor {
  const guildId = peekGuild(ctx)?.id ?? refuse('NotInGuild');
  seasonOf(ctx);
  const competitor = competitorOf(ctx, guildId);
  const { board } = competitor;
  const size = setting(ctx, 'competition_board_size');
  while (board.length < size) board.push({ pos: board.length + 1, id: drawTask(ctx, board) });
  for (const slot of board) {
    const { take } = slot;
    if (take && (isWaitOver(take.endTime, ctx.now) || !ctx.exists(take.userId))) delete slot.take;
  }
  return competitor;
}

export function slotHeldBy(board: readonly BoardSlot[], userId: number): BoardSlot | undefined {
  return board.find(({ take }) => take?.userId === userId);
}

/** Puts a free task that the board does not hold into the slot. */
export function replaceTask(ctx: Context, { board }: Competitor, slot: BoardSlot): void {
  slot.id = drawTask(ctx, board);
  delete slot.take;
}

/** The player holds the slot from now on, but no longer than the season lasts. */
export function beginTake(ctx: Context, slot: BoardSlot): void {
  const { taskId, taskTimes } = ctx.tables.row('guildTask', slot.id);
  const endTime = Math.min(ctx.now + taskTimes, seasonOf(ctx).endTime);
  slot.take = { userId: ctx.userId, endTime, countBefore: taskProgress(ctx, taskId).curCnt };
}

export function slotProgress(ctx: Context, { id, take }: Readonly<BoardSlot>): Progress {
  const { curCnt, needCnt } = taskProgress(take ? ctx.other(take.userId) : ctx, ctx.tables.row('guildTask', id).taskId);
  return { curCnt: take ? curCnt - take.countBefore : 0, needCnt };
}

/** What handing the task in pays. The first entry is its score, with the bonus of a special flower. */
export function payOf(ctx: Context, { id }: BoardSlot): ItemAmount[] {
  const rate = isSpecial(ctx, id) ? setting(ctx, 'COMPETITION_HOT_FLOWER_RATE') : 0;
  return rewardOfBoardTask(ctx, id).map(({ itemId, count }, index) => ({
    itemId,
    count: index === 0 ? count + specialBonus(count, rate) : count,
  }));
}

export function boardTaskRecord(ctx: Context, slot: BoardSlot): BoardTaskRecord {
  const { pos, id, take } = slot;
  return {
    pos,
    id,
    taskId: ctx.tables.row('guildTask', id).taskId,
    isSpecialTask: Number(isSpecial(ctx, id)),
    ...slotProgress(ctx, slot),
    limitedTime: take?.endTime ?? 0,
    receiveUserId: take?.userId ?? 0,
    playerData: take ? playerRecord(ctx.other(take.userId)) : {},
  };
}

function isSpecial(ctx: Context, id: number): boolean {
  const { iconType, iconValue } = ctx.tables.row('guildTask', id);
  return iconType === TaskIconType.Item && seasonOf(ctx).specialFlowers.includes(iconValue);
}

function drawTask(ctx: Context, board: readonly BoardSlot[]): number {
  const unused = ctx.tables.rows('guildTask').filter((row) => !board.some(({ id }) => id === row.id));
  return ctx.random.pick(unused).id;
}
