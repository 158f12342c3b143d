import { RedpointID as RD } from './RedpointID';
import { type RedDotFlags, RedDotType as Type } from './redPointApi';

/** Two more types for the black market, which the guild module clears. */
export const BLACK_MARKET_TYPES = [12, 13] as const;

interface RedDotRule {
  readonly flag: keyof RedDotFlags;
  /** Checked again, in this order, when the flag changes. */
  readonly badges: readonly RD[];
}

/** The badges of each flag. */
const BADGES = {
  dailyTask: [RD.RD_MainMenu, RD.RD_Task],
  achieveTask: [RD.RD_MainMenu, RD.RD_Task],
  sevenDayTask: [RD.RD_Activity, RD.RD_SevenDayTask],
  guildApply: [RD.RD_Guild],
  guildDonate: [RD.RD_Guild],
  guildGift: [RD.RD_Guild],
  visit: [RD.RD_UserInfo, RD.RD_Visit],
  shop: [RD.RD_ShopUpgrade, RD.RD_ShopTask],
  mail: [RD.RD_Email, RD.RD_NewEmailItem, RD.RD_MainMenu],
  tradeItem: [RD.RD_Trade],
  dailyprogress: [RD.RD_MainMenu, RD.RD_Task],
  sevenDayProgress: [RD.RD_SevenDayTask, RD.RD_SevenDayProgress],
  friendApply: [RD.RD_MainMenu, RD.RD_Friend],
  dailyAttendance: [RD.RD_MainMenu, RD.RD_DailySignIn],
  guildPlant: [RD.RD_Guild, RD.RD_GuildPlant],
  guildBargain: [RD.RD_Guild, RD.RD_GuildBlackMarket],
  guildCompetition: [RD.RD_Guild],
  privilege: [RD.RD_Recharge, RD.RD_BonusesCard],
  pve: [RD.RD_Pve],
  growthRode: [RD.RD_GrowPath],
  rankRedDot1: [RD.RD_MainMenu, RD.RD_Rank],
  rankRedDot2: [RD.RD_MainMenu, RD.RD_Rank],
  rankRedDot3: [RD.RD_MainMenu, RD.RD_Rank],
  teamUp: [RD.RD_Activity, RD.RD_MultipleTeam],
} as const satisfies Readonly<Record<keyof typeof Type, readonly RD[]>>;

type Badges = typeof BADGES;
/** The flags whose change has a badge checked. */
export type FlagOf<Badge extends RD> = {
  [Flag in keyof Badges]: Badge extends Badges[Flag][number] ? Flag : never;
}[keyof Badges];

/** What each of the server's red-dot types stands for. */
export const RED_DOT_RULES: ReadonlyMap<number, RedDotRule> = new Map([
  ...rulesOf(BADGES),
  ...BLACK_MARKET_TYPES.map((type) => [type, { flag: 'guildBargain', badges: [RD.RD_Guild] }] as const),
]);

function rulesOf<Flag extends keyof typeof Type>(badges: Readonly<Record<Flag, readonly RD[]>>) {
  const rules = new Map<number, RedDotRule>();
  for (const flag in badges) rules.set(Type[flag], { flag, badges: badges[flag] });
  return rules;
}

/** A push names some flags by other numbers. */
export const PUSHED_TYPES: Readonly<Record<number, number>> = {
  11: Type.teamUp,
  12: Type.guildBargain,
  13: Type.guildBargain,
  15: Type.teamUp,
  17: Type.pve,
};
