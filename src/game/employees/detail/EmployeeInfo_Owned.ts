/*
 * Switches an owned employee's page between gifts and skills. InitOwned stores the employee and
 * checks a toggle; the handler from onLoad leads to showTab, which shows and fills the chosen
 * panel. The other panel is filled when its tab is chosen.
 */
import { Component } from '@/engine';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { EmployeeEntry } from '../EmployeeManager';
import { GuideStep, reportGuideStep } from '../employeeGuide';
import type { Employee_GoodLike } from '../gifts/Employee_GoodLike';
import { onTabChosen } from '../onTabChosen';
import type { Employee_Skill } from '../skills/Employee_Skill';

export interface EmployeeInfo_OwnedParts {
  readonly goodLike: Employee_GoodLike;
  readonly skill: Employee_Skill;
  readonly tglGroup: readonly SimpleToggle[];
}

const FAVOUR_TAB = 1;
const SKILL_TAB = 2;
const NO_TAB = -1;

/** The lower half of an owned employee's page: gifts on one tab, skills on the other. */
export class EmployeeInfo_Owned extends Component<EmployeeInfo_OwnedParts> {
  private tglIndex = NO_TAB;
  private employeeData: EmployeeEntry | undefined;

  override onLoad(): void {
    onTabChosen(this.parts.tglGroup, (tab) => this.showTab(tab));
  }

  InitOwned(data: EmployeeEntry, idx = FAVOUR_TAB): void {
    // Tabs count from 1 and the array from 0.
    const toggle = this.parts.tglGroup[idx - 1];
    // Forgets the last tab; otherwise showTab would take the same tab for a repeat and keep the
    // former employee's content.
    this.tglIndex = NO_TAB;
    this.employeeData = data;
    if (toggle) toggle.isCheck = true;
  }

  private showTab(tab: number): void {
    const { goodLike, skill } = this.parts;
    // Also ignores a choice made before InitOwned has supplied an employee.
    if (tab === this.tglIndex || !this.employeeData) return;
    this.tglIndex = tab;
    goodLike.node.active = tab === FAVOUR_TAB;
    skill.node.active = tab === SKILL_TAB;
    if (tab === FAVOUR_TAB) {
      goodLike.InitGoodLike(this.employeeData);
      return;
    }
    skill.InaitEmployeeSkill(this.employeeData);
    reportGuideStep(GuideStep.OpenSkills);
  }
}
