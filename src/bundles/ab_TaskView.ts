/*
 * Bundles the three task views: the main chain, the daily tasks and the seven-day tasks.
 */
import { defineBundle } from '@/engine';
import MainTaskView from '@/game/mainui/task/chain/MainTaskView.prefab';
import TaskView from '@/game/mainui/task/daily/TaskView.prefab';
import SevenDayTaskView from '@/game/mainui/task/sevenDay/SevenDayTaskView.prefab';

export default defineBundle({ SevenDayTaskView, TaskView, MainTaskView });
