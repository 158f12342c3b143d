/*
 * Bundles the flower selling view together with its speed-up tip.
 */
import { defineBundle } from '@/engine';
import FlowerSellSpeedUpTipView from '@/game/shop/sell/FlowerSellSpeedUpTipView.prefab';
import FlowerSellView from '@/game/shop/sell/FlowerSellView.prefab';

export default defineBundle({ FlowerSellSpeedUpTipView, FlowerSellView });
