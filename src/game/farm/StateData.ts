/*
 * Answers what state one field is in by joining its unlock row, kept from construction, with its
 * plant record, looked up in the Field module at each read. Nothing about the plant is stored
 * here, so a new record shows at once. No record means that the field is not owned; a record
 * without a flower means owned and empty.
 */
import type { CJ_field_unlock_config } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { PlantData } from './PlantData';

const AFTER_MAIN_TASK = 1;

/** Whether one field of the shown home is locked, for sale or owned, and what it needs. */
export class StateData {
  private unlockConfig: CJ_field_unlock_config | undefined;

  constructor(readonly id: number) {
    this.unlockConfig = CJTable.Instance.Config_field_unlock_config_map.get(id);
  }

  get UnLockCfg(): CJ_field_unlock_config | undefined {
    return this.unlockConfig;
  }

  /** Whether the field may be bought. One without a row never may. */
  get IsUnlock(): boolean {
    const { User, taskManager } = GameLogic.Modules;
    const row = this.unlockConfig;
    if (!row || User.userInfo.level < row.unlocklv) return false;
    // For this type the main task must be past the value: with 10, task 10 still blocks and 11
    // passes. Without a main task the id counts as 0. Other types need the level alone.
    return row.unlock_type !== AFTER_MAIN_TASK || (taskManager.mainTaskInfo?.id ?? 0) > row.unlock_value;
  }

  get buyPrice(): number {
    return this.unlockConfig?.buy_price ?? 0;
  }

  get plant(): PlantData | undefined {
    return GameLogic.Modules.Field.getPlantData(this.id);
  }

  get isHave(): boolean {
    return this.plant !== undefined;
  }

  get IsEmpty(): boolean {
    // Compared with false because a field that is not owned gives undefined, and that must not
    // count as empty.
    return this.plant?.hasPlant === false;
  }

  get IsUnbuy(): boolean {
    return !this.isHave && this.IsUnlock;
  }

  get isWater(): boolean {
    return this.plant?.CanWater === true;
  }

  get isHavest(): boolean {
    return this.plant?.CanHarvest === true;
  }

  SetUnlockConfig(row: CJ_field_unlock_config): void {
    this.unlockConfig = row;
  }
}
