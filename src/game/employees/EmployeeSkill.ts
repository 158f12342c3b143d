import type { CJ_Skill } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';

export enum SkillState {
  Locked = 0,
  Upgradable = 1,
  FavourTooLow = 2,
  Top = 3,
}

/** One skill of an employee; level 0 is locked. */
export class EmployeeSkill {
  constructor(
    readonly id: number,
    public level: number,
  ) {}

  /** Gives the price and the condition of the next upgrade. A locked skill reads its first level. */
  get SkillCfg(): CJ_Skill | undefined {
    return CJTable.Instance.Config_Skill_map.get(`${this.id}#${this.level || 1}`);
  }

  get isAffordable(): boolean {
    const row = this.SkillCfg;
    return row !== undefined && GameLogic.Modules.Bag.checkIsEnough(row.chip, row.costNum);
  }

  State(favourLevel: number): SkillState {
    const row = this.SkillCfg;
    if (this.level === 0) return SkillState.Locked;
    if (!row?.costNum) return SkillState.Top;
    return favourLevel >= row.levelRequire ? SkillState.Upgradable : SkillState.FavourTooLow;
  }

  UpdateSkillLv(level: number): void {
    this.level = level;
  }
}
