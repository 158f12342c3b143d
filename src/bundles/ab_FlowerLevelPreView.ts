/*
 * Supplies the flower level preview as a bundle of one prefab.
 */
import { defineBundle } from '@/engine';
import FlowerLevelPreView from '@/game/flowers/info/level/FlowerLevelPreView.prefab';

export default defineBundle({ FlowerLevelPreView });
