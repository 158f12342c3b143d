import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_progress_reward } from '@/config/CJ_ConfigFile';
import { firstAmount, type ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PurchaseFrequencyUtil } from '@/game/player/PurchaseFrequencyUtil';
import type { NetFailure } from '@/net/http/RequestRecord';
import { FO_Request, type OrderData, type TotalOrderData } from './FlowerOrderModel';
import { AdStatus } from './shopApi';

/** The board of flower orders. It is loaded anew at every map entry, and after each catch-up. */
export class FlowerOrderManager extends ModuleManagerBase {
  /** Unset until a load has succeeded. */
  totalOrderData: TotalOrderData | undefined;
  /** By position, the `cooldown` of the order whose advert was watched: the server may yet have to mark it. */
  private readonly watched = new Map<number, number | undefined>();
  private readonly needConfigs = ['purchase_frequency'] as const;
  private readonly request = new FO_Request();

  static get Instance(): FlowerOrderManager {
    return FlowerOrderManager.GetInstance();
  }

  /** How many refreshes are free in all. */
  get freeRefreshes(): number {
    return GameLogic.Modules.Global.getNeirong1ByIdKey(Global_Const.flowerOrder_refresh);
  }

  get freeRefreshesLeft(): number {
    return this.freeRefreshes - (this.totalOrderData?.times ?? 0);
  }

  /** None while refreshes are free, though these count towards the number that sets the price. */
  get refreshPrice(): ItemAmount | undefined {
    if (this.freeRefreshesLeft > 0) return undefined;
    const number = (this.totalOrderData?.times ?? 0) + 1;
    return firstAmount(PurchaseFrequencyUtil.getCfg(Function_ID.FlowerOrder_1004, number)?.cost);
  }

  override async __start_async_cb_(): Promise<void> {
    await this.protected_LoadConfigs(this.needConfigs);
    await this.load();
  }

  override __OnEnterGame__(): void {
    EventMgr.on(EventID.RENEW_ANSWERS, this.load, this);
  }

  /** A failed load leaves the board as it was. */
  load(): Promise<void> {
    return this.request.send_getFlowerOrder((board) => {
      this.totalOrderData = board;
      RedPointUtil.Check(RedpointID.RD_FlowerOrderProgress);
    });
  }

  override __SecondLoop__(): void {
    this.checkOrderRedPointState();
  }

  getRedPointState(position: number): boolean {
    return this.totalOrderData?.orderList.get(position)?.IsShowRedPoint() ?? false;
  }

  checkOrderRedPointState(): void {
    for (const order of this.totalOrderData?.orderList.values() ?? []) order.checkRedPointState();
  }

  /** Whether a reward box is reached and not claimed. Without a board that cannot be known. */
  isBoxClaimable({ target_value }: CJ_progress_reward): boolean {
    const { Bag, Global } = GameLogic.Modules;
    if (!this.totalOrderData || this.totalOrderData.hasReward.includes(target_value)) return false;
    return Bag.getCountByItem(Global.FlowerOrder_Progress_ItemID) >= target_value;
  }

  onBoxClaimed(): void {
    RedPointUtil.Check(RedpointID.RD_FlowerOrderProgress);
  }

  /**
   * `commitback` runs before the slot is redrawn, while its reward cells still show what was earned. `onShort` runs
   * instead when the orders before this one have used up what it needs.
   */
  send_orderComplete(position: number, commitback?: () => void, onShort?: (lacking: ItemAmount) => void): void {
    const onReply = (next: OrderData, deltaItems: PropCount_Model[]) => {
      this.totalOrderData?.orderList.set(next.position, next);
      this.watched.delete(position);
      GameLogic.Modules.Bag.UpdateItems_ByPC_arr(deltaItems);
      commitback?.();
      RedPointUtil.Check(RedpointID.RD_FlowerOrderProgress);
      announce(next);
    };
    const orderNow = () => this.totalOrderData?.orderList.get(position);
    const tapped = orderNow();
    // After a call ahead of this one, the slot may hold an order that the player has not seen.
    const isSame = () => orderNow()?.npcId === tapped?.npcId && orderNow()?.cooldown === tapped?.cooldown;
    const onError = ({ isOutdated }: NetFailure) => {
      const short = isOutdated && isSame() && tapped?.lacking;
      if (short) onShort?.(short);
    };
    this.request.send_orderComplete(position, onReply, onError, () => isSame() && !tapped?.lacking);
  }

  /** Whether the slot's order needs no further advert, although the server may yet have to mark it. */
  isAdvertWatched({ position, status, cooldown }: OrderData): boolean {
    return status === AdStatus.Watched || this.watched.get(position) === cooldown;
  }

  /** After an advert. A call without an answer is sent again at the next tap. */
  send_adStatus(position: number): void {
    this.watched.set(position, this.totalOrderData?.orderList.get(position)?.cooldown);
    const onMarked = (_ok: boolean, marked: number) => {
      const order = this.totalOrderData?.orderList.get(marked);
      if (!order) return;
      order.status = AdStatus.Watched;
      announce(order);
    };
    this.request.send_adStatus(position, onMarked, ({ code }) => code !== undefined && this.watched.delete(position));
  }

  /** With `askAgain`, the refresh costs `seenPrice` or waits for another answer of the player. */
  send_refresh(position: number, seenPrice?: ItemAmount, askAgain?: () => void): void {
    const onReply = (times: number, next: OrderData, deltaItems: PropCount_Model[]) => {
      if (deltaItems.length > 0) GameLogic.Modules.Bag.UpdateItems_ByPC_arr(deltaItems);
      if (!this.totalOrderData) return;
      this.totalOrderData.times = times;
      this.totalOrderData.orderList.set(next.position, next);
      announce(next);
    };
    // Of two free refreshes that are left, the other may have been used unheard.
    const isKnown = (isSure: boolean) => isSure || this.freeRefreshesLeft > 1;
    const isAtPrice = (isSure: boolean) =>
      !askAgain || (isKnown(isSure) && this.refreshPrice?.count === seenPrice?.count);
    this.request.send_refresh(position, onReply, ({ isOutdated }) => isOutdated && askAgain?.(), isAtPrice);
  }
}

function announce(order: OrderData): void {
  EventMgr.emit(EventID.FLOWERORDER_REFRESHORDER, { Params1: order });
}
