/*
 * Keeps one figure per working employee, keyed by employee id, and passes the once-a-second check
 * on to their AIs. The figures share a single water count, which a restart sets anew and each use
 * lowers.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { RoleRoster } from '../roles/RoleRoster';
import { EmployeeRole } from './EmployeeRole';

const NOWHERE = { x: 55, y: 19 };

/** The figures of the working employees on one map, and the water that is left for them. */
export class Emp_Logic extends RoleRoster<EmployeeRole> {
  private _nowWater = 0;

  constructor() {
    super(NOWHERE);
  }

  get NowWater(): number {
    return this._nowWater;
  }

  /**
   * There is no floor here. The AI treats zero and below alike as dry, and idles instead of
   * watering.
   */
  DoUseWater(): void {
    this._nowWater--;
  }

  GetEmp(employeeId: number): EmployeeRole | undefined {
    return this.get(employeeId);
  }

  GetEmpRoleByRoleId(roleId: string): EmployeeRole | undefined {
    return this.GetRoleByRoleId(roleId);
  }

  initEmpRole(employeeIds: readonly number[]): void {
    const roles = employeeIds.map((id) => this.add(id, new EmployeeRole(id)));
    EventMgr.emit(EventID.EMPLOYEE_ROLE_INIT_CREATE, { Params1: roles });
  }

  /**
   * Ids without a figure are skipped, but the water is set even when the list is empty.
   */
  ReStartEmpAI(employeeIds: readonly number[], water: number): void {
    this._nowWater = water;
    for (const id of employeeIds) this.get(id)?.AI.ReStartAi();
  }

  CommandLoopCheck(): void {
    for (const { AI } of this.all) AI.LoopCheck();
  }

  /**
   * An unknown id ends quietly, without an event. Otherwise the role has left the roster and been
   * released before listeners hear of it.
   */
  RemoveEmpRole(employeeId: number): void {
    const role = this.remove(employeeId);
    if (!role) return;
    role.OnRelease();
    EventMgr.emit(EventID.REMOVE_EMPLOYEE_ROLEITEM, { Params1: role.RoleID });
  }
}
