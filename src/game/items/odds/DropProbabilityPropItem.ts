/*
 * Shows one item of a drop with its chance as a percentage.
 */
import { Component, type Label } from '@/engine';
import type { Prop_TotalItem } from '../Prop_TotalItem';
import type { PropCount_Model } from '../PropCount_Model';

const DECIMALS = 3;

/** One item of a drop, with its chance. */
export class DropProbabilityPropItem extends Component<{ readonly item: Prop_TotalItem; readonly itemPer: Label }> {
  SetProp(entry: PropCount_Model, share: number): void {
    // The share runs from 0 to 1, so 1 / 3 reads "33.333%". Rounded values need not add up to
    // exactly 100.
    this.parts.itemPer.text = `${(share * 100).toFixed(DECIMALS)}%`;
    this.parts.item.SetPropCount_model(entry);
  }
}
