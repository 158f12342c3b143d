import type { TableRow } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { BonusID } from '@/game/player/BonusID';
import type { Context } from '../kit';
import { bonusTotal } from './bonuses';
import { countWithin } from './limits';

type Advert = TableRow<'advertising'>;

export const isWaterAdvert = ({ function_id }: Advert) => function_id === Function_ID.BuyWaterCostBunus_1008;

/** Counts a view, or refuses when none is left. The water advert's limit is an entitlement. */
export function countView(ctx: Context, advert: Advert): void {
  const limit = isWaterAdvert(advert) ? bonusTotal(ctx, BonusID.B3_ADGetWaterCount) : advert.limitation_number;
  countWithin(ctx.player.adverts.views, advert.id, limit);
}
