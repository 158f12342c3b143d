/*
 * Declares a bundle whose one entry is keyed FlowerWishView, not FlowerWish.
 */
import { defineBundle } from '@/engine';
import FlowerWishView from '@/game/activity/draws/pools/FlowerWishView.prefab';

export default defineBundle({ FlowerWishView });
