import type { PropCount_Model } from '@/game/items/PropCount_Model';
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
  readonly plantData: PlantPosData[];
  readonly userData: PlanterRecord;
}

declare module '@/base/EventID' {
  interface EventPayloads {
    [EventID.GUILD_GIFT_SCORE_UPDATE]: { Params1: DrawResult };
    [EventID.GUILD_SINGLEPLANTHOUSE_UPDATE]: { Params1: FlowerHouseData };
    [EventID.GUILD_PLANTHOUSE_ALLPLANTPOS_UPDATE]: { Params1: PlantingResult };
    /** True when only the player's own row is meant. */
    [EventID.GUILD_PLANTHOUSE_PLANT_USERINFO_UPDATE]: { Params1: boolean };
  }
}
