/*
 * Decides whether a bag tab carries a badge by translating the badge's id into a page and asking
 * for that page's state. The map also gives the bag view its list of badges to recheck.
 */
import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { BagToggleType } from '../Bag';

export const PAGE_OF_BADGE: ReadonlyMap<number, BagToggleType> = new Map([
  [RedpointID.RD_ItemTgl, BagToggleType.items],
  [RedpointID.RD_FlowerTgl, BagToggleType.flowers],
  [RedpointID.RD_FlowerArtTgl, BagToggleType.flowerAirs],
  [RedpointID.RD_SynthesisTgl, BagToggleType.fusion],
]);

/** The badge of one of the bag's tabs; its id says which. */
export class BagTgl_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    // An id outside the map gives undefined, and so no badge.
    const page = PAGE_OF_BADGE.get(this.ID);
    return page !== undefined && RedPointUtil.GetBagItemRedDotState(page);
  }
}
