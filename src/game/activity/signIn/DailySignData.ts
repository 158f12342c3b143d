import { formatTimestamp } from '@/base/functions';
import { ZqCore } from '@/launcher/ZqCore';
import type { SignInRecord } from './signInApi';

export enum SignState {
  NotYet = 0,
  CanSign = 1,
  Signed = 2,
  MakeUp = 3,
}

/** The month's sign-ins, as of the day on which they were fetched. */
export class DailySignData {
  readonly signDay: number[];
  readonly curDay = Number(formatTimestamp(ZqCore.now, 'dd'));
  /** The target values of the claimed boxes. */
  readonly reward: number[];

  constructor({ info, hasReward }: SignInRecord) {
    this.signDay = info;
    this.reward = hasReward;
  }

  stateOf(day: number): SignState {
    if (this.signDay.includes(day)) return SignState.Signed;
    if (day === this.curDay) return SignState.CanSign;
    return day < this.curDay ? SignState.MakeUp : SignState.NotYet;
  }
}
