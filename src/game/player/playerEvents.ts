import type { BonusChange } from './BonusManager';
import type { ProfileType } from './ProfileType';
import type { ShowUserInfo_Data } from './ShowUserInfo_Data';
import type { ChangeInfo } from './UserInfo';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** The ids of the currencies that changed. */
    [EventID.USER_MONEY_UPDATE]: { Params1: number[] };
    /** The new level. */
    [EventID.USER_LV_UPDATE]: { Params1: number };
    [EventID.USER_FIGHTING_CHANGED]: { Params1: ChangeInfo };
    [EventID.USER_BONUS_CHANGED]: { Params1: BonusChange[] };
    /** The profile row of the decoration that changed. */
    [EventID.ROLE_EQUIP_CHANGED]: { Params1: ProfileType };
    [EventID.REQUEST_USERINFO_LIST_UPDATE]: { Params1: ShowUserInfo_Data[] };
  }
}
