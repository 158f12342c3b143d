import { defineBundle } from '@/engine';
import LimitCardFaceView from '@/game/activity/draws/popup/LimitCardFaceView.prefab';
import ActivityCrazyGachaView from '@/game/activity/freeDraws/ActivityCrazyGachaView.prefab';
import ActivityEnterView from '@/game/activity/list/ActivityEnterView.prefab';
import ActivityWinRealFlowerView from '@/game/activity/realFlower/ActivityWinRealFlowerView.prefab';

export default defineBundle({
  ActivityCrazyGachaView,
  ActivityEnterView,
  ActivityWinRealFlowerView,
  LimitCardFaceView,
});
