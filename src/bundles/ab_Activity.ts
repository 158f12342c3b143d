/*
 * Gathers the prefabs of the activity screens, from draws and the activity list to solo and
 * multiple teams, together with two from the purchase folder. The imports are static, so the first
 * request for this bundle brings in all of them at once.
 */
import { defineBundle } from '@/engine';
import LimitCardFaceView from '@/game/activity/draws/popup/LimitCardFaceView.prefab';
import ActivityCrazyGachaView from '@/game/activity/freeDraws/ActivityCrazyGachaView.prefab';
import ActivityEnterView from '@/game/activity/list/ActivityEnterView.prefab';
import ActivityWinRealFlowerView from '@/game/activity/realFlower/ActivityWinRealFlowerView.prefab';
import SoloTeamView from '@/game/activity/soloTeam/SoloTeamView.prefab';
import MultipleTeamFriendGiftView from '@/game/activity/teams/gift/MultipleTeamFriendGiftView.prefab';
import MultipleTeamView from '@/game/activity/teams/houses/MultipleTeamView.prefab';
import MultipleTeamJoinView from '@/game/activity/teams/join/MultipleTeamJoinView.prefab';
import MultipleTeamLotteryView from '@/game/activity/teams/turntable/MultipleTeamLotteryView.prefab';
import ActivityShopView from '@/game/purchase/recharge/ActivityShopView.prefab';
import TriggerGiftView from '@/game/purchase/triggerGift/TriggerGiftView.prefab';

/**
 * The shorthand makes each import's name the key of its prefab, so renaming an import also changes
 * the key.
 */
export default defineBundle({
  ActivityCrazyGachaView,
  ActivityEnterView,
  ActivityShopView,
  ActivityWinRealFlowerView,
  LimitCardFaceView,
  MultipleTeamFriendGiftView,
  MultipleTeamJoinView,
  MultipleTeamLotteryView,
  MultipleTeamView,
  SoloTeamView,
  TriggerGiftView,
});
