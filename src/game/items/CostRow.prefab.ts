/*
 * Lays an item icon and a number label side by side and puts a `CostRow` on the row. The same two
 * objects serve as children and as its parts, so `show` on the result fills what is on screen.
 */
import { type LabelOptions, row, space, text } from '@/ui/kit';
import { CostRow } from './CostRow';
import { Prop_NumberType } from './Prop_NumberLabel';
import { numberLabel } from './Prop_NumberLabel.prefab';
import { itemIcon } from './PropImgSimple.prefab';

export interface CostRowOptions {
  readonly iconSize?: number;
  /** The need alone by default. */
  readonly type?: Prop_NumberType;
  readonly style?: LabelOptions;
}

export function costRow({
  iconSize = 44,
  type = Prop_NumberType.NeedNum,
  style = text.strong,
}: CostRowOptions = {}): CostRow {
  const parts = { icon: itemIcon(iconSize), count: numberLabel(type, style) };
  return row({ gap: space.xs }, parts.icon, parts.count).addComponent(CostRow, parts);
}
