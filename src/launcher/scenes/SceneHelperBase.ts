import { completed, type Progress } from '@/base/Completion';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { ResLoader } from '@/base/ResLoader';
import { director, type Node, type Prefab } from '@/engine';
import { FailureText, withRetry } from '@/ui/FailureMessage';
import { UIManager } from '@/ui/UIManager';
import { GameCtrl, GameState } from '../GameCtrl';
import { ZqCore } from '../ZqCore';
import { type AnyScene, SceneBase } from './SceneBase';
import type { SceneDataBase } from './SceneDataBase';

/** A scene that is loaded and waits to be run. */
export interface PreloadedScene {
  readonly sceneData: SceneDataBase;
  readonly sceneAsset: Prefab;
}

export type OnSceneSwitched = (data: SceneDataBase) => void;

/** The scene between two maps; the curtain stays shut over it. */
const TRANSIT_SCENE = 'MapChange';

/**
 * Switches scenes: loads one, runs it, releases the one before, enters its root and signals the end. A scene that
 * cannot be loaded brings up the failure message, and the switch goes on when a retry succeeds.
 */
export class SceneHelperBase {
  /** Set before a switch; runs once, when the new root has entered. A promise that it returns is waited for. */
  protected completeAction: ((data: SceneDataBase) => unknown) | undefined;

  private readonly sceneLoader = new ResLoader();
  private sceneData: SceneDataBase | undefined;
  private sceneRoot: AnyScene | undefined;
  private sceneAsset: Prefab | undefined;

  get CurrentSceneData(): SceneDataBase | undefined {
    return this.sceneData;
  }

  get CurrentSceneRoot(): AnyScene | undefined {
    return this.sceneRoot;
  }

  get CurrentScene(): Prefab | undefined {
    return this.sceneAsset;
  }

  get Loader(): ResLoader {
    if (!this.sceneData) throw new Error('There is no current scene to load for');
    return this.sceneData.Loader;
  }

  /** Adopts a scene that already runs. */
  SetSceneData(data: SceneDataBase | undefined, root: AnyScene | undefined): void {
    this.sceneData = data;
    this.sceneRoot = root;
  }

  /** `done` runs once the scene has started, before the previous one is released and the new root enters. */
  loadRunScene(data: SceneDataBase, done?: OnSceneSwitched, progress?: Progress): void {
    this.handleBeforeChangeScene();
    this.preloadScene(data, (loaded) => void this.run(loaded, done, (previous) => previous.__release()), progress);
  }

  preloadScene(sceneData: SceneDataBase, done: (loaded: PreloadedScene) => void, progress?: Progress): void {
    const load = () =>
      completed<Prefab>((onLoaded) => this.sceneLoader.loadScene(sceneData.SceneLoadPath, onLoaded, progress));
    void withRetry(FailureText.Load, load).then((sceneAsset) => done({ sceneData, sceneAsset }));
  }

  /** The road out of the launcher. The previous scene's loader is left to the helper that it was adopted from. */
  RunPreloadScene(loaded: PreloadedScene, done?: OnSceneSwitched): void {
    this.handleBeforeChangeScene();
    void this.run(loaded, done, (previous) => previous.release());
  }

  Release(): void {
    this.sceneData?.__release();
    this.sceneRoot?.release();
    this.SetSceneData(undefined, undefined);
  }

  showLoadingScene(): void {}

  protected handleBeforeChangeScene(): void {
    ZqCore.watch.Watch('handleBeforeChangeScene:');
    if (GameCtrl.Instance.State === GameState.None) return;
    UIManager.Instance.CloseAllViewsImmedia();
    ZqCore.GameLogic?.CallModuleQuitMap();
  }

  protected handleChangeSceneDone(): void {
    ZqCore.watch.Watch('handleChangeSceneDone:');
  }

  private async run(
    loaded: PreloadedScene,
    done: OnSceneSwitched | undefined,
    releaseData: OnSceneSwitched,
  ): Promise<void> {
    const { sceneData: previousData, sceneRoot: previousRoot } = this;
    const { sceneData: data, sceneAsset } = loaded;
    this.sceneData = data;
    this.sceneAsset = sceneAsset;
    const scene = sceneAsset.create();
    director.runScene(scene, () => data.beforeLoadScene(scene));
    await data.afterLoadScene(scene);

    done?.(data);
    if (previousData) {
      this.sceneLoader.releaseAsset(previousData.SceneLoadPath);
      releaseData(previousData);
      previousRoot?.release();
    }
    this.handleChangeSceneDone();
    this._OnStartSceneRootInit(scene, data);
  }

  private _OnStartSceneRootInit(scene: Node, data: SceneDataBase): void {
    const finish = () => void this.__SceneInitDone(data);
    const root = scene.findComponent(SceneBase<unknown>);
    if (!root) {
      Logger.Error(scene.name, '没挂载脚本');
      finish();
      return;
    }
    this.sceneRoot = root;
    ZqCore.watch.Watch('_OnStartSceneRootInit:');
    root.__SetSceneData(data);
    root.__beforeEnterScene(finish);
  }

  private async __SceneInitDone(data: SceneDataBase): Promise<void> {
    ZqCore.watch.Watch('__SceneInitDone:');
    // Taken first: the action may well set the next switch's.
    const action = this.completeAction;
    this.completeAction = undefined;
    await action?.(data);
    if (data.sceneName !== TRANSIT_SCENE) EventMgr.emit(EventID.SWITCH_SCENE_CALLOPEN);
  }
}
