import type { Point } from '@/engine';
import type { Role_Cloth } from '../avatar/Role_Cloth';
import type { Role } from './Role';

/** The roles of one kind in the order of their arrival, found by their owner's id for them or by their role key. */
export class RoleRoster<R extends Role> {
  private readonly byId = new Map<number, R>();
  private readonly byRoleId = new Map<string, R>();

  /** `nowhere` is the cell answered for a role key that is not listed. */
  constructor(private readonly nowhere: Point) {}

  get all(): R[] {
    return [...this.byId.values()];
  }

  get(id: number): R | undefined {
    return this.byId.get(id);
  }

  GetRoleByRoleId(roleId: string): R | undefined {
    return this.byRoleId.get(roleId);
  }

  getCloth(roleId: string): Role_Cloth | undefined {
    return this.byRoleId.get(roleId)?.cloth;
  }

  getRolePoint(roleId: string): Point {
    return this.byRoleId.get(roleId)?.property.NowPoint ?? this.nowhere;
  }

  add(id: number, role: R): R {
    this.remove(id);
    this.byId.set(id, role);
    this.byRoleId.set(role.RoleID, role);
    return role;
  }

  /** Gives the role that was listed. */
  remove(id: number): R | undefined {
    const role = this.byId.get(id);
    this.byId.delete(id);
    if (role) this.byRoleId.delete(role.RoleID);
    return role;
  }

  __FixedUpdate__(dt: number): void {
    for (const role of this.byId.values()) role.__FixedUpdate__(dt);
  }

  Release(): void {
    for (const role of this.byId.values()) role.OnRelease();
    this.byId.clear();
    this.byRoleId.clear();
  }
}
