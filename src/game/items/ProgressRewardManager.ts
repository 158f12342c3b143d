/*
 * Hands out milestone rows by feature and claims their rewards. The tables are loaded and grouped
 * once at start, and the getters read those maps. Claims go through `_request`, which parses the
 * reply's items; this class then shows the items and passes the rest of the claim to the caller.
 */
import type { Dictionary } from '@/base/Dictionary';
import type { CJ_progress_reward, CJ_public_progress_reward } from '@/config/CJ_ConfigFile';
import { ConfigUtil } from '@/config/ConfigUtil';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { ProgressRewardRequest, type PublicBatchClaim, type PublicClaim } from './ProgressRewardRequest';
import { PropUtil } from './PropUtil';

export type ProgressRewardRow = CJ_progress_reward | CJ_public_progress_reward;

/**
 * The reward boxes along the progress bars of many features. Each feature remembers by itself which are claimed.
 * A claim shows its reward and then runs its completion; after a failure it does neither.
 */
export class ProgressRewardManager extends ModuleManagerBase {
  private readonly needConfigs = ['progress_reward', 'public_progress_reward'] as const;
  private readonly _request = new ProgressRewardRequest();
  private _progressRewardConfigMap: Dictionary<number, CJ_progress_reward[]> | undefined;
  private _publicprogressRewardConfigMap: Dictionary<number, CJ_public_progress_reward[]> | undefined;

  static get Instance(): ProgressRewardManager {
    return ProgressRewardManager.GetInstance();
  }

  override async __start_async_cb_(): Promise<void> {
    await this.protected_LoadConfigs(this.needConfigs);
    // Grouping reads the loaded tables, so it has to follow the await. Until then, or without a
    // `formater`, the maps are undefined and both getters return undefined instead of throwing.
    this._progressRewardConfigMap = ConfigUtil.formater?.formatProgressRewards();
    this._publicprogressRewardConfigMap = ConfigUtil.formater?.formatPublicProgressRewards();
  }

  getProgressRewardArray(functionId: number): CJ_progress_reward[] | undefined {
    return this._progressRewardConfigMap?.get(functionId);
  }

  getPublicProgressRewardArray(functionId: number): CJ_public_progress_reward[] | undefined {
    return this._publicprogressRewardConfigMap?.get(functionId);
  }

  /** `round` counts the cycles of a repeating row from 1. */
  send_getProgressReward(key: number, complete?: () => void, round = 0): void {
    this._request.send_getProgressReward(key, round, (_id, items) => {
      PropUtil.showSvrReward_open(items);
      complete?.();
    });
  }

  /**
   * The promise resolves after a failed claim too, so awaiting it does not tell success; only a
   * run of `complete` does. The items are left out of what `complete` receives because they have
   * been shown by then.
   */
  async req_commonProgressReward(key: number, complete?: (claim: PublicClaim) => void): Promise<void> {
    const claim = await this._request.req_commonProgressReward(key);
    if (!claim) return;
    PropUtil.showSvrReward_open(claim.deltaItems);
    complete?.({ pr: claim.pr, rewardIds: claim.rewardIds });
  }

  /**
   * Claims several boxes with one request: for keys 3 and 4 there is one reward display and one
   * `complete`, not two of each.
   */
  async req_BatchCommonProgressReward(keys: number[], complete?: (claim: PublicBatchClaim) => void): Promise<void> {
    const claim = await this._request.req_BatchCommonProgressReward(keys);
    if (!claim) return;
    PropUtil.showSvrReward_open(claim.deltaItems);
    complete?.({ prs: claim.prs, rewardIds: claim.rewardIds });
  }
}
