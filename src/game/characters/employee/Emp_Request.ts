/*
 * Sends the employees' planting, watering and harvesting for one field at a time, and fetches
 * their schedule. The three field calls turn the plants in the reply into PlantData objects, while
 * the schedule reply is handed on as it came.
 */
import { PlantData } from '@/game/farm/PlantData';
import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';
import { ObjectArr2ClassArr } from '@/widgets/ModelUtil';

function plantsOf(reply: ApiReply<typeof NetApi.Emp_Plant> | undefined): PlantData[] {
  return ObjectArr2ClassArr(PlantData, reply?.plantList);
}

/** The calls of the working employees. One that fails gives no schedule, or no plants. */
export class Emp_Request extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    { atOnce: [NetApi.Emp_Plant, NetApi.Emp_Water, NetApi.Emp_Harvest] },
  ];
  protected override readonly isUnasked = true;

  req_emp_plantSeq(): Promise<ApiReply<typeof NetApi.Emp_PlantSeq> | undefined> {
    return this.sendShared(NetApi.Emp_PlantSeq);
  }

  async req_emp_Plant(hostId: number, plantId: number, flowerId: number, empId: number): Promise<PlantData[]> {
    // Planting has to name both flower and field, so they travel as one string: flower 7 on field
    // 12 becomes "7|12". Watering and harvesting send the bare field id. The list has one entry in
    // all three calls.
    return plantsOf(await this.promiseSend(NetApi.Emp_Plant, [hostId, [`${flowerId}|${plantId}`], empId]));
  }

  async req_emp_Water(hostId: number, plantId: number, empId: number): Promise<PlantData[]> {
    return plantsOf(await this.promiseSend(NetApi.Emp_Water, [hostId, [plantId], empId]));
  }

  async req_emp_Harvest(hostId: number, plantId: number, empId: number): Promise<PlantData[]> {
    return plantsOf(await this.promiseSend(NetApi.Emp_Harvest, [hostId, [plantId], empId]));
  }
}
