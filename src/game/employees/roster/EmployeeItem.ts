import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { Component } from '@/engine';
import type { Employee_RedPoint } from '../Employee_RedPoint';
import type { EmployeeInfo_Item } from '../EmployeeInfo_Item';
import type { EmployeeEntry } from '../EmployeeManager';

export interface EmployeeItemParts {
  readonly info_Item: EmployeeInfo_Item;
  readonly redPoint: Employee_RedPoint;
}

/** One cell of the roster. */
export class EmployeeItem extends Component<EmployeeItemParts> {
  private employee: EmployeeEntry | undefined;

  override onLoad(): void {
    this.parts.info_Item.RegisterClickFunction(this.onTap, this);
    listen(this, EventID.EMPLOYEE_INFO_UPDATE, this.onInfoUpdate);
  }

  SetEmployee(employee: EmployeeEntry): void {
    this.employee = employee;
    this.parts.info_Item.SetEmployeeInfo(employee);
    this.parts.redPoint.SetEmployeeSkillId(employee.info.id);
  }

  private onTap(): void {
    if (!this.employee) return;
    const { id } = this.employee.info;
    RedPointUtil.ClickNewEmployee(id);
    EventMgr.emit(EventID.EMPLOYEE_INFO_SHOW, { Params1: id });
  }

  private onInfoUpdate({ Params1 }: EventPayload<EventID.EMPLOYEE_INFO_UPDATE>): void {
    if (this.isRunning && this.employee?.info.id === Params1) this.parts.info_Item.SetEmployeeInfo(this.employee);
  }
}
