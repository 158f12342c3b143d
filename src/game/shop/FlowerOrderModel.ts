import { Dictionary } from '@/base/Dictionary';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { ZqCore } from '@/launcher/ZqCore';
import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { type IsStillWanted, NetRequestBase, type OnFailure, type OnReply, type Subject } from '@/net/NetRequestBase';
import type { AdStatus, FlowerOrderRecord } from './shopApi';

enum RedState {
  Unknown = 0,
  NothingToDo = 1,
  NeedsPlayer = 2,
}

/** One slot of the order board. */
export class OrderData {
  readonly position: number;
  readonly npcId: number;
  readonly cost: PropCount_Model[];
  readonly reward: PropCount_Model[];
  readonly cooldown: number;
  status: AdStatus;
  private _lastRedState = RedState.Unknown;

  constructor(record: FlowerOrderRecord) {
    this.position = record.position;
    this.npcId = record.npcId;
    this.cost = PropUtil.GetPropCount_ByString_Total(record.cost);
    this.reward = PropUtil.GetPropCount_ByString_Total(record.reward);
    this.cooldown = record.cooldown;
    this.status = record.status;
  }

  /** An order that asks for nothing is paid for by watching an advert. */
  get isAD(): boolean {
    return this.cost.length === 0;
  }

  /** The first of its items that the player has too few of. */
  get lacking(): PropCount_Model | undefined {
    return PropUtil.CheckItemListCountBySatisfy(this.cost)[0];
  }

  get IsEnoughCost(): boolean {
    return !this.lacking;
  }

  /** Works the state out anew, and has the slot's badge checked when it has changed. */
  checkRedPointState(): RedState {
    const needsPlayer = this.cooldown <= ZqCore.now && this.IsEnoughCost;
    const state = needsPlayer ? RedState.NeedsPlayer : RedState.NothingToDo;
    if (state === this._lastRedState) return state;
    this._lastRedState = state;
    RedPointUtil.Check(RedpointID.RD_FlowerOrder1 + this.position - 1);
    return state;
  }

  IsShowRedPoint(): boolean {
    return this._lastRedState === RedState.NeedsPlayer;
  }
}

/** The whole order board. */
export class TotalOrderData {
  /** The refreshes done so far, the free ones included. */
  times: number;
  /** By position. */
  readonly orderList = new Dictionary<number, OrderData>();
  /** The targets of the reward boxes that are claimed. */
  readonly hasReward: number[];

  constructor({ times, orderList, hasReward }: ApiReply<'order.flowerInfo'>) {
    this.times = times;
    this.hasReward = hasReward;
    for (const record of Object.values(orderList)) this.orderList.add(record.position, new OrderData(record));
  }
}

/** The calls of the order board. They hand over records, not replies. */
export class FO_Request extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // Each refresh raises the price of the next, whatever its slot.
    { inTurn: [NetApi.FlowerOrder_Complete, NetApi.FlowerOrder_AdStatus, NetApi.FlowerOrder_Refresh] },
  ];

  /** Settles also after a failure. */
  async send_getFlowerOrder(complete: (board: TotalOrderData) => void): Promise<void> {
    const reply = await this.sendShared(NetApi.FlowerOrder_Info);
    if (reply) complete(new TotalOrderData(reply));
  }

  send_orderComplete(
    position: number,
    complete: (next: OrderData, deltaItems: PropCount_Model[]) => void,
    onError: OnFailure,
    isStillWanted: () => boolean,
  ): void {
    const onReply: OnReply<'order.flowerComplete'> = ({ orderData, deltaItems }) =>
      complete(new OrderData(orderData), PropUtil.GetPropCount_ByString_Array(deltaItems));
    this.sendRequest(NetApi.FlowerOrder_Complete, [position], onReply, onError, false, isStillWanted);
  }

  send_adStatus(position: number, complete: (ok: boolean, position: number) => void, onError?: OnFailure): void {
    this.sendRequest(NetApi.FlowerOrder_AdStatus, [position], (reply) => complete(true, reply.position), onError);
  }

  send_refresh(
    position: number,
    complete: (times: number, next: OrderData, deltaItems: PropCount_Model[]) => void,
    onError?: OnFailure,
    isStillWanted?: IsStillWanted,
  ): void {
    const onReply: OnReply<'order.flowerRefresh'> = ({ times, orderData, deltaItems }) =>
      complete(times, new OrderData(orderData), PropUtil.GetPropCount_ByString_Array(deltaItems));
    this.sendRequest(NetApi.FlowerOrder_Refresh, [position], onReply, onError, false, isStillWanted);
  }
}
