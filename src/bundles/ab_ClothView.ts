/*
 * Puts the dress-up view in a bundle of its own.
 */
import { defineBundle } from '@/engine';
import ClothView from '@/game/characters/dressup/ClothView.prefab';

export default defineBundle({ ClothView });
