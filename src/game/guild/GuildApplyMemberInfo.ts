import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { DealType } from './guildApi';

/** One request to join the player's guild. */
export class GuildApplyMemberInfo {
  /** Empty until the review screen has fetched it. */
  userInfo = new ShowUserInfo_Data();
  dealType = DealType.Pending;

  /** `id` is the applicant's user id. */
  constructor(readonly id: number) {}

  get isPending(): boolean {
    return this.dealType === DealType.Pending;
  }
}
