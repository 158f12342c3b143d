/*
 * Fills the block of one grade in the odds dialog: a heading with the grade's name, then one cell
 * for each possible item. The cells come from the factory among its parts, and the block sets its
 * own height from their number.
 */
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { Component, type Label, type Node } from '@/engine';
import { ItemWordURLType } from '../Item_Grade_BG';
import type { Item_GradeWord_Img } from '../Item_GradeWord_Img';
import type { DropProbabilityPropItem } from './DropProbabilityPropItem';
import type { GradeOdds } from './dropOdds';

export interface DropProbabilityGradeParts {
  readonly gradeImg: Item_GradeWord_Img;
  readonly gradeLabel: Label;
  readonly oriPropItem: () => DropProbabilityPropItem;
  readonly propItemContent: Node;
}

export const CELLS_PER_ROW = 5;
/** With one row of cells, and for each further row. */
const BASE_HEIGHT = 190;
export const ADD_HEIGHT = 114;

/** The items of one grade in a drop. */
export class DropProbabilityGradeItem extends Component<DropProbabilityGradeParts> {
  SetDatas({ grade, chances }: GradeOdds): void {
    const { gradeImg, gradeLabel, oriPropItem, propItemContent } = this.parts;
    const name = CJTable.Instance.Config_item_grade_config_map.get(grade)?.skill_grade_name ?? '';
    gradeImg.SetGradeID(grade, ItemWordURLType.FlowerGradeWord);
    gradeLabel.text = tlan(name) + localize('级道具概率');
    // Cells are added and none are removed, so SetDatas is meant to run once for each block.
    for (const { entry, share } of chances) {
      const cell = oriPropItem();
      cell.SetProp(entry, share);
      propItemContent.addChild(cell.node);
    }
    // The first row is already in the base height. Five items give 190, six give 190 + 114 = 304,
    // eleven give 418. Taking 1 from the length keeps a full row from counting as a further one.
    this.node.height = BASE_HEIGHT + Math.floor((chances.length - 1) / CELLS_PER_ROW) * ADD_HEIGHT;
  }
}
