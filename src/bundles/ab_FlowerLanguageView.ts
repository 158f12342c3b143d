/*
 * Packs the flower language view by itself, keyed by its import name.
 */
import { defineBundle } from '@/engine';
import FlowerLanguageView from '@/game/flowers/info/language/FlowerLanguageView.prefab';

export default defineBundle({ FlowerLanguageView });
