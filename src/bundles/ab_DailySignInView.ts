/*
 * Declares the bundle for the daily sign-in view, a single prefab.
 */
import { defineBundle } from '@/engine';
import DailySignInView from '@/game/activity/signIn/DailySignInView.prefab';

export default defineBundle({ DailySignInView });
