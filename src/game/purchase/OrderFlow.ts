import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_pay } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { platform } from '@/engine';
import type { ActivityRequest } from '@/game/activity/ActivityRequest';
import { PropUtil } from '@/game/items/PropUtil';
import { App } from '@/launcher/App';
import { GameCtrl } from '@/launcher/GameCtrl';
import { SDKManager } from '@/net/sdk/SDKManager';
import type { PurchaseCount } from './purchaseApi';

const MOST_CONFIRMATIONS = 5;
const RETRY_MS = 3000;

/** Turns a tap on a product into a credited purchase, and counts the purchases of limited products. */
export class OrderFlow {
  /** The counts fall only with new start-up data, which brings the new limit periods. */
  giftLimitDataList: PurchaseCount[] = [];

  constructor(private readonly request: ActivityRequest) {}

  countOf(payId: number): number {
    return this.recordOf(payId)?.times ?? 0;
  }

  countPurchase(payId: number): void {
    if (!CJTable.Instance.Config_pay_map.get(payId)?.limitation_type) return;
    const record = this.recordOf(payId);
    if (record) record.times++;
    else this.giftLimitDataList.push({ giftPackId: payId, times: 1 });
  }

  async claimFree(payId: number, done?: () => void): Promise<void> {
    const reply = await this.request.req_Recharge_FreeGiftDraw(payId);
    if (reply) this.credit(payId, reply.deltaItems, done);
  }

  async buy(payId: number, product: CJ_pay, done?: () => void): Promise<void> {
    const { orderId } = await this.request.req_RechargeCreate(payId);
    if (App.IsAndroid) return this.payThroughChannel(orderId, payId, product, done);
    const reply = await this.request.req_RefreshRechargeOrder(orderId);
    if (reply) this.credit(payId, reply.deltaItems, done);
  }

  /** Gives up in silence: what the server has credited comes with a catch-up. `done` runs either way. */
  async confirm(orderId: string, payId: number, done?: () => void): Promise<void> {
    for (let attempt = 1; attempt <= MOST_CONFIRMATIONS; attempt++) {
      // The platform's timer, because the game's own stands still between maps.
      if (attempt > 1) await new Promise<void>((resume) => platform().clock.setTimeout(resume, RETRY_MS));
      const reply = await this.request.req_RefreshRechargeOrder(orderId, true);
      if (!reply) continue;
      // An earlier attempt may have been credited unheard, so the bag and the count come with a catch-up.
      if (attempt > 1) EventMgr.emit(EventID.NEWS_MISSED);
      return this.credit(payId, reply.deltaItems, done, attempt === 1);
    }
    done?.();
  }

  private async payThroughChannel(orderId: string, payId: number, product: CJ_pay, done?: () => void): Promise<void> {
    const name = tlan(product.name);
    const isPaid = await SDKManager.Instance.quick
      .pay(orderId, payId, name, name, product.pay_money)
      .catch(() => false);
    const { sdkOrderId, cpOrderId } = GameCtrl.Instance.account;
    if (isPaid && sdkOrderId && cpOrderId) await this.confirm(cpOrderId, payId, done);
  }

  private credit(payId: number, deltaItems: string[], done?: () => void, isFirstHeard = true): void {
    if (isFirstHeard) {
      this.countPurchase(payId);
      PropUtil.ShowRewardPanel_AddBag(deltaItems);
    } else {
      PropUtil.ShowRewardPanel(deltaItems);
    }
    EventMgr.emit(EventID.RECHARGE_DONE_UPDATE, { Params1: payId });
    done?.();
  }

  private recordOf(payId: number): PurchaseCount | undefined {
    return this.giftLimitDataList.find(({ giftPackId }) => giftPackId === payId);
  }
}
