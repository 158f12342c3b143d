/*
 * Gives the flower arrangement info view a separate one-entry bundle.
 */
import { defineBundle } from '@/engine';
import FlowerArtInfoView from '@/game/flowers/arrangement/FlowerArtInfoView.prefab';

export default defineBundle({ FlowerArtInfoView });
