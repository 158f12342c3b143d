import type { CJ_public_progress_reward } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { buildRewardsKey, type TeamRecord, type TurntableRecord } from './teamsApi';

/** The player and one partner, and the house that they build. */
export class TeamInfo {
  /** One for each stage of the house, by rising target. */
  readonly rewardList: readonly CJ_public_progress_reward[];
  /** The multiplier of a free spin. */
  ratio: number | undefined;
  isFree: boolean | undefined;
  /** The gifts that wait for the player to pick one for the partner. */
  friendReward: string[] = [];
  /** The partner. */
  userInfo: ShowUserInfo_Data | undefined;

  constructor(readonly info: TeamRecord) {
    this.rewardList = GameLogic.Modules.ProgressReward.getPublicProgressRewardArray(buildRewardsKey(info.teamId)) ?? [];
  }

  get Score(): number {
    return this.info.score + this.info.friendScore;
  }

  /** The number of targets reached, and so the index of the next. */
  get Stage(): number {
    return this.reached.length;
  }

  /** What can be claimed now. */
  get BuildProgressDoneByNotDrawRewardList(): CJ_public_progress_reward[] {
    return this.reached.filter(({ target_value }) => !this.info.hasReward.includes(target_value));
  }

  get hasClaimable(): boolean {
    return this.BuildProgressDoneByNotDrawRewardList.length > 0;
  }

  /** Every reward is claimed. */
  get IsDone(): boolean {
    return this.info.hasReward.length >= this.rewardList.length;
  }

  private get reached(): CJ_public_progress_reward[] {
    return this.rewardList.filter(({ target_value }) => target_value <= this.Score);
  }

  /** What the record leaves out stays as it is. */
  SetLotteryData({ ratio, free, friendDord }: TurntableRecord): void {
    this.ratio = ratio ?? this.ratio;
    if (free !== undefined) this.isFree = free === 1;
    this.friendReward = friendDord ?? this.friendReward;
  }
}
