/*
 * Keeps the bought first-charge tiers and tells for each day of a tier what its button means.
 * Records come from the server through `load`, which replaces the list, or from a local note at
 * the purchase; a claim then marks its day. Days follow the local calendar and not spans of 24
 * hours.
 */
import { MS_PER_SECOND, SECONDS_PER_DAY } from '@/base/time';
import type { CJ_pay_multiple_collection } from '@/config/CJ_ConfigFile';
import type { ActivityRequest } from '@/game/activity/ActivityRequest';
import { PropUtil } from '@/game/items/PropUtil';
import { ZqCore } from '@/launcher/ZqCore';
import { PayState } from './PayState';
import type { FirstChargeRecord } from './purchaseApi';

/** Rounded, because a change to summer time makes a day shorter or longer. */
function calendarDaysBetween(from: number, to: number): number {
  const midnight = (time: number) => new Date(time * MS_PER_SECOND).setHours(0, 0, 0, 0) / MS_PER_SECOND;
  // A purchase at 23:50 is one day old at 00:10. A day of 23 hours gives 82800 / 86400, about
  // 0.96, which rounds to 1.
  return Math.round((midnight(to) - midnight(from)) / SECONDS_PER_DAY);
}

/** The tiers of the first-charge gift that were bought. Each pays out over several days. */
export class FirstChargeGifts {
  firstChargeList: FirstChargeRecord[] = [];

  constructor(private readonly request: ActivityRequest) {}

  async load(done: () => void, failed?: () => void): Promise<void> {
    const reply = await this.request.req_FirstChargeGift_Init();
    if (!reply) return failed?.();
    this.firstChargeList = reply.gift;
    done();
  }

  /** `dayIndex` is 0 for the day of the purchase. */
  stateOf(payId: number, dayIndex: number): PayState {
    const record = this.recordOf(payId);
    if (!record) return PayState.Buy;
    // Claimed days count from 1, so index 0 looks for 1.
    if (record.claimed.includes(dayIndex + 1)) return PayState.Claimed;
    return calendarDaysBetween(record.time, ZqCore.now) >= dayIndex ? PayState.Claimable : PayState.NotYet;
  }

  noteBought(payId: number): void {
    // A tier already on record keeps its time and its claimed days.
    if (!this.recordOf(payId)) this.firstChargeList.push({ payId, claimed: [], time: ZqCore.now });
  }

  async claim(day: CJ_pay_multiple_collection, done: () => void): Promise<void> {
    const { deltaItems } = await this.request.req_FirstChargeGift_DrawReward(day.id);
    // Marked only after the reply, with the day's number from 1 that `stateOf` looks for.
    this.recordOf(day.pay_id)?.claimed.push(day.count);
    PropUtil.ShowRewardPanel_AddBag(deltaItems);
    done();
  }

  private recordOf(payId: number): FirstChargeRecord | undefined {
    return this.firstChargeList.find((record) => record.payId === payId);
  }
}
