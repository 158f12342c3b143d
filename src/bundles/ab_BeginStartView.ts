/*
 * Puts the launcher's start view in a bundle of its own.
 */
import { defineBundle } from '@/engine';
import BeginStartView from '@/launcher/views/start/BeginStartView.prefab';

export default defineBundle({ BeginStartView });
