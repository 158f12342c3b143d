/*
 * Collects the employee views: roster, detail, break tip, tale and reveal. Each prefab is keyed by
 * its import name, so renaming an import also renames the bundle entry.
 */
import { defineBundle } from '@/engine';
import EmployeeInfoView from '@/game/employees/detail/EmployeeInfoView.prefab';
import EmployeeBreakTipView from '@/game/employees/gifts/EmployeeBreakTipView.prefab';
import EmployeeGetView from '@/game/employees/reveal/EmployeeGetView.prefab';
import EmployeeView from '@/game/employees/roster/EmployeeView.prefab';
import EmployeeTaleView from '@/game/employees/tales/EmployeeTaleView.prefab';

export default defineBundle({
  EmployeeView,
  EmployeeInfoView,
  EmployeeBreakTipView,
  EmployeeTaleView,
  EmployeeGetView,
});
