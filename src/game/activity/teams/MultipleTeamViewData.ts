/*
 * Keeps the player's teams, found by slot or by partner, and applies server replies and score
 * changes to them. A fresh list is merged with the previous instance, so a TeamInfo held elsewhere
 * goes on showing current data. The partners' records are fetched apart from the teams and
 * attached when they arrive.
 */
import { GameLogic } from '@/core/GameLogic';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { TeamInfo } from './TeamInfo';
import { type NewTeam, type SpinResult, TEAM_LIMIT, type TeamsRecord } from './teamsApi';

/** The player's teams and the state of the super reward. */
export class MultipleTeamViewData {
  readonly teamInfoList: TeamInfo[];
  /** 1 once the super reward is claimed. */
  bigGift: number;

  /** A team that was known stays the same object, as a turntable may be open for it. Each slot has its own rewards. */
  constructor({ teamUpList, bigGift }: TeamsRecord, before?: MultipleTeamViewData) {
    this.teamInfoList = teamUpList.map((record) => {
      const known = before?.teamInSlot(record.teamId);
      // Both slot and partner must match. For a slot that was empty before, the left side is
      // undefined, so a new TeamInfo is made.
      if (known?.info.friendId !== record.friendId) return new TeamInfo(record);
      // Overwrites the fields of the record in place; the turntable data and the partner's record,
      // which lie on TeamInfo itself, are kept.
      Object.assign(known.info, record);
      return known;
    });
    this.bigGift = bigGift;
  }

  get IsBuildDone(): boolean {
    // Counts the teams whose rewards are all claimed, so it cannot hold with fewer than TEAM_LIMIT
    // teams.
    return this.teamInfoList.filter(({ IsDone }) => IsDone).length >= TEAM_LIMIT;
  }

  get isFull(): boolean {
    return this.teamInfoList.length >= TEAM_LIMIT;
  }

  teamInSlot(teamId: number): TeamInfo | undefined {
    return this.teamInfoList.find(({ info }) => info.teamId === teamId);
  }

  teamWith(friendId: number): TeamInfo | undefined {
    return this.teamInfoList.find(({ info }) => info.friendId === friendId);
  }

  AddTeamScore(friendId: number, score: number): void {
    const team = this.teamWith(friendId);
    if (team) team.info.friendScore += score;
  }

  AddTeamInfo({ newTeam, friendInfo }: NewTeam): void {
    const partner = new ShowUserInfo_Data(friendInfo);
    const { teamId } = newTeam;
    const team = new TeamInfo({ teamId, friendId: partner.userId, hasReward: [], score: 0, friendScore: 0 });
    team.userInfo = partner;
    team.SetLotteryData(newTeam);
    this.teamInfoList.push(team);
  }

  AddTeamInfoList(entries: readonly NewTeam[]): void {
    for (const entry of entries) this.AddTeamInfo(entry);
  }

  SetTeamRewardDraw(teamId: number, claimedTargets: number[]): void {
    const team = this.teamInSlot(teamId);
    // Replaces the list, so the targets claimed earlier must be in the argument too.
    if (team) team.info.hasReward = claimedTargets;
  }

  SetTeamLotteryInfo(friendId: number, { isFree, addScore, friendDord }: SpinResult): void {
    const team = this.teamWith(friendId);
    if (!team) return;
    team.isFree = isFree === 1;
    // A spin adds to the player's own share alone; the partner's share grows through AddTeamScore.
    team.info.score += addScore;
    team.friendReward = friendDord;
  }

  GetMyUserInfo(callback: (me: ShowUserInfo_Data) => void): void {
    // The callback is not called when no record comes back.
    GameLogic.Modules.UserInfoCache.GetMeUserInfo(([me]) => me && callback(me));
  }

  /** Fetches the partners' records anew. */
  LoadUserInfo(): void {
    const partnerIds = this.teamInfoList.map(({ info }) => info.friendId);
    if (partnerIds.length === 0) return;
    const attach = (records: readonly ShowUserInfo_Data[]) => {
      for (const record of records) {
        // Matched by user id, so the order of the records does not matter, and a team without one
        // keeps its former record.
        const team = this.teamWith(record.userId);
        if (team) team.userInfo = record;
      }
    };
    GameLogic.Modules.UserInfoCache.GetUserInfoListByIds(partnerIds, attach, true);
  }
}
