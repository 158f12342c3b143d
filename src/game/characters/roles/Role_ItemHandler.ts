/*
 * Turns what a role does into events on EventMgr, each carrying the role's RoleID so that a
 * listener can tell whose it is. An action passes through doAction, which looks up its animation
 * and hands it to PlayAction; positions go out on a separate event and start no animation.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { Point } from '@/engine';
import { Role_HandlerBase } from './Role_HandlerBase';
import { ActionType, type RoleAction, SpineActionType } from './RoleAction';

const ANIMATIONS: Readonly<Record<ActionType, SpineActionType>> = {
  [ActionType.None]: SpineActionType.Idle,
  [ActionType.Walk]: SpineActionType.Walk,
  [ActionType.StandTo]: SpineActionType.Idle,
  [ActionType.Plant]: SpineActionType.Zhongzhi,
  [ActionType.Water]: SpineActionType.Jiaoshui,
  [ActionType.Harvest]: SpineActionType.Shouhuo,
  [ActionType.Dongzuo1]: SpineActionType.Dongzuo1,
  [ActionType.Dongzuo2]: SpineActionType.Dongzuo2,
};

/** A role's outlet to its view. */
export class Role_ItemHandler extends Role_HandlerBase {
  doAction({ type }: RoleAction): void {
    this.PlayAction(ANIMATIONS[type]);
  }

  PlayAction(animation: SpineActionType): void {
    EventMgr.emit(EventID.MAP_ROLE_CHANGE_SPINEACTION, { Params1: this.role.RoleID, Params2: animation });
  }

  EmitPoint(point: Point): void {
    EventMgr.emit(EventID.MAP_ROLE_UPDATE_POSITION, { Params1: this.role.RoleID, Params2: point, Params3: false });
  }

  /**
   * Shares its event with EmitPoint; Params3, true here and false there, is what tells a listener
   * how to read the position.
   */
  EmitLocalPosition(position: Point): void {
    EventMgr.emit(EventID.MAP_ROLE_UPDATE_POSITION, { Params1: this.role.RoleID, Params2: position, Params3: true });
  }
}
