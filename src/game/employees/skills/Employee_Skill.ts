/*
 * Shows an employee's skills, filtered by grade, and lets the player upgrade the selected one.
 * InaitEmployeeSkill stores the employee and fills the list. The selected row's index, looked up
 * in skillMap, then decides what the details show and what the upgrade button acts on. A
 * successful upgrade plays an effect on the skill's cell, while employee and bag events redraw the
 * cells and the details.
 */
import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type ListCell, type Node, type RichText, type VirtualList } from '@/engine';
import type { Prop_SkillItem } from '@/game/items/Prop_SkillItem';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { renewIfShort } from '@/game/items/renewIfShort';
import type { DropDownComponents } from '@/widgets/DropDownComponents';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { Employee_RedPoint } from '../Employee_RedPoint';
import type { EmployeeEntry } from '../EmployeeManager';
import { type EmployeeSkill, SkillState } from '../EmployeeSkill';
import { EffectPlace } from '../employeesEvents';

export interface SkillRow extends ListCell {
  readonly skill: Prop_SkillItem;
  readonly redPoint: Employee_RedPoint;
}

export interface Employee_SkillParts {
  readonly skillList: VirtualList<SkillRow>;
  readonly skillInfo: Node;
  readonly item: Prop_TotalItem;
  readonly txtName: Label;
  readonly txtLv: Label;
  readonly txtCondition: Label;
  readonly txtDes: RichText;
  readonly sort: DropDownComponents<number>;
  readonly upgradeBtn: SimpleButton;
  readonly maxNode: Node;
}

/** By grade number. */
const GRADE_CAPTIONS = ['所有', 'C', 'B', 'A', 'S', 'SS', 'SSS'];
const ANY_GRADE = 0;

/** An owned employee's skills, and the details and upgrade of the selected one. */
export class Employee_Skill extends Component<Employee_SkillParts> {
  private employeeData: EmployeeEntry | undefined;
  /**
   * The skills as listed, after filtering. Index i is row i of skillList, which `selected` relies
   * on.
   */
  private skillMap: readonly EmployeeSkill[] = [];

  /**
   * Undefined while the index is -1 or lies outside the list.
   */
  private get selected(): EmployeeSkill | undefined {
    return this.skillMap[this.parts.skillList.selectedIndex];
  }

  override onLoad(): void {
    const { upgradeBtn, skillList } = this.parts;
    upgradeBtn.RegisterClickFunction(this.OnUpgradeLvUp_ClickCallBack, this);
    skillList.onSelect = () => this.RefreshSkillInfo();
    // An upgrade changes the skill and costs items, so either event can make the details outdated.
    listen(this, EventID.EMPLOYEE_INFO_UPDATE, this.redraw);
    listen(this, EventID.BAG_ITEMS_UPDATE, this.redraw);
  }

  override onDisable(): void {
    // With -1 `selected` is undefined, so no skill counts as chosen until RefreshSkillList picks
    // row 0 again.
    this.parts.skillList.selectedIndex = -1;
  }

  InaitEmployeeSkill(employee: EmployeeEntry): void {
    // The position of a caption is its grade: 'A' stands at index 3, so choosing it keeps the
    // skills of quality 3.
    const gradeList = GRADE_CAPTIONS.map((caption, grade) => ({ showString: localize(caption), modelData: grade }));
    // Set before the drop-down gets its callback and before the list is filled, since both the
    // callback and SetCell read it.
    this.employeeData = employee;
    this.parts.sort.InitDropDown(gradeList, this.OnSortGrade_ClickCallBack, this);
    this.RefreshSkillList(employee.skillList);
  }

  private OnSortGrade_ClickCallBack(): void {
    const grade = this.parts.sort.CurrentSeleteModel?.modelData;
    const skills = this.employeeData?.skillList ?? [];
    // A skill without SkillCfg has no quality to match, so under a particular grade it drops out,
    // while grade 0 keeps it.
    this.RefreshSkillList(skills.filter(({ SkillCfg }) => grade === ANY_GRADE || SkillCfg?.quality === grade));
  }

