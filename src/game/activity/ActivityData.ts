import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { formatTimestamp } from '@/base/functions';
import { Logger } from '@/base/Logger';
import type { CJ_activity } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { ZqCore } from '@/launcher/ZqCore';
import type { ActivityShowType, res_activityTime, TimeWindow } from './activityApi';

export enum ActivityState {
  None = 0,
  Advance = 1,
  During = 2,
  Settle = 3,
  Pass = 4,
  Alway = 5,
}

declare module '@/base/EventID' {
  interface EventPayloads {
    /** `Params3`: the set of shown activities may have changed. */
    [EventID.ACTIVITY_STATE_CHANGE]: { Params1: ActivityState; Params2: ActivityData; Params3: boolean };
  }
}

/** The `openType` that may be permanent, and the earliest end that makes it so. */
const MAY_BE_PERMANENT = 1;
const PERMANENT_END = 2_000_000_000;
/** The log counts these last seconds before an activity begins. */
const COUNTDOWN_SECONDS = 60;

/** A feature that the server has switched on for a time. Its state follows from the server's clock. */
export class ActivityData {
  readonly id: number;
  private _lastState: ActivityState;

  constructor(readonly timeData: res_activityTime) {
    this.id = timeData.timeRange.id;
    this._lastState = this.NowState;
    Logger.info(`${this.id}: 预告 ${spelt(this.advance)} 开启 ${spelt(this.during)} 结算 ${spelt(this.settle)}`);
  }

  get activityCfg(): CJ_activity | undefined {
    return CJTable.Instance.Config_activity_map.get(this.id);
  }

  get advance(): TimeWindow {
    return this.timeData.timeRange.advance;
  }

  get during(): TimeWindow {
    return this.timeData.timeRange.during;
  }

  get settle(): TimeWindow {
    return this.timeData.timeRange.settle;
  }

  get IsAdvanceTime(): boolean {
    return holdsNow(this.advance);
  }

  get IsDuringTime(): boolean {
    return holdsNow(this.during);
  }

  get IsSettleTime(): boolean {
    return holdsNow(this.settle);
  }

  get IsPass(): boolean {
    return ZqCore.now > (this.settle[1] || this.during[1]);
  }

  get IsAlways(): boolean {
    return this.activityCfg?.openType === MAY_BE_PERMANENT && this.during[1] >= PERMANENT_END;
  }

  /** When its first window begins. */
  get ActiveTime(): number {
    return this.advance[0] || this.during[0];
  }

  /** Inside one of its windows, with its feature unlocked. */
  get IsActive(): boolean {
    const row = this.activityCfg;
    if (!row || !GameLogic.Modules.Unlock.checkIsUnlock(row.unlockId)) return false;
    return this.IsAdvanceTime || this.IsDuringTime || this.IsSettleTime;
  }

  get NowState(): ActivityState {
    if (this.IsAdvanceTime) return ActivityState.Advance;
    if (this.IsDuringTime) return ActivityState.During;
    if (this.IsSettleTime) return ActivityState.Settle;
    if (this.IsPass) return ActivityState.Pass;
    return this.IsAlways ? ActivityState.Alway : ActivityState.None;
  }

  /** The feature's id; 0 without a row. */
  get unlockId(): number {
    return this.activityCfg?.unlockId ?? 0;
  }

  /** The parameter of its screen, such as the id of a draw pool; 0 for none. */
  get featureConfig(): number {
    return this.activityCfg?.feature_config ?? 0;
  }

  get name(): string {
    const feature = GameLogic.Modules.Unlock.getUnlockConfig(this.unlockId);
    return feature ? tlan(feature.name) : `unlockId:${this.unlockId}`;
  }

  /** The key of its icon in the main screen's columns. */
  get ResUrl(): string {
    const variant = this.featureConfig;
    return variant > 0 ? `${this.unlockId}_${variant}` : String(this.unlockId);
  }

  isIncludeShowType(showType: ActivityShowType): boolean {
    return this.activityCfg?.showtype.includes(showType) ?? false;
  }

  SecondLoop(): void {
    const before = this._lastState;
    const state = this.NowState;
    if (before === ActivityState.Pass) return;
    const wait = this.ActiveTime - ZqCore.now;
    if (state === ActivityState.None && wait < COUNTDOWN_SECONDS) Logger.info(`${this.id}: ${wait}`, '距离活动激活');
    if (state === before) return;
    Logger.info(`${this.id}: ${ActivityState[state]}`, '活动状态变更');
    this._lastState = state;
    const Params3 = before === ActivityState.None || state === ActivityState.Pass;
    EventMgr.emit(EventID.ACTIVITY_STATE_CHANGE, { Params1: state, Params2: this, Params3 });
  }
}

function spelt(window: TimeWindow): string {
  return `${holdsNow(window)} ${window.map((time) => formatTimestamp(time, 'yyyy/MM/dd HH:mm')).join('~')}`;
}

function holdsNow([start, end]: TimeWindow): boolean {
  return start <= ZqCore.now && ZqCore.now < end;
}
