/*
 * Gathers the parts of a server record into one object for display. A player may come with a full
 * profile in rows or a short one in named fields, and `GetProfileValue` hides the difference from
 * the getters. `merge` updates an object in place, so those who hold it see the new values.
 */
import { GameCtrl } from '@/launcher/GameCtrl';
import { OtherProfileInfo } from './OtherProfileInfo';
import { ProfileModel } from './ProfileModel';
import { type ProfileKey, ProfileType, type ProfileValues } from './ProfileType';
import type { PlayerRecord } from './playerApi';
import { UserInfo } from './UserInfo';

/** Any player as the screens show them, built from a server record. */
export class ShowUserInfo_Data {
  userInfo: UserInfo | undefined;
  otherProfileInfo: OtherProfileInfo | undefined;
  profileInfo: ProfileModel | undefined;
  guildInfo: PlayerRecord['guildInfo'];
  VIPLevel: number | undefined = 0;
  clothingInfo: number[] = [];
  score: number | undefined = 0;
  plant: PlayerRecord['plant'];
  ikebanaList: PlayerRecord['ikebanaList'];
  shopInfo: PlayerRecord['shopInfo'];

  /**
   * Without a record the field defaults stay. With one, `score` and `VIPLevel` are copied as they
   * come and may be undefined, but `clothingInfo` is a list in either case.
   */
  constructor(record?: PlayerRecord) {
    if (!record) return;
    if (record.userInfo) {
      this.userInfo = new UserInfo();
      this.userInfo.setInfo(record.userInfo);
    }
    if (record.otherProfileInfo) {
      this.otherProfileInfo = new OtherProfileInfo();
      this.otherProfileInfo.parse(record.otherProfileInfo);
    }
    if (record.profileInfo) {
      this.profileInfo = new ProfileModel();
      this.profileInfo.InitProfile(record.profileInfo);
    }
    // The list is copied, but its entries are still shared with the record.
    this.guildInfo = record.guildInfo?.slice();
    this.plant = record.plant;
    this.ikebanaList = record.ikebanaList;
    this.shopInfo = record.shopInfo;
    this.score = record.score;
    this.VIPLevel = record.VIPLevel;
    this.clothingInfo = record.clothingInfo?.slice() ?? [];
  }

  /** 0 for a record without a player. */
  get userId(): number {
    return this.userInfo?.userId ?? 0;
  }

  get name(): string {
    // The name row holds 0 until a name arrives, so 0 and undefined both become empty text.
    return this.GetProfileValue(ProfileType.UserName) || '';
  }

  get user_backgroundId(): number | undefined {
    return this.GetProfileValue(ProfileType.User_Background);
  }

  get isMe(): boolean {
    return this.userId === GameCtrl.Instance.account.userId;
  }

  /** A value that came as null is none. */
  GetProfileValue<K extends ProfileKey>(key: K): ProfileValues[K] | undefined {
    const { profileInfo, otherProfileInfo } = this;
    // A full profile takes precedence, and the short one is not consulted even when the full one
    // has no such row.
    return (profileInfo ? profileInfo.GetProfile(key)?.info : otherProfileInfo?.GetProfileValue(key)) ?? undefined;
  }

  /** Takes over a newer record's fields, empty ones too, but keeps a profile that the newer one does not bring. */
  merge(newer: ShowUserInfo_Data): void {
    // Picked out first and passed last to `Object.assign`, so that an undefined profile in `newer`
    // cannot overwrite the one held.
    const { profileInfo = this.profileInfo, otherProfileInfo = this.otherProfileInfo } = newer;
    Object.assign(this, newer, { profileInfo, otherProfileInfo });
  }
}
