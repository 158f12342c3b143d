/*
 * Sends the tour's calls and turns the replies into the objects the game works with. Plain records
 * become class instances through `Object2Class`, and item strings become item counts. Nothing is
 * stored here: `PveManager` enters the results into its own state, and has to check for null
 * first.
 */
import { Logger } from '@/base/Logger';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { CallOrder } from '@/net/CallOrder';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';
import { Object2Class } from '@/widgets/ModelUtil';
import { type PkInfo, PkUserInfo } from './battle/PkUserInfo';
import { PveHuacheData } from './PveHuacheData';
import { PveTourData } from './PveTourData';
import { type CartRecord, PkType } from './pveApi';

/** Battles change what the tour asks about. */
export const tourOrder = new CallOrder();

/** The calls of the tour and its cart. Each gives null after a failure. */
export class PveRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // An upgrade brings the earnings and the claimed levels as well.
    {
      inTurn: [NetApi.cruise_cruiseCarLvReward, NetApi.cruise_upgradeCruiseCar],
      alone: [NetApi.cruise_getAfkReward],
      changes: [NetApi.cruise_info, NetApi.cruise_carInfo],
    },
  ];
  /**
   * One object for all instances, and exported, so that calls made elsewhere can be put in the
   * same order.
   */
  protected override readonly order = tourOrder;

  /**
   * The records are made into instances because callers need their getters, such as
   * `CurrentActiveChapterID`. The keys of the area list are dropped, as each area carries its own
   * `areaId`.
   */
  async req_info(): Promise<{ huacheData: PveHuacheData; list: PveTourData[] } | null> {
    const reply = await this.sendShared(NetApi.cruise_info);
    if (!reply) return null;
    const result = {
      huacheData: Object2Class(PveHuacheData, reply.cruiseCar),
      list: Object.values(reply.cruisePveList).map((area) => Object2Class(PveTourData, area)),
    };
    Logger.info(result);
    return result;
  }

  /**
   * Gives the plain record, which is meant to be copied into the existing cart.
   */
  async req_carInfo(): Promise<CartRecord | null> {
    const reply = await this.sendShared(NetApi.cruise_carInfo);
    return reply?.cruiseCar ?? null;
  }

  async battleReady(levelId: number): Promise<PkInfo | null> {
    const reply = await this.sendShared(NetApi.cruise_battleReady, levelId, PkType.Pve);
    if (!reply) return null;
    // The order matters: place 0 is the player's side and place 1 the opponent's, which `PkData`
    // relies on when it raises `user1` and dresses `user2`.
    const { userInfo, times } = reply;
    return {
      id: levelId,
      time1: times[0],
      time2: times[1],
      user1: Object2Class(PkUserInfo, userInfo[0]),
      user2: Object2Class(PkUserInfo, userInfo[1]),
    };
  }

  /**
   * The start time comes along because a claim begins a new period of earning.
   */
  async req_Reward(): Promise<[startTime: number, items: PropCount_Model[]] | null> {
    const reply = await this.promiseSend(NetApi.cruise_getAfkReward, []);
    return reply ? [reply.startTime, PropUtil.GetPropCount_ByString_Array(reply.deltaItems)] : null;
  }

  async req_LvReward(level: number): Promise<PropCount_Model[] | null> {
    const reply = await this.promiseSend(NetApi.cruise_cruiseCarLvReward, [level]);
    return reply ? PropUtil.GetPropCount_ByString_Array(reply.deltaItems) : null;
  }

  /**
   * The record comes back whole, so the caller can copy it over the cart without asking for it
   * again.
   */
  async req_HuaCheUpLv(): Promise<{ items: PropCount_Model[]; car: CartRecord } | null> {
    const reply = await this.promiseSend(NetApi.cruise_upgradeCruiseCar, []);
    return reply ? { items: PropUtil.GetPropCount_ByString_Array(reply.deltaItems), car: reply.cruiseCar } : null;
  }
}
