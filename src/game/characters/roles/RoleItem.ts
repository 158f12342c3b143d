/*
 * Draws a role without holding it: the view has just a key and a kind, and asks `findRole` for
 * live state, in each frame of the running game for the facing and in `PlayWalk` for the
 * direction. Clothes arrive by event, while positions and animations come as calls from the view's
 * owner. Each position also yields the value by which the view is sorted among the map's units.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import type { Point, Vec2 } from '@/engine';
import type { IMapSorting } from '@/game/map/IMapSorting';
import { ZqConst } from '@/game/map/ZqConst';
import { ZqCore } from '@/launcher/ZqCore';
import { UrlType } from '../avatar/Clothes_group_SpineData';
import type { Role_Cloth } from '../avatar/Role_Cloth';
import { RoleAnim } from '../avatar/RoleAnim';
import { RoleSpineAnimName } from '../avatar/RoleSpineAnimName';
import { findRole } from './findRole';
import { RoleItemType } from './RoleItemType';
import { cellCentre } from './walking';

/** A role's avatar on the map, sorted in depth with the units and turned the way its role faces. */
export class RoleItem extends RoleAnim implements IMapSorting {
  private roleKey = '';
  private kind = RoleItemType.OtherPlayer;
  private sortingValue = 0;

  get RoleID(): string {
    return this.roleKey;
  }

  get ID(): string {
    return this.roleKey;
  }

  get LocalPosition(): Vec2 {
    return this.node.position;
  }

  get SibilingIndex(): number {
    return this.sortingValue;
  }

  IsSortingValid(): boolean {
    return this.node.isValid;
  }

  override onLoad(): void {
    listen(this, EventID.Player_Change_Cloth, ({ Params1: roleId, Params2: cloth }) => {
      // Each view hears every change of clothes, and the key picks out its own.
      if (roleId === this.roleKey) this.SetRoleItemCloth(cloth);
    });
  }

  override update(): void {
    if (ZqCore.isGameRunning) this.SetDirIsRight(findRole(this.kind, this.roleKey)?.FaceRight);
  }

  setRoleID(roleId: string, kind: RoleItemType): void {
    this.roleKey = roleId;
    this.kind = kind;
    this.node.name = roleId;
  }

  updateCloth(cloth: Role_Cloth): void {
    this.SetRoleItemCloth(cloth);
  }

  SetRoleItemCloth(cloth: Role_Cloth, type = UrlType.Small): void {
    this.SetUrlType(type);
    void this.SetCloth(cloth);
  }

  /**
   * Takes a grid cell, where `SetLocalPosition` takes map units. It ends in that method, so the
   * sorting value is renewed either way.
   */
  SetPoint(point: Point): void {
    this.SetLocalPosition(cellCentre(point));
  }

  SetGridPosition(x: number, y: number): void {
    this.SetPoint({ x, y });
  }

  SetLocalPosition(position: Point): void {
    // The node's origin is between the feet, so y tells where the figure stands, and a lower place
    // gives a higher value: y = 120.4 gives the base minus 120, y = -50 the base plus 50.
    this.sortingValue = ZqConst.MapSiblingBaseIndex - Math.round(position.y);
    // The name changes with the sorting value, so a placed node can't be found by its bare key.
    this.node.name = `${this.roleKey}_${this.sortingValue}`;
    this.node.position = position;
  }

  SetItemSibling(index: number): void {
    this.node.setSiblingIndex(index);
  }

  SetSiblingTo0(): void {
    this.node.setSiblingIndex(0);
  }

  Dispose(): void {
    this.node.destroy();
  }

  PlayIdle(): void {
    this.playEntry(RoleSpineAnimName.idle);
  }

  /** Shows the figure from behind on its way up the screen, if all that it wears can be. */
  PlayWalk(): void {
    const { walk, walk_back } = RoleSpineAnimName;
    // Walking away needs an upward part above a third of the sideways part: direction (0.6, 0.8)
    // counts, as 0.8 > 0.2, but (0.96, 0.28) does not, as 0.28 < 0.32. The choice is made once per
    // call, so a turn shows only when `PlayWalk` is called again.
    const isAway = findRole(this.kind, this.roleKey)?.property.isWalkingAway && this.canPlay(walk_back);
    this.playEntry(isAway ? walk_back : walk);
  }

  PlayJiaoshui(): void {
    this.playEntry(RoleSpineAnimName.jiaoshui);
  }

  PlayZhongzhi(): void {
    // Here method and animation differ in name: planting plays `shifei`.
    this.playEntry(RoleSpineAnimName.shifei);
  }

  PlayShouhuo(): void {
    this.playEntry(RoleSpineAnimName.shouhuo);
  }

  PlayDongzuo1(): void {
    this.playEntry(RoleSpineAnimName.dongzuo1);
  }

  PlayDongzuo2(): void {
    this.playEntry(RoleSpineAnimName.dongzuo2);
  }
}
