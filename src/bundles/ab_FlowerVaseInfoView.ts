/*
 * Places the vase info view in a bundle separate from HasFlowerVaseView.
 */
import { defineBundle } from '@/engine';
import FlowerVaseInfoView from '@/game/flowers/vase/FlowerVaseInfoView.prefab';

export default defineBundle({ FlowerVaseInfoView });
