import type { Node } from '@/engine';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import type { GuildDonate_ProgressRewardItem } from './donate/GuildDonate_ProgressRewardItem';
import type { FlowerHouseData } from './GuildPlant';
import type { PlanterRecord, PlantPosData } from './guildecoApi';

/** What opening one gift brought. */
export interface DrawResult {
  /** How many members have opened it. */
  readonly d: number;
  readonly items: readonly PropCount_Model[];
  /** The guild's gift score. */
  readonly g: number;
  /** The rare gifts that the player has opened today. */
  readonly r: number;
  /** `items`, as they were sent. */
  readonly reward: readonly string[];
}

export interface PlantingResult {
  readonly houseId: number;
  readonly plantData: PlantPosData[];
  readonly userData: PlanterRecord;
}

declare module '@/base/EventID' {
  interface EventPayloads {
    /** A donation box's node, and the box. */
    [EventID.GuildDonate_showProgressRewardOnTip]: { Params1: Node; Params2: GuildDonate_ProgressRewardItem };
    [EventID.GUILD_GIFT_SCORE_UPDATE]: { Params1: DrawResult };
    [EventID.GUILD_SINGLEPLANTHOUSE_UPDATE]: { Params1: FlowerHouseData };
    [EventID.GUILD_PLANTHOUSE_ALLPLANTPOS_UPDATE]: { Params1: PlantingResult };
    /** A slot's position, a flower's id, and whether the flower has entered the slot or left it. */
    [EventID.GUILD_PLANTHOUSE_SINGLEPLANTPOS_UPDATE]: { Params1: number; Params2: number; Params3: boolean };
    /** True when only the player's own row is meant. */
    [EventID.GUILD_PLANTHOUSE_PLANT_USERINFO_UPDATE]: { Params1: boolean };
  }
}
