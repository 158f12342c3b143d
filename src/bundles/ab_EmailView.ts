/*
 * Wraps the mail view's prefab as a bundle with one entry.
 */
import { defineBundle } from '@/engine';
import EmailView from '@/game/social/mail/EmailView.prefab';

export default defineBundle({ EmailView });
