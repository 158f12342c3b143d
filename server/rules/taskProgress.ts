import type { TableRow } from '@/config/tables';
import { TaskType } from '@/game/mainui/task/TaskType';
import { type Context, cellNumbers } from '../kit';

/** How often each deed was done: by task type, and by "type:subject" for one flower, arrangement or item. */
export type Tally = Record<string, number>;

declare module '../core/state' {
  interface PlayerState {
    deeds: {
      ever: Tally;
      today: Tally;
      shopLevel: number;
    };
  }
  /** The deeds that tasks count. Announce each after the state has changed. A `count` is of fields or pieces. */
  interface Announcements {
    planted: { flowerId: number; count: number };
    watered: { count: number };
    /** `count` flowers were picked. */
    harvested: { flowerId: number; count: number };
    /** A cultivation was collected. */
    cultivated: { flowerId: number };
    fieldBought: { fieldId: number };
    arranged: { arrangementId: number; count: number };
    /** Put on a display table. */
    listed: { arrangementId: number; count: number };
    /** The takings of a display table were collected. */
    sold: { arrangementId: number; count: number };
    tableBought: { tableId: number };
    /** A flower order was delivered. */
    orderDone: void;
    customerServed: void;
    shopLevelUp: { level: number };
    employeeGift: { employeeId: number; count: number };
    /** A layout was saved. */
    decorated: void;
    dressed: void;
    signedIn: void;
    battleWon: void;
    /** `count` cards were drawn from a pool. */
    drew: { count: number };
    /** Follows every deed and every change of standing: whoever shows tasks asks `taskProgress` again. */
    progressMade: void;
  }
}

export interface Progress {
  readonly curCnt: number;
  readonly needCnt: number;
}

const VASES = { item_type: 11, item_subtype: 4 };

/** Tasks that ask how far the player has come, and not how often they did something. */
const STANDINGS: Readonly<Partial<Record<number, (ctx: Context, subject?: number) => number>>> = {
  [TaskType.PlayerLevel]: ({ player }) => player.level,
  [TaskType.Prosperity]: ({ player }) => player.prosperity,
  [TaskType.ShopLevel]: ({ player }) => player.deeds.shopLevel,
  [TaskType.FlowersOwned]: ({ player }) => player.flowers.records.length,
  [TaskType.VasesOwned]: vasesOwned,
  [TaskType.EmployeesOwned]: ({ player }) => player.employees.length,
  [TaskType.FlowersOfGrade]: ({ player, tables }, grade) =>
    player.flowers.records.filter(({ flowerId }) => tables.row('flowers', flowerId).flower_grade_id === grade).length,
};

/** Writes a deed down; `subject` is the flower, arrangement or item that it was done with. */
export function recordDeed(ctx: Context, type: TaskType, count = 1, subject?: number): void {
  const { ever, today } = ctx.player.deeds;
  for (const key of new Set([tallyKey(type), tallyKey(type, subject)])) {
    ever[key] = (ever[key] ?? 0) + count;
    today[key] = (today[key] ?? 0) + count;
  }
  ctx.announce('progressMade');
}

/**
 * How far the player is with a row of the `task` table, whose `number` is "count" or "subject#count". Deeds count from
 * the account's first day, so that no task can ask for something that was used up before it appeared.
 */
export function taskProgress(ctx: Context, taskId: number, span: 'ever' | 'today' = 'ever'): Progress {
  const { type, number } = ctx.tables.row('task', taskId);
  const [needCnt = 1, subject] = cellNumbers(number).flat().reverse();
  return { curCnt: STANDINGS[type]?.(ctx, subject) ?? ctx.player.deeds[span][tallyKey(type, subject)] ?? 0, needCnt };
}

/** These rows make up a list of their own, which belongs to the draws. */
export function isFreeDrawTask({ tables }: Context, { task_id }: TableRow<'taskport'>): boolean {
  return tables.row('task', task_id).type === TaskType.FlowersOfGrade;
}

export function isReached({ curCnt, needCnt }: Progress): boolean {
  return curCnt >= needCnt;
}

function vasesOwned(ctx: Context): number {
  const vases = ctx.tables
    .rows('items')
    .filter((row) => row.item_type === VASES.item_type && row.item_subtype === VASES.item_subtype);
  return vases.filter(({ id }) => ctx.items.count(id) > 0).length;
}

function tallyKey(type: number, subject?: number): string {
  return subject ? `${type}:${subject}` : String(type);
}
