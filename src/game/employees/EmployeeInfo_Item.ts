/*
 * Writes an employee's name, grade, prosperity and level onto whatever parts the card was built
 * with. SetEmployeeInfo copies the values at the time of the call and listens to nothing, so the
 * owner of the card has to call it again after a change. Missing optional parts are passed over.
 */
import { localize } from '@/base/localization';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import { tlan } from '@/config/tlan';
import { Component, type Label, type Sprite } from '@/engine';
import { type Item_Grade_BG, ItemBgURLType, ItemWordURLType } from '@/game/items/Item_Grade_BG';
import type { Item_GradeWord_Img } from '@/game/items/Item_GradeWord_Img';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { EmployeeEntry } from './EmployeeManager';

export enum GradeBgType {
  GardeBg = 0,
  GardeBg_Item = 1,
}

/** The card draws those parts that it is given. */
export interface EmployeeInfo_ItemParts {
  readonly gradeBG?: Item_Grade_BG;
  readonly gradeBgType?: GradeBgType;
  readonly gradeWord: Item_GradeWord_Img;
  readonly txtName: Label;
  readonly txtFight: Label;
  readonly txtLv: Label;
  readonly imgIcon?: Sprite;
  readonly btnClick?: SimpleButton;
}

/** An employee's card: name, grade, prosperity and favour level. */
export class EmployeeInfo_Item extends Component<EmployeeInfo_ItemParts> {
  SetEmployeeInfo({ info }: EmployeeEntry): void {
    const { gradeBG, gradeBgType, gradeWord, txtName, txtFight, txtLv } = this.parts;
    const { quality, name, spineId } = info.EmployeeCfg;
    // A card built without a gradeBgType gets EmployeeBg, the same as GardeBg.
    const frame = gradeBgType === GradeBgType.GardeBg_Item ? ItemBgURLType.EmployeeBg2 : ItemBgURLType.EmployeeBg;
    gradeBG?.SetGradeID(quality, frame);
    gradeWord.SetGradeID(quality, ItemWordURLType.FlowerGradeWord);
    txtName.text = localize(tlan(name));
    txtFight.text = info.fighting;
    txtLv.text = info.level;
    this.RefreshIcon(`icon/${spineId}`);
  }

  RefreshIcon(url: string): void {
    // The load is not awaited, so the texts are on show before the face may be.
    if (this.parts.imgIcon) void ResLoadUtil.LoadEmployeeIcon(url, this.parts.imgIcon);
  }

  RegisterClickFunction(callback: () => void, target: object | undefined): void {
    // On a card without btnClick the callback is dropped silently.
    this.parts.btnClick?.RegisterClickFunction(callback, target);
  }
}
