/*
 * Decides whether the badge of a team slot is lit. Each badge names in typeList the conditions
 * that concern it, some about the team in its slot and others about the event as a whole.
 * SetTeamId assigns the slot and checks again at once.
 */
import { SECONDS_PER_DAY } from '@/base/time';
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import { ZqCore } from '@/launcher/ZqCore';

export enum TeamBadge {
  BuildReward = 1,
  SuperRewardUnclaimed = 2,
  Daily = 3,
  FlagOnEmptySlot = 4,
  Flag = 5,
}

export function isTeamFlagOn(): boolean {
  return RedPointUtil.GetRedDotStateByRedType(RedDotType.teamUp);
}

/** A whole day has passed since the entrance on the main screen was last tapped. */
export function isTeamReminderDue(): boolean {
  // Measures the time elapsed, not a change of date: after a tap at 23:00 it is due at 23:00 the
  // next day, not at midnight.
  return ZqCore.now - ZqLocalSave.GetNumber(ZqLocalSaveKey.TeamOpenTime) >= SECONDS_PER_DAY;
}

/** The badge of a team slot: it shows while any of its conditions holds. */
export class MultipleTeam_RedPoint extends RedPointBase<RedPointParts & { readonly typeList: readonly TeamBadge[] }> {
  private teamId = -1;

  SetTeamId(teamId: number): void {
    this.teamId = teamId;
    this.check();
  }

  checkRedPointState(): boolean {
    const teams = GameLogic.Modules.Activity.teams.MultipleTeamViewData;
    // Until the teams are loaded nothing lights the badge, not even the reminder or the flag.
    if (!teams) return false;
    const team = teams.teamInSlot(this.teamId);
    // Functions, so that only conditions in typeList are evaluated, up to the first that holds.
    const holds: Record<TeamBadge, () => boolean> = {
      [TeamBadge.BuildReward]: () => team?.hasClaimable ?? false,
      [TeamBadge.SuperRewardUnclaimed]: () => teams.bigGift === 0,
      [TeamBadge.Daily]: isTeamReminderDue,
      [TeamBadge.FlagOnEmptySlot]: () => !team && isTeamFlagOn(),
      [TeamBadge.Flag]: isTeamFlagOn,
    };
    return this.parts.typeList.some((type) => holds[type]());
  }
}
