/*
 * Sends the calls for flowers, vases and arrangements to the server through the shared request
 * base, with the arguments packed into an array in a fixed order. The callback methods hand the
 * reply to the function they are given, while the pill call returns a promise to await. The
 * subjects table sets calls that touch the same values in one group, so a new call that changes
 * such a value belongs in it too.
 */
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply, type Subject } from '@/net/NetRequestBase';
import { ANY_FLOWER } from './flowersApi';

/** The calls of flower progression and of the collection book. */
export class FlowersRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // The pills' reply adds to a charm that the others bring whole. What was ever arranged is another matter.
    {
      alone: [NetApi.EatDrug_Flower],
      inTurn: [NetApi.Flower_strengthenUpgrade, NetApi.Flower_strengthenBreak, NetApi.Flower_starUpgreade],
      changes: [],
    },
    { inTurn: [NetApi.Flower_upgrade], changes: [] },
    { inTurn: [NetApi.Flower_GetFlowerVaseProgressReward], perTarget: 1, changes: [] },
  ];

  /**
   * The argument list is empty, so two callers always ask the same thing, which suits askShared.
   */
  SendUnLockFlowerArtMsg(complete: OnReply<'ikebana.ikebanaUnlockList'>): void {
    this.askShared(NetApi.Flower_UnLockFlowerArt, [], complete);
  }

  SendGetFlowerVaseProgressReward(vaseId: number, complete: OnReply<'ikebana.getFlowerVaseReward'>): void {
    this.sendRequest(NetApi.Flower_GetFlowerVaseProgressReward, [vaseId], complete);
  }

  Upgrade(flowerId: number, complete: OnReply<'flower.upgrade'>): void {
    this.sendRequest(NetApi.Flower_upgrade, [flowerId], complete);
  }

  req_strengthenUpgrade(flowerId: number, complete: OnReply<'flower.strengthenUpgrade'>): void {
    this.sendRequest(NetApi.Flower_strengthenUpgrade, [flowerId], complete);
  }

  req_strengthenBreak(flowerId: number, complete: OnReply<'flower.strengthenBreak'>): void {
    this.sendRequest(NetApi.Flower_strengthenBreak, [flowerId], complete);
  }

  req_starUpgreade(flowerId: number, complete: OnReply<'flower.starUpgreade'>): void {
    this.sendRequest(NetApi.Flower_starUpgreade, [flowerId], complete);
  }

  /**
   * The order sent is item id, count, flower id. An undefined result becomes null, leaving callers
   * one value to test.
   */
  async req_EatDrugFlower(pills: PropCount_Model, flowerId = ANY_FLOWER): Promise<ApiReply<'flower.eatDrug'> | null> {
    return (await this.promiseSend(NetApi.EatDrug_Flower, [pills.itemId, pills.count, flowerId])) ?? null;
  }
}
