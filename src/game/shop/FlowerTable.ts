import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply } from '@/net/NetRequestBase';

/** What a jump asks the flower table to preselect. */
export interface QuickMakeData {
  /** The vase. */
  readonly id: number;
  /** One "flower id#group number" for each place of the recipe. */
  readonly ids: readonly string[];
  readonly makeNum: number | undefined;
  /** Whether the vase was owned at the jump. */
  readonly isUnLock: boolean;
}

export interface FlowerGroupItem {
  /** Counted from 1. */
  readonly groupID: number;
  readonly flowerID: number;
  readonly flowerNum: number;
}

/** The flowers that can fill one place of a vase, as the collection book lists them. */
export interface FlowerGroupRecord {
  /** Counted from 0, unlike that of its items. */
  readonly groupID: number;
  readonly chooseData: FlowerGroupItem | undefined;
  readonly itemData: readonly FlowerGroupItem[];
}

/** The flower table's one call. */
export class Request extends NetRequestBase {
  req_MakeFlowerArt(flowerArtId: number, count: number, complete: OnReply<'ikebana.make'>): void {
    this.sendRequest(NetApi.FlowerArt_Make, [flowerArtId, count], complete);
  }
}
