import { GameLogic } from '@/core/GameLogic';
import type { Point } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';
import { HomeCmd } from '../home/HomePresence';
import { Role_HandlerBase } from './Role_HandlerBase';
import { ActionType, type RoleAction, SpineActionType } from './RoleAction';
import { cellCentre, pathTime, segmentTime } from './walking';

/** Stands for the usual walking speed, as does any negative one. */
export const STANDARD_SPEED = -1;

/** Turns commands into actions for a role's mover, one at a time, and tells the caller when a walk has ended. */
export class Role_ActionHandler extends Role_HandlerBase {
  private queue: RoleAction[] = [];
  private complete: (() => void) | undefined;

  /** Where the role stands, or will once its walk has ended. */
  get goal(): Point {
    return this.queue.at(-1)?.point ?? this.role.property.TargetPoint;
  }

  /**
   * Starts a walk and gives its estimated seconds. With 0 (no way there, or nothing to walk) nothing starts, and
   * `complete` runs only if the role still has a segment of an earlier walk to finish.
   */
  Check_WalkTo(target: Point, speed = STANDARD_SPEED, complete?: () => void): number {
    const pace = speed < 0 ? ZqConst.Role.Move_Speed : speed;
    const path = this.pathTo(target);
    const seconds = this.getCostTime(path, pace);
    this.complete = complete;
    // Without the first cell, the walk sets out from exactly where the role is.
    this.queue = path.slice(1).map((point) => ({ type: ActionType.Walk, point, speed: pace }));
    if (seconds > 0) this.NextAction();
    return seconds;
  }

  Check_Plant(point: Point): void {
    this.work(ActionType.Plant, point);
  }

  Check_Water(point: Point): void {
    this.work(ActionType.Water, point);
  }

  Check_Harvest(point: Point): void {
    this.work(ActionType.Harvest, point);
  }

  /** Shows the role standing; it does not move. */
  Check_ImmeMove(point: Point, complete?: () => void): void {
    this.complete = complete;
    this.run({ type: ActionType.StandTo, point, speed: 0 });
  }

  /** Tells the others in the home where the role is. Its own walk goes on. */
  Stop(): void {
    GameLogic.Modules.Home.RelayCmd(HomeCmd.Goto, this.role.property.NowPoint);
  }

  NextAction(): void {
    const next = this.queue.shift();
    if (next) this.run(next);
    else this.ActionDone();
  }

  getNowPos2TarPointCostTime(target: Point, speed: number): number {
    return this.getCostTime(this.pathTo(target), speed);
  }

  getCostTime(path: readonly Point[], speed: number): number {
    return pathTime(path, speed, this.role.property.NowPosition);
  }

  actionCostTime(actions: readonly RoleAction[]): number {
    let from = this.role.property.NowPosition;
    let seconds = 0;
    for (const { point, speed } of actions) {
      const to = cellCentre(point);
      seconds += segmentTime(from, to, speed);
      from = to;
    }
    return seconds;
  }

  /** The server's rule: a straight line, not rounded. */
  fromPoint2PointCostTime(from: Point, to: Point, speed: number): number {
    return cellCentre(from).distanceTo(cellCentre(to)) / speed;
  }

  private pathTo(target: Point): readonly Point[] {
    return GameLogic.Modules.Home.FindPath(this.role.property.NowPoint, target);
  }

  /** Ends a walk. */
  private work(type: ActionType, point: Point): void {
    this.queue = [];
    this.run({ type, point, speed: 0 });
  }

  private run(action: RoleAction): void {
    this.role.property.doAction(action);
    this.role.roleItem.doAction(action);
  }

  private ActionDone(): void {
    this.role.roleItem.PlayAction(SpineActionType.Idle);
    this.complete?.();
  }
}
