import type { TableRow } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { BonusID } from '@/game/player/BonusID';
import { type Context, refuse } from '../kit';
import { bonusTotal } from './bonuses';

type Advert = TableRow<'advertising'>;

export const isWaterAdvert = ({ function_id }: Advert) => function_id === Function_ID.BuyWaterCostBunus_1008;

/** Counts one of today's views, or refuses when none is left. The water advert's limit is an entitlement. */
export function countView(ctx: Context, advert: Advert): void {
  const { views } = ctx.player.adverts;
  const limit = isWaterAdvert(advert) ? bonusTotal(ctx, BonusID.B3_ADGetWaterCount) : advert.limitation_number;
  const count = (views[advert.id] ?? 0) + 1;
  if (count > limit) refuse('LimitReached');
  views[advert.id] = count;
}
