import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Child, nodeOf } from '@/engine';
import { redDot } from '@/widgets/kit';
import { Employee_RedPoint, type EmployeeBadgeKind } from './Employee_RedPoint';

/** Puts a dot on the top right corner of its host, shown while any of the kinds holds. */
export function employeeBadge(host: Child, ...typeList: readonly EmployeeBadgeKind[]): Employee_RedPoint {
  const badge = redDot().addComponent(Employee_RedPoint, { ID: RedpointID.RD_Employee, typeList });
  nodeOf(host).add(badge.node);
  return badge;
}
