import { Dictionary } from '@/base/Dictionary';
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_purchase_frequency } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { Point } from '@/engine';
import { BonusID } from '@/game/player/BonusID';
import { ZqCore } from '@/launcher/ZqCore';
import type { OnReply } from '@/net/NetRequestBase';
import { OrderInfo, OrderState, Request } from './CustomerOrder';
import { flyTakings } from './flyTakings';
import type { CustomerOrderRecord } from './shopApi';

const FEATURE = Function_ID.CustomerOrder_1007;

/** The orders of the customers who walk into the shop, and the day's count of serves. */
export class CustomerOrderManager extends ModuleManagerBase {
  private readonly request = new Request();
  /** By order id, one for each position. */
  private readonly npcOrderList = new Dictionary<number, OrderInfo>();
  private totalNum = 0;
  private useNum = 0;
  private awaitsOpening = false;

  get OrderList(): OrderInfo[] {
    return this.npcOrderList.values();
  }

  get TotalNum(): number {
    return this.totalNum;
  }

  get RemainingNum(): number {
    return this.totalNum - this.useNum;
  }

  get IsCanBuyOrderNum(): boolean {
    const { User, Bonus } = GameLogic.Modules;
    const bought = User.purchase.GetPurchase(FEATURE);
    return !bought || bought.info < Bonus.GetBonusTotalValue(BonusID.B6_BuyGuestNum);
  }

  override __start_async_cb_(): Promise<void> {
    return this.loadTables('customer_profile');
  }

  override __OnEnterGame__(): void {
    EventMgr.on(EventID.USER_BONUS_CHANGED, this.OnRefreshBonus, this);
    EventMgr.on(EventID.MAIN_TASK_CHANGE, this.loadIfJustOpened, this);
    EventMgr.on(EventID.USER_LV_UPDATE, this.loadIfJustOpened, this);
    EventMgr.on(EventID.RENEW_ANSWERS, this.reload, this);
  }

  override __OnEnterMap__(): void {
    this.awaitsOpening = !GameLogic.Modules.Unlock.checkIsUnlock(FEATURE);
    void this.SendOrderInit();
  }

  /** In the very second of their arrival a customer is there. */
  State(order: OrderInfo | undefined): OrderState {
    if (!order || order.flowerArtId <= 0) return OrderState.NoOrder;
    if (order.refreshTime > ZqCore.now) return OrderState.OrderSpeedUp;
    return order.IsCanSubmit ? OrderState.OrderCanSubmit : OrderState.OrderNotSubmit;
  }

  GetOrderInfo(id: number): OrderInfo | undefined {
    return this.npcOrderList.get(id);
  }

  /** An `index` is a position, counted from 1. */
  GetOrderInfobyIndex(index: number): OrderInfo | undefined {
    return this.OrderList.find(({ position }) => position === index);
  }

  OrderIndex(npcID: number): number | undefined {
    return this.OrderList.find(({ npcId }) => npcId === npcID)?.position;
  }

  /** Replaces the order of the record's position. */
  SetOrderInfo(record: CustomerOrderRecord): void {
    const replaced = this.GetOrderInfobyIndex(record.position);
    if (replaced) this.npcOrderList.remove(replaced.id);
    this.npcOrderList.add(record.id, new OrderInfo(record));
  }

  async SendOrderInit(complete?: () => void): Promise<void> {
    const reply = await this.request.SendOrderInit();
    if (!reply) return;
    this.totalNum = reply.totalTimes;
    this.useNum = reply.useTimes;
    for (const record of reply.npcOrderList) this.SetOrderInfo(record);
    complete?.();
  }

  /** Tells whether the customer was served. The reward flies from `startPos`, a place in the UI layer. */
  async SendOrderSubmit(index: number, startPos: Point): Promise<boolean> {
    const served = this.GetOrderInfobyIndex(index);
    const reply = served && (await this.request.SendOrderSubmit(index, served.id));
    if (!reply) return false;
    if (++this.useNum < this.totalNum) this.SetOrderInfo(reply.npcOrderData);
    else for (const order of this.OrderList) order.flowerArtId = 0;
    GameLogic.Modules.Bag.addToBagByStringArr(reply.deltaItems);
    flyTakings(reply.deltaItems, startPos);
    announceOrders();
    return true;
  }

  SendOrderSpeedUp(index: number): void {
    this.request.SendOrderSpeedUp(index, ({ npcOrderData, deltaItems }) => {
      this.SetOrderInfo(npcOrderData);
      GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
      announceOrders();
    });
  }

  /** With `askAgain`, the serve costs what `seenPrice` says or waits for another answer of the player. */
  SendOrderBuyNum(seenPrice?: CJ_purchase_frequency, askAgain?: () => void): void {
    const { Bag, User } = GameLogic.Modules;
    const onReply: OnReply<'order.npcBuyTimes'> = ({ npcOrderList, deltaItems }) => {
      this.totalNum++;
      for (const record of npcOrderList) this.SetOrderInfo(record);
      Bag.addToBagByStringArr(deltaItems);
      User.purchase.AddPurchase(FEATURE, 1);
      announceOrders();
    };
    const isAtPrice = () => !askAgain || User.purchase.GetPurchase(FEATURE)?.NextPurchaseCfg === seenPrice;
    this.request.SendOrderBuyNum(onReply, ({ isOutdated }) => isOutdated && askAgain?.(), isAtPrice);
  }

  /** The server says how many serves a new limit leaves, as its last answer may have counted them already. */
  OnRefreshBonus({ Params1: changes }: EventPayload<EventID.USER_BONUS_CHANGED>): void {
    EventMgr.emit(EventID.ORDER_UPDATEORDERNUM);
    if (changes.some(({ ID }) => ID === BonusID.B5_GuestEntertainLimit)) void this.reload();
  }

  /** Announces the customers only if others have come, as those on show say something new each time. */
  private async reload(): Promise<void> {
    const ordersText = () => JSON.stringify(this.OrderList.sort((a, b) => a.position - b.position));
    const before = ordersText();
    await this.SendOrderInit();
    EventMgr.emit(EventID.ORDER_UPDATEORDERNUM);
    if (ordersText() !== before) announceOrders();
  }

  /** Nobody comes while the feature is locked, and its tutorial cannot wait for the next map entry. */
  private loadIfJustOpened(): void {
    if (!this.awaitsOpening || !GameLogic.Modules.Unlock.checkIsUnlock(FEATURE)) return;
    this.awaitsOpening = false;
    void this.reload();
  }
}

function announceOrders(): void {
  EventMgr.emit(EventID.ORDER_UPDATEORDERSTATE);
}
