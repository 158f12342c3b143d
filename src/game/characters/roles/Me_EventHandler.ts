/*
 * Adds to the base handler what only the player's own avatar needs. A move event for this user
 * starts a walk and shows a marker at its goal until the walk ends, and one flagged for relay is
 * also sent to the others in the home. A work event becomes planting, watering or harvesting at
 * the field's cell.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { type Point, Vec2 } from '@/engine';
import { HomeCmd } from '../home/HomePresence';
import { Player_EventHandler } from './Player_EventHandler';
import { STANDARD_SPEED } from './Role_ActionHandler';
import { ActionType } from './RoleAction';

function hideWalkMarker(): void {
  EventMgr.emit(EventID.MAP_FUBIAO_MOVETO, { Params1: new Vec2(), Params2: false });
}

/** Drives the player's own avatar: walks with their marker and their relay, and farm work. */
export class Me_EventHandler extends Player_EventHandler {
  override RegisterEvents(): void {
    super.RegisterEvents();
    EventMgr.on(EventID.PLAYER_IMME_PLAY_ANIM, this.onPlayAnim, this);
  }

  protected override OnMoveByPoint(move: EventPayload<EventID.MAP_MOVE_ROLE>): void {
    const { Params1: userId, Params2: point, Params3: isRelayed } = move;
    if (userId === this.player.playerId) this.walkTo(point);
    const { Home } = GameLogic.Modules;
    if (isRelayed && Home.HomeData.JoinUsers.length > 0) Home.RelayCmd(HomeCmd.Goto, point);
  }

  private walkTo(point: Point): void {
    // If this gives 0, no new walk starts, but the callback is stored all the same, so an earlier
    // walk that still finishes its segment hides its marker. A newer walk replaces the callback,
    // and the marker simply moves on.
    const seconds = this.player.action.Check_WalkTo(point, STANDARD_SPEED, hideWalkMarker);
    if (seconds > 0) EventMgr.emit(EventID.MAP_FUBIAO_MOVETO, { Params1: point, Params2: true });
  }

  private onPlayAnim({ Params1: work, Params2: fieldId }: EventPayload<EventID.PLAYER_IMME_PLAY_ANIM>): void {
    const point = GameLogic.Modules.Map.fields_Map.get(fieldId)?.point;
    const { action } = this.player;
    if (point && work === ActionType.Plant) action.Check_Plant(point);
    if (point && work === ActionType.Water) action.Check_Water(point);
    if (point && work === ActionType.Harvest) action.Check_Harvest(point);
    // Farm work empties the walk queue without running the walk's callback, so the marker would
    // stay if it were not hidden here.
    hideWalkMarker();
  }
}
