import { MONTH_CARD } from '@content/purchase/catalogue';
import { SECONDS_PER_DAY } from '@/base/time';
import type { Arrangement } from '../Hands';

/** Opens the one-key tools that need a card, and skips the adverts. */
export const withMonthCard: Arrangement = (_player, { items }) => items.give(MONTH_CARD);

/** Offers of the sample gifts, which repeat when there are too few. By default the first lasts two days. */
export function withGiftsOnOffer(count: number, seconds = 2 * SECONDS_PER_DAY): Arrangement {
  return ({ triggerGifts }, { tables, now }) => {
    const rows = tables.rows('bundle_component');
    triggerGifts.offers = [...rows, ...rows].slice(0, count).map((row, index) => ({
      groupId: row.bundle_group,
      giftId: row.bundle_id,
      endTime: now + seconds * (index + 1),
    }));
  };
}
