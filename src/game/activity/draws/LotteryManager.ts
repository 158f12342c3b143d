import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import type { PoolRecord } from './drawsApi';
import { FlowerWishRequest } from './FlowerWishRequest';

/** The draws, and each pool's count towards its guaranteed reward. Which pools are on offer is the calendar's matter. */
export class LotteryManager extends ModuleManagerBase {
  private readonly req = new FlowerWishRequest();
  private lotteryDict = new Map<number, PoolRecord>();

  static get Instance(): LotteryManager {
    return LotteryManager.GetInstance();
  }

  override __Awake__(): void {
    EventMgr.on(EventID.RENEW_ANSWERS, this.req_info, this);
  }

  override __AfterStart__(): void {
    void this.req_info();
  }

  async req_info(): Promise<ReadonlyMap<number, PoolRecord>> {
    const records = await this.req.req_info();
    // Of two records for one pool, the first counts.
    if (records) this.lotteryDict = new Map([...records].reverse().map((record) => [record.drawId, record]));
    return this.lotteryDict;
  }

  /** Gives the rewards to reveal, which are in the bag already; nothing after a failure. */
  async req_Draw(drawId: number, count: number): Promise<PropCount_Model[] | undefined> {
    const outcome = await this.req.req_draw(drawId, count);
    if (!outcome) return undefined;
    const [deltas, times, rewards] = outcome;
    this.lotteryDict.set(drawId, { drawId, times });
    GameLogic.Modules.Bag.UpdateItems_ByPC_arr(deltas);
    return rewards;
  }

  getLotterTime(drawId: number): number {
    return this.lotteryDict.get(drawId)?.times ?? 0;
  }
}
