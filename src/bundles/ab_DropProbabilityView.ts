/*
 * Makes the drop probability view available as a bundle of one prefab.
 */
import { defineBundle } from '@/engine';
import DropProbabilityView from '@/game/items/odds/DropProbabilityView.prefab';

export default defineBundle({ DropProbabilityView });
