import { ConfigUtil } from '@/config/ConfigUtil';
import { tlan } from '@/config/tlan';
import { Component, type Label } from '@/engine';
import type { Item_GradeWord_Img } from '@/game/items/Item_GradeWord_Img';

/** The name and grade of a card or a flower, over the pot. */
export class NamePlate extends Component<{ readonly txtName: Label; readonly gradeWord: Item_GradeWord_Img }> {
  show(itemId: number): void {
    const item = ConfigUtil.getConfigByItemId(itemId);
    if (!item) return;
    this.parts.txtName.text = tlan(item.name);
    this.parts.gradeWord.SetGradeID(item.item_grade_id);
  }
}
