import { ConfigObjectParam } from '@/config/ConfigObjectParam';
import { CellRow } from '@/widgets/CellRow';
import type { Prop_TotalItem } from './Prop_TotalItem';
import type { PropCount_Model } from './PropCount_Model';
import { PropUtil } from './PropUtil';

/** A few items: a reward or a cost. */
export class RewardRow extends CellRow<Prop_TotalItem> {
  /** Takes records, or a table's item cell as it is. */
  show(items: readonly (PropCount_Model | ConfigObjectParam)[]): void {
    this.fill(items, (cell, item) =>
      cell.SetPropCount_model(
        item instanceof ConfigObjectParam ? PropUtil.GetPropCount_ByConfigObjectParam(item) : item,
      ),
    );
  }
}
