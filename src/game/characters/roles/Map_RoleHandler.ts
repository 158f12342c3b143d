/*
 * Turns role events into views on the map. The constructor builds the player's own view and then
 * subscribes. From then on, events bring roles in through `addAll`, which builds and lists a view,
 * and take them out through `removeRole`, while moves and animations find the view by its role
 * key. `MapItemRoot` is told of each view that comes or goes, and it answers with the sibling
 * index that puts a view at its depth.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { MapItemRoot } from '@/game/mapunits/MapItemRoot';
import { FO_NpcRole } from '../npc/FO_NpcRole';
import { FoNpcItem_Hanlder } from '../npc/FoNpcItem_Hanlder';
import { TS_NpcRole } from '../npc/TS_NpcRole';
import { TsNpcItem_Hanlder } from '../npc/TsNpcItem_Hanlder';
import { Player } from './Player';
import type { Role } from './Role';
import { SpineActionType } from './RoleAction';
import type { RoleItem } from './RoleItem';
import { RoleItem_TouchHandler } from './RoleItem_TouchHandler';
import { RoleItem_UserInfoHandler } from './RoleItem_UserInfoHandler';
import { RoleItemType } from './RoleItemType';

/**
 * `satisfies` demands an entry for each `SpineActionType` and a member of `RoleItem` as its value,
 * so a new action without a view method does not compile. `as const` keeps the literal names,
 * which lets the looked-up method be called.
 */
const PLAY_OPERATIONS = {
  [SpineActionType.Idle]: 'PlayIdle',
  [SpineActionType.Walk]: 'PlayWalk',
  [SpineActionType.Jiaoshui]: 'PlayJiaoshui',
  [SpineActionType.Shouhuo]: 'PlayShouhuo',
  [SpineActionType.Zhongzhi]: 'PlayZhongzhi',
  [SpineActionType.Dongzuo1]: 'PlayDongzuo1',
  [SpineActionType.Dongzuo2]: 'PlayDongzuo2',
} as const satisfies Record<SpineActionType, keyof RoleItem>;

/** Keeps one view on the map for each role: makes, moves, animates, sorts and removes it as the events say. */
export class Map_RoleHandler {
  readonly meRole: RoleItem;
  /** Every view but the own, by role key. */
  private readonly totalRoles = new Map<string, RoleItem>();
  /**
   * Those keys of `totalRoles` that belong to other players, so that `initCreateOtherRole` can
   * clear these views and leave employees and visitors standing.
   */
  private readonly otherPlayerKeys = new Set<string>();

  constructor(private readonly _mapItemRoot: MapItemRoot) {
    // The own view must exist before the handlers are registered, since they read `meRole` without
    // a check.
    this.meRole = this.createRoleItem(GameLogic.Modules.Player.me, RoleItemType.Me);
    this.onEvents();
  }

  getRoleItem(roleId: string): RoleItem | undefined {
    return roleId === this.meRole.RoleID ? this.meRole : this.totalRoles.get(roleId);
  }

  /** The views themselves go with the scene. */
  Release(): void {
    EventMgr.Instance.offTarget(this);
  }

  private onEvents(): void {
    EventMgr.on(EventID.MAP_ROLE_SIBLING_UPDATE, this.callRoleSibilingUpdate, this);
    EventMgr.on(EventID.MAP_ROLE_UPDATE_POSITION, this.OnRolePositionUpdate, this);
    EventMgr.on(EventID.MAP_ROLE_CHANGE_SPINEACTION, this.OnRoleSpineActionChange, this);
    EventMgr.on(EventID.MAP_ENTER_ROLE, this.OnEnterMap, this);
    EventMgr.on(EventID.MAP_LEAVE_ROLE, this.OnLeaveMap, this);
    EventMgr.on(EventID.PLAYER_ROLE_INIT_CREATE, this.initCreateOtherRole, this);
    // The arrow handlers also get `this` as their target, so that `offTarget` in `Release` takes
    // them off with the rest.
    EventMgr.on(EventID.EMPLOYEE_ROLE_INIT_CREATE, ({ Params1 }) => this.addAll(Params1, RoleItemType.Employee), this);
    EventMgr.on(EventID.FONPC_ROLE_INIT_CREATE, ({ Params1 }) => this.addAll(Params1, RoleItemType.FoNpc), this);
    EventMgr.on(EventID.TSNPC_ROLE_INIT_CREATE, ({ Params1 }) => this.addAll([Params1], RoleItemType.TsNpc), this);
    EventMgr.on(EventID.REMOVE_EMPLOYEE_ROLEITEM, ({ Params1 }) => this.removeRole(Params1), this);
    EventMgr.on(EventID.NPC_ROLE_DELETE, ({ Params1 }) => this.removeRole(Params1), this);
  }

