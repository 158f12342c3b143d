import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';

/** The calls of the flower house. Each settles only on success, so a failure ends the flow that waits for it. */
export class CultivateRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // There is only one slot.
    { alone: [NetApi.Flower_newCultivate], inTurn: [NetApi.Flower_harvestCultivate, NetApi.Flower_speedUP] },
  ];

  req_Init(): Promise<ApiReply<'flower.cultivate'>> {
    return new Promise((resolve) => this.askShared(NetApi.FlowerCultivate, [], resolve));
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
