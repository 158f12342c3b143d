import { defineBundle } from '@/engine';
import EmployeeWorkBenchView from '@/game/employees/bench/EmployeeWorkBenchView.prefab';

export default defineBundle({ EmployeeWorkBenchView });
