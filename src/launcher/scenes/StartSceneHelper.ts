import type { Node } from '@/engine';
import { LauncherSceneData } from './LauncherSceneData';
import { SceneBase } from './SceneBase';
import { SceneHelperBase } from './SceneHelperBase';

/** The scene helper in charge until the game logic takes over. */
export class StartSceneHelper extends SceneHelperBase {
  /** Adopts the launcher scene, which the entry code ran before any helper existed. */
  async StartUpInitLauncher(scene: Node): Promise<void> {
    const data = new LauncherSceneData();
    const root = scene.findComponent(SceneBase<unknown>);
    this.SetSceneData(data, root);
    data.beforeLoadScene(scene);
    await data.afterLoadScene();
    root?.__beforeEnterScene(() => {});
  }
}
