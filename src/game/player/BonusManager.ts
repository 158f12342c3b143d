/*
 * Keeps a running total per id for gains and buffs, along with a record of its last change.
 * Start-up data fills the store, gains first because loading them empties it, then buffs. Later
 * pushes carry increments, which are added to the held totals. The change records are shared
 * between the store and the list of last deltas, so an update writes into an object that a
 * listener may still hold.
 */
import { Dictionary } from '@/base/Dictionary';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import type { StartUpData } from '@/core/CatchUp';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { WssManager } from '@/net/socket/WssManager';
import { type BonusBase, Buff_Normal, Gain_B1_WaterLimit, Gain_Normal } from './BonusBase';
import { BonusID, BonusType } from './BonusID';
import type { BuffRecord, GainRecord } from './playerApi';

/** A total before and after its last update. There is one such record for each id, overwritten at every update. */
export interface BonusChange {
  readonly ID: number;
  bValue: number;
  nValue: number;
}

/** The player's entitlements and buffs, which share one range of ids. */
export class BonusManager extends ModuleManagerBase {
  private readonly held = new Dictionary<number, { bonus: BonusBase; change: BonusChange }>();
  private _currentBonusDeltas: BonusChange[] = [];

  static get Instance(): BonusManager {
    return BonusManager.GetInstance();
  }

  /** What the last push changed. */
  get currentBonusDeltas(): BonusChange[] {
    return this._currentBonusDeltas;
  }

  override async __start_async_cb_(): Promise<void> {
    await this.protected_LoadConfigs(['buff']);
  }

  override __AfterStart__(): void {
    WssManager.Instance.onMsg(
      Wss_NotifyType.T3_BouneseUpdate,
      ({ msgData }) => this.onPushBonuses(msgData.bonusesData),
      this,
    );
  }

  override __CatchUp__({ userBonuses, buff }: StartUpData): void {
    // Both are taken before `InitBonuses`, which empties the store and the list of deltas.
    const [before, deltas] = [
      new Map(this.held.values().map(({ bonus }) => [bonus.ID, bonus.TotalValue])),
      this._currentBonusDeltas,
    ];
    this.InitBonuses(userBonuses);
    this.InitBuffs(buff);
    // A total that went from 10 to 15 is recorded as 10 and 15, and an id not held before, with a
    // total of 5, as 0 and 5. Equal values are filtered out below.
    for (const { bonus, change } of this.held.values()) change.bValue = before.get(bonus.ID) ?? 0;
    const changes = this.held
      .values()
      .map(({ change }) => change)
      .filter(({ bValue, nValue }) => bValue !== nValue);
    // If no total differs, the earlier deltas stay readable and no event goes out.
    this._currentBonusDeltas = changes.length > 0 ? changes : deltas;
    if (changes.length > 0) EventMgr.emit(EventID.USER_BONUS_CHANGED, { Params1: changes });
  }

  InitBonuses(records: readonly GainRecord[]): void {
    this.held.clear();
    this._currentBonusDeltas = [];
    for (const record of records) this.hold(this.createBonus(BonusType.Gain, record));
  }

  InitBuffs(records: readonly BuffRecord[]): void {
    for (const record of records) this.hold(this.createBonus(BonusType.Buff, record));
  }

  /**
   * The arguments form one tuple type, so that the check of `type` also narrows `record`.
   */
  createBonus(...[type, record]: [BonusType.Gain, GainRecord] | [BonusType.Buff, BuffRecord]): BonusBase {
    if (type === BonusType.Buff) return new Buff_Normal(record);
    return record.bonusesId === BonusID.B1_WaterLimit ? new Gain_B1_WaterLimit(record) : new Gain_Normal(record);
  }

  GetBonus(id: number): BonusBase | undefined {
    return this.held.get(id)?.bonus;
  }

  GetBonusTotalValue(id: number): number {
    return this.GetBonus(id)?.TotalValue ?? 0;
  }

  /** Raises a buff after a shop upgrade. Nobody is told. */
  OnPushBuff(buffId: number, value: number): void {
    this._addBonusDeltaValue(this.createBonus(BonusType.Buff, { buffId, buff: value, limitBuff: '', design: '' }));
  }

  /**
   * Leaves out records whose amount is not a finite number. The event goes out even when no record
   * remains.
   */
  onPushBonuses(increments: readonly GainRecord[]): void {
    this._currentBonusDeltas = increments
      .filter(({ bonuses }) => Number.isFinite(bonuses))
      .map((record) => this._addBonusDeltaValue(this.createBonus(BonusType.Gain, record)));
    EventMgr.emit(EventID.USER_BONUS_CHANGED, { Params1: this._currentBonusDeltas });
  }

  /**
   * For an id not held yet, the increment itself becomes the held bonus, and its change runs from
   * 0 to its own total.
   */
  private _addBonusDeltaValue(delta: BonusBase): BonusChange {
    const known = this.held.get(delta.ID);
    if (!known) {
      Logger.info(`获取权益：${delta.ID}, value:${delta.TotalValue}, 但是没有初始化`);
      return this.hold(delta, 0);
    }
    const { bonus, change } = known;
    // Has to be read before `addDeltas` changes the bonus.
    change.bValue = bonus.TotalValue;
    bonus.addDeltas(delta);
    change.nValue = bonus.TotalValue;
    return change;
  }

  /**
   * Without `totalBefore` the record shows no change, which suits a first load.
   */
  private hold(bonus: BonusBase, totalBefore = bonus.TotalValue): BonusChange {
    const change = { ID: bonus.ID, bValue: totalBefore, nValue: bonus.TotalValue };
    this.held.add(bonus.ID, { bonus, change });
    return change;
  }
}
