import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { ReplyBase } from '@/net/ApiMap';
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
    { inTurn: [NetApi.Plant_Plant, NetApi.Plant_OneKeyPlant] },
    // Different fields don't wait for each other.
    {
      alone: [NetApi.Plant_water, NetApi.Plant_harvestFlower, NetApi.plant_speedUp, NetApi.Plant_produce],
      perTarget: true,
    },
  ];

  sendUnLockRequest(id: number, complete: OnReply<typeof NetApi.Plant_UnLock>): void {
    this.sendRequest(NetApi.Plant_UnLock, [id], complete);
  }

  send_PlantRequest(msgData: PlantingText[], complete: OnPlants): void {
    this.sendRequest(NetApi.Plant_Plant, [msgData], (reply) => complete(plantsOf(reply)));
  }

  send_OneKeyPlantRequest(msgData: PlantingText[], complete: OnPlants): void {
    this.sendRequest(NetApi.Plant_OneKeyPlant, [msgData], (reply) => complete(plantsOf(reply)));
  }

  send_water(ids: number[], complete: OnPaid): void {
    this.sendRequest(NetApi.Plant_water, [ids], (reply) => complete(deltasOf(reply), plantsOf(reply)));
  }

  send_harvestFlower(
    ids: number[],
    complete: (reward: FieldYield[], plants: PlantData[], isUpgrade: boolean) => void,
  ): void {
    this.sendRequest(NetApi.Plant_harvestFlower, [ids], (reply) =>
      complete(reply.reward, plantsOf(reply), reply.isUpgrade),
    );
  }

  send_speedUp(ids: number[], type: SpeedUpType, complete: OnPaid): void {
    this.sendRequest(NetApi.plant_speedUp, [ids, type], (reply) => complete(deltasOf(reply), plantsOf(reply)));
  }

  send_broke(ids: number[], complete: OnPlants): void {
    this.sendRequest(NetApi.Plant_produce, [ids], (reply) => complete(plantsOf(reply)));
  }
}
