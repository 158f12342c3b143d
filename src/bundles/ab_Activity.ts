import { defineBundle } from '@/engine';
import LimitCardFaceView from '@/game/activity/draws/popup/LimitCardFaceView.prefab';
import ActivityCrazyGachaView from '@/game/activity/freeDraws/ActivityCrazyGachaView.prefab';
import ActivityEnterView from '@/game/activity/list/ActivityEnterView.prefab';
import ActivityWinRealFlowerView from '@/game/activity/realFlower/ActivityWinRealFlowerView.prefab';
import ActivityShopView from '@/game/purchase/recharge/ActivityShopView.prefab';
import TriggerGiftView from '@/game/purchase/triggerGift/TriggerGiftView.prefab';

export default defineBundle({
  ActivityCrazyGachaView,
  ActivityEnterView,
  ActivityShopView,
  ActivityWinRealFlowerView,
  LimitCardFaceView,
  TriggerGiftView,
});
