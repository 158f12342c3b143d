/*
 * Turns flowers into arrangements and sells those from the player's tables as time passes. No
 * timer runs: a stocked table holds the moment at which its last piece will be sold, and each
 * request works out from the clock how many pieces are left. Listing moves pieces from the bag to
 * a table, and clearing it pays for the sold ones, returns the others and frees the table.
 * Speeding up a sale merely moves that moment forward. Each change replaces the table's whole
 * record, which is also what the reply carries.
 */
import { z } from 'zod';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { UnlockType } from '@/core/unlock/UnlockType';
import { BonusID } from '@/game/player/BonusID';
import type { FlowerSellData } from '@/game/shop/shopApi';
import { type Context, Currency, cellNumbers, defineModule, refuse, route } from '../kit';
import { bonusTotal } from '../rules/bonuses';
import { CLIENT_LEAD_SECONDS, SECONDS_PER_DAY } from '../rules/calendar';
import { requireFeature } from '../rules/features';
import { arrangementValue, hasFlower, recipeOf } from '../rules/flowers';
import { setting } from '../rules/settings';

declare module '../core/state' {
  interface PlayerState {
    /** The owned tables, in the order in which they were bought. */
    displayTables: FlowerSellData[];
  }
}

/**
 * The position of the table a player starts with, which needs no `ikebana.unlockTable`.
 */
const FIRST_TABLE = 1;
/** The neighbours' batches last, so that their shops look open whenever they are visited. */
const SAMPLE_SALE_SECONDS = 365 * SECONDS_PER_DAY;

/**
 * A count of 0 would otherwise occupy a table with nothing on it.
 */
const positive = z.int().min(1);
const onePosition = z.tuple([z.int()]);

/**
 * A `flowerArtId` of 0 is the mark of a free table, on which `list`, `stockedTable` and
 * `ikebana.oneKeyOnSell` rely.
 */
const emptyTable = (position: number): FlowerSellData => ({ position, flowerArtId: 0, count: 0, refreshTime: 0 });
const saleTime = ({ tables }: Context, artId: number) => tables.row('flower_art', artId).sale_time;

function ownedTable({ player }: Context, position: number): FlowerSellData {
  return player.displayTables.find((table) => table.position === position) ?? refuse('TableNotOwned');
}

function stockedTable(ctx: Context, position: number): FlowerSellData {
  const table = ownedTable(ctx, position);
  return table.flowerArtId > 0 ? table : refuse('NothingOnSale');
}

function replace({ player }: Context, record: FlowerSellData): FlowerSellData {
  // A position without a table would change nothing here, so callers look the table up first.
  player.displayTables = player.displayTables.map((table) => (table.position === record.position ? record : table));
  return record;
}

/** The pieces sell one after another. */
function unsoldPieces(ctx: Context, { flowerArtId, refreshTime }: FlowerSellData, now = ctx.now): number {
  // Rounding up keeps the piece now being sold among the unsold. With 3 pieces of 60 seconds each,
  // 70 seconds after listing 110 are left, so 2 are unsold and 1 is sold. Past the end the result
  // would be negative, hence the floor of 0.
  return Math.max(0, Math.ceil((refreshTime - now) / saleTime(ctx, flowerArtId)));
}

function list(ctx: Context, position: number, flowerArtId: number, count: number): FlowerSellData {
  requireFeature(ctx, Function_ID.Flower_SellTable_1006);
  if (ownedTable(ctx, position).flowerArtId > 0) refuse('TableInUse');
  if (count > bonusTotal(ctx, BonusID.B4_SingleTableArtPutNum)) refuse('TooManyForTable');
  const refreshTime = ctx.now + count * saleTime(ctx, flowerArtId);
  // The checks above say nothing of the bag, so a shortage must end the call here, before the
  // table is filled.
  ctx.items.take(flowerArtId, count);
  const table = replace(ctx, { position, flowerArtId, count, refreshTime });
  ctx.announce('listed', { arrangementId: flowerArtId, count });
  return table;
}

/** Pays for what is sold and hands back the rest. */
function clear(ctx: Context, table: FlowerSellData): FlowerSellData {
  const { position, flowerArtId } = table;
  const unsold = unsoldPieces(ctx, table);
  const sold = table.count - unsold;
  ctx.items.give(flowerArtId, unsold);
  ctx.items.give(Currency.gold, sold * arrangementValue(ctx, flowerArtId));
  const emptied = replace(ctx, emptyTable(position));
  // Goods taken back before the first piece is sold are no sale, and must not count as one for the
  // listeners.
  if (sold > 0) ctx.announce('sold', { arrangementId: flowerArtId, count: sold });
  return emptied;
}

function stockSampleShop(ctx: Context, progress: number): void {
  // Depends on the flowers the player has at this moment, so they have to be handed out before the
  // tables are stocked.
  const goods = ctx.tables
    .rows('flower_art')
    .filter(({ id }) => recipeOf(ctx, id).every((each) => hasFlower(ctx, each)));
  const places = ctx.tables.rows('flower_table_unlock_config');
  if (goods.length === 0) return;
  // With 8 places and a progress of 0.5 the first 5 get goods. At a progress of 1 the sum is 9,
  // which `slice` cuts to the 8 there are.
  ctx.player.displayTables = places.slice(0, 1 + Math.floor(progress * places.length)).map(({ id: position }) => ({
    position,
    flowerArtId: ctx.random.pick(goods).id,
    count: 1,
    refreshTime: ctx.now + SAMPLE_SALE_SECONDS,
  }));
}

