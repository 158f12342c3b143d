/*
 * Decides whether the badge on an activity's entrance is lit, by looking its feature up in a table
 * of rules. SetID ties a badge to one feature and has it checked at once; without a feature the
 * badge stands for the whole table. The rules are functions, so they read the present state at
 * each check.
 */
import { StringUtil } from '@/base/StringUtil';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';
import { holdsManyTickets } from './draws/drawCosts';
import { isTeamFlagOn, isTeamReminderDue } from './teams/MultipleTeam_RedPoint';

function hasTicketsToSpend(): boolean {
  const tickets = StringUtil.stringToArray(GameLogic.Modules.Global.getNeirong2ByIdKey(Global_Const.DrawCard_Cost));
  // The configured ids come as strings and are made numbers first. One that passes is enough, and
  // an empty list gives false.
  return tickets.map(Number).some(holdsManyTickets);
}

const RULES: ReadonlyMap<number, () => boolean> = new Map([
  [Function_ID.sevenDayTask_1018, () => RedPointUtil.GetRedDotStateByRedType(RedDotType.sevenDayTask)],
  [Function_ID.FlowerWish_1041, hasTicketsToSpend],
  [Function_ID.CrazyGacha_1050, () => GameLogic.Modules.Activity.freeDraws.CrazyGachaData.hasClaimable],
  [Function_ID.MultipleTeam_2102, () => isTeamFlagOn() || isTeamReminderDue()],
]);

/** The badge of one activity's entrance; until it is told which, of any. */
export class Activity_RedPoint extends RedPointBase {
  private functionID = -1;

  /** Takes the activity's feature id. The id that the badge listens to stays. */
  override SetID(unlockId: number): void {
    // Set before the check, or the check would still answer for the earlier feature.
    this.functionID = unlockId;
    this.check();
  }

  checkRedPointState(): boolean {
    // A feature without a rule is never lit. Without a positive id, the rules run in table order
    // and stop at the first that holds.
    if (this.functionID > 0) return RULES.get(this.functionID)?.() ?? false;
    return [...RULES.values()].some((holds) => holds());
  }
}
