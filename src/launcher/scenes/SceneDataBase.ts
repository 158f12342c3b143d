import { ResLoader } from '@/base/ResLoader';
import type { Node } from '@/engine';

/** Names a scene, and owns what lives exactly as long as it does. */
export abstract class SceneDataBase {
  abstract readonly bundleName: string;
  abstract readonly sceneName: string;
  /** Gives everything back when the scene is left. */
  readonly Loader = new ResLoader();

  get SceneLoadPath(): string {
    return `${this.bundleName}#${this.sceneName}`;
  }

  /** The scene is built, and about to start. */
  beforeLoadScene(_scene: Node): void {}

  /** The scene has started; the switch waits for this. */
  async afterLoadScene(_scene: Node): Promise<unknown> {
    return undefined;
  }

  /** May run twice. */
  release(): void {}

  __release(): void {
    this.Loader.releaseAll();
    this.release();
  }
}
