/*
 * Bundles the growth path view with the action-open tip, which comes from core.
 */
import ActionOpenTipView from '@/core/unlock/ActionOpenTipView.prefab';
import { defineBundle } from '@/engine';
import GrowPathView from '@/game/mainui/level/growPath/GrowPathView.prefab';

export default defineBundle({ GrowPathView, ActionOpenTipView });
