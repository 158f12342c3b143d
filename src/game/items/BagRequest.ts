import type { ReplyBase } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { type Actions, NetRequestBase } from '@/net/NetRequestBase';

/** The bag's calls. `complete` runs only after a success. */
export class BagRequest extends NetRequestBase {
  // A second tap with another count or choice would use the item twice.
  protected override readonly actions: Actions = [
    { sameTarget: [NetApi.bagUseItem] },
    { sameTarget: [NetApi.bagSynthesisItem] },
  ];

  bagUseItem(complete: (reply: ReplyBase) => void, useId: number, useCnt: number, selIdsStr: string): void {
    this.sendRequest(NetApi.bagUseItem, [useId, useCnt, selIdsStr], complete);
  }

  bagFusionItem(complete: (reply: ReplyBase) => void, configId: number, cnt: number): void {
    this.sendRequest(NetApi.bagSynthesisItem, [configId, cnt], complete);
  }
}
