/*
 * Declares the bundle that holds the launcher scene's prefab.
 */
import { defineBundle } from '@/engine';
import LauncherScene from '@/launcher/scenes/LauncherScene.prefab';

export default defineBundle({ LauncherScene });
