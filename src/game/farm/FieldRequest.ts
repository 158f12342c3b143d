/*
 * Sends the player's field calls and turns each reply into `PlantData` objects, item counts or
 * both before the caller's callback sees it. Most calls on planted or empty fields go through
 * `work`, which notes their field numbers in `underway` before sending and drops them when the
 * call ends. `isAtWorkOn` reads that list, so other code can ask whether a field still has a call
 * on its way.
 */
import { RemoveFromArray } from '@/base/functions';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { ApiArgs, ApiName, ReplyBase } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply, type Subject } from '@/net/NetRequestBase';
import { ObjectArr2ClassArr } from '@/widgets/ModelUtil';
import type { FieldYield, PlantingText, PlantRecord, SpeedUpType } from './farmApi';
import { PlantData } from './PlantData';

type OnPlants = (plants: PlantData[]) => void;
type OnPaid = (deltas: PropCount_Model[], plants: PlantData[]) => void;

function plantsOf({ plantList }: { readonly plantList?: PlantRecord[] }): PlantData[] {
  return ObjectArr2ClassArr(PlantData, plantList);
}

function deltasOf({ deltaItems }: ReplyBase): PropCount_Model[] {
  return PropUtil.GetPropCount_ByString_Array(deltaItems);
}

/** The calls about the player's own fields. A callback runs only on success. */
export class FieldRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    { atOnce: [NetApi.Plant_Plant, NetApi.Plant_OneKeyPlant] },
    {
      inTurn: [NetApi.Plant_water, NetApi.Plant_harvestFlower, NetApi.plant_speedUp, NetApi.Plant_produce],
      perTarget: 1,
    },
  ];
  /** The fields of each call that is on its way. */
  private readonly underway: (readonly number[])[] = [];

  isAtWorkOn(fieldId: number): boolean {
    // Each call keeps its own entry, so with two calls out on field 3 the field stays at work
    // until the second one has ended too.
    return this.underway.some((ids) => ids.includes(fieldId));
  }

  sendUnLockRequest(id: number, complete: OnReply<typeof NetApi.Plant_UnLock>): void {
    this.sendRequest(NetApi.Plant_UnLock, [id], complete);
  }

  send_PlantRequest(msgData: PlantingText[], complete: OnPlants): void {
    // The first piece of each text is not a field number and is dropped: '7|1#2' splits into 7, 1
    // and 2, and leaves fields 1 and 2.
    const ids = msgData.flatMap((text) => text.split(/[|#]/).slice(1).map(Number));
    this.work(NetApi.Plant_Plant, [msgData], ids, (reply) => complete(plantsOf(reply)));
  }

  send_OneKeyPlantRequest(msgData: PlantingText[], complete: OnPlants): void {
    // Bypasses `work`, so `isAtWorkOn` does not report the fields of this call.
    this.sendRequest(NetApi.Plant_OneKeyPlant, [msgData], (reply) => complete(plantsOf(reply)));
  }

  send_water(ids: number[], complete: OnPaid): void {
    this.work(NetApi.Plant_water, [ids], ids, (reply) => complete(deltasOf(reply), plantsOf(reply)));
  }

  send_harvestFlower(
    ids: number[],
    complete: (reward: FieldYield[], plants: PlantData[], isUpgrade: boolean) => void,
  ): void {
    this.work(NetApi.Plant_harvestFlower, [ids], ids, (reply) =>
      complete(reply.reward, plantsOf(reply), reply.isUpgrade),
    );
  }

  send_speedUp(ids: number[], type: SpeedUpType, complete: OnPaid): void {
    this.work(NetApi.plant_speedUp, [ids, type], ids, (reply) => complete(deltasOf(reply), plantsOf(reply)));
  }

  send_broke(ids: number[], complete: OnPlants): void {
    this.work(NetApi.Plant_produce, [ids], ids, (reply) => complete(plantsOf(reply)));
  }

  /**
   * Takes the field numbers apart from `params`, because the calls carry them differently:
   * planting has them inside its texts, and a speed-up adds a type. The array is kept by
   * reference, so a caller must not change it before the call has ended.
   */
  private work<A extends ApiName>(api: A, params: ApiArgs<A>, ids: readonly number[], complete: OnReply<A>): void {
    const end = () => RemoveFromArray(this.underway, ids);
    const onReply: OnReply<A> = (reply) => {
      // The entry goes before the callback runs, so a callback that asks `isAtWorkOn` finds the
      // field free, and one that throws leaves no entry behind.
      end();
      complete(reply);
    };
    // Noted before sending: a call that ended within `sendRequest` would otherwise find nothing to
    // remove, and its fields would stay at work.
    this.underway.push(ids);
    this.sendRequest(api, params, onReply, end);
  }
}
