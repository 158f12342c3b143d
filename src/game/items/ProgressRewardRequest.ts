/*
 * Sends the milestone claims and turns the item strings of their replies into `PropCount_Model`
 * lists. One claim reports through a completion, the two public ones through a promise that the
 * manager awaits. `subjects` tells the base class which calls must take turns and which answers a
 * claim makes out of date.
 */
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';
import type { PropCount_Model } from './PropCount_Model';
import { PropUtil } from './PropUtil';

export interface PublicClaim {
  /** The box that was just claimed. */
  readonly pr: number;
  /** Every claimed box of that feature. */
  readonly rewardIds: number[];
}

export interface PublicBatchClaim {
  /**
   * The boxes claimed by this one call, while `rewardIds` also holds those claimed earlier.
   */
  readonly prs: number[];
  readonly rewardIds: number[];
}

/**
 * A claim together with its parsed items, which the manager takes off before it calls the feature
 * back.
 */
type WithItems<Claim> = Claim & { readonly deltaItems: PropCount_Model[] };

/** Their answers tell which boxes are claimed. */
const BOX_QUESTIONS = [
  NetApi.DailySignIn_Init,
  NetApi.Activity_Shop_BonusCard_Init,
  NetApi.AD_GiftInit,
  NetApi.SoloTeam_Init,
  NetApi.MultipleTeam_Init,
  NetApi.FlowerOrder_Info,
  NetApi.Guild_Info,
  NetApi.Guild_DonateInfo,
  NetApi.guild_competitionInfo,
];

/** The claims of milestone rewards. After a failure no completion runs, and a promise resolves with nothing. */
export class ProgressRewardRequest extends NetRequestBase {
  /**
   * The single and batch public claims share one turn because each reply replaces the whole list.
   * If claims of boxes 1 and 2 overlapped, a reply listing only 1 could arrive last and make 2
   * look unclaimed.
   */
  protected override readonly subjects: readonly Subject[] = [
    { inTurn: [NetApi.Game_ProgressReward], changes: BOX_QUESTIONS },
    // Each reply brings the whole list.
    {
      inTurn: [NetApi.Game_commonProgressReward, NetApi.Game_BatchCommonProgressReward],
      changes: BOX_QUESTIONS,
    },
  ];

  send_getProgressReward(key: number, round: number, complete: (id: number, items: PropCount_Model[]) => void): void {
    this.sendRequest(NetApi.Game_ProgressReward, [key, round], ({ id, deltaItems }) =>
      complete(id, PropUtil.GetPropCount_ByString_Array(deltaItems)),
    );
  }

  async req_commonProgressReward(key: number): Promise<WithItems<PublicClaim> | undefined> {
    const reply = await this.promiseSend(NetApi.Game_commonProgressReward, [key]);
    if (!reply) return undefined;
    const { pr, rewardIds } = reply;
    return { pr, rewardIds, deltaItems: PropUtil.GetPropCount_ByString_Array(reply.deltaItems) };
  }

  async req_BatchCommonProgressReward(keys: number[]): Promise<WithItems<PublicBatchClaim> | undefined> {
    const reply = await this.promiseSend(NetApi.Game_BatchCommonProgressReward, [keys]);
    if (!reply) return undefined;
    // The batch reply uses the name `pr` for a list, so it is renamed to keep it apart from the
    // single claim's number.
    const { pr: prs, rewardIds } = reply;
    return { prs, rewardIds, deltaItems: PropUtil.GetPropCount_ByString_Array(reply.deltaItems) };
  }
}
