import { RedpointID as RD } from './RedpointID';
import { type RedDotFlags, RedDotType as Type } from './redPointApi';

/** Two more types for the black market, which the guild module clears. */
export const BLACK_MARKET_TYPES = [12, 13] as const;

interface RedDotRule {
  readonly flag: keyof RedDotFlags;
  /** Checked again, in this order, when the flag changes. */
  readonly badges: readonly RD[];
}

function rule(flag: keyof typeof Type, ...badges: RD[]): [number, RedDotRule] {
  return [Type[flag], { flag, badges }];
}

/** What each of the server's red-dot types stands for. */
export const RED_DOT_RULES: ReadonlyMap<number, RedDotRule> = new Map([
  rule('dailyTask', RD.RD_MainMenu, RD.RD_Task),
  rule('achieveTask', RD.RD_MainMenu, RD.RD_Task),
  rule('sevenDayTask', RD.RD_Activity, RD.RD_SevenDayTask),
  rule('guildApply', RD.RD_Guild),
  rule('guildDonate', RD.RD_Guild),
  rule('guildGift', RD.RD_Guild),
  rule('visit', RD.RD_UserInfo, RD.RD_Visit),
  rule('shop', RD.RD_ShopUpgrade, RD.RD_ShopTask),
  rule('mail', RD.RD_Email, RD.RD_NewEmailItem, RD.RD_MainMenu),
  rule('tradeItem', RD.RD_Trade),
  rule('dailyprogress', RD.RD_MainMenu, RD.RD_Task),
  rule('sevenDayProgress', RD.RD_SevenDayTask, RD.RD_SevenDayProgress),
  rule('friendApply', RD.RD_MainMenu, RD.RD_Friend),
  rule('dailyAttendance', RD.RD_MainMenu, RD.RD_DailySignIn),
  rule('guildPlant', RD.RD_Guild, RD.RD_GuildPlant),
  rule('guildBargain', RD.RD_Guild, RD.RD_GuildBlackMarket),
  rule('guildCompetition', RD.RD_Guild),
  rule('privilege', RD.RD_Recharge, RD.RD_BonusesCard),
  rule('pve', RD.RD_Pve),
  rule('growthRode', RD.RD_GrowPath),
  rule('rankRedDot1', RD.RD_MainMenu, RD.RD_Rank),
  rule('rankRedDot2', RD.RD_MainMenu, RD.RD_Rank),
  rule('rankRedDot3', RD.RD_MainMenu, RD.RD_Rank),
  rule('teamUp', RD.RD_Activity, RD.RD_MultipleTeam),
  ...BLACK_MARKET_TYPES.map((type): [number, RedDotRule] => [type, { flag: 'guildBargain', badges: [RD.RD_Guild] }]),
]);

/** A push names some flags by other numbers. */
export const PUSHED_TYPES: Readonly<Record<number, number>> = {
  11: Type.teamUp,
  12: Type.guildBargain,
  13: Type.guildBargain,
  15: Type.teamUp,
  17: Type.pve,
};
