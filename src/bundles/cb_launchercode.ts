/*
 * Hands the launcher its scene helper and start function when the bundle opens. Opening does not
 * start anything itself; that waits until begin is called.
 */
import { Logger } from '@/base/Logger';
import { defineBundle, director } from '@/engine';
import { StartSceneHelper } from '@/launcher/scenes/StartSceneHelper';
import { LauncherInitHandler } from '@/launcher/startup/LauncherInitHandler';
import { ZqCore } from '@/launcher/ZqCore';

function begin(): void {
  // Without a current scene this does nothing, and no later retry is arranged.
  if (director.scene) void new LauncherInitHandler(director.scene).onBegin();
}

function onOpen(): void {
  ZqCore.SetLauncher({ scenes: new StartSceneHelper(), begin });
  Logger.info('launcherCode ok');
}

export default defineBundle({}, { onOpen });
