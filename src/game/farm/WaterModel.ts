import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { formatTimestamp } from '@/base/functions';
import { Logger } from '@/base/Logger';
import { type ConfigObjectParam, formatObjectProperty } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import { MoneyType } from '@/game/items/Money';
import { BonusID } from '@/game/player/BonusID';
import { WaterProfile } from '@/game/player/ProfileBase';
import { NO_TIME, ProfileType } from '@/game/player/ProfileType';
import { ZqCore } from '@/launcher/ZqCore';

/** One of the day's two free claims. */
export interface FreeWater {
  /** When it opens and closes, in seconds after local midnight. */
  readonly time1: number;
  readonly time2: number;
  readonly itemId: number;
  readonly count: number;
  /** The diamonds that a late claim costs. */
  readonly cost: number;
}

/** The player's water, which regenerates up to a cap. Every change of the count starts a full period anew. */
export class WaterModel {
  /** `count` water is added every `time` seconds. */
  readonly autoAdd: { readonly time: number; readonly count: number };
  readonly free1: FreeWater;
  readonly free2: FreeWater;
  private _waterProfile = new WaterProfile({ infoType: ProfileType.Water, info: 0 });

  constructor() {
    const { Global } = GameLogic.Modules;
    const [time = 0, count = 0] = formatObjectProperty(Global.getNeirong2ByIdKey('globalconfig_3'))[0]?.ints() ?? [];
    const [first, second] = formatObjectProperty(Global.getNeirong2ByIdKey('globalconfig_4'));
    this.autoAdd = { time, count };
    this.free1 = freeWater(first);
    this.free2 = freeWater(second);
  }

  /** May stand above the cap. */
  get waterCount(): number {
    return this._waterProfile.info;
  }

  get WaterMax(): number {
    return GameLogic.Modules.Bonus.GetBonusTotalValue(BonusID.B1_WaterLimit);
  }

  setProfileInfo(waterProfile: WaterProfile): void {
    this._waterProfile = waterProfile;
  }

  /** The server time of the next regeneration step, or -1. */
  GetCountDownTime(): number {
    return this._waterProfile.time;
  }

  /** A step that is due is taken first, as the server has taken it: the new period would swallow it. */
  addWaterCount(count: number): void {
    this.onSecondLoop();
    this._waterProfile.AddInfo(count);
    this.checkCD(ZqCore.now);
  }

  checkCD(now: number): number {
    const next = this.waterCount < this.WaterMax ? now + this.autoAdd.time : NO_TIME;
    this._waterProfile.SetTime(next);
    return next;
  }

  /** Takes one step at most: periods that passed while the game was paused are not made up for. */
  onSecondLoop(): void {
    const due = this.GetCountDownTime();
    if (this.waterCount >= this.WaterMax || due <= 0 || ZqCore.now < due) return;
    // No longer due, since the step comes back in through `addWaterCount`.
    this._waterProfile.SetTime(NO_TIME);
    GameLogic.Modules.User.AddMoneyByItemId(MoneyType.water, this.autoAdd.count);
    const next = this.GetCountDownTime();
    Logger.info(
      `${this.waterCount}/${this.WaterMax}, next: ${next > 0 ? formatTimestamp(next, 'HH:mm:ss') : '-'}`,
      'Water ',
    );
    EventMgr.emit(EventID.USER_WATERSTATE_REFRESH);
  }
}

function freeWater(entry: ConfigObjectParam | undefined): FreeWater {
  const [time1 = 0, time2 = 0, itemId = 0, count = 0, cost = 0] = entry?.ints() ?? [];
  return { time1, time2, itemId, count, cost };
}
