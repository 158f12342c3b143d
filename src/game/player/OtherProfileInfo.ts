/*
 * Holds the short profile of another player in named fields and lets it be read by the same keys
 * as a full profile.
 */
import { ParseSvrData } from '@/core/ParseSvrData';
import { type FavouriteFlowers, type ProfileKey, ProfileType, type ProfileValues } from './ProfileType';
import type { OtherProfileRecord } from './playerApi';

/** Another player's profile: named fields in place of rows. */
export class OtherProfileInfo extends ParseSvrData implements OtherProfileRecord {
  headImg?: number;
  name?: string;
  headFrame?: number;
  appellation?: number;
  background?: number;
  flower?: FavouriteFlowers;
  signature?: string;
  /** Empty for a player without a guild. */
  guildName?: string;

  /**
   * The table is built at each call, so it reflects the fields as they are now. A key without a
   * field here, such as `Water`, gives undefined, just like a field that was not sent.
   */
  GetProfileValue<K extends ProfileKey>(key: K): Partial<ProfileValues>[K] {
    const values: Partial<ProfileValues> = {
      [ProfileType.Head_Id]: this.headImg,
      [ProfileType.UserName]: this.name,
      [ProfileType.Head_Frame]: this.headFrame,
      [ProfileType.User_title]: this.appellation,
      [ProfileType.User_Background]: this.background,
      [ProfileType.User_Flower]: this.flower,
      [ProfileType.UserSignature]: this.signature,
      [ProfileType.My_Guild_Name]: this.guildName,
    };
    return values[key];
  }
}
