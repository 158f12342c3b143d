/*
 * Keeps the first-charge gift view in a bundle of its own.
 */
import { defineBundle } from '@/engine';
import FirstChargeGiftView from '@/game/purchase/firstCharge/FirstChargeGiftView.prefab';

export default defineBundle({ FirstChargeGiftView });
