/*
 * Decides whether a badge is lit. SetEmployeeSkillId stores which employee and skill the badge
 * stands for, and checkRedPointState first asks whether the feature is unlocked, then tries the
 * badge's kinds until one holds. The tests for a single employee go through owned, so an unknown
 * or locked employee gives false.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { Function_ID } from '@/core/unlock/Function_ID';
import { UpgradeState } from './EmployeeInfo';
import type { EmployeeEntry } from './EmployeeManager';
import { SkillState } from './EmployeeSkill';

export enum EmployeeBadgeKind {
  BreakThrough = 1,
  AnySkill = 2,
  ThisSkill = 3,
  Story = 4,
  New = 5,
  LikedArrangement = 6,
  /** Any of `EMPLOYEE_NEWS`, for any employee. */
  Anybody = 7,
}

/** Everything that one employee can have waiting. */
export const EMPLOYEE_NEWS = [
  EmployeeBadgeKind.BreakThrough,
  EmployeeBadgeKind.LikedArrangement,
  EmployeeBadgeKind.AnySkill,
  EmployeeBadgeKind.Story,
  EmployeeBadgeKind.New,
] as const;

export interface Employee_RedPointParts extends RedPointParts {
  readonly typeList: readonly EmployeeBadgeKind[];
}

/** Shown while any of its kinds holds for its employee. One who is not owned lights nothing. */
export class Employee_RedPoint extends RedPointBase<Employee_RedPointParts> {
  employeeId = 0;
  skillId = 0;
  flowerArtId = 0;

  SetEmployeeSkillId(employeeId: number, skillId = 0, flowerArtId = 0): void {
    this.employeeId = employeeId;
    this.skillId = skillId;
    this.flowerArtId = flowerArtId;
    // Comes after the ids are stored, because checkRedPointState reads them from the fields.
    this.check();
  }

  override checkRedPointState(): boolean {
    const isOpen = GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.Employee_1036);
    return isOpen && this.CheckEmployeeData(this.employeeId, this.skillId);
  }

  CheckEmployeeData(employeeId: number, skillId: number): boolean {
    return this.parts.typeList.some((kind) => this.holds(kind, employeeId, skillId));
  }

  GetEmployeeUpgradeLevel(id: number): boolean {
    const info = owned(id)?.info;
    // Standing at a break is not enough; HasEmployeeBreak must hold as well.
    return info?.UpgradeLvUp === UpgradeState.NeedsBreak && info.HasEmployeeBreak;
  }

  GetEmployeeAllSkillUpgradeLevel(id: number): boolean {
    return owned(id)?.skillList.some((skill) => this.GetEmployeeSkillUpgradeLevel(id, skill.id)) ?? false;
  }

  GetEmployeeSkillUpgradeLevel(id: number, skillId: number): boolean {
    const entry = owned(id);
    const skill = entry?.skillList.find((each) => each.id === skillId);
    // State compares the employee's own level with the row's levelRequire. At level 5 with a
    // requirement of 6 it gives FavourTooLow, and the price is not looked at. A skill id that is
    // not in the list gives false.
    return !!entry && skill?.State(entry.info.level) === SkillState.Upgradable && skill.isAffordable;
  }

  GetEmployeeTableReward(id: number): boolean {
    return owned(id)?.info.EmployeeTableState ?? false;
  }

  GetNewEmployee(id: number): boolean {
    return !!owned(id) && RedPointUtil.isNew(RedPointUtil.GetNewEmployee(id));
  }

  GetEmployeeFlowerArt(id: number): boolean {
    // One liked tag with one arrangement is enough; an employee without liked tags gives false.
    const isInBag = (tag: number) => GameLogic.Modules.Employee.EployeeLoveFlowerArtByTag(tag).length > 0;
    return owned(id)?.info.likedTags.some(isInBag) ?? false;
  }

  private holds(kind: EmployeeBadgeKind, id: number, skillId = 0): boolean {
    switch (kind) {
      case EmployeeBadgeKind.BreakThrough:
        return this.GetEmployeeUpgradeLevel(id);
      case EmployeeBadgeKind.AnySkill:
        return this.GetEmployeeAllSkillUpgradeLevel(id);
      case EmployeeBadgeKind.ThisSkill:
        return this.GetEmployeeSkillUpgradeLevel(id, skillId);
      case EmployeeBadgeKind.Story:
        return this.GetEmployeeTableReward(id);
      case EmployeeBadgeKind.New:
        return this.GetNewEmployee(id);
      case EmployeeBadgeKind.LikedArrangement:
        return this.GetEmployeeFlowerArt(id);
      // Ignores the given id and walks the whole list. EMPLOYEE_NEWS must not contain Anybody, or
      // this call could recurse without end. ThisSkill is absent too, since no skill id is passed
      // on here.
      case EmployeeBadgeKind.Anybody:
        return GameLogic.Modules.Employee.EmployeeList().some(({ info }) =>
          EMPLOYEE_NEWS.some((each) => this.holds(each, info.id)),
        );
    }
  }
}

/**
 * Treats a locked employee like an unknown id, so callers need only one test for undefined.
 */
function owned(id: number): EmployeeEntry | undefined {
  const entry = GameLogic.Modules.Employee.EmployeeByID(id);
  return entry?.info.lock ? undefined : entry;
}
