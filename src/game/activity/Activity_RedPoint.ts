import { StringUtil } from '@/base/StringUtil';
import { SECONDS_PER_DAY } from '@/base/time';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import { ZqCore } from '@/launcher/ZqCore';
import { holdsManyTickets } from './draws/drawCosts';

function teamsWantALook(): boolean {
  const sinceLastLook = ZqCore.now - ZqLocalSave.GetNumber(ZqLocalSaveKey.TeamOpenTime);
  return RedPointUtil.GetRedDotStateByRedType(RedDotType.teamUp) || sinceLastLook >= SECONDS_PER_DAY;
}

function hasTicketsToSpend(): boolean {
  const tickets = StringUtil.stringToArray(GameLogic.Modules.Global.getNeirong2ByIdKey(Global_Const.DrawCard_Cost));
  return tickets.map(Number).some(holdsManyTickets);
}

const RULES: ReadonlyMap<number, () => boolean> = new Map([
  [Function_ID.sevenDayTask_1018, () => RedPointUtil.GetRedDotStateByRedType(RedDotType.sevenDayTask)],
  [Function_ID.FlowerWish_1041, hasTicketsToSpend],
  [Function_ID.CrazyGacha_1050, () => GameLogic.Modules.Activity.freeDraws.CrazyGachaData.hasClaimable],
  [Function_ID.MultipleTeam_2102, teamsWantALook],
]);

/** The badge of one activity's entrance; until it is told which, of any. */
export class Activity_RedPoint extends RedPointBase {
  private functionID = -1;

  /** Takes the activity's feature id. The id that the badge listens to stays. */
  override SetID(unlockId: number): void {
    this.functionID = unlockId;
    this.check();
  }

  checkRedPointState(): boolean {
    if (this.functionID > 0) return RULES.get(this.functionID)?.() ?? false;
    return [...RULES.values()].some((holds) => holds());
  }
}
