import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { UserInfoRequestType } from './playerApi';
import { ShowUserInfo_Data } from './ShowUserInfo_Data';
import { UserInfoCacheRequest } from './UserInfoCacheRequest';
import { UserInfoReqWaiter } from './UserInfoReqWaiter';

type OnRecords = (records: ShowUserInfo_Data[]) => void;

/** Other players' records: fetched in batches, and kept for the whole run. */
export class UserInfoCache extends ModuleManagerBase {
  private readonly request = new UserInfoCacheRequest();
  private readonly _userInfoMap = new Map<number, ShowUserInfo_Data>();
  /** Holds each id that is being fetched. */
  private readonly _waitingInfoMap = new Map<number, UserInfoReqWaiter>();

  static get Instance(): UserInfoCache {
    return UserInfoCache.GetInstance();
  }

  /** Gives the records in the order of the ids, without those that cannot be had. `totalRequest` fetches all anew. */
  GetUserInfoListByIds(
    ids: readonly number[],
    callback?: OnRecords,
    totalRequest = false,
    getType = UserInfoRequestType.Normal,
  ): void {
    const answer = () => {
      const records = ids.flatMap((id) => this._userInfoMap.get(id) ?? []);
      callback?.(records);
      EventMgr.emit(EventID.REQUEST_USERINFO_LIST_UPDATE, { Params1: records });
    };
    const wanted = ids.filter((id) => totalRequest || !this._userInfoMap.has(id));
    if (wanted.length === 0) answer();
    else void this.fetch(wanted, getType).then(answer);
  }

  GetUserRankListByIds(ids: readonly number[], callback?: OnRecords, totalRequest = false): void {
    this.GetUserInfoListByIds(ids, callback, totalRequest, UserInfoRequestType.FrontThreeWithSkin);
  }

  GetUserInfoListByCloth(ids: readonly number[], callback?: OnRecords, totalRequest = false): void {
    this.GetUserInfoListByIds(ids, callback, totalRequest, UserInfoRequestType.AllWithSkin);
  }

  GetMeUserInfo(callback: OnRecords): void {
    this.GetUserInfoListByIds([GameLogic.Modules.User.UserID], callback, true);
  }

  /** Joins a request that is already fetching this player. */
  asyncGetUserInfo(userId: number, getType = UserInfoRequestType.Normal): Promise<ShowUserInfo_Data | undefined> {
    const stored = this._userInfoMap.get(userId);
    if (stored) return Promise.resolve(stored);
    if (!this._waitingInfoMap.has(userId)) void this.fetch([userId], getType);
    return new Promise((resolve) => this._waitingInfoMap.get(userId)?.addPrimiseResolve(resolve));
  }

  GetUserInfoById(userId: number): ShowUserInfo_Data | null {
    return this._userInfoMap.get(userId) ?? null;
  }

  /** A stored record keeps its identity, so the screens that hold it see the new values. */
  SetNewData(record: ShowUserInfo_Data): void {
    const stored = this._userInfoMap.get(record.userId);
    if (stored) stored.merge(record);
    else this._userInfoMap.set(record.userId, record);
  }

  Release(): void {
    this._userInfoMap.clear();
  }

  private async fetch(ids: readonly number[], getType: UserInfoRequestType): Promise<void> {
    for (const id of ids) this._waitingInfoMap.set(id, this._waitingInfoMap.get(id) ?? new UserInfoReqWaiter());
    const replies = await this.request.batchGet(ids, getType);
    for (const record of replies.map((reply) => new ShowUserInfo_Data(reply))) {
      this._userInfoMap.set(record.userId, record);
    }
    // Every id that was asked for, so that a failed or short reply strands nobody.
    for (const id of ids) this.settle(id);
  }

  private settle(userId: number): void {
    this._waitingInfoMap.get(userId)?.resolveAll(this._userInfoMap.get(userId));
    this._waitingInfoMap.delete(userId);
  }
}
