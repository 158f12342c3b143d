/*
 * Turns the stall prices into purchase rows, sets how many stalls a shop starts with, and draws
 * the awning picture. Everything is computed once, when the module loads.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { colors } from '@/ui/kit/theme';
import { path, picture } from '../art/svg';
import { COIN, GEM } from '../items/catalogue';
import { defineContent, type Picture } from '../pack';

/** One price for each stall of a shop. Those that a shop starts with are never charged. */
const STALL_PRICES: readonly (readonly [itemId: number, count: number])[] = [
  [COIN, 500],
  [COIN, 1000],
  [COIN, 2000],
  [GEM, 100],
];
/**
 * The price list still has rows for these two, because a row's number is its position: the third
 * stall costs 2000 `COIN` and the fourth 100 `GEM`. Dropping the free rows would shift those
 * numbers.
 */
const STARTING_STALLS = 2;

/** Striped, with a scalloped edge. */
function awning(): Picture {
  // Seven stripes of 46 make the width 322. The scallops reach 62 + 23 = 85, just inside the
  // height of 88, and the corner must stay narrower than one stripe.
  const [stripes, side, drop, corner] = [7, 46, 62, 40];
  const stripe = (index: number) => {
    const [left, right] = [index * side, (index + 1) * side];
    const start = index === 0 ? `M0 ${corner}Q0 0 ${corner} 0` : `M${left} 0`;
    const top = index === stripes - 1 ? `H${right - corner}Q${right} 0 ${right} ${corner}` : `H${right}`;
    // An odd number of stripes gives both ends the same colour.
    const color = index % 2 === 0 ? colors.petal : colors.petalLight;
    return path(`${start}${top}V${drop}A${side / 2} ${side / 2} 0 0 1 ${left} ${drop}Z`, color);
  };
  return picture(
    stripes * side,
    88,
    Array.from({ length: stripes }, (_, index) => stripe(index)),
  );
}

export default defineContent({
  tables: {
    purchase_frequency: STALL_PRICES.map(([itemId, count], index) => ({
      function_id: Function_ID.Trade_1015,
      purchase_count: index + 1,
      cost: [[itemId, count]],
    })),
    globalconfig: [{ id: 'trade_starting_stalls', neirong1: STARTING_STALLS }],
  },
  pictures: { 'art/trade/awning': awning() },
});
