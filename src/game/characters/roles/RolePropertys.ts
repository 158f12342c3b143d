import { type Point, Vec2 } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';
import { Role_HandlerBase } from './Role_HandlerBase';
import { ActionType, type RoleAction } from './RoleAction';
import { cellCentre } from './walking';

export enum FaceDir {
  Left = -1,
  Right = 1,
}

/** What the next frame does with the role. */
export enum Change_Type {
  No = 0,
  /** Jumps to the target, then asks for the next action. */
  Immedialy = 1,
  /** Walks towards the target. */
  Changing = 2,
  /** Jumps to the target and stays. */
  ImmedialyNoNext = 3,
}

const FARM_ACTIONS = [ActionType.Plant, ActionType.Water, ActionType.Harvest];

/** Moves a role along one straight segment at a time, at constant speed. */
export class RolePropertys extends Role_HandlerBase {
  private facing = FaceDir.Right;
  private change = Change_Type.No;
  private initialPoint: Point = new Vec2();
  private nowPosition = new Vec2();
  /** Always the centre of a cell. */
  private targetPosition = new Vec2();
  /** That of the latest walk. */
  private speed = 0;
  /** The segment being walked: its start, direction and length, and how much of it lies behind. */
  private move = { startPos: new Vec2(), direction: new Vec2(), tarDis: 0, nowDis: 0 };

  get FaceDir(): FaceDir {
    return this.facing;
  }

  /** Whether the role is walking up the screen more than across it. */
  get isWalkingAway(): boolean {
    const { x, y } = this.move.direction;
    return this.change === Change_Type.Changing && y > Math.abs(x) / 3;
  }

  get NowPosition(): Vec2 {
    return this.nowPosition;
  }

  get NowPoint(): Point {
    return ZqConst.Grid.GetGridPoint(this.nowPosition);
  }

  get TargetPoint(): Point {
    return ZqConst.Grid.GetGridPoint(this.targetPosition);
  }

  SetFaceDir(facing: FaceDir): void {
    this.facing = facing;
  }

  /** Puts the role on its first cell, to which `Reset` sends it back. */
  startAt(point: Point): void {
    this.initialPoint = point;
    this.targetPosition = cellCentre(point);
    this.arrive();
  }

  doAction({ type, point, speed }: RoleAction): void {
    if (FARM_ACTIONS.includes(type)) this.ImmeTo(point, false);
    if (type !== ActionType.Walk) return;
    this.speed = speed;
    this.WalkTo(point);
  }

  WalkTo(point: Point): void {
    this.targetPosition = cellCentre(point);
    const way = this.targetPosition.minus(this.nowPosition);
    this.facing = way.x > 0 ? FaceDir.Right : FaceDir.Left;
    this.move = { startPos: this.nowPosition, direction: way.normalized(), tarDis: way.length, nowDis: 0 };
    this.change = Change_Type.Changing;
  }

  /** Jumps at the next frame. */
  ImmeTo(point: Point, goesOn = true): void {
    this.targetPosition = cellCentre(point);
    this.facing = FaceDir.Right;
    this.change = goesOn ? Change_Type.Immedialy : Change_Type.ImmedialyNoNext;
  }

  Reset(): void {
    this.ImmeTo(this.initialPoint);
  }

  __FixedUpdate__(dt: number): void {
    const { change } = this;
    if (change === Change_Type.No) return;
    if (change === Change_Type.Changing && !this.advance(dt)) return;
    this.arrive();
    if (change !== Change_Type.ImmedialyNoNext) this.role.action.NextAction();
  }

  /** Tells whether the segment's end is reached. What a frame overshoots is not carried into the next segment. */
  private advance(dt: number): boolean {
    const { move } = this;
    move.nowDis += this.speed * dt;
    this.nowPosition = move.startPos.plus(move.direction.times(move.nowDis));
    this.role.roleItem.EmitLocalPosition(this.nowPosition);
    return move.nowDis >= move.tarDis;
  }

  private arrive(): void {
    this.nowPosition = this.targetPosition;
    this.role.roleItem.EmitPoint(this.NowPoint);
    this.change = Change_Type.No;
  }
}
