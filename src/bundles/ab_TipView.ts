/*
 * Bundles three tips: the general one, the unlock tip and the main task completion tip.
 */
import UnLockTipView from '@/core/unlock/UnLockTipView.prefab';
import { defineBundle } from '@/engine';
import MainTaskCompleteTipView from '@/game/mainui/task/chain/MainTaskCompleteTipView.prefab';
import TipView from '@/widgets/tip/TipView.prefab';

export default defineBundle({ MainTaskCompleteTipView, TipView, UnLockTipView });
