/*
 * Puts the recharge view in a bundle of its own.
 */
import { defineBundle } from '@/engine';
import ChargeView from '@/game/purchase/recharge/ChargeView.prefab';

export default defineBundle({ ChargeView });
