/*
 * Bundles the ranking view with the view of its rewards.
 */
import { defineBundle } from '@/engine';
import RankingView from '@/game/mainui/rank/ranking/RankingView.prefab';
import RankRewardView from '@/game/mainui/rank/reward/RankRewardView.prefab';

export default defineBundle({ RankRewardView, RankingView });
