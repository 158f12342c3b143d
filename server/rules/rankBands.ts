import { type Context, cellNumbers } from '../kit';

/** What the `rank` table pays for a place on one of its lists; nothing for a place that no band holds. */
export function rewardOfPlace({ tables }: Context, rankId: number | undefined, place: number): string | undefined {
  return tables.rows('rank').find(({ rank_id, number }) => {
    const [first = 0, last = 0] = cellNumbers(number).flat();
    return rank_id === rankId && place >= first && place <= last;
  })?.rank_reward;
}
