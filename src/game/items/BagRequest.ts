import type { ReplyBase } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';

/** The bag's calls. `complete` runs only after a success. */
export class BagRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // A second tap with another count or choice would use the item twice.
    { alone: [NetApi.bagUseItem], perTarget: 1 },
    { alone: [NetApi.bagSynthesisItem], perTarget: 1 },
  ];

  bagUseItem(complete: (reply: ReplyBase) => void, useId: number, useCnt: number, selIdsStr: string): void {
    this.sendRequest(NetApi.bagUseItem, [useId, useCnt, selIdsStr], complete);
  }

  bagFusionItem(complete: (reply: ReplyBase) => void, configId: number, cnt: number): void {
    this.sendRequest(NetApi.bagSynthesisItem, [configId, cnt], complete);
  }
}
