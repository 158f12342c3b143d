import { Dictionary } from '@/base/Dictionary';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_flower_house } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import type { GuildJobTitle } from '@/game/guild/guildApi';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { HousePlantRecord, HouseState, PlanterRecord, PlantPosData, PlantRewardRecord } from './guildecoApi';

const MEMBER_PERIOD = 1;

/** Both rewards are item strings joined by ";". */
export interface PlantReward {
  readonly flowerReward: string;
  readonly extraReward: string;
  readonly period: number;
}

/** One flower house. Screens show `GetHouseState` of the guild manager, not `state`. */
export interface FlowerHouseData {
  readonly id: number;
  readonly state: HouseState;
  /** The player has planted in this run. */
  isPlant: boolean;
  readonly reward: PlantReward | undefined;
  /** 0 while the house does not run. */
  readonly startTime: number;
  readonly endTime: number;
  readonly cfg: CJ_flower_house | undefined;
}

export function plantRewardOf({ fReward = '', eReward = '' }: PlantRewardRecord, period: number): PlantReward {
  return { flowerReward: fReward, extraReward: eReward, period };
}

/** A member who has planted in a house. */
export class OtherPlantData {
  readonly uId: number;
  readonly powerId: GuildJobTitle | undefined;
  readonly plantReward: PlantReward;
  userData: ShowUserInfo_Data | undefined;

  constructor({ uId, powerId, pReward }: PlanterRecord) {
    this.uId = Number(uId);
    this.powerId = powerId;
    this.plantReward = plantRewardOf(pReward, MEMBER_PERIOD);
  }

  set UserInfo(record: ShowUserInfo_Data) {
    this.userData = record;
  }

  get loadUserData(): boolean {
    return this.userData !== undefined;
  }

  get Me(): boolean {
    return this.uId === GameLogic.Modules.User.UserID;
  }

  /** Whether this member is the president. */
  get isMyGuild(): boolean {
    return this.uId === GameLogic.Modules.Guild.guild?.presidentId;
  }
}

/** What is planted in one house: the player's slots, and who else has planted. */
export class FlowerHousePlantInfo {
  /** In the order of their positions. */
  readonly plantPosMap: PlantPosData[];
  readonly otherPlantMap = new Dictionary<number, OtherPlantData>();
  previewReward: string;

  constructor({ myList = [], otherList = [], previewReward }: HousePlantRecord) {
    this.plantPosMap = myList;
    this.previewReward = previewReward;
    for (const planter of otherList.map((record) => new OtherPlantData(record))) {
      this.otherPlantMap.add(planter.uId, planter);
    }
  }

  /** Spares the records of players that an earlier answer has led to. */
  withKnownPlayers(earlier: FlowerHousePlantInfo | undefined): this {
    for (const planter of this.otherPlantMap.values())
      planter.userData = earlier?.otherPlantMap.get(planter.uId)?.userData;
    return this;
  }

  /** The player first. */
  get OtherUserPlantMap(): OtherPlantData[] {
    return this.otherPlantMap.values().sort((a, b) => Number(b.Me) - Number(a.Me));
  }

  /** Fetches the planters' records that are still missing; the player's own needs no request. */
  LoadOtherUserPlantMap(isMe = false): void {
    const announce = () => EventMgr.emit(EventID.GUILD_PLANTHOUSE_PLANT_USERINFO_UPDATE, { Params1: isMe });
    if (isMe) {
      announce();
      return;
    }
    const missing = this.otherPlantMap.values().flatMap(({ uId, loadUserData }) => (loadUserData ? [] : uId));
    if (missing.length === 0) return;
    void GameLogic.Modules.Guild.req_otherUserPlantInfo(missing, (records) => {
      for (const record of records.map((player) => new ShowUserInfo_Data(player))) {
        const planter = this.otherPlantMap.get(record.userId);
        if (planter) planter.UserInfo = record;
      }
      announce();
    });
  }

  /** Puts in the player's own entry. */
  AddUserPlantData(record: PlanterRecord): void {
    this.otherPlantMap.set(GameLogic.Modules.User.UserID, new OtherPlantData(record));
  }

  RemoveUserPlantData(): void {
    this.otherPlantMap.remove(GameLogic.Modules.User.UserID);
  }

  /** Whether a slot still has the flower that an answer names. */
  HoldsFlower({ pos, flowerId }: PlantPosData): boolean {
    return this.plantPosMap.some((slot) => slot.pos === pos && slot.flowerId === flowerId);
  }

  AddPlantPosMap(slots: readonly PlantPosData[]): void {
    for (const slot of slots) this.AddPlantPosInfo(slot);
  }

  /** Replaces the slot of the same position; the list never grows. */
  AddPlantPosInfo(slot: PlantPosData): void {
    const index = this.plantPosMap.findIndex(({ pos }) => pos === slot.pos);
    if (index >= 0) this.plantPosMap[index] = slot;
  }
}
