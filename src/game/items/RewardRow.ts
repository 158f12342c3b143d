import { ConfigObjectParam } from '@/config/ConfigObjectParam';
import { Component } from '@/engine';
import type { Prop_TotalItem } from './Prop_TotalItem';
import type { PropCount_Model } from './PropCount_Model';
import { PropUtil } from './PropUtil';

/** A few item cells side by side: a reward or a cost. It keeps its cells for the next list. */
export class RewardRow extends Component<{ readonly cell: () => Prop_TotalItem }> {
  private readonly made: Prop_TotalItem[] = [];

  /** The cells that show an item now. */
  get cells(): Prop_TotalItem[] {
    return this.made.filter((cell) => cell.node.active);
  }

  /** Takes records, or a table's item cell as it is. */
  show(items: readonly (PropCount_Model | ConfigObjectParam)[]): void {
    for (const [index, item] of items.entries()) {
      const pc = item instanceof ConfigObjectParam ? PropUtil.GetPropCount_ByConfigObjectParam(item) : item;
      (this.made[index] ?? this.addCell()).SetPropCount_model(pc);
    }
    for (const [index, cell] of this.made.entries()) cell.node.active = index < items.length;
  }

  private addCell(): Prop_TotalItem {
    const cell = this.parts.cell();
    this.made.push(cell);
    this.node.addChild(cell.node);
    return cell;
  }
}
