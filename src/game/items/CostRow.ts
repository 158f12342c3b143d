import { Component } from '@/engine';
import type { Prop_NumberLabel } from './Prop_NumberLabel';
import type { PropCount_Model } from './PropCount_Model';
import type { PropImgSimple } from './PropImgSimple';

/** A price: the item's icon and a count that is red when the player cannot pay. */
export class CostRow extends Component<{ readonly icon: PropImgSimple; readonly count: Prop_NumberLabel }> {
  readonly icon = this.parts.icon;
  readonly count = this.parts.count;

  show({ itemId, count }: PropCount_Model): void {
    this.icon.SetPropID(itemId);
    this.count.SetPropIdAndNeedCount(itemId, count);
  }
}
