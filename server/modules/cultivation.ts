import { z } from 'zod';
import { Global_Const } from '@/core/Global_Const';
import { type CultivateStateData, ROOKIE_FLOWER } from '@/game/farm/farmApi';
import { RookieStep } from '@/game/guide/RookieStep';
import { type Context, Currency, defineModule, itemAmounts, noArgs, refuse, route } from '../kit';
import { isWaitOver } from '../rules/calendar';
import { hasFlower, unlockFlower } from '../rules/flowers';
import { setting } from '../rules/settings';

declare module '../core/state' {
  interface PlayerState {
    cultivation: CultivateStateData;
  }
  interface Announcements {
    cultivationStarted: { flowerId: number };
  }
}

/** The tutorial's flower is ready while the newcomer still watches. */
const ROOKIE_SECONDS = 3;

const emptySlot = () => ({ flowerId: 0, harvestTime: 0 });

function filledSlot({ player }: Context): CultivateStateData {
  return player.cultivation.flowerId > 0 ? player.cultivation : refuse('SlotEmpty');
}

/** The card must be held, and stays in the bag. */
function start(ctx: Context, flowerId: number, claimsRookie: boolean): CultivateStateData {
  const { player, items } = ctx;
  const flower = ctx.tables.row('flowers', flowerId);
  if (player.cultivation.flowerId > 0) refuse('SlotBusy');
  if (hasFlower(ctx, flowerId)) refuse('AlreadyCultivated');
  if (!items.has(flower.need_flower_cardId)) refuse('NotEnoughItems', 'the card is missing');
  items.take(flower.cultivate_items_cost);
  items.take(itemAmounts(flower.cultivate_currency_cost).slice(0, 1));

  const isRookie = claimsRookie && flowerId === ROOKIE_FLOWER && player.profile.guideId < RookieStep.Step3Finish;
  player.cultivation = { flowerId, harvestTime: ctx.now + (isRookie ? ROOKIE_SECONDS : flower.cultivate_time_cost) };
  ctx.announce('cultivationStarted', { flowerId });
  return player.cultivation;
}

/** The flower house, whose one slot turns a card into a flower that can be planted. */
export default defineModule({
  state: { cultivation: emptySlot },

  routes: [
    route('flower.cultivate', noArgs, ({ player }) => player.cultivation),

    route('flower.newCultivate', z.tuple([z.int(), z.boolean()]), start),

    route('flower.speedUp', noArgs, (ctx) => {
      const slot = filledSlot(ctx);
      // By the client's clock, so that the price is never above the one shown.
      const secondsLeft = Math.max(0, slot.harvestTime - ctx.clientNow);
      ctx.items.take(Currency.diamonds, Math.ceil(secondsLeft / setting(ctx, Global_Const.SpeedUpKEY)));
      // The client counts the slot as done only once its time has passed.
      slot.harvestTime = ctx.now - 1;
      return { harvestTime: slot.harvestTime };
    }),

    route('flower.harvestCultivate', noArgs, (ctx) => {
      const { flowerId, harvestTime } = filledSlot(ctx);
      if (!isWaitOver(harvestTime, ctx.now)) refuse('NotReady');
      ctx.player.cultivation = emptySlot();
      const flowerUnlock = unlockFlower(ctx, flowerId);
      ctx.announce('cultivated', { flowerId });
      return { flowerUnlock };
    }),
  ],
});
