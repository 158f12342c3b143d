/*
 * Turns flowers into arrangements and brings them to customers, orders and display tables. Each
 * Work reads the situation, picks the first target it can serve and reports whether it acted; if
 * pieces are missing, it may make some and leave the handing over to a later round. repertoire and
 * commissions decide what is worth making, and flowersWanted passes the same needs on to the
 * fields.
 */
import { ARRANGEMENTS, type Arrangement } from '@content/flowers/catalogue';
import { COIN } from '@content/items/catalogue';
import { Unit } from '@content/map/layout';
import { DISPLAY_TABLES } from '@content/shop/catalogue';
import { Function_ID } from '@/core/unlock/Function_ID';
import { makeArrangement, pickFlowers } from '../steps/shop';
import { type Amount, canAfford, firstOf, owned, type Shopkeeper, type Work } from './Shopkeeper';
import type { Situation } from './situation';

/** Pieces made at a time for the display tables. */
const BATCH = 3;

/**
 * One piece takes one of each of its flowers, so three pieces of a two-flower arrangement need
 * three of both.
 */
const flowersFor = ({ flowers }: Arrangement, count: number) => flowers.map(({ id }) => ({ itemId: id, count }));

/** Those whose vase and flowers the player has, the dearest first. */
function repertoire(situation: Situation): Arrangement[] {
  const isKnown = ({ id }: { id: number }) => situation.flowers.some((each) => each.id === id);
  // Dearest first holds as long as the catalogue runs from cheap to dear. filter has already made
  // a new array, so reverse leaves the catalogue itself untouched.
  return ARRANGEMENTS.filter(({ vase, flowers }) => owned(situation, vase.id) > 0 && flowers.every(isKnown)).reverse();
}

/** What the customers ask for and the bag lacks. */
function commissions(situation: Situation): { arrangement: Arrangement; count: number }[] {
  return situation.customers.flatMap(({ itemId, count }) => {
    const arrangement = ARRANGEMENTS.find(({ id }) => id === itemId);
    // A customer who wants 5 while the bag holds 2 leads to a commission for 3. Covered requests
    // and items that are no arrangement are dropped.
    const lacking = count - owned(situation, itemId);
    return arrangement && lacking > 0 ? [{ arrangement, count: lacking }] : [];
  });
}

/** The flowers that customers, display tables and orders will take, in that order. */
export function flowersWanted(situation: Situation): Amount[] {
  // The order matters, because planting goes for the first want that is lacking. For the tables
  // only the dearest arrangement counts, and orders are included even while they are closed.
  return [
    ...commissions(situation).flatMap(({ arrangement, count }) => flowersFor(arrangement, count)),
    ...repertoire(situation)
      .slice(0, 1)
      .flatMap((arrangement) => flowersFor(arrangement, BATCH)),
    ...situation.orders.flatMap(({ needs }) => needs),
  ];
}

async function make(me: Shopkeeper, { vase, flowers }: Arrangement, count: number): Promise<boolean> {
  const { game } = me;
  const within = 'FlowerTableView';
  // Earlier picks would stay, and a second tap on a picked flower opens its tip.
  await me.backTo();
  await me.goTo(within, () => me.tapUnit(Unit.ArrangingTable));
  await game.tapText(vase.name, { within });
  await pickFlowers(game, ...flowers.map(({ name }) => name));
  // The view starts with one piece, so the counter begins at 1: a batch of 3 takes two taps.
  for (let pieces = 1; pieces < count; pieces++) await game.tapNamed('plus', { within });
  await makeArrangement(game);
  await game.tapText('继续插花');
  return true;
}

export const arrange: Work = async (me, situation) => {
  // Goes down from the dearest arrangement to the first for which a whole batch of flowers is in
  // the bag; a smaller batch is not tried.
  const arrangement = repertoire(situation).find((each) => canAfford(situation, flowersFor(each, BATCH)));
  return arrangement !== undefined && (await me.mayUse(Function_ID.FlowerArt_1005)) && make(me, arrangement, BATCH);
};

export const deliverOrder: Work = async (me, situation) => {
  const { game } = me;
  const order = situation.orders.find(({ isOpen, needs }) => isOpen && canAfford(situation, needs));
  if (!order || !(await me.mayUse(Function_ID.FlowerOrder_1004))) return false;
  await me.goTo('FlowerOrderView', () => me.tapUnit(Unit.OrderBoard));
  // Positions count from 1 and nodes from 0. The submit button is then looked for under this slot,
  // because other orders may show the same caption.
  const slot = await game.waitFor({ name: 'orderSlot', nth: order.position - 1 });
  await game.tap({ text: '提交', under: slot.nodeId });
  return true;
};

export const serveCustomer: Work = async (me, situation) => {
  // A customer carries itemId and count, and so can serve directly as the amount to afford.
  const customer = situation.customers.find((each) => each.isHere && canAfford(situation, [each]));
  if (customer) {
    await me.goTo('CustomerOrderView', () => me.tapUnit(Unit.CustomerCounter));
    await me.game.tapNamed('customerTab', { nth: customer.position - 1 });
    await me.game.tapText('提交', { within: 'CustomerOrderView' });
    return true;
  }
  // With nobody to serve, makes the missing pieces for the first commission whose flowers are in
  // the bag. That includes customers who have not arrived yet; handing over is left to a later
  // round.
  const job = commissions(situation).find(({ arrangement, count }) =>
    canAfford(situation, flowersFor(arrangement, count)),
  );
  return job !== undefined && make(me, job.arrangement, job.count);
};

const collectTakings: Work = async (me, { tables }) => {
  const table = tables.find(({ isSoldOut }) => isSoldOut);
  if (!table) return false;
  // The tap on the table itself collects the takings, so no view may be covering it.
  await me.backTo();
  await me.tapUnit(Unit.SalesTable, table.position);
  return true;
};

/** Lists an arrangement that no customer is waiting for, or makes some. */
const stockTable: Work = async (me, situation) => {
  const table = situation.tables.find(({ isFree }) => isFree);
  if (!table || !(await me.mayUse(Function_ID.Flower_SellTable_1006))) return false;
  // Adds up what all customers ask of one arrangement. With requests for 2 and 1, a stock of 4 may
  // go on sale, while a stock of 3 is held back.
  const asked = (id: number) =>
    situation.customers.reduce((sum, each) => sum + (each.itemId === id ? each.count : 0), 0);
  const goods = ARRANGEMENTS.find(({ id }) => owned(situation, id) > asked(id));
  // With nothing to spare, a batch is made instead, and the table stays free until a later round.
  if (!goods) return arrange(me, situation);
  await me.backTo();
  await me.goTo('FlowerSellView', () => me.tapUnit(Unit.SalesTable, table.position));
  await me.game.tapText(goods.name, { within: 'FlowerSellView' });
  await me.game.tapText('最大');
  await me.game.tapText('上架');
  return true;
};

/**
 * Sold-out tables come before free ones, so finished sales are collected before new goods are
 * listed.
 */
export const sell = firstOf(collectTakings, stockTable);

export const buyTable: Work = async (me, situation) => {
  const position = situation.tableForSale;
  // Table positions count from 1, so position 3 reads the price at index 2. A table without a
  // listed price counts as costing nothing.
  if (!position || owned(situation, COIN) < (DISPLAY_TABLES[position - 1]?.price ?? 0)) return false;
  await me.goTo('UnLockTipView', () => me.tapUnit(Unit.SalesTable, position));
  await me.game.tapText(/^(确定|解锁)$/, { within: 'UnLockTipView' });
  return true;
};
