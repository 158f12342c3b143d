import type { Node } from '@/engine';
import type { ProgressRewardRow } from '@/game/items/ProgressRewardManager';
import type { OrderData } from './FlowerOrderModel';

/** A group's number, and the flower picked in it. */
export type FlowerPick = { Params1: number; Params2: number };

declare module '@/base/EventID' {
  interface EventPayloads {
    [EventID.FLOWERTABLE_FLOWER_SELECT]: FlowerPick;
    [EventID.FLOWERTABLE_FLOWER_MERGE]: FlowerPick;
    /** How many arrangements the player has chosen to make. */
    [EventID.FLOWERTABLE_FLOWERART_MAKENUM]: { Params1: number };
    [EventID.FLOWERTABLE_FLOWERART_MAKE]: { Params1: number };
    /** The arrangement chosen for a display table. */
    [EventID.FLOWERTABLE_CHOOSE_FLOWERART]: { Params1: number };
    [EventID.FLOWERORDER_REFRESHORDER]: { Params1: OrderData };
    /** A reward box's node, and the box. */
    [EventID.FlowerOrder_showProgressRewardOnTip]: {
      Params1: Node;
      Params2: { readonly progressRewardCfg: ProgressRewardRow | undefined };
    };
  }
}
