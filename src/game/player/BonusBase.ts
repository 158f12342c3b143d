import { formatObjectProperty } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import { ZqCore } from '@/launcher/ZqCore';
import { BonusType } from './BonusID';
import type { BuffRecord, GainRecord } from './playerApi';

/** A timed addition, which counts up to and including the second `ts`. */
export interface BonusLimit {
  readonly value: number;
  readonly ts: number;
}

/** A permanent value plus timed additions. The additions are counted once, at creation. */
export abstract class BonusBase {
  /** Soonest expiry first. */
  limits: readonly BonusLimit[];
  private readonly _addValue: number;

  constructor(
    readonly Type: BonusType,
    readonly ID: number,
    private _originValue: number,
    limitText: string,
  ) {
    this.limits = formatObjectProperty(limitText)
      .map((entry) => ({ value: entry.int(0), ts: entry.int(1) }))
      .filter(({ value, ts }) => !Number.isNaN(value + ts))
      .sort((a, b) => a.ts - b.ts);
    this._addValue = this.limits.filter(({ ts }) => ZqCore.now <= ts).reduce((sum, { value }) => sum + value, 0);
  }

  get TotalValue(): number {
    return this._originValue + this._addValue;
  }

  addDeltas(delta: BonusBase): void {
    this._originValue += delta._originValue;
    this.limits = delta.limits;
    this.__onValueChange();
  }

  protected __onValueChange(): void {}
}

/** An entitlement. */
export abstract class Bonus_Gain extends BonusBase {
  constructor({ bonusesId, bonuses, bonusesLimit }: GainRecord) {
    super(BonusType.Gain, bonusesId, bonuses, bonusesLimit);
  }
}

/** An effect of the shop's level. */
export abstract class Bonus_Buff extends BonusBase {
  constructor({ buffId, buff, limitBuff }: BuffRecord) {
    super(BonusType.Buff, buffId, buff, limitBuff);
  }
}

/** An entitlement that is only read. */
export class Gain_Normal extends Bonus_Gain {}

/** A buff that is only read. */
export class Buff_Normal extends Bonus_Buff {}

/** The water cap: a change of it starts or stops regeneration. */
export class Gain_B1_WaterLimit extends Bonus_Gain {
  protected override __onValueChange(): void {
    const { water } = GameLogic.Modules.User;
    // A step that is due is taken first, as the server has taken it.
    water.onSecondLoop();
    water.checkCD(ZqCore.now);
  }
}
