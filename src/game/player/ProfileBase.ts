import { NO_TIME } from './ProfileType';
import type { ProfileRecord } from './playerApi';

/** A keyed value with a time: a profile row, an event counter or a purchase counter. */
export class ProfileBase<Value> {
  readonly infoType: number;
  private _info: Value;
  private _time: number;

  constructor({ infoType, info, time = NO_TIME }: ProfileRecord<Value>) {
    this.infoType = infoType;
    this._info = info;
    this._time = time;
  }

  get info(): Value {
    return this._info;
  }

  get time(): number {
    return this._time;
  }

  SetInfo(value: Value): void {
    this._info = value;
  }

  SetTime(time: number): void {
    this._time = time;
  }

  AddInfo(this: ProfileBase<number>, delta: number): void {
    this._info += delta;
  }
}

export class NormalProfile<Value> extends ProfileBase<Value> {}

/** `info` is the water count, and `time` when more regenerates (-1 while it is full). */
export class WaterProfile extends ProfileBase<number> {}

/** `info` counts times. */
export class NormalEventTime extends ProfileBase<number> {}
