/*
 * Holds the friends, guild members and applicants that the join view offers, each as an entry with
 * a status and, once fetched, the person's record. Answers to invitations change the status in
 * place, while answers to applications take people off the lists. Each new fetch of the friend
 * lists makes a new instance, which takes over the former applicants.
 */
import { GameLogic } from '@/core/GameLogic';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { type Candidate, type Candidates, JoinStatus } from './teamsApi';

export enum PeopleList {
  Friends = 1,
  Guild = 2,
  Applicants = 3,
}

export interface UserInfo_Friend {
  readonly userId: number;
  status: JoinStatus;
  userInfo?: ShowUserInfo_Data;
}

/** With the record that was fetched before, if any. */
function personOf({ friendId, status }: Candidate): UserInfo_Friend {
  return { userId: friendId, status, userInfo: GameLogic.Modules.UserInfoCache.GetUserInfoById(friendId) ?? undefined };
}

/** The people with whom the player could form a team. */
export class ApplyDataView {
  /** The applicants are there only once they have been asked for. */
  private readonly userInfoDict = new Map<PeopleList, UserInfo_Friend[]>();

  /** The applicants who were there before stay until they are asked for again. */
  constructor({ friendList, guildFriendList }: Candidates, before?: ApplyDataView) {
    const applicants = before?.GetUserInfoList(PeopleList.Applicants);
    if (applicants) this.userInfoDict.set(PeopleList.Applicants, applicants);
    this.userInfoDict.set(PeopleList.Friends, friendList.map(personOf));
    this.userInfoDict.set(PeopleList.Guild, guildFriendList.map(personOf));
  }

  private get everybody(): UserInfo_Friend[] {
    return [...this.userInfoDict.values()].flat();
  }

  /**
   * Leaves the applicants out, so a change of invitation status does not touch them.
   */
  private get invitees(): UserInfo_Friend[] {
    return [PeopleList.Friends, PeopleList.Guild].flatMap((list) => this.GetUserInfoList(list) ?? []);
  }

  GetUserInfoList(list: PeopleList): UserInfo_Friend[] | undefined {
    return this.userInfoDict.get(list);
  }

  /**
   * Replaces the former applicants instead of adding to them. No ids give an empty list, which
   * differs from the undefined of a list never asked for.
   */
  AddApplyList(userIds: readonly number[]): void {
    const applicants = userIds.map((friendId) => personOf({ friendId, status: JoinStatus.Applicant }));
    this.userInfoDict.set(PeopleList.Applicants, applicants);
  }

  UpdateFriendJoinState(userId: number, status: JoinStatus): void {
    // Does not stop at the first match, since a friend who is also in the guild has a separate
    // entry in each list.
    for (const person of this.invitees) if (person.userId === userId) person.status = status;
  }

  UpdateAllJoinState(): void {
    for (const person of this.invitees) person.status = JoinStatus.NotInvitable;
  }

  /** Takes these people off every list. */
  UpdateApplyList(userIds: readonly number[]): void {
    const stays = ({ userId }: UserInfo_Friend) => !userIds.includes(userId);
    // Stores new arrays, so a list handed out earlier keeps its length. Setting an existing key
    // keeps its place in the Map and does not disturb the loop.
    for (const [list, people] of this.userInfoDict) this.userInfoDict.set(list, people.filter(stays));
  }

  /** Fetches everybody's record anew. */
  LoadUserInfoList_All(): void {
    // The Set asks once for a person who is on two lists.
    const userIds = [...new Set(this.everybody.map(({ userId }) => userId))];
    const attach = (records: readonly ShowUserInfo_Data[]) => {
      // Reads the lists again when the records arrive, so people removed meanwhile are skipped.
      // Whoever has no record in the reply keeps the former one.
      for (const person of this.everybody) {
        person.userInfo = records.find(({ userId }) => userId === person.userId) ?? person.userInfo;
      }
    };
    GameLogic.Modules.UserInfoCache.GetUserInfoListByIds(userIds, attach, true);
  }
}
