import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { Player } from './Player';

/** Walks a player wherever its user is said to go. */
export abstract class Player_EventHandler {
  constructor(protected readonly player: Player) {}

  RegisterEvents(): void {
    EventMgr.on(EventID.MAP_MOVE_ROLE, this.OnMoveByPoint, this);
  }

  UnRegisterEvents(): void {
    EventMgr.Instance.offTarget(this);
  }

  protected OnMoveByPoint({ Params1: userId, Params2: point }: EventPayload<EventID.MAP_MOVE_ROLE>): void {
    if (userId === this.player.playerId) this.player.action.Check_WalkTo(point);
  }
}

/** Someone else's avatar only walks: farm work is not relayed. */
export class Other_EventHandler extends Player_EventHandler {}
