import type { CJ_cruise_car } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { BonusID } from '@/game/player/BonusID';
import { ZqCore } from '@/launcher/ZqCore';
import type { CartRecord } from './pveApi';

export enum LevelRewardState {
  NotReached = 0,
  Claimable = 1,
  Claimed = 2,
}

/** The flower cart, which earns while the player is away. */
export class PveHuacheData implements CartRecord {
  leftItemId = 0;
  leftRate = 0;
  rightRate = 0;
  level = 1;
  levelReward: number[] = [];
  reward = '';
  startTime = 0;
  /** How long earnings pile up from `startTime`. */
  readonly bonusTime = GameLogic.Modules.Bonus.GetBonusTotalValue(BonusID.B12_PveCarAfkTimeTop);
  private _isCanGetReward = false;
  /** The wait for the first earnings: the shorter of the two outputs' intervals. */
  private readonly _afkRewardTime = Math.min(
    GameLogic.Modules.Global.getNeirong1ByIdKey('pve_time'),
    GameLogic.Modules.Global.getNeirong1ByIdKey('pve_time_1'),
  );

  /** When the cart is full. */
  get RecordTime(): number {
    return this.startTime + this.bonusTime;
  }

  /** The share of the time that is still to run. */
  get TimeProgress(): number {
    return this.bonusTime > 0 ? this.getLastRecordTime() / this.bonusTime : 0;
  }

  get CurrentLevelCfg(): CJ_cruise_car | undefined {
    return CJTable.Instance.Config_cruise_car_map.get(this.level);
  }

  get CanGetRerwardLevels(): number[] {
    const reached = Array.from({ length: this.level }, (_, index) => index + 1);
    return reached.filter((level) => !this.levelReward.includes(level));
  }

  get CanGetRerwardAfk(): boolean {
    return this._isCanGetReward;
  }

  refreshData(cart: Partial<CartRecord> | null | undefined): void {
    Object.assign(this, cart);
  }

  refreshTime(startTime: number): void {
    this.startTime = startTime;
  }

  /** The earnings have been claimed. */
  clearReward(): void {
    this.reward = '';
    this._isCanGetReward = false;
  }

  getLastRecordTime(): number {
    return Math.max(0, this.RecordTime - ZqCore.now);
  }

  GetRewardStateByLv(level: number): LevelRewardState {
    if (this.level < level) return LevelRewardState.NotReached;
    return this.levelReward.includes(level) ? LevelRewardState.Claimed : LevelRewardState.Claimable;
  }

  secondLoopCountAfkRewardFlag(): void {
    if (this._isCanGetReward || ZqCore.now < this.startTime + this._afkRewardTime) return;
    this._isCanGetReward = true;
    RedPointUtil.Check(RedpointID.RD_Pve);
  }
}
