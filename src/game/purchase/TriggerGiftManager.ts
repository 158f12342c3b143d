import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { isBeingLed } from '@/game/guide/isBeingLed';
import { PropUtil } from '@/game/items/PropUtil';
import { ZqCore } from '@/launcher/ZqCore';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { WssManager } from '@/net/socket/WssManager';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { TriggerGiftRequest } from './TriggerGiftRequest';
import type { TriggerGift } from './triggerGiftApi';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The index of the gift to show; the last one by default, and for 0. */
    [ViewType.TriggerGiftView]: number | undefined;
  }
}

/** What brings a gift often opens one of these first, and the offer waits until the player has seen it. */
const CELEBRATIONS = [ViewType.GetRewardView, ViewType.LvUpView];

/** Gifts offered for a limited time, and the offer of the month card that comes once in a run. */
export class TriggerGiftManager extends ModuleManagerBase {
  showMonthCard = false;
  private readonly request = new TriggerGiftRequest();
  private giftList: readonly TriggerGift[] = [];
  private isOfferDue = false;

  get TriggerGiftGroup(): readonly TriggerGift[] {
    return this.giftList;
  }

  get HasGift(): boolean {
    return this.giftList.length > 0;
  }

  override __Awake__(): void {
    EventMgr.on(EventID.RECHARGE_DONE_UPDATE, this.dropBought, this);
    EventMgr.on(EventID.CAUGHT_UP, () => void this.req_GiftInit(), this);
  }

  override async __start_async_cb_(): Promise<void> {
    await this.loadTables('bundle_group', 'bundle_component');
    await this.req_GiftInit();
  }

  override __AfterStart__(): void {
    WssManager.Instance.onMsg(Wss_NotifyType.T15_TriggerGift, this.onGiftBorn, this);
  }

  override __OnEnterMap__(): void {
    EventMgr.emit(EventID.ACTIVITY_TRIGGERGIFT_INIT);
  }

  override __SecondLoop__(): void {
    for (const gift of this.giftList.filter(({ endTime }) => endTime <= ZqCore.now).reverse()) {
      this.giftList = this.giftList.filter((other) => other !== gift);
      EventMgr.emit(EventID.ACTIVITY_TRIGGERGIFT_TIMEDONE);
    }
    this.openDueOffer();
  }

  /** `done` runs only when the list has come. */
  async req_GiftInit(done?: () => void, failed?: () => void): Promise<void> {
    const reply = await this.request.req_TriggerGiftInit();
    if (!reply) return failed?.();
    this.setGifts(reply.giftList);
    done?.();
  }

  /** False when the offer of the month card has opened in place of what the player asked for. */
  ShowMonthCardPropView(): boolean {
    const { Global, taskManager } = GameLogic.Modules;
    if (this.showMonthCard || isBeingLed()) return true;
    if ([Global.MotchCardID, Global.YearCardID].some((card) => PropUtil.getItemCount_ByItemId(card) > 0)) return true;
    if ((taskManager.mainTaskInfo?.id ?? 0) <= Global.Month_Card_Tip_Condition) return true;
    this.showMonthCard = true;
    UIManager.Instance.Open(ViewType.BuyMonthCardView);
    return false;
  }

  private onGiftBorn(): void {
    void this.req_GiftInit(() => {
      this.isOfferDue = !isBeingLed();
      this.openDueOffer();
    });
  }

  private openDueOffer(): void {
    if (!this.isOfferDue || CELEBRATIONS.some((view) => UIManager.Instance.checkIsOpened(view))) return;
    this.isOfferDue = false;
    if (this.HasGift && !isBeingLed()) UIManager.Instance.Open(ViewType.TriggerGiftView);
  }

  private dropBought({ Params1 }: EventPayload<EventID.RECHARGE_DONE_UPDATE>): void {
    const rest = this.giftList.filter(({ giftId }) => giftId !== Params1);
    if (rest.length < this.giftList.length) this.setGifts(rest);
  }

  /** The button and an open offer follow every change, so that neither shows a gift that is gone. */
  private setGifts(gifts: readonly TriggerGift[]): void {
    const hadGift = this.HasGift;
    this.giftList = gifts;
    if (hadGift || this.HasGift) EventMgr.emit(EventID.ACTIVITY_TRIGGERGIFT_INIT);
  }
}
