/*
 * Shapes values for the analytics module and hands them to `SDKManager.Instance.think`. The
 * reporting methods drop the promise with `void`; `send` has by then attached a catch that logs a
 * failure, so no rejection goes unhandled. `SDK_Think` calls back here for the body of an event
 * and the public properties.
 */
import { formatTimestamp } from '@/base/functions';
import { GameCtrl } from '@/launcher/GameCtrl';
import { ZqCore } from '@/launcher/ZqCore';
import { type Properties, toNestedRecord } from './properties';
import { SDKManager } from './SDKManager';

const DATE_TIME = 'yyyy-MM-dd HH:mm:ss';

/** The analytics reports of the login and of the player's progress. None of them is waited for. */
export class SDKThinkUtil {
  static toTrackMsg(eventName: string, properties: Properties): { eventName: string; properties: object } {
    // Inner maps have to become plain objects first, because `JSON.stringify` writes a `Map` as
    // `{}`.
    return { eventName, properties: toNestedRecord(properties) };
  }

  /** Sent ahead of every event. */
  static get_public_properties(): { player_level: number } {
    // Read at each call, so an event carries the level that the account holds at that moment.
    return { player_level: GameCtrl.Instance.account.userLevel };
  }

  static FirstLogin_UserSetOnce(): void {
    // Sending this again leaves the first registration time in place, unlike the plain `userSet`
    // used below.
    void SDKManager.Instance.think.userSetOnce({ register_time1: formatTimestamp(ZqCore.now, DATE_TIME) });
  }

  static LoginUseSet(reqTime: number): void {
    void SDKManager.Instance.think.userSet({ last_login_time1: formatTimestamp(reqTime, DATE_TIME) });
  }

  static UserLv_UserSet(level: number): void {
    void SDKManager.Instance.think.userSet({ current_level: level });
  }

  static UserVipLv_UserSet(vipLevel: number): void {
    void SDKManager.Instance.think.userSet({ vip_level: vipLevel });
  }

  static UserID_UserSet(userId: number): void {
    void SDKManager.Instance.think.userSet({ account_id: userId });
  }

  static UserLogin(accountId: string): void {
    void SDKManager.Instance.think.login(accountId);
  }

  static UserRegister(accountId: string): void {
    void SDKManager.Instance.think.userRegister(accountId);
  }
}
