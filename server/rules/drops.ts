import { DROP_INTERVAL } from '@/config/tables/commonColumns';
import { type Context, cellNumbers, type ItemAmount, refuse } from '../kit';

/** Values of `drop_type`. */
export const DropType = { Random: 1, Chosen: 2, Whole: 3, WithoutRepeats: 4 } as const;

export interface DropEntry extends ItemAmount {
  /** Negative for an entry that always drops. */
  readonly weight: number;
}

/** In a drop of properties, an `itemId` is the id of a property. */
export function dropOf(ctx: Context, dropId: number | string): { dropType: number; entries: DropEntry[] } {
  const row = ctx.tables.row('item_drop_config', `${dropId}#${DROP_INTERVAL}`);
  const entries = cellNumbers(row.drop_content).map(([itemId = 0, count = 0, weight = -1]) => ({
    itemId,
    count,
    weight,
  }));
  return { dropType: row.drop_type, entries };
}

/**
 * What opening a drop `times` times yields, one amount per entry won; nothing is given yet. A whole drop yields all of
 * its entries each time, any other its certain entries and one of the rest, by weight.
 */
export function rollDrop(ctx: Context, dropId: number | string, times = 1): ItemAmount[] {
  const { dropType, entries } = dropOf(ctx, dropId);
  const certain = entries.filter(({ weight }) => weight < 0 || dropType === DropType.Whole);
  const possible = entries.filter((entry) => entry.weight > 0 && !certain.includes(entry));
  const won: DropEntry[] = [];
  let pool: DropEntry[] = [];
  for (let round = 0; round < times; round++) {
    won.push(...certain);
    if (possible.length === 0) continue;
    if (pool.length === 0) pool = possible;
    const drawn = ctx.random.weighted(pool, ({ weight }) => weight);
    won.push(drawn);
    if (dropType === DropType.WithoutRepeats) pool = pool.filter((entry) => entry !== drawn);
  }
  return won.map(({ itemId, count }) => ({ itemId, count }));
}

/** The entry that the player picked. Refuses an item that the drop does not offer. */
export function chooseFromDrop(ctx: Context, dropId: number | string, itemId: number): ItemAmount {
  const entry = dropOf(ctx, dropId).entries.find((each) => each.itemId === itemId);
  return entry ? { itemId, count: entry.count } : refuse('NotOnOffer', `item ${itemId}`);
}
