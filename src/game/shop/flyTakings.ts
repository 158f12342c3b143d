import type { Point } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';

const START_OFFSET_X = -20;

/** Lets earnings that are in the bag already fly off from a button's place in the UI layer. */
export function flyTakings(deltaItems: string[] | undefined, { x, y }: Point): void {
  PropUtil.ShowRewardFly_ByUIpos(deltaItems, { x: x + START_OFFSET_X, y });
}
