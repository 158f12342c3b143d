import { Logger } from '@/base/Logger';
import { Component } from '@/engine';
import type { SceneDataBase } from './SceneDataBase';

export type AnyScene = SceneBase<unknown>;

/** The component that acts as a scene's root and runs its entry. `Data` is the scene data that names this scene. */
export class SceneBase<Parts = void, Data extends SceneDataBase = SceneDataBase> extends Component<Parts> {
  private sceneData: Data | undefined;

  GetSceneData(): Data | undefined {
    if (!this.sceneData) Logger.Error('Scene data is not set.');
    return this.sceneData;
  }

  /** Call `done` when the scene is ready to be seen. */
  OnEnterScene(done: () => void): void {
    done();
  }

  /** The switch is complete and the curtain is open. */
  OnEnterSceneFinish(): void {}

  /** Runs after the next scene has started, when this one's nodes are gone. May run twice. */
  release(): void {}

  // For the scene helper alone

  __SetSceneData(data: Data): void {
    this.sceneData = data;
  }

  __beforeEnterScene(done: () => void): void {
    this.OnEnterScene(done);
  }

  __release(): void {
    this.sceneData = undefined;
    this.release();
  }
}
