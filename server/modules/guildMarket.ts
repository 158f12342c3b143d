/*
 * Runs a sale in which a guild's members lower one price together. Each player may cut once in a
 * period, and must have done so before buying once. saleOf stands before the routes: it finds the
 * guild's sale and starts a new one when the period has moved on, so no separate reset is needed.
 * Cuts are kept on the guild's sale, while the periods of a player's last cut and purchase are
 * kept on the player and go along to another guild.
 */
import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type Context, Currency, defineModule, noArgs, refuse, route } from '../kit';
import { isFeatureOpen } from '../rules/features';
import { guildOffering, someGuildMate } from '../rules/guildMates';
import { guildOf, membersOf, peekGuild } from '../rules/guilds';
import { playerRecord } from '../rules/profiles';
import { pushRedDot } from '../rules/redDots';
import { periodOf, requireRunning } from '../rules/schedule';

interface Sale {
  readonly period: number;
  /** Fixed at the first look, so that goods and price stay the same all day. */
  readonly guildLevel: number;
  /**
   * Their sum is what the price has come down by, so an entry has to stay even when its member
   * leaves.
   */
  readonly cuts: { readonly userId: number; readonly amount: number }[];
}

declare module '../core/state' {
  interface Records {
    /** By guild id. */
    guildSale: Sale;
  }
  interface PlayerState {
    /** The periods in which the player last did so, in whichever guild. */
    bargaining: { cutIn: number; boughtIn: number };
  }
}

const FEATURE = Function_ID.GuildBlackShop_1025;
/** Shares of the full price. */
const CUT = { least: 0.04, most: 0.1, together: 0.8 };

/** Page 0 holds all members. */
const pageArg = z.tuple([z.int().min(0)]);

/** Refuses while the market is shut. */
function saleOf(ctx: Context): Sale {
  const { id, level } = guildOffering(ctx, FEATURE);
  const period = requireRunning(ctx, FEATURE).number;
  const sales = ctx.records('guildSale');
  const sale = sales.find(id);
  // A sale of an earlier period is overwritten along with its cuts, and the guild's present level
  // is fixed for the new one.
  return sale?.period === period ? sale : sales.put(id, { period, guildLevel: level, cuts: [] });
}

const offerOf = ({ tables }: Context, sale: Sale) => tables.row('guild_lv', sale.guildLevel);
const totalCut = ({ cuts }: Sale) => cuts.reduce((sum, { amount }) => sum + amount, 0);
const share = (ctx: Context, sale: Sale, fraction: number) =>
  Math.floor(offerOf(ctx, sale).blackMarketCosts * fraction);
/**
 * At a full price of 1000 the cuts may reach 800 together. With 760 already cut, 40 are left.
 */
const roomToCut = (ctx: Context, sale: Sale) => share(ctx, sale, CUT.together) - totalCut(sale);
const hasCut = ({ player }: Context, { period }: Sale) => player.bargaining.cutIn === period;
const hasBought = ({ player }: Context, { period }: Sale) => player.bargaining.boughtIn === period;

/**
 * Unlike saleOf, this answers false when there is no guild or the market is shut. A cut alone does
 * not settle the matter; buying does.
 */
function hasBusiness(ctx: Context): boolean {
  if (!peekGuild(ctx) || !isFeatureOpen(ctx, FEATURE)) return false;
  const { phase, number } = periodOf(ctx, FEATURE);
  return phase === 'during' && ctx.player.bargaining.boughtIn !== number;
}

/** The black market, where a guild's members beat one price down together. */
export default defineModule({
  state: { bargaining: () => ({ cutIn: 0, boughtIn: 0 }) },

  routes: [
    route('guild.kanInfo', noArgs, (ctx) => {
      const sale = saleOf(ctx);
      return {
        haveKan: hasCut(ctx, sale),
        haveBuy: hasBought(ctx, sale),
        kanPrice: totalCut(sale),
        kanCnt: sale.cuts.length,
        guildLevel: sale.guildLevel,
      };
    }),

    route('guild.kan', noArgs, (ctx) => {
      const sale = saleOf(ctx);
      if (hasCut(ctx, sale)) refuse('AlreadyBargained');
      const rolled = ctx.random.int(share(ctx, sale, CUT.least), share(ctx, sale, CUT.most));
      // A roll of 70 with 40 left becomes 40. Once nothing is left the cut is 0, yet it is still
      // recorded and still entitles the member to buy.
      const amount = Math.min(rolled, roomToCut(ctx, sale));
      sale.cuts.push({ userId: ctx.userId, amount });
      ctx.player.bargaining.cutIn = sale.period;
      return { kanPrice: totalCut(sale), mePrice: amount };
    }),

    route('guild.kanBuy', noArgs, (ctx) => {
      const sale = saleOf(ctx);
      if (!hasCut(ctx, sale)) refuse('BargainFirst');
      if (hasBought(ctx, sale)) refuse('AlreadyBoughtToday');
      const { blackMarketCosts, blackMarketItems } = offerOf(ctx, sale);
      // The price is whatever the cuts come to at this moment: 1000 less 760 is 240. Cuts made
      // after the purchase give nothing back.
      ctx.items.take(Currency.diamonds, blackMarketCosts - totalCut(sale));
      ctx.items.give(blackMarketItems);
      ctx.player.bargaining.boughtIn = sale.period;
    }),

    // The cut of one who has left still counts, but they are not listed.
    route('guild.kanDetail', pageArg, (ctx, page) => {
      const sale = saleOf(ctx);
      const members = page === 0 ? membersOf(ctx, guildOf(ctx)) : [];
      const kanList = sale.cuts.flatMap(({ userId, amount }) => {
        const member = members.find((each) => each.userId === userId);
        // Whether a member has bought is read from that member's own state and not from the
        // caller's.
        return member ? { ...playerRecord(member), kanPrice: amount, haveBuy: hasBought(member, sale) } : [];
      });
      return { kanList };
    }),

    route('guild.notKan', pageArg, (ctx, page) => {
      const sale = saleOf(ctx);
      const members = page === 0 ? membersOf(ctx, guildOf(ctx)) : [];
      return { notKan: members.filter((member) => !hasCut(member, sale)).map(playerRecord) };
    }),
  ],

  fields: { 'redDot.getRedDot': (ctx) => ({ guildBargain: Number(hasBusiness(ctx)) }) },

  on: {
    secondPassed(ctx) {
      // Compares with the very second of the opening, so the dot is pushed once and not throughout
      // the period.
      if (ctx.now === periodOf(ctx, FEATURE).during[0] && hasBusiness(ctx)) pushRedDot(ctx, 'guildBargain');
    },
    guildDisbanded: (ctx, { guildId }) => ctx.records('guildSale').delete(guildId),
  },

  habits: {
    bargainForGuild: {
      everySeconds: 60,
      act(ctx) {
        const sale = saleOf(ctx);
        // In a large guild the neighbours would leave the player nothing to cut.
        if (roomToCut(ctx, sale) < 2 * share(ctx, sale, CUT.most)) return;
        // At a full price of 1000 the largest cut is 100, so neighbours go on while at least 200
        // are left. The pick is limited to mates who have not yet cut in this period.
        someGuildMate(ctx, (userId) => ctx.peek(userId).bargaining.cutIn !== sale.period).call('guild.kan');
      },
    },
  },
});
