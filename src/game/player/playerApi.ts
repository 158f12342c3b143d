import type { FreeDrawRecord } from '@/game/activity/freeDraws/freeDrawsApi';
import type { PlantRecord } from '@/game/farm/farmApi';
import type { FlowerUnlockData, ShareRecord } from '@/game/flowers/flowersApi';
import type { BagEntry } from '@/game/items/itemsApi';
import type { MainTaskRecord } from '@/game/mainui/task/taskApi';
import type { PurchaseCount } from '@/game/purchase/purchaseApi';
import type { FlowerSellData, ShopInfo } from '@/game/shop/shopApi';
import type { Wss_NotifyType } from '@/net/socket/WssEnums';
import type { FavouriteFlowers, ProfileValue } from './ProfileType';

export interface UserRecord {
  userId: number;
  level: number;
  /** Gathered within the current level. */
  exp: number;
  /** Prosperity. */
  fighting: number;
  /** Diamonds and gold; only in the player's own record. */
  bonusMoney?: number;
  freeMoney?: number;
  registerTime: number;
  lastLoginTime: number;
  /** Flags of 0 or 1; the last two as the viewer sees this player. */
  online?: number;
  isFriend?: number;
  inBlack?: number;
}

/** A profile row, an event counter or a purchase counter. */
export interface ProfileRecord<Value = ProfileValue> {
  infoType: number;
  info: Value;
  time?: number;
}

/** The short profile that comes with another player's record. */
export interface OtherProfileRecord {
  headImg?: number;
  name?: string;
  headFrame?: number;
  appellation?: number;
  background?: number;
  flower?: FavouriteFlowers;
  signature?: string;
  guildName?: string;
}

export interface GainRecord {
  bonusesId: number;
  /** The permanent value; in a push, its increase. */
  bonuses: number;
  /** Timed additions: "value#expiry", joined by ";". */
  bonusesLimit: string;
}

export interface BuffRecord {
  buffId: number;
  buff: number;
  limitBuff: string;
  design: string;
}

/** What stands in a player's home. */
export interface HomeRecords {
  plant: PlantRecord[];
  ikebanaList: FlowerSellData[];
  shopInfo: ShopInfo;
}

/** Any player, as lists, cards and visits receive them. */
export interface PlayerRecord extends Partial<HomeRecords> {
  userInfo?: UserRecord;
  otherProfileInfo?: OtherProfileRecord;
  profileInfo?: ProfileRecord[];
  guildInfo?: unknown[];
  VIPLevel?: number;
  /** The cloth item ids worn. */
  clothingInfo?: number[];
  score?: number;
}

export interface GameInitReply extends HomeRecords {
  userInfo: UserRecord;
  profileInfo: ProfileRecord[];
  eventTimes: ProfileRecord<number>[];
  vipLevel: number;
  progressReward: object[];
  bag: BagEntry[];
  timeBag: BagEntry[];
  flowerUnlockList: FlowerUnlockData[];
  flowerVaseRewardList: number[];
  userBonuses: GainRecord[];
  buff: BuffRecord[];
  purchaseFrequency: ProfileRecord<number>[];
  /** Empty or absent when there is no main task. */
  mainTaskInfo?: Partial<MainTaskRecord>;
  clothingInfo: number[];
  /** 1 when the visit badges are switched off. */
  visitRedDotSwitch: number;
  /** 1 while a thumbs-up reward waits. */
  visitLikeReward: number;
}

export interface GameInitOtherReply {
  /** One "ad id#views" for each advert. */
  advertising: string[];
  advertisingProgress: number;
  crazySendInit: FreeDrawRecord[];
  paymentLimit: PurchaseCount[];
  share: ShareRecord[];
}

/** How water is obtained. */
export enum WaterSource {
  Free = 1,
  Diamonds = 2,
  Advert = 3,
}

/** How much of each player a batch returns. */
export enum UserInfoRequestType {
  Normal = 0,
  /** With the clothes, for the rankings. */
  FrontThreeWithSkin = 1,
  /** With the clothes, for the people in a home. */
  AllWithSkin = 2,
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'game.init': { args: []; reply: GameInitReply };
    'game.initOther': { args: []; reply: GameInitOtherReply };
    /** `index` is 1 or 2 for a free claim, and 0 otherwise. */
    'game.receiveWater': { args: [type: WaterSource, index: number]; reply: { deltaItems: string[] } };
    'growthRode.getReceivedReward': { args: []; reply: { levelIds: number[] } };
    'growthRode.rewardCollection': { args: [levels: number[]]; reply: { deltaItems: string[] } };
    'roleInfo.init': { args: [userId: number]; reply: PlayerRecord };
    'roleInfo.batchGet': { args: [ids: number[], getType: UserInfoRequestType]; reply: { roleInfo: PlayerRecord[] } };
    'roleInfo.changeName': { args: [name: string, isRookie: boolean]; reply: { playerName: string } };
    'roleInfo.changePersonalSignature': { args: [sign: string]; reply: { personalSignature: string } };
    /** Each entry is "slot#flower id". */
    'roleInfo.changeShowFlower': { args: [slots?: string[]]; reply: { showingFlowers: FavouriteFlowers } };
    'roleInfo.changeDecoration': {
      args: [type: number, itemId: number];
      reply: { decoration: Record<number, number> };
    };
    'sundry.exchangeCode': { args: [code: string]; reply: { deltaItems: string[] } };
  }
  interface NotifyMap {
    [Wss_NotifyType.T2_LevelUpgrade]: { level: number };
    [Wss_NotifyType.T3_BouneseUpdate]: { bonusesData: GainRecord[] };
    [Wss_NotifyType.T4_FightingUpdate]: { FightingChange: number };
    [Wss_NotifyType.T17_VipLevel]: { vipLevel: number };
  }
}