/** Making arrangements, and selling them from the display tables. */
export default defineModule({
  state: { displayTables: () => [emptyTable(FIRST_TABLE)] },

  routes: [
    route('ikebana.make', z.tuple([z.int(), positive]), (ctx, arrangementId, count) => {
      requireFeature(ctx, Function_ID.FlowerArt_1005);
      // The vase is needed, and stays.
      if (!ctx.items.has(ctx.tables.row('flower_art', arrangementId).neet_vaseid)) refuse('VaseNotOwned');
      // The set drops repeats: a flower that a recipe names twice is still taken once per
      // arrangement, so 3 for a count of 3.
      for (const flowerId of new Set(recipeOf(ctx, arrangementId))) ctx.items.take(flowerId, count);
      ctx.items.give(arrangementId, count);
      ctx.announce('arranged', { arrangementId, count });
    }),

    route('ikebana.unlockTable', onePosition, (ctx, position) => {
      requireFeature(ctx, Function_ID.Flower_SellTable_1006);
      const { unlock, buy_price } = ctx.tables.row('flower_table_unlock_config', position);
      // The first entry of the cell holds the kind of condition and its level. An empty one leaves
      // `type` undefined, which is refused as `Locked` below.
      const [type, level = 0] = cellNumbers(unlock)[0] ?? [];
      if (ctx.player.displayTables.some((table) => table.position === position)) refuse('TableOwned');
      if (type !== UnlockType.Level) refuse('Locked');
      if (ctx.player.level < level) refuse('LevelTooLow');
      // Paid after every check and before the table is added.
      ctx.items.take(buy_price);
      ctx.player.displayTables.push(emptyTable(position));
      ctx.announce('tableBought', { tableId: position });
      return { ikebanaSellData: emptyTable(position) };
    }),

    route('ikebana.onSell', z.tuple([z.int(), z.int(), positive]), (ctx, position, flowerArtId, count) => ({
      ikebanaSellData: list(ctx, position, flowerArtId, count),
    })),

    route('ikebana.oneKeyOnSell', z.tuple([z.int(), positive]), (ctx, flowerArtId, most) => {
      const empty = ctx.player.displayTables.filter((table) => table.flowerArtId === 0);
      if (empty.length === 0) refuse('TableInUse');
      // Without this, an empty bag would give an empty list as a successful reply.
      if (!ctx.items.has(flowerArtId)) refuse('NotEnoughItems');
      const ikebanaSellList = empty.flatMap(({ position }) => {
        // Counted anew for each table, since `list` has just taken pieces out of the bag. With 12
        // pieces, a `most` of 5 and four free tables, they get 5, 5 and 2, and the fourth stays
        // free.
        const count = Math.min(most, ctx.items.count(flowerArtId));
        return count > 0 ? [list(ctx, position, flowerArtId, count)] : [];
      });
      return { ikebanaSellList };
    }),

    route('ikebana.offSell', onePosition, (ctx, position) => ({
      ikebanaSellData: clear(ctx, stockedTable(ctx, position)),
    })),

    route('ikebana.sellSpeedUp', onePosition, (ctx, position) => {
      const table = stockedTable(ctx, position);
      if (ctx.now > table.refreshTime) refuse('NothingOnSale');
      const itemId = setting(ctx, Global_Const.TableSell_SpeedUp);
      // Never more than the client, whose clock may be ahead, has asked the player to confirm.
      const needed = unsoldPieces(ctx, table, ctx.now + CLIENT_LEAD_SECONDS);
      // A player who has too few spends what they have.
      const used = Math.min(needed, Math.max(1, ctx.items.count(itemId)));
      // With an empty bag `used` is 1 and not 0 while pieces are needed, so the call fails here
      // instead of passing for free. In the last `CLIENT_LEAD_SECONDS` of a sale `needed` is 0,
      // and finishing it costs nothing.
      ctx.items.take(itemId, used);
      // Each item saves the time of one piece: 4 items at 60 seconds a piece bring the end 240
      // seconds closer. When all are paid for, the end is set a second into the past, so nothing
      // is unsold and a further speed-up is refused.
      const refreshTime = used < needed ? table.refreshTime - used * saleTime(ctx, table.flowerArtId) : ctx.now - 1;
      return { ikebanaSellData: replace(ctx, { ...table, refreshTime }) };
    }),

    route('ikebana.getReward', onePosition, (ctx, position) => {
      const table = stockedTable(ctx, position);
      // Past this check `clear` returns no pieces and pays for the full count.
      if (unsoldPieces(ctx, table) > 0) refuse('NotReady');
      return { ikebanaSellData: clear(ctx, table) };
    }),
  ],

  fields: { 'game.init': ({ player }) => ({ ikebanaList: player.displayTables }) },

  on: { sampleSeeded: (ctx, { progress }) => stockSampleShop(ctx, progress) },
});
