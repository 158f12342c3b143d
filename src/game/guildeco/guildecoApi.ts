import type { GuildJobTitle } from '@/game/guild/guildApi';
import type { OtherProfileRecord, PlayerRecord, UserRecord } from '@/game/player/playerApi';

export interface DonateInfo {
  /** How often the player has made each row of `guild_donate` today. */
  donate: { id: number; cnt: number }[];
  /** What the player's donations have earned the guild today, by item id. */
  donateLimit: Record<string, number>;
}

/** The `package` of a `guild_gift` row. */
export enum GiftPackage {
  Normal = 1,
  Rare = 2,
}

export const GIFT_PACKAGES = [GiftPackage.Normal, GiftPackage.Rare] as const;

/** The last row of `guild_gift_gradient`. */
export const LAST_GIFT_STEP = 6;

export interface GiftRecord {
  id: number;
  /** The player has opened it. */
  draw: boolean;
  sendTime: number;
  /** Its row of `guild_gift`. */
  itemId: number;
}

export interface GiftSenderRecord {
  giftId: number;
  /** How many members have opened the gift. */
  drawCnt: number;
  otherProfileInfo: OtherProfileRecord | null;
  userInfo: UserRecord | null;
  VIPLevel: number;
}

export enum HouseState {
  Locked = 0,
  Openable = 1,
  Running = 2,
  /** Never sent: a reward whose period is `SETTLEMENT_PERIOD` stands for it. */
  Settling = 3,
}

export const SETTLEMENT_PERIOD = 0;

export enum HouseOpenType {
  GuildGold = 1,
  Item = 2,
}

/** The base and the random reward, each as item strings joined by ";". Either may be absent. */
export interface PlantRewardRecord {
  fReward?: string;
  eReward?: string;
}

export interface HouseRecord {
  houseId: number;
  status?: HouseState;
  isPlant: boolean;
  reward?: PlantRewardRecord & { period: number };
  startTime: number;
  endTime: number;
}

/** The `flowerId` of an empty slot. */
export const NO_FLOWER = 0;

/** One of the player's slots in a house. */
export interface PlantPosData {
  /** From 1. */
  pos: number;
  flowerId: number;
  flowerLv: number;
}

/** A member who has planted in a house. */
export interface PlanterRecord {
  uId: number;
  pReward: PlantRewardRecord;
  powerId?: GuildJobTitle;
}

export interface HousePlantRecord {
  myList?: PlantPosData[];
  otherList?: PlanterRecord[];
  /** Item strings joined by ";". */
  previewReward: string;
}

export interface BlackMarketState {
  haveKan: boolean;
  /** The guild's total cut, in diamonds. */
  kanPrice: number;
  haveBuy: boolean;
  kanCnt: number;
  guildLevel: number;
}

export interface BargainerRecord extends PlayerRecord {
  /** This member's own cut. */
  kanPrice?: number;
  haveBuy?: boolean;
}

type NoFields = Record<never, never>;

declare module '@/net/ApiMap' {
  interface ApiMap {
    'guild.donateInfo': {
      args: [];
      reply: DonateInfo & { donateRewardIds?: number[]; guildDonate: number; exp?: number; gold?: number };
    };
    'guild.donate': {
      args: [donateId: number];
      reply: { guildDonate: number; donateId: number; cnt: number; donateLimit: DonateInfo['donateLimit'] };
    };

    'guild.getGiftIdList': {
      args: [];
      reply: { list: GiftRecord[]; rareNum?: number; gradientCnt?: number; giftScore?: number };
    };
    /** The ids are joined by ",". */
    'guild.getGiftInfo': { args: [giftIds?: string]; reply: { list: GiftSenderRecord[] } };
    'guild.draw': { args: [giftId: number]; reply: { drawCnt: number; giftScore: number; rareNum: number } };
    'guild.batchDraw': { args: []; reply: { giftScore: number } };
    'guild.drawGradient': { args: []; reply: { gradientCnt: number } };

    'guild.flowerHouseList': { args: []; reply: { flowerHouseList: HouseRecord[] } };
    'guild.houseData': { args: [houseId: number]; reply: { houseData: HouseRecord } };
    'guild.enableHouse': { args: [houseId: number, openType: HouseOpenType]; reply: { flowerHouse: HouseRecord } };
    'guild.housePlantInfo': { args: [houseId: number]; reply: HousePlantRecord };
    /** Every slot as "position#flower id", joined by ";". */
    'guild.plant': {
      args: [houseId: number, slots: string];
      reply: { plantData: PlantPosData[]; myReward: PlanterRecord };
    };
    'guild.harvest': { args: [houseId: number]; reply: NoFields };
    'guild.harvestPast': { args: [houseId: number]; reply: { houseData: HouseRecord } };
    'guild.getUserInfo': { args: [userIds: number[]]; reply: { userList: PlayerRecord[] } };

    'guild.kanInfo': { args: []; reply: BlackMarketState };
    /** The new total cut, and the player's own. */
    'guild.kan': { args: []; reply: { kanPrice: number; mePrice: number } };
    'guild.kanBuy': { args: []; reply: NoFields };
    'guild.kanDetail': { args: [page: number]; reply: { kanList: BargainerRecord[] } };
    'guild.notKan': { args: [page: number]; reply: { notKan: BargainerRecord[] } };
  }
}
