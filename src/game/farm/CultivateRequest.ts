import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';

/** The calls of the flower house. Each settles only on success, so a failure ends the flow that waits for it. */
export class CultivateRequest extends NetRequestBase {
  req_Init() {
    return this.succeed(NetApi.FlowerCultivate);
  }

  req_CultivateStart(flowerId: number, isRookie = false) {
    return this.succeed(NetApi.Flower_newCultivate, flowerId, isRookie);
  }

  req_CultivateGetFlower() {
    return this.succeed(NetApi.Flower_harvestCultivate);
  }

  req_SpeedTime() {
    return this.succeed(NetApi.Flower_speedUP);
  }
}
