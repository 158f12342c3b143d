/*
 * Bundles the bag prefab with the item tip for fusion.
 */
import { defineBundle } from '@/engine';
import BagView from '@/game/items/bag/BagView.prefab';
import PropFusionItemTipView from '@/game/items/fusion/PropFusionItemTipView.prefab';

export default defineBundle({ BagView, PropFusionItemTipView });
