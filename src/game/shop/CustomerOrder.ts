import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnFailure, type OnReply, type Subject } from '@/net/NetRequestBase';
import type { CustomerOrderRecord } from './shopApi';

export enum OrderState {
  NoOrder = 0,
  /** The customer is here, and the player has too few of the arrangement. */
  OrderNotSubmit = 1,
  OrderCanSubmit = 2,
  /** The customer is still on the way. */
  OrderSpeedUp = 3,
}

/** One customer's order. */
export class OrderInfo {
  readonly id: number;
  /** Counted from 1. */
  readonly position: number;
  /** Becomes 0 once the order is served. */
  flowerArtId: number;
  /** When the customer arrives, in server seconds. */
  readonly refreshTime: number;
  readonly npcId: number;
  readonly count: number;
  readonly reward: string;

  constructor(record: CustomerOrderRecord) {
    this.id = record.id;
    this.position = record.position;
    this.flowerArtId = record.flowerArtId;
    this.refreshTime = record.refreshTime;
    this.npcId = record.npcId;
    this.count = record.count;
    this.reward = record.reward;
  }

  /** How many of the arrangement the player has. */
  get IHava(): number {
    return PropUtil.getItemCount_ByItemId(this.flowerArtId);
  }

  get IsCanSubmit(): boolean {
    return this.IHava >= this.count;
  }

  get RewardList(): PropCount_Model[] {
    return PropUtil.GetPropCount_ByString_Total(this.reward);
  }
}

/** The calls of the customer orders. An `index` is a position, counted from 1. */
export class Request extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // The last serve sends everybody away, and a bought one brings them back.
    { inTurn: [NetApi.CustomerOrder_Submit, NetApi.CustomerOrder_SpeedUp, NetApi.CustomerOrder_BuyNum] },
  ];

  SendOrderInit(): Promise<ApiReply<'order.npcInfo'> | undefined> {
    return this.sendAnew(NetApi.CustomerOrder_Init);
  }

  SendOrderSubmit(index: number, id: number): Promise<ApiReply<'order.npcComplete'> | undefined> {
    return this.promiseSend(NetApi.CustomerOrder_Submit, [index, id]);
  }

  SendOrderSpeedUp(index: number, complete: OnReply<'order.npcUseTicket'>): void {
    this.sendRequest(NetApi.CustomerOrder_SpeedUp, [index], complete);
  }

  SendOrderBuyNum(complete: OnReply<'order.npcBuyTimes'>, onError: OnFailure, isStillWanted: () => boolean): void {
    this.sendRequest(NetApi.CustomerOrder_BuyNum, [], complete, onError, false, isStillWanted);
  }
}
