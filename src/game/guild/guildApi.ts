import type { DonateInfo } from '@/game/guildeco/guildecoApi';
import type { OtherProfileRecord, PlayerRecord, UserRecord } from '@/game/player/playerApi';
import type { Wss_NotifyType } from '@/net/socket/WssEnums';

/** A post. Its value is also its row of `guild_member_power`. */
export enum GuildJobTitle {
  None = 0,
  Chairman = 1,
  ViceChairman = 2,
  Elite = 3,
  Member = 4,
}

/** The bits of a post's `power`. */
export enum GuildPowerEnum {
  TransferChair = 1,
  SetViceChair = 2,
  SetElite = 4,
  SetMember = 8,
  KickOut = 16,
  OpenApplyList = 32,
  /** The notice too. */
  ChangeGuildName = 64,
  ChangeGuildFlag = 128,
  ChangeJoinCondition = 256,
  ReleaseInvite = 512,
  DisbandedGuild = 1024,
  GuildHouseShop = 2048,
  GuildHouseDeco = 4096,
  SetGuildHousePassword = 8192,
}

/** How a guild admits players. */
export enum Guild_ReviewType {
  Reject = -1,
  Approve = 1,
  Auto = 2,
}

/** What has become of a request to join. */
export enum DealType {
  Pending = 0,
  Approved = 1,
  Refused = 2,
}

/** In place of a guild id: the server chooses the guild. */
export const ANY_GUILD = -1;
/** In place of a user id: every pending request. */
export const ALL_APPLICANTS = -1;

export const NOTICE_MAX_LENGTH = 300;
export const PASSWORD_MAX_LENGTH = 6;
/** The highest player level that a guild can ask for. */
export const HIGHEST_LEVEL_LIMIT = 5;

export interface GuildRecord {
  guildId: number;
  guildName: string;
  flagId: number;
  level: number;
  /** The `exp` of the level before, plus what was gathered within this one. */
  exp: number;
  gold: number;
  giftScore: number;
  presidentId: number;
  memberCnt: number;
  memberLimitLevel: number;
  memberLimitFighting: number;
  notice: string;
  isSetPassword: boolean;
  /** For the president's eyes only. */
  password?: string;
  reviewType: Guild_ReviewType;
  /** Prosperity. */
  fighting: number;
}

export interface GuildItem {
  itemId: number;
  count: number;
}

export interface GuildInfoReply {
  guild: GuildRecord;
  presidentInfo?: PlayerRecord;
  me?: { powerId: GuildJobTitle };
  donateInfo?: DonateInfo;
  donateRewardIds?: number[];
  guildItems?: GuildItem[];
  guildDonate?: number;
}

export interface MemberRecord {
  userInfo: UserRecord;
  otherProfileInfo: OtherProfileRecord;
  powerId: GuildJobTitle;
  VIPLevel: number;
  contributionCnt: number;
  sevenDaysContributionCnt: number;
  online: boolean;
}

export interface GuildRankRecord {
  /** The place; below 1 outside the ranking. */
  index: number;
  score: number;
  /** The guild's id. */
  targetId: number;
}

export interface GuildNameCard {
  guildId: number;
  guildName: string;
  flagId: number;
  ismy: boolean;
  isSetPassword: boolean;
}

type NoFields = Record<never, never>;

declare module '@/net/ApiMap' {
  interface ApiMap {
    'guild.guildList': { args: [page: number]; reply: { list: GuildRecord[] } };
    /** By name, or by id in decimal. */
    'guild.findGuild': { args: [text: string]; reply: { list: GuildRecord[] } };
    'guild.applyJoin': { args: [guildId: number]; reply: { guildId: number } };
    'guild.cancleApply': { args: [guildId: number]; reply: NoFields };
    /** `cdTime`: the seconds until the player may join or found a guild again. */
    'guild.applyGuildList': { args: []; reply: { guildIds: number[]; cdTime: number } };
    'guild.found': { args: [name: string, flagId: number, notice: string]; reply: NoFields };
    'guild.guildInfo': { args: []; reply: GuildInfoReply };

    'guild.modifyFlag': { args: [flagId: number]; reply: { flagId: number } };
    'guild.modifyGuildName': { args: [name: string]; reply: { guildName: string } };
    'guild.modifyNotice': { args: [notice: string]; reply: NoFields };
    'guild.modifyApplyCodition': {
      args: [reviewType: Guild_ReviewType, level: number, prosperity: number];
      reply: NoFields;
    };
    /** The empty text takes the lock off. */
    'guild.setPassword': { args: [guildId: number, password: string]; reply: NoFields };
    'guild.checkPassword': { args: [guildId: number, password: string]; reply: NoFields };

    'guild.applyList': { args: [page: number]; reply: { list: number[] } };
    'guild.dealAppy': { args: [userId: number, dealType: DealType]; reply: NoFields };
    'guild.memberList': { args: [page: number]; reply: { members: MemberRecord[] } };
    'guild.memberListUid': { args: [guildId: number]; reply: { listUid: number[] } };
    'guild.modifyPower': { args: [userId: number, post: GuildJobTitle]; reply: NoFields };
    'guild.kickOut': { args: [userId: number]; reply: NoFields };
    'guild.quit': { args: []; reply: NoFields };
    'guild.dismiss': { args: []; reply: NoFields };

    'guild.guildRank': { args: []; reply: { list: GuildRankRecord[]; myRank?: Partial<GuildRankRecord> } };
    'guild.guildRankInfos': { args: [guildIds: number[]]; reply: { list: GuildNameCard[] } };
  }
  interface NotifyMap {
    [Wss_NotifyType.T5_JoinGuild]: { guildId: number };
    [Wss_NotifyType.T6_QuitGuild]: NoFields;
    [Wss_NotifyType.T8_GuildNameOrFlagUpdate]: { guildName?: string; flagId?: number };
    [Wss_NotifyType.T9_GuildInfoUpdate]: { userId: number; powerId?: GuildJobTitle };
  }
}
