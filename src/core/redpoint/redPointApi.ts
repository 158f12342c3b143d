/*
 * Fixes the names of the red-dot flags, the numbers that address them, and the shapes of the
 * messages that carry them. The names tie these together: `satisfies` lets RedDotType use only
 * names found in NO_RED_DOTS. A flag without a type, such as guildCompetitionTask, is out of
 * setFlag's reach and changes only with a full reply.
 */
import type { Wss_NotifyType } from '@/net/socket/WssEnums';

/** The server's red-dot flags, all off. A flag counts as on only when it is exactly 1. */
export const NO_RED_DOTS = {
  dailyTask: 0,
  dailyprogress: 0,
  achieveTask: 0,
  sevenDayTask: 0,
  sevenDayProgress: 0,
  guildApply: 0,
  guildDonate: 0,
  guildGift: 0,
  visit: 0,
  rankRedDot1: 0,
  rankRedDot2: 0,
  rankRedDot3: 0,
  shop: 0,
  mail: 0,
  pve: 0,
  friendApply: 0,
  tradeItem: 0,
  guildCompetitionTaskComplete: 0,
  guildCompetitionProgress: 0,
  guildCompetitionTask: 0,
  growthRode: 0,
  dailyAttendance: 0,
  privilege: 0,
  teamUp: 0,
  guildPlant: 0,
  guildBargain: 0,
  guildCompetition: 0,
};

export type RedDotFlags = typeof NO_RED_DOTS;

/** The red-dot type that stands for each flag. */
export const RedDotType = {
  dailyTask: 1,
  achieveTask: 2,
  sevenDayTask: 3,
  guildApply: 5,
  guildDonate: 6,
  guildGift: 7,
  visit: 8,
  shop: 9,
  mail: 10,
  tradeItem: 16,
  dailyprogress: 1001,
  sevenDayProgress: 1002,
  friendApply: 1012,
  dailyAttendance: 1017,
  guildPlant: 1024,
  guildBargain: 1025,
  guildCompetition: 1026,
  privilege: 1029,
  pve: 1039,
  growthRode: 1044,
  rankRedDot1: 2001,
  rankRedDot2: 2002,
  rankRedDot3: 2003,
  teamUp: 2102,
} as const satisfies Partial<RedDotFlags>;

declare module '@/net/ApiMap' {
  // Flags may be left out of the reply: fetchFlags then keeps the old value, while followList
  // takes 0.
  interface ApiMap {
    'redDot.getRedDot': { args: []; reply: Partial<RedDotFlags> };
  }
  interface NotifyMap {
    /**
     * Not always a RedDotType number: PUSHED_TYPES turns 17 into 1039, for example.
     */
    [Wss_NotifyType.T13_RedDot]: { redDotType: number };
  }
}
