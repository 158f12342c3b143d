/*
 * Defines a bundle with the flower cultivation view from the farm.
 */
import { defineBundle } from '@/engine';
import FlowerCultivateView from '@/game/farm/cultivate/FlowerCultivateView.prefab';

export default defineBundle({ FlowerCultivateView });