  private callRoleSibilingUpdate(): void {
    for (const item of [this.meRole, ...this.totalRoles.values()]) this.refreshSibling(item);
  }

  private OnRolePositionUpdate(move: EventPayload<EventID.MAP_ROLE_UPDATE_POSITION>): void {
    const item = this.getRoleItem(move.Params1);
    if (!item) return;
    // With the flag set, the payload is a position in map units; without it, it is a grid cell,
    // and `SetPoint` uses that cell's centre. The sibling index is refreshed afterwards because
    // the depth follows from the new position.
    if (move.Params3) item.SetLocalPosition(move.Params2);
    else item.SetPoint(move.Params2);
    this.refreshSibling(item);
  }

  private OnRoleSpineActionChange({ Params1, Params2 }: EventPayload<EventID.MAP_ROLE_CHANGE_SPINEACTION>): void {
    // The table gives the name of a method: `Jiaoshui` gives 'PlayJiaoshui', which is then called
    // on the view with that key. An action outside the table or a role without a view is passed
    // over.
    const operation = PLAY_OPERATIONS[Params2];
    if (operation) this.getRoleItem(Params1)?.[operation]();
  }

  private OnEnterMap({ Params1: roleId }: EventPayload<EventID.MAP_ENTER_ROLE>): void {
    const player = GameLogic.Modules.Player.GetPlayerByRoleId(roleId);
    if (player) this.addAll([player], RoleItemType.OtherPlayer);
  }

  private OnLeaveMap({ Params1: userId }: EventPayload<EventID.MAP_LEAVE_ROLE>): void {
    // The event carries a user id, but views are listed by role key. The player is therefore
    // looked up, and the view removed, before `DeletePlayer` drops the record that links the two.
    const player = GameLogic.Modules.Player.GetPlayer(userId);
    if (!player) return;
    this.removeRole(player.RoleID);
    GameLogic.Modules.Player.DeletePlayer(userId);
  }

  /** The players have all been made anew, so the view of one who came in a moment ago would stand there for ever. */
  private initCreateOtherRole(): void {
    // `removeRole` deletes from this same set during the loop; a JavaScript set allows that and
    // still visits the remaining keys.
    for (const roleId of this.otherPlayerKeys) this.removeRole(roleId);
    this.addAll(GameLogic.Modules.Player.allPlayers, RoleItemType.OtherPlayer);
  }

  private addAll(roles: readonly Role[], kind: RoleItemType): void {
    for (const role of roles) {
      // `getRoleItem` answers for the own role too, so neither a list that contains it nor a role
      // announced twice makes a second view.
      if (this.getRoleItem(role.RoleID)) continue;
      this.totalRoles.set(role.RoleID, this.createRoleItem(role, kind));
      if (kind === RoleItemType.OtherPlayer) this.otherPlayerKeys.add(role.RoleID);
    }
  }

  private removeRole(roleId: string): void {
    // Looks in `totalRoles` rather than through `getRoleItem`, so the own view can't be removed
    // here, and a second removal of the same key does nothing.
    const item = this.totalRoles.get(roleId);
    if (!item) return;
    this.totalRoles.delete(roleId);
    this.otherPlayerKeys.delete(roleId);
    item.Dispose();
    this._mapItemRoot.OnLeaveMap(roleId);
  }

  private createRoleItem(role: Role, kind: RoleItemType): RoleItem {
    const item = GameLogic.Modules.Entity.mapOriHolder.ori_role();
    // The key goes in first because `SetPoint` writes it into the node's name. The position comes
    // before `AddRoleItem`, so the view already has its depth value when the root receives it.
    item.setRoleID(role.RoleID, kind);
    item.updateCloth(role.cloth);
    item.SetPoint(role.property.NowPoint);
    item.node.addComponent(RoleItem_TouchHandler).SetRoleID(role.RoleID, kind);
    this.AddLogicComponent(item, role);
    this._mapItemRoot.AddRoleItem(item);
    return item;
  }

  /**
   * Goes by the class of the role, not by its kind; a role of none of these classes gets no extra
   * component.
   */
  private AddLogicComponent({ node }: RoleItem, role: Role): void {
    if (role instanceof Player) node.addComponent(RoleItem_UserInfoHandler).SetUserInfo(role);
    else if (role instanceof FO_NpcRole) node.addComponent(FoNpcItem_Hanlder).SetFo(role);
    else if (role instanceof TS_NpcRole) node.addComponent(TsNpcItem_Hanlder).SetTs(role);
  }

  private refreshSibling(item: RoleItem): void {
    item.SetItemSibling(this._mapItemRoot.GetTargetNowSibling(item.RoleID));
  }
}
