/*
 * Gathers the resolve callbacks of callers waiting for the same record and passes that one record,
 * or undefined, to each in the order they asked.
 */
import type { ShowUserInfo_Data } from './ShowUserInfo_Data';

type Resolver = (record: ShowUserInfo_Data | undefined) => void;

/** The single asks that wait for one player's record. */
export class UserInfoReqWaiter {
  private readonly promiseResolveList: Resolver[] = [];

  addPrimiseResolve(resolve: Resolver): void {
    this.promiseResolveList.push(resolve);
  }

  resolveAll(record: ShowUserInfo_Data | undefined): void {
    for (const resolve of this.promiseResolveList) resolve(record);
  }
}
