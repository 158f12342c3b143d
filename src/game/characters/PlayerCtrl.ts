import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { type Point, Vec2 } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';
import type { Role_Cloth } from './avatar/Role_Cloth';
import type { HomeUserData } from './home/HomeData';
import { Player } from './roles/Player';
import { RoleRoster } from './roles/RoleRoster';
import { cellCentre } from './roles/walking';

/** Ways off the common starting point, in cells: to the right on the screen, to the left, and so on. None is a field. */
const ASIDE: readonly Point[] = [
  { x: 2, y: 2 },
  { x: -2, y: -2 },
  { x: 4, y: 0 },
  { x: 0, y: -4 },
  { x: -4, y: 0 },
];

/** The players on the shown map. They all go when the map is left. */
export class PlayerCtrl extends ModuleManagerBase {
  private own: Player | undefined;
  private readonly others = new RoleRoster<Player>(ZqConst.Role.Start_Stand_Grid);

  static get Instance(): PlayerCtrl {
    return PlayerCtrl.GetInstance();
  }

  /** Where every player starts. */
  get meStatrPoint(): Point {
    return GameLogic.Modules.Home.IsInGuild ? ZqConst.Role.Start_Stand_Grid_Guild : ZqConst.Role.Start_Stand_Grid;
  }

  /** Made on first use on each map. */
  get me(): Player {
    this.own ??= new Player(GameLogic.Modules.User.UserID);
    return this.own;
  }

  /** The others, in the order of their arrival. */
  get allPlayers(): Player[] {
    return this.others.all;
  }

  /**
   * Who comes to others would stand on top of them, and so makes room, as by a tap. Whoever has gone somewhere already
   * is left alone.
   */
  stepAside(): void {
    this.leaveFurniture();
    const { Home } = GameLogic.Modules;
    const others = Home.HomeData.JoinUsers;
    const start = this.meStatrPoint;
    if (others.length === 0 || !this.me.property.NowPosition.equals(cellCentre(start))) return;
    // A straight way has two points. Round a fence it would be no step aside.
    const isFree = (cell: Vec2) =>
      !others.some(({ point }) => cell.equals(point)) && Home.FindPath(start, cell).length === 2;
    // Several who come at once don't know yet where the others go, but they count differently many.
    const ways = [...ASIDE.slice(others.length - 1), ...ASIDE];
    const cell = ways.map((way) => Vec2.from(start).plus(way)).find(isFree);
    if (cell) EventMgr.emit(EventID.MAP_MOVE_ROLE, { Params1: this.me.playerId, Params2: cell, Params3: true });
  }

  /** Furniture can shut the own avatar in, which then goes back to where it came in, or beside that. */
  leaveFurniture(): void {
    const { own } = this;
    const canWalk = (cell: Point) => GameLogic.Modules.Home.isPointAlive(cell).isAlive;
    if (!own || canWalk(own.action.goal)) return;
    const start = Vec2.from(this.meStatrPoint);
    const exit = [start, ...ASIDE.map((way) => start.plus(way))].find(canWalk);
    if (!exit) return;
    // Whoever was only on the way there can walk back.
    EventMgr.emit(EventID.MAP_MOVE_ROLE, { Params1: own.playerId, Params2: exit, Params3: true });
    if (!canWalk(own.property.NowPoint)) own.property.ImmeTo(exit);
  }

  override __OnQuitMap__(): void {
    this.own?.Dispose();
    this.own = undefined;
    this.others.Release();
  }

  override __FixedUpdate__(dt: number): void {
    this.own?.__FixedUpdate__(dt);
    this.others.__FixedUpdate__(dt);
  }

  /** Replaces all the other players. */
  initAllOther(users: readonly Pick<HomeUserData, 'userid'>[]): void {
    this.others.Release();
    for (const { userid } of users) this.CreatePlayer(userid);
  }

  CreatePlayer(userId: number): Player {
    this.DeletePlayer(userId);
    return this.others.add(userId, new Player(userId));
  }

  DeletePlayer(userId: number): void {
    this.others.remove(userId)?.Dispose();
  }

  /** Finds the others only. */
  GetPlayer(userId: number): Player | undefined {
    return this.others.get(userId);
  }

  GetPlayerByRoleId(roleId: string): Player | undefined {
    return roleId === this.own?.RoleID ? this.own : this.others.GetRoleByRoleId(roleId);
  }

  getCloth(roleId: string): Role_Cloth | undefined {
    return this.GetPlayerByRoleId(roleId)?.cloth;
  }

  getRolePoint(roleId: string): Point {
    return roleId === this.own?.RoleID ? this.own.property.NowPoint : this.others.getRolePoint(roleId);
  }

  isFaceRight(roleId: string): boolean {
    return this.GetPlayerByRoleId(roleId)?.FaceRight ?? false;
  }

  /** Opens another player's card. */
  ShowUserInfoByRoleId(roleId: string): void {
    const player = this.others.GetRoleByRoleId(roleId);
    if (player) GameLogic.Modules.User.ShowUserInfo(player.playerId);
  }
}
