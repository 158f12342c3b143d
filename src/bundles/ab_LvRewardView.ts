/*
 * Passes lvRewardPrefabs on whole, so that map decides the bundle's keys.
 */
import { defineBundle } from '@/engine';
import { lvRewardPrefabs } from '@/game/mainui/level/lvReward/LvRewardView.prefab';

export default defineBundle(lvRewardPrefabs);
