/*
 * Declares the login view's bundle, its prefab coming from the launcher.
 */
import { defineBundle } from '@/engine';
import LoginView from '@/launcher/views/loading/LoginView.prefab';

export default defineBundle({ LoginView });
