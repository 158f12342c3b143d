/*
 * Exposes the view from the prosperity folder as a one-prefab bundle.
 */
import { defineBundle } from '@/engine';
import FightingUpView from '@/game/player/prosperity/FightingUpView.prefab';

export default defineBundle({ FightingUpView });
