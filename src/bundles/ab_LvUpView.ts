/*
 * Puts the level-up view in a bundle with no other entries.
 */
import { defineBundle } from '@/engine';
import LvUpView from '@/game/mainui/level/levelUp/LvUpView.prefab';

export default defineBundle({ LvUpView });
