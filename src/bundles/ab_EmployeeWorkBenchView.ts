/*
 * Bundles the employee workbench with the field assignment view and the flower selection view that
 * live in the same folder.
 */
import { defineBundle } from '@/engine';
import EmployeeWorkBenchView from '@/game/employees/bench/EmployeeWorkBenchView.prefab';
import FieldAssignmentView from '@/game/employees/bench/FieldAssignmentView.prefab';
import WorkBenchSelectFlowerView from '@/game/employees/bench/WorkBenchSelectFlowerView.prefab';

export default defineBundle({ EmployeeWorkBenchView, FieldAssignmentView, WorkBenchSelectFlowerView });
