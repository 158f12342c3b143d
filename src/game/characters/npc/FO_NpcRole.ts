/*
 * Takes a customer from the entrance, or straight from a spot, through the wait to the way out.
 * The shop's logic calls `checkAction` once a second, which starts a walk or a stand; callbacks
 * from the walk or a timer then call `standTarget`, which shows the bubble. `checkQuit` only marks
 * the customer, and the next action starts the way out, at whose end `onGone` takes the role off
 * the roster.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_customer_profile } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { type Point, platform } from '@/engine';
import type { OrderInfo } from '@/game/shop/CustomerOrder';
import type { FaceDir } from '../roles/RolePropertys';
import { NpcRole } from './NpcRole';

export enum Entertype {
  WalkEnter = 1,
  /** Placed on its spot at once. */
  Stand = 2,
  Quit = 3,
}

/**
 * The way in and the way out are both `walking`; `quiting` lasts only from `checkQuit` to the next
 * `checkAction`.
 */
export enum FoActionState {
  WaitAction = 0,
  walking = 1,
  standing = 2,
  quiting = 3,
}

/** Where a customer waits. */
export interface StandInfo {
  readonly point: Point;
  readonly facing: FaceDir;
}

export interface FoCreateInfo {
  readonly order: OrderInfo;
  readonly profile: CJ_customer_profile;
  readonly enterType: Entertype;
  readonly spot: StandInfo;
}

const BUBBLE_DELAY_MS = 100;

/** The customer of one order. */
export class FO_NpcRole extends NpcRole {
  readonly foid: number;
  /** The order's latest record. */
  orderinfo: OrderInfo;
  private _enterType: Entertype;
  private _state = FoActionState.WaitAction;
  private readonly _standInfo: StandInfo;

  constructor({ order, profile, enterType, spot }: FoCreateInfo) {
    super(profile, enterType === Entertype.Stand ? spot.point : undefined);
    this.foid = order.id;
    this.orderinfo = order;
    this._enterType = enterType;
    this._standInfo = spot;
  }

  /** Once a second. */
  checkAction(): void {
    if (this._state === FoActionState.quiting) this.leave();
    else if (this._state === FoActionState.WaitAction) this.enter();
  }

  /** The order is served or gone: the customer turns round at the next action, wherever they are. */
  checkQuit(): void {
    // The logic calls this every second while the order is missing. Without the check the state
    // would fall back to `quiting` and the walk out would start afresh each time.
    if (this._enterType === Entertype.Quit) return;
    this._enterType = Entertype.Quit;
    this._state = FoActionState.quiting;
  }

  standTarget(): void {
    // The timer of a placed customer may fire after `checkQuit`; it must not set the state back to
    // standing and show the bubble again.
    if (this._enterType === Entertype.Quit) return;
    this._state = FoActionState.standing;
    this.property.SetFaceDir(this._standInfo.facing);
    this.showBubble(true);
  }

  protected onGone(): void {
    GameLogic.Modules.NPC.FO?.RemoveFo(this.orderinfo);
  }

  private enter(): void {
    const isPlaced = this._enterType === Entertype.Stand;
    this._state = isPlaced ? FoActionState.standing : FoActionState.walking;
    if (isPlaced) platform().clock.setTimeout(() => this.standTarget(), BUBBLE_DELAY_MS);
    else this.walkTo(this._standInfo.point, () => this.standTarget());
  }

  private leave(): void {
    this._state = FoActionState.walking;
    this.showBubble(false);
    this.walkOut();
  }

  private showBubble(shown: boolean): void {
    EventMgr.emit(EventID.FONPC_ROLE_SHOW_BUBBLE, { Params1: this.RoleID, Params2: shown });
  }
}
