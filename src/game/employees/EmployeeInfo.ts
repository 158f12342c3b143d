/*
 * Holds what is known of one employee and derives the rest from the config tables on each read:
 * the level row, the break row, costs, stories and tastes. Server records are merged in through
 * RefreshEmployeeInfo, and UnLockEmployeeInfo also marks the employee as owned. The tables must be
 * loaded before an instance is made, because the constructor already reads them.
 */
import type { CJ_employe, CJ_employe_break, CJ_employe_level, CJ_employe_level_upgrade } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import type { ConfigObjectParam } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import type { EmployeeValues } from './employeesApi';

export enum UpgradeState {
  CanRise = 0,
  NeedsBreak = 1,
  Top = 2,
}

/**
 * Rates are in ten-thousandths: 10000 leaves a value as it is, 12000 makes it 1.2 times as large.
 */
const RATE_BASE = 10_000;

/** The employee tables use only the first group of a compound cell. */
export function firstGroup(cell: readonly ConfigObjectParam[] | undefined): number[] {
  return cell?.[0]?.ints() ?? [];
}

/** One employee's standing. Until the server says otherwise it holds the values of a newcomer. */
export class EmployeeInfo implements EmployeeValues {
  exp = 0;
  level = 1;
  fighting: number;
  giftTimes = 0;
  flowerArtTimes = 0;
  /** True while the player does not own the employee. */
  lock = true;
  breakLv = 1;
  reward: number[] = [];

  constructor(readonly id: number) {
    // The field initialisers have run by now, so this is the value for level 1.
    this.fighting = this.GetFight_ByLv();
  }

  get EmployeeCfg(): CJ_employe {
    const row = CJTable.Instance.Config_employe_map.get(this.id);
    // The constructor reaches this getter too, so no instance can exist for an id without a row.
    if (!row) throw new Error(`employe has no row ${this.id}`);
    return row;
  }

  get EmployeeLvCfg(): CJ_employe_level_upgrade | undefined {
    return CJTable.Instance.Config_employe_level_upgrade_map.get(this.level);
  }

  get EmployeeBreakLvCfg(): CJ_employe_break | undefined {
    return CJTable.Instance.Config_employe_break_map.get(this.breakLv);
  }

  get NextEmployeeBreakLvCfg(): CJ_employe_break | undefined {
    return CJTable.Instance.Config_employe_break_map.get(this.breakLv + 1);
  }

  get UpgradeLvUp(): UpgradeState {
    // A level with no row, or with no exp in its row, is the last one. This is tested first, so
    // Top wins even where the break limit is reached as well.
    if (!this.EmployeeLvCfg?.exp) return UpgradeState.Top;
    // With a levelLimit of 10, level 9 can still rise and level 10 needs a break; after the break
    // the next row's limit applies.
    return this.level === this.EmployeeBreakLvCfg?.levelLimit ? UpgradeState.NeedsBreak : UpgradeState.CanRise;
  }

  get breakCost(): PropCount_Model {
    // Without a break row the count is 0.
    return { itemId: this.EmployeeCfg.chip, count: this.EmployeeBreakLvCfg?.chipCostNum ?? 0 };
  }

  get HasEmployeeBreak(): boolean {
    const { itemId, count } = this.breakCost;
    return GameLogic.Modules.Bag.checkIsEnough(itemId, count);
  }

  /** In table order. */
  get stories(): CJ_employe_level[] {
    return CJTable.Instance.Config_employe_level_map.values().filter(({ employe_id }) => employe_id === this.id);
  }

  /** Whether a story's reward is waiting. */
  get EmployeeTableState(): boolean {
    // At level 5 with reward [2], stories at levels 2, 4 and 6 give true: 2 is taken, 6 is out of
    // reach, 4 is waiting.
    return this.stories.some(({ level }) => level <= this.level && !this.reward.includes(level));
  }

  get likedTags(): number[] {
    return firstGroup(this.EmployeeCfg.taste);
  }

  get likedFlowers(): number[] {
    return firstGroup(this.EmployeeCfg.loveFlowers);
  }

  set Fighting(value: number) {
    this.fighting = value;
  }

  GetFight_ByLv(): number {
    // A fighting of 200 at a rate of 12000 gives 200 * 12000 / 10000 = 240. A level without a row
    // gives 0.
    return ((this.EmployeeLvCfg?.fighting ?? 0) * this.EmployeeCfg.fightingRate) / RATE_BASE;
  }

  AddReward(level: number): void {
    this.reward.push(level);
  }

  UnLockEmployeeInfo(record: Partial<EmployeeValues>): void {
    this.lock = false;
    this.RefreshEmployeeInfo(record);
  }

  /**
   * A field missing from the record keeps its old value, while a 0 is taken over. The reward list
   * is replaced, not merged, and lock is left alone.
   */
  RefreshEmployeeInfo(record: Partial<EmployeeValues>): void {
    this.exp = record.exp ?? this.exp;
    this.level = record.level ?? this.level;
    this.fighting = record.fighting ?? this.fighting;
    this.breakLv = record.breakLv ?? this.breakLv;
    this.reward = record.reward ?? this.reward;
    this.giftTimes = record.giftTimes ?? this.giftTimes;
    this.flowerArtTimes = record.flowerArtTimes ?? this.flowerArtTimes;
  }
}
