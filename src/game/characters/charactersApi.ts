import type { GuildRecord } from '@/game/guild/guildApi';
import type { PlayerRecord } from '@/game/player/playerApi';

/** A player who stands in a home. The position is in `x` for a person's home and in `gx` for a guild's. */
export interface JoinUserRecord {
  userId: number;
  x?: string;
  gx?: string;
}

export enum VisitDeed {
  Step = 1,
  Like = 2,
  Steal = 3,
}

/** One thing that a visitor did in the player's home. */
export interface VisitorRecord {
  uid: number;
  b: VisitDeed;
  /** When, in Unix seconds. */
  t: number;
  /** The flower that was stolen, or 0. */
  f: number;
}

export interface VisitFields {
  joinUsers: JoinUserRecord[];
  /** The hosts whom the player has liked, and stepped on, today. */
  stepAndLike: { zan: number[]; cai: number[] };
  /** Today's steals: in all, and from this host. */
  steal: { times: number; friendTimes: number };
  isRobot: boolean | number;
  /** `steal` is 1 for a friend who has a flower to steal. */
  friendList: { uid: number; steal: number }[];
}

interface GuildHomeFields {
  guildHome: { decorate: string };
  joinUsers: JoinUserRecord[];
}

export interface EmployeeWorkRecord {
  employeId: number;
  flowerId: number;
  landIds: number[];
}

/** When one field is planted, watered and harvested, in Unix seconds; 0 is never. */
export interface FieldScheduleRecord {
  plantId: number;
  timeSeq?: { plantTime?: number; waterTime?: number; harvestTime?: number[] }[];
}

type NoFields = Record<never, never>;
type EmployeeWork<Field> = {
  args: [hostId: number, fields: Field[], employeeId: number];
  reply: { plantList?: PlayerRecord['plant'] };
};

declare module '@/net/ApiMap' {
  interface ApiMap {
    'game.visit': { args: [hostId: number]; reply: PlayerRecord & VisitFields };
    'game.homeJoinUsers': { args: [hostId: number]; reply: { joinUsers: JoinUserRecord[] } };
    'sundry.leaveHomeGroup': { args: [hostId: number]; reply: NoFields };

    'guild.enterGuildHome': { args: []; reply: GuildHomeFields };
    'guild.visitGuildHome': { args: [guildId: number]; reply: GuildHomeFields & { guildInfo: GuildRecord } };
    'guild.leaveGuildGome': { args: [guildId: number]; reply: NoFields };

    'friend.visitorRecordList': {
      args: [];
      /** One list of records for each visitor. */
      reply: { totalTimes: number; weeekTimes: number; visitorRecordList: VisitorRecord[][] };
    };
    /** 1 switches the visitor badge off. */
    'friend.redDotSwitch': { args: [value: number]; reply: { visitRedDotSwitch: number } };
    'friend.visitorDelete': { args: []; reply: NoFields };
    'friend.visitorLike': { args: [hostId: number]; reply: NoFields };
    'friend.visitorStep': { args: [hostId: number]; reply: NoFields };
    /** `status` is 1 while the reward for likes can be claimed. */
    'friend.rewardInit': { args: []; reply: { score: number; status: number; visitorRecordList: VisitorRecord[] } };
    'plant.stealFlower': { args: [hostId: number, fieldId: number]; reply: NoFields };

    'clothing.init': { args: []; reply: { clothingInfo: number[] } };
    'clothing.saveClothing': { args: [clothIds: number[]]; reply: NoFields };

    'plant.timeSeq': {
      args: [];
      reply: { employeManager?: EmployeeWorkRecord[]; plant?: FieldScheduleRecord[]; waterTotal?: number };
    };
    /** A field is given as "<flower id>|<field id>". */
    'plant.employePlant': EmployeeWork<string>;
    'plant.employeWater': EmployeeWork<number>;
    'plant.employeHarvestFlower': EmployeeWork<number>;
  }
}
