/*
 * Holds the HasFlowerVaseView prefab alone, under that same name.
 */
import { defineBundle } from '@/engine';
import HasFlowerVaseView from '@/game/flowers/vase/HasFlowerVaseView.prefab';

export default defineBundle({ HasFlowerVaseView });
