import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_customer_profile } from '@/config/CJ_ConfigFile';
import { type Point, randomItem } from '@/engine';
import { NpcRole } from './NpcRole';

export enum TsActionState {
  None = 1,
  /** On the way in or out. */
  Walkin = 2,
  Stand = 3,
  Out = 4,
}

const TICKS_AT_THE_TABLE = 2;

/** A passer-by who walks up to a display table, says a line and leaves. */
export class TS_NpcRole extends NpcRole {
  private _state = TsActionState.None;
  private _standTime = 0;

  constructor(
    readonly tsid: number,
    private readonly _targetPoint: Point,
    profile: CJ_customer_profile,
  ) {
    super(profile);
  }

  get IsQuit(): boolean {
    return this._state === TsActionState.Out;
  }

  /** The text key of a line; none for someone who has nothing to say. */
  get randomDialog(): string | undefined {
    return randomItem(this.NpcCfg.scene_dialogue_pool[0]?.params ?? []);
  }

  /** Once a second. */
  checkAction(): void {
    if (this._state === TsActionState.None) {
      this._state = TsActionState.Walkin;
      this.walkTo(this._targetPoint, () => this.standTarget());
    } else if (this._state === TsActionState.Stand && this._standTime++ >= TICKS_AT_THE_TABLE) {
      this._state = TsActionState.Walkin;
      this.say(undefined);
      this.walkOut();
    }
  }

  standTarget(): void {
    this._state = TsActionState.Stand;
    this.say(this.randomDialog);
  }

  protected onGone(): void {
    this._state = TsActionState.Out;
  }

  private say(line: string | undefined): void {
    EventMgr.emit(EventID.NPC_ROLE_SHOW_CHAT, { Params1: this.RoleID, Params2: line !== undefined, Params3: line });
  }
}
