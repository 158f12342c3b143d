import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { DealType } from './guildApi';

/** One request to join the player's guild. */
export class GuildApplyMemberInfo {
  /** Empty until the review screen has fetched it. */
  userInfo = new ShowUserInfo_Data();
  dealType = DealType.Pending;
  /** What the player has answered this one alone, whether or not the server has heard it. */
  answer: DealType | undefined;

  /** `id` is the applicant's user id. */
  constructor(readonly id: number) {}

  get isPending(): boolean {
    return this.dealType === DealType.Pending;
  }
}
