/*
 * Builds the main map scene from the shared mapScene function, with MainUIRoot as its UI root.
 */
import { defineBundle, prefab } from '@/engine';
import { MainUIRoot } from '@/game/mainui/MainUIRoot';
import { MapScene } from '@/game/map/scene/MapScene';
import { mapScene } from '@/game/map/scene/MapScene.prefab';
import { ZqCore } from '@/launcher/ZqCore';

export default defineBundle({
  MapScene: prefab(() => {
    const scene = mapScene(MapScene, MainUIRoot);
    // GM may be unset; the scene is then returned without test nodes.
    ZqCore.GM?.addTestNodes(scene);
    return scene;
  }),
});
