import type { ErrorName } from '../ErrorCode';
import type { Context } from './Context';
import { Currency, cellNumbers, type ItemAmount, type ItemList, itemAmounts } from './itemLists';
import { refuse } from './Refusal';
import type { Inventory, TimedItem } from './state';

const CURRENCY_IDS: readonly number[] = Object.values(Currency);

const SHORTAGES: Readonly<Record<number, ErrorName>> = {
  [Currency.diamonds]: 'NotEnoughDiamonds',
  [Currency.gold]: 'NotEnoughGold',
  [Currency.water]: 'NotEnoughWater',
};

/** An `expiration_type` of "1#3600" makes an item last an hour from when it is gained; a bare 1, a week. */
const EXPIRES_AFTER_GAIN = 1;
const DEFAULT_LIFETIME = 7 * 86400;

/**
 * One player's items and currencies during one request. It writes down each change as the client will apply it.
 * `has`, `give` and `take` accept an item id and a count, or a list (such as a table cell) and how many times over.
 */
export class Ledger {
  /** The request's changes so far as item strings, costs negative. Goes out as the reply's `deltaItems`. */
  readonly delta: string[] = [];

  constructor(private readonly ctx: Context) {
    this.forgetSpentInstances();
  }

  /** The permanent items, without the currencies. */
  get bag(): ItemAmount[] {
    return Object.entries(this.inventory.counts)
      .map(([itemId, count]) => ({ itemId: Number(itemId), count }))
      .filter(({ itemId }) => !CURRENCY_IDS.includes(itemId));
  }

  /** The time-limited instances that have not yet run out. */
  get timeBag(): readonly TimedItem[] {
    return this.inventory.timed;
  }

  count(itemId: number): number {
    return this.instancesOf(itemId).reduce((sum, { count }) => sum + count, this.permanent(itemId));
  }

  has(what: number | ItemList, count = 1): boolean {
    const needed = new Map<number, number>();
    for (const each of amounts(what, count)) needed.set(each.itemId, (needed.get(each.itemId) ?? 0) + each.count);
    return [...needed].every(([itemId, total]) => this.count(itemId) >= total);
  }

  give(what: number | ItemList, count = 1): void {
    for (const amount of amounts(what, count)) {
      const [rule, seconds] = cellNumbers(this.ctx.tables.row('items', amount.itemId).expiration_type).flat();
      if (rule === EXPIRES_AFTER_GAIN) this.addInstance(amount, seconds ?? DEFAULT_LIFETIME);
      else this.addPermanent(amount.itemId, amount.count);
      this.ctx.announce('itemGained', amount);
    }
  }

  /** Gives an instance of any item that runs out after `seconds`. */
  lend(itemId: number, count: number, seconds: number): void {
    for (const amount of amounts(itemId, count)) {
      this.addInstance(amount, seconds);
      this.ctx.announce('itemGained', amount);
    }
  }

  /** Refuses the request when the player is short. Instances that run out soonest are spent first. */
  take(what: number | ItemList, count = 1): void {
    for (const amount of amounts(what, count)) {
      const { itemId } = amount;
      if (this.count(itemId) < amount.count) refuse(SHORTAGES[itemId] ?? 'NotEnoughItems', `item ${itemId}`);
      const rest = this.takeFromInstances(amount);
      if (rest > 0) this.addPermanent(itemId, -rest);
      this.ctx.announce('itemSpent', amount);
    }
  }

  /**
   * Sets a permanent count with no delta and no announcement: for changes that the client works out by itself, and for
   * those at midnight, after which it asks for its start-up data.
   */
  set(itemId: number, count: number): void {
    if (count > 0) this.inventory.counts[itemId] = count;
    else delete this.inventory.counts[itemId];
  }

  private get inventory(): Inventory {
    return this.ctx.player.inventory;
  }

  private permanent(itemId: number): number {
    return this.inventory.counts[itemId] ?? 0;
  }

  private instancesOf(itemId: number): TimedItem[] {
    return this.inventory.timed.filter((instance) => instance.itemId === itemId);
  }

  private addPermanent(itemId: number, change: number): void {
    this.set(itemId, this.permanent(itemId) + change);
    this.delta.push(`${itemId}#${change}`);
  }

  private addInstance({ itemId, count }: ItemAmount, seconds: number): void {
    const id = ++this.inventory.lastInstanceId;
    const expireTime = this.ctx.now + seconds;
    this.inventory.timed.push({ id, itemId, count, expireTime });
    this.delta.push(`${itemId}#${count}#${id}#${expireTime}`);
  }

  /** Returns how many are still owed. */
  private takeFromInstances({ itemId, count }: ItemAmount): number {
    let rest = count;
    for (const instance of this.instancesOf(itemId).sort((a, b) => a.expireTime - b.expireTime)) {
      const taken = Math.min(rest, instance.count);
      if (taken === 0) break;
      instance.count -= taken;
      rest -= taken;
      this.delta.push(`${itemId}#${-taken}#${instance.id}`);
    }
    this.forgetSpentInstances();
    return rest;
  }

  private forgetSpentInstances(): void {
    this.inventory.timed = this.inventory.timed.filter((each) => each.count > 0 && each.expireTime >= this.ctx.now);
  }
}

/** Counts often come straight from a request, and a negative one would turn a cost into a gift. */
function amounts(what: number | ItemList, times: number): ItemAmount[] {
  const list = typeof what === 'number' ? [{ itemId: what, count: 1 }] : itemAmounts(what);
  const scaled = list.map(({ itemId, count }) => ({ itemId, count: count * times }));
  const bad = scaled.find(({ count }) => !Number.isSafeInteger(count) || count < 0);
  if (bad) refuse('BadArguments', `${bad.count} of item ${bad.itemId}`);
  return scaled.filter(({ count }) => count > 0);
}
