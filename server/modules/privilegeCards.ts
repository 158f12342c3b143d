/*
 * Hands out the daily rewards of the privilege cards and tells the client when one is waiting.
 * `cardsClaimed` is the shared state: the reward route adds to it, the card info and the red dot
 * read it, and the new day empties it. A card counts as held while its item is in the bag, so
 * nothing about ownership is stored here. The events push the red dot at the moments when a reward
 * can become claimable.
 */
import { z } from 'zod';
import type { TableRow } from '@/config/tables';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { CardID, CardRewardState } from '@/game/purchase/purchaseApi';
import { type Context, defineModule, noArgs, refuse, route } from '../kit';
import { isFeatureOpen, requireFeature } from '../rules/features';
import { claimedBoxes } from '../rules/milestones';
import { pushRedDot } from '../rules/redDots';
import { setting } from '../rules/settings';

type Card = TableRow<'privilege_card'>;

declare module '../core/state' {
  interface PlayerState {
    /** The ids of the cards whose reward was claimed today. */
    cardsClaimed: number[];
  }
}

/**
 * The welfare card needs no purchase: everybody holds it, and only its feature lock keeps it back.
 */
const isHeld = (ctx: Context, card: Card) => card.id === CardID.Welfare || ctx.items.has(card.prop_id);

/**
 * Looks at the claims alone, so a card that the player does not hold also reads as `Waiting`.
 */
function stateOf({ player }: Context, id: CardID): CardRewardState {
  return player.cardsClaimed.includes(id) ? CardRewardState.Claimed : CardRewardState.Waiting;
}

/**
 * Asks the same three questions as the reward route, so the dot stands for a claim that would be
 * accepted.
 */
function isRewardWaiting(ctx: Context): boolean {
  return ctx.tables
    .rows('privilege_card')
    .some(
      (card) => isFeatureOpen(ctx, card.unlockid) && isHeld(ctx, card) && !ctx.player.cardsClaimed.includes(card.id),
    );
}

function giveWelfare(ctx: Context): void {
  ctx.items.give(ctx.tables.row('shop_lv', ctx.player.shop.level).privilege_card_reward);
  ctx.items.give(setting(ctx, Global_Const.FlowerShopCard_Propgress_ItemID));
}

/** The cards' daily rewards. What else a card opens follows from its item being in the bag, and so ends with it. */
export default defineModule({
  state: { cardsClaimed: () => [] },

  routes: [
    route('shop.initPrivilegeCard', noArgs, (ctx) => ({
      privilegeCard: {
        benefit: stateOf(ctx, CardID.Welfare),
        mnotch: stateOf(ctx, CardID.Month),
        lifetime: stateOf(ctx, CardID.Lifetime),
      },
      hasReward: claimedBoxes(ctx, Function_ID.BonusCard_FlowerShop_1029),
    })),

    route('shop.privilegeCardReward', z.tuple([z.int()]), (ctx, id) => {
      const card = ctx.tables.row('privilege_card', id);
      requireFeature(ctx, card.unlockid);
      if (!isHeld(ctx, card)) refuse('NotBought');
      if (ctx.player.cardsClaimed.includes(id)) refuse('AlreadyClaimed');
      ctx.player.cardsClaimed.push(id);
      if (id === CardID.Welfare) giveWelfare(ctx);
      else ctx.items.give(card.reward);
    }),
  ],

  fields: { 'redDot.getRedDot': (ctx) => ({ privilege: Number(isRewardWaiting(ctx)) }) },

  on: {
    mainTaskClaimed(ctx, { id }) {
      if (ctx.tables.find('unlock', Function_ID.BonusCard_FlowerShop_1029)?.number === id) pushRedDot(ctx, 'privilege');
    },
    productCredited(ctx, { product }) {
      // Credited products are announced after their items were given, so `isHeld` already sees the
      // new card. Renewing one whose reward was claimed today pushes nothing.
      const isCard = ctx.tables.rows('privilege_card').some(({ unlockid }) => unlockid === product.pay_shop);
      if (isCard && isRewardWaiting(ctx)) pushRedDot(ctx, 'privilege');
    },
    dayBegan(ctx) {
      // Must come before the question below, which would otherwise still count yesterday's claims.
      ctx.player.cardsClaimed = [];
      if (isRewardWaiting(ctx)) pushRedDot(ctx, 'privilege');
    },
  },
});
