import { defineBundle } from '@/engine';
import ActivityEnterView from '@/game/activity/list/ActivityEnterView.prefab';

export default defineBundle({ ActivityEnterView });
