import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { BagToggleType } from './Bag';

const PAGES = [BagToggleType.items, BagToggleType.flowers, BagToggleType.flowerAirs, BagToggleType.fusion];

/** The badge of the bag's entrance: lit while any of its pages is. Give it the id `RD_MainMenu`. */
export class Bag_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    return PAGES.some((page) => RedPointUtil.GetBagItemRedDotState(page));
  }
}