  private RefreshSkillList(skills: readonly EmployeeSkill[]): void {
    const { skillList, skillInfo } = this.parts;
    // Must precede the selection below, because `selected` looks the index up in this array. With
    // no skills the details are hidden and nothing is selected.
    this.skillMap = skills;
    skillList.show(skills, (row, skill) => this.SetCell(row, skill));
    skillInfo.active = skills.length > 0;
    if (skills.length > 0) skillList.selectedIndex = 0;
  }

  /**
   * Leaves skillMap as it is, so the chosen grade filter survives an update.
   */
  private redraw(): void {
    if (!this.isRunning) return;
    this.parts.skillList.refresh();
    this.RefreshSkillInfo();
  }

  private SetCell({ skill, redPoint }: SkillRow, { id, level }: EmployeeSkill): void {
    skill.SetSkill(id, level);
    redPoint.SetEmployeeSkillId(this.employeeData?.info.id ?? 0, id);
  }

  private RefreshSkillInfo(): void {
    const { txtName, txtLv, txtDes, txtCondition, maxNode, upgradeBtn, item } = this.parts;
    const { selected, employeeData } = this;
    const row = selected?.SkillCfg;
    // Without a selection, a config row or an employee, the card keeps its former content.
    if (!selected || !row || !employeeData) return;
    const state = selected.State(employeeData.info.level);
    const isLocked = state === SkillState.Locked;
    txtName.text = localize(tlan(row.name));
    // A skill of level 0 is shown as LV:1.
    txtLv.text = `LV:${selected.level || 1}`;
    txtDes.text = localize(tlan(row.desc));
    // With a requirement of 10, a locked skill reads "雇员等级达到10级解锁" and any other "雇员等级达到10级可升级".
    // The next line shows the text only where the requirement still stands in the way.
    txtCondition.text = localize(`雇员等级达到${row.levelRequire}${isLocked ? '级解锁' : '级可升级'}`);
    txtCondition.node.active = isLocked || state === SkillState.FavourTooLow;
    maxNode.active = state === SkillState.Top;
    upgradeBtn.node.active = state !== SkillState.Top;
    // The cost appears only when an upgrade is possible now; in the other states the item is
    // hidden and not filled.
    item.node.active = state === SkillState.Upgradable;
    if (item.node.active) item.SetPropCount_model({ itemId: row.chip, count: row.costNum });
  }

  /**
   * The state is worked out afresh at the tap. Top needs no branch of its own, because
   * RefreshSkillInfo hides the button then. If canPay says no, no request is sent.
   */
  private OnUpgradeLvUp_ClickCallBack(): void {
    const { Employee, FloatLabel } = GameLogic.Modules;
    const { selected } = this;
    const info = this.employeeData?.info;
    if (!selected?.SkillCfg || !info) return;
    const { chip: itemId, costNum: count } = selected.SkillCfg;
    const state = selected.State(info.level);
    if (state === SkillState.Locked) FloatLabel.ShowTip('技能未解锁');
    else if (state === SkillState.FavourTooLow) FloatLabel.ShowTip('提升雇员好感度等级');
    else if (PropUtil.canPay({ itemId, count }))
      Employee.req_EmployeeSkillUpgrade(info.id, selected.id, () => this.onUpgraded(selected));
  }

  /**
   * Runs when the request succeeds, by which time the panel may have closed or another skill may
   * be selected. The cost is therefore read from the present selection, to which the button now
   * belongs, but the effect goes to the cell of the skill that was upgraded. If the filter has
   * since dropped that skill, indexOf gives -1.
   */
  private onUpgraded(skill: EmployeeSkill): void {
    if (!this.isRunning) return;
    const { chip: itemId = 0, costNum: count = 0 } = this.selected?.SkillCfg ?? {};
    renewIfShort(this.parts.upgradeBtn.node, [{ itemId, count }]);
    const Params3 = this.parts.skillList.cellAt(this.skillMap.indexOf(skill))?.node;
    EventMgr.emit(EventID.EMPLOYEE_LEVELUP, { Params1: EffectPlace.GivenNode, Params2: 'shengji', Params3 });
  }
}
