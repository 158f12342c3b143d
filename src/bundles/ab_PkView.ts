/*
 * Provides the battle view of the PvE part as one prefab.
 */
import { defineBundle } from '@/engine';
import PkView from '@/game/pve/battle/PkView.prefab';

export default defineBundle({ PkView });
