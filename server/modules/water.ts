import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { BonusID } from '@/game/player/BonusID';
import { EventTimeType, NO_TIME } from '@/game/player/ProfileType';
import { WaterSource } from '@/game/player/playerApi';
import { type Context, Currency, cellNumbers, defineModule, refuse, route } from '../kit';
import { countView, isWaterAdvert } from '../rules/adverts';
import { bonusTotal } from '../rules/bonuses';
import { dayStart } from '../rules/calendar';
import { payForNext } from '../rules/purchases';
import { settingText } from '../rules/settings';

declare module '../core/state' {
  interface PlayerState {
    water: {
      /** When water next regenerates; -1 while it is full. */
      nextStepAt: number;
      /** Today's claims by `EventTimeType`. */
      claims: Record<number, number>;
    };
  }
}

const capOf = (ctx: Context) => bonusTotal(ctx, BonusID.B1_WaterLimit);

function regeneration(ctx: Context): { period: number; step: number } {
  const [period = 1, step = 1] = cellNumbers(settingText(ctx, 'globalconfig_3')).flat();
  return { period, step };
}

/** As on the client, every change of the count or of the cap starts a full period. */
function restartPeriod(ctx: Context, from = ctx.clientNow): void {
  const isFull = ctx.items.count(Currency.water) >= capOf(ctx);
  ctx.player.water.nextStepAt = isFull ? NO_TIME : from + regeneration(ctx).period;
}

function regenerate(ctx: Context): void {
  const { water } = ctx.player;
  while (water.nextStepAt > 0 && water.nextStepAt <= ctx.clientNow) {
    ctx.items.set(Currency.water, ctx.items.count(Currency.water) + regeneration(ctx).step);
    restartPeriod(ctx, water.nextStepAt);
  }
}

/** Gives back today's claims of this kind, the new one included. */
function countClaim({ player: { water } }: Context, counter: EventTimeType): number {
  water.claims[counter] = (water.claims[counter] ?? 0) + 1;
  return water.claims[counter];
}

/** Free within its hours, and for diamonds once they are over. */
function claimFree(ctx: Context, index: number): void {
  const [opens = 0, closes = 0, itemId = 0, count = 0, lateCost = 0] =
    cellNumbers(settingText(ctx, 'globalconfig_4'))[index - 1] ?? refuse('BadArguments', `no free water ${index}`);
  const timeOfDay = ctx.clientNow - dayStart(ctx.now);
  if (timeOfDay < opens) refuse('NotReady');
  if (countClaim(ctx, index) > 1) refuse('AlreadyClaimed');
  if (timeOfDay > closes) ctx.items.take(Currency.diamonds, lateCost);
  ctx.items.give(itemId, count);
}

const CLAIMS: Readonly<Record<WaterSource, (ctx: Context, index: number) => void>> = {
  [WaterSource.Free]: claimFree,
  [WaterSource.Diamonds](ctx) {
    const limit = bonusTotal(ctx, BonusID.B2_BuyWaterCount);
    ctx.items.give(payForNext(ctx, Function_ID.BuyWaterCostBunus_1008, limit).reward);
  },
  [WaterSource.Advert](ctx) {
    // The advert's own route pays water too, so both draw on one daily allowance.
    countView(ctx, ctx.tables.rows('advertising').find(isWaterAdvert) ?? refuse('NotFound'));
    countClaim(ctx, EventTimeType.ADWater);
    ctx.items.give(settingText(ctx, 'globalconfig_5'));
  },
};

function onItemMoved(ctx: Context, { itemId }: { itemId: number }): void {
  if (itemId === Currency.water) restartPeriod(ctx);
}

/**
 * Water: it regenerates up to the player's cap, and can be claimed or bought. The client counts along and seldom asks,
 * so all of it goes by the client's clock.
 */
export default defineModule({
  state: { water: () => ({ nextStepAt: NO_TIME, claims: {} }) },

  routes: [
    route('game.receiveWater', z.tuple([z.enum(WaterSource), z.int()]), (ctx, source, index) =>
      CLAIMS[source](ctx, index),
    ),
  ],

  fields: {
    'game.init': ({ player }) => ({
      eventTimes: Object.entries(player.water.claims).map(([key, info]) => ({
        infoType: Number(key),
        info,
        time: NO_TIME,
      })),
    }),
  },

  on: {
    catchUp: regenerate,
    itemGained: onItemMoved,
    itemSpent: onItemMoved,
    bonusRaised(ctx, { id }) {
      if (id === BonusID.B1_WaterLimit) restartPeriod(ctx);
    },
    dayBegan({ player }) {
      player.water.claims = {};
    },
  },
});
