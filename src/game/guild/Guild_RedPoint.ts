/*
 * Decides whether a guild badge is lit. Each badge brings a list of condition numbers in its
 * parts, and checkRedPointState looks them up in the TESTS table, which asks the guild module or a
 * server flag. Three tests go back to the badge itself, so a subclass can narrow them by
 * overriding a method. No result is stored here; each check reads the current state.
 */
import { GameLogic } from '@/core/GameLogic';
import { isInGuild } from '@/core/isInGuild';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';

/** What can light a guild badge. From 101 on they are the server's flags, which serve until a screen has the data. */
export enum GuildCondition {
  HouseToPlant = 1,
  PlantReward = 2,
  CanBargain = 3,
  AllBargainedNotBought = 4,
  FreeNotBought = 5,
  BoardTaskDone = 6,
  MatchIsNew = 7,
  MatchBox = 8,
  OwnTaskDone = 9,
  Applicant = 10,
  DonationBox = 11,
  Gift = 12,
  PlantFlag = 101,
  MarketFlag = 102,
  MatchFlag = 103,
  ApplicantFlag = 104,
  DonationFlag = 105,
  GiftFlag = 106,
}

/**
 * A numeric enum also maps its numbers back to names, so Object.values yields 36 entries for the
 * 18 conditions. The filter keeps the numbers.
 */
export const EVERY_GUILD_CONDITION = Object.values(GuildCondition).filter((value) => typeof value === 'number');

export interface GuildRedPointParts extends RedPointParts {
  readonly typeList?: readonly GuildCondition[];
}

/**
 * A function and not a constant, so the module is looked up at each test and not while this code
 * loads.
 */
const guild = () => GameLogic.Modules.Guild;
/**
 * Returns a test for the table; the flag is read when the test runs, not when the table is built.
 */
const flag = (type: number) => () => RedPointUtil.GetRedDotStateByRedType(type);

/**
 * The Record type makes the compiler demand a test for each condition, so a new enum member needs
 * an entry here.
 */
const TESTS: Readonly<Record<GuildCondition, (badge: Guild_RedPoint) => boolean>> = {
  [GuildCondition.HouseToPlant]: () => guild().GetPlantHouseState(),
  [GuildCondition.PlantReward]: () => guild().hasPlantReward(),
  [GuildCondition.CanBargain]: () => guild().isMeCanBargain(),
  [GuildCondition.AllBargainedNotBought]: () => guild().isAllBargainNoBuy(),
  [GuildCondition.FreeNotBought]: () => guild().isBargainPrice0NoBuy(),
  [GuildCondition.BoardTaskDone]: (badge) => badge.GetCondi6(),
  [GuildCondition.MatchIsNew]: () => guild().isMatchTodayActive(),
  [GuildCondition.MatchBox]: (badge) => badge.GetCondi8(),
  [GuildCondition.OwnTaskDone]: () => guild().hasMatchMissionCanGet(),
  [GuildCondition.Applicant]: () => guild().isGuildApplyListHas(),
  [GuildCondition.DonationBox]: () => guild().hasDailyRewardBoxCanGet(),
  [GuildCondition.Gift]: (badge) => badge.GetCondi12(),
  [GuildCondition.PlantFlag]: flag(RedDotType.guildPlant),
  [GuildCondition.MarketFlag]: flag(RedDotType.guildBargain),
  [GuildCondition.MatchFlag]: flag(RedDotType.guildCompetition),
  [GuildCondition.ApplicantFlag]: flag(RedDotType.guildApply),
  [GuildCondition.DonationFlag]: flag(RedDotType.guildDonate),
  [GuildCondition.GiftFlag]: flag(RedDotType.guildGift),
};

/** The badge of every guild entrance: lit for a member while any of its conditions holds. */
export class Guild_RedPoint<Parts extends GuildRedPointParts = GuildRedPointParts> extends RedPointBase<Parts> {
  /**
   * Read after the base constructor has run. Without a list it is empty, and the badge stays dark.
   */
  readonly typeList: readonly GuildCondition[] = this.parts.typeList ?? [];

  checkRedPointState(): boolean {
    // Both gates come before the tests, so a locked feature or a player without a guild never
    // reaches the guild data.
    if (!GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.Guild_1019, false) || !isInGuild()) return false;
    // Stops at the first condition that holds, so later ones may not be evaluated.
    return this.typeList.some((condition) => TESTS[condition](this));
  }

  // A derived badge narrows these to its own task, box or kind of gift.

  GetCondi6(): boolean {
    return guild().isMatchMissionHasReward();
  }

  GetCondi8(): boolean {
    return guild().hasMatchProgressReward();
  }

  GetCondi12(): boolean {
    return guild().hasGuildGiftCanGet();
  }
}
