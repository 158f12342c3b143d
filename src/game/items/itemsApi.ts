/** One entry of the start-up bag. Only time-limited instances have `id` and `expireTime`. */
export interface BagEntry {
  itemId: number;
  count: number;
  id?: number;
  expireTime?: number;
}

/** Values of an item's `use_type`. */
export enum UseType {
  Jump = 1,
  RandomDrop = 2,
  ChosenDrop = 3,
  WholeDrop = 4,
  ChosenPill = 5,
  RandomPill = 6,
}

export function isUsable(item: { readonly can_use: number }): boolean {
  return item.can_use === 1;
}

export function isPill({ use_type }: { readonly use_type: number }): boolean {
  return use_type === UseType.ChosenPill || use_type === UseType.RandomPill;
}

/** The kinds of a recipe's `use_condition` and `hiddleCondition`. */
export enum FusionCondition {
  Level = 1,
  FlowerUnlocked = 2,
  ItemOwned = 3,
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    /** `selIds` holds the chosen item ids joined by "#", and is empty when there is nothing to choose. */
    'moduleItem.useItem': { args: [itemId: number, count: number, selIds: string]; reply: object };
    'moduleItem.synthesisItem': { args: [fusionId: number, count: number]; reply: object };
    /** `round` counts the cycles of a repeating milestone from 1, and is 0 for any other. */
    'game.progress': { args: [key: number, round: number]; reply: { id: number } };
    /** `pr` is what was just claimed, `rewardIds` every claimed box of that feature. */
    'game.commonProgressReward': { args: [key: number]; reply: { pr: number; rewardIds: number[] } };
    'game.batchCommonProgressReward': { args: [keys: number[]]; reply: { pr: number[]; rewardIds: number[] } };
  }
}
