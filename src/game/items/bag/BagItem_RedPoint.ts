import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { BagToggleType } from '../Bag';
import { PropUtil } from '../PropUtil';

/** The badge of one cell of the bag: a new item, one that waits to be used, or a recipe that can be run. */
export class BagItem_RedPoint extends RedPointBase {
  private propId = 0;
  private packageType = BagToggleType.items;

  SetPropID(id: number, packageType: BagToggleType): void {
    this.propId = id;
    this.packageType = packageType;
    this.check();
  }

  checkRedPointState(): boolean {
    if (this.packageType === BagToggleType.fusion) return RedPointUtil.canFuse(this.propId);
    return PropUtil.getItemCount_ByItemId(this.propId) > 0 && RedPointUtil.isItemBadged(this.propId);
  }
}
