/*
 * Offers the fitment view's prefab as the sole entry of a bundle.
 */
import { defineBundle } from '@/engine';
import FitmentView from '@/game/mapunits/deco/fitment/FitmentView.prefab';

export default defineBundle({ FitmentView });
