import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import type { Label, Node, Sprite } from '@/engine';
import { ItemWordURLType } from '@/game/items/Item_Grade_BG';
import type { Item_GradeWord_Img } from '@/game/items/Item_GradeWord_Img';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The employee's id. */
    [ViewType.EmployeeGetView]: number;
  }
}

export interface EmployeeGetParts {
  readonly newNode: Node;
  readonly icon: Sprite;
  readonly gradeWord: Item_GradeWord_Img;
  readonly txtName: Label;
  readonly txtDes: Label;
  readonly btnClick: SimpleButton;
}

/** Introduces an employee who came in a reward. */
export class EmployeeGetView extends UIViewBase<EmployeeGetParts, ViewType.EmployeeGetView> {
  protected override readonly useViewAnim = true;

  override OnEnterStart(): void {
    const { btnClick, newNode, gradeWord, txtName, txtDes, icon } = this.parts;
    btnClick.RegisterClickFunction(this.SelfClose, this);
    const info = GameLogic.Modules.Employee.EmployeeByID(this.GetParam())?.info;
    if (!info) return;
    const { quality, name, getdesc, spineId } = info.EmployeeCfg;
    newNode.active = info.lock;
    gradeWord.SetGradeID(quality, ItemWordURLType.EmployeeGradeWord);
    txtName.text = localize(tlan(name));
    txtDes.text = localize(tlan(getdesc));
    void ResLoadUtil.LoadEmployeeIcon(`spine/${spineId}`, icon);
  }

  /** However the popup goes, the employee has joined and the next popup may come. */
  override OnRelease(): void {
    GameLogic.Modules.Employee.UnlockEmployee(this.GetParam());
    EventMgr.emit(EventID.EMPLOYEE_GET, { Params1: this.GetParam() });
    RedPointUtil.Check(RedpointID.RD_Employee);
  }
}
