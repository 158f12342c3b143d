/*
 * Puts the cultivation cost tip in a bundle of its own.
 */
import { defineBundle } from '@/engine';
import CultivateConsumeTipView from '@/game/farm/cultivate/CultivateConsumeTipView.prefab';

export default defineBundle({ CultivateConsumeTipView });
