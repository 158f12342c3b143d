import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { TimerManager } from '@/base/TimerManager';
import type { CJ_progress_reward } from '@/config/CJ_ConfigFile';
import { firstAmount, type ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { Function_ID } from '@/core/unlock/Function_ID';
import { PurchaseFrequencyUtil } from '@/game/player/PurchaseFrequencyUtil';
import { FO_Request, type OrderData, type TotalOrderData } from './FlowerOrderModel';
import { AdStatus } from './shopApi';

/** The board of flower orders. It is loaded anew at every map entry, and when it is opened on a new day. */
export class FlowerOrderManager extends ModuleManagerBase {
  /** Unset until a load has succeeded. */
  totalOrderData: TotalOrderData | undefined;
  /** When the board was loaded, in milliseconds. */
  private loadedAt = 0;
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

  /** The price of the next refresh once the free ones are gone, which count towards its number. */
  get refreshPrice(): ItemAmount | undefined {
    const number = (this.totalOrderData?.times ?? 0) + 1;
    return firstAmount(PurchaseFrequencyUtil.getCfg(Function_ID.FlowerOrder_1004, number)?.cost);
  }

  override async __start_async_cb_(): Promise<void> {
    await this.protected_LoadConfigs(this.needConfigs);
    await new Promise<void>((finish) => this.load(finish));
  }

  /** Points, boxes and refreshes start afresh at midnight. Completes inside the call unless the board is older. */
  reloadIfStale(complete: () => void): void {
    const isOfAnotherDay = TimerManager.Instance.isSameDay(this.loadedAt);
    if (this.totalOrderData && isOfAnotherDay) this.load(complete);
    else complete();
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
    this.request.order.noteChange();
    RedPointUtil.Check(RedpointID.RD_FlowerOrderProgress);
  }

  /** `commitback` runs before the slot is redrawn, while its reward cells still show what was earned. */
  send_orderComplete(position: number, commitback?: () => void): void {
    this.request.send_orderComplete(position, (next, deltaItems) => {
      this.totalOrderData?.orderList.set(next.position, next);
      GameLogic.Modules.Bag.UpdateItems_ByPC_arr(deltaItems);
      commitback?.();
      RedPointUtil.Check(RedpointID.RD_FlowerOrderProgress);
      announce(next);
    });
  }

  send_adStatus(position: number): void {
    this.request.send_adStatus(position, (_ok, watched) => {
      const order = this.totalOrderData?.orderList.get(watched);
      if (!order) return;
      order.status = AdStatus.Watched;
      announce(order);
    });
  }

  send_refresh(position: number): void {
    this.request.send_refresh(position, (times, next, deltaItems) => {
      if (deltaItems.length > 0) GameLogic.Modules.Bag.UpdateItems_ByPC_arr(deltaItems);
      if (!this.totalOrderData) return;
      this.totalOrderData.times = times;
      this.totalOrderData.orderList.set(next.position, next);
      announce(next);
    });
  }

  /** A failed load leaves the board as it was. The first one after a midnight takes yesterday's points away. */
  private load(finish: () => void): void {
    const keep = (board: TotalOrderData, deltaItems?: string[]) => {
      this.totalOrderData = board;
      this.loadedAt = TimerManager.Instance.getLocalTime();
      GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
      RedPointUtil.Check(RedpointID.RD_FlowerOrderProgress);
      finish();
    };
    void this.request.send_getFlowerOrder(keep, finish);
  }
}

function announce(order: OrderData): void {
  EventMgr.emit(EventID.FLOWERORDER_REFRESHORDER, { Params1: order });
}
