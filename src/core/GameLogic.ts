import { Singleton } from '@/base/Singleton';
import type { GameSceneHelper } from '@/game/map/GameSceneHelper';
import { GameCtrl } from '@/launcher/GameCtrl';
import type { GameLogicRoot, ItemAnalytics } from '@/launcher/slots';
import type { GameLoading } from '@/launcher/views/loading/GameLoading';
import { ZqCore } from '@/launcher/ZqCore';
import type { GameModules } from './modules/createModules';

/** What the bundle hands in. Nearly every game file imports `GameLogic`, so it may import none of them. */
export interface GameLogicParts {
  readonly analytics: ItemAnalytics;
  createSceneHelper(): GameSceneHelper;
  /** Runs the loading sequence. */
  load(loading: GameLoading): void;
}

/** The root of the game logic: the launcher drives it, and all game code reaches the modules through it. */
export class GameLogic extends Singleton implements GameLogicRoot {
  /** From the end of a map entry to the next change of scene. */
  isEnterMap = false;
  /** Set by the loading sequence, once the start tables are there. */
  ModuleManager: GameModules | undefined;

  private parts: GameLogicParts | undefined;
  private sceneHelper: GameSceneHelper | undefined;

  static get Instance(): GameLogic {
    return GameLogic.GetInstance();
  }

  static get Modules(): GameModules {
    const modules = GameLogic.Instance.ModuleManager;
    if (!modules) throw new Error('The game modules do not exist yet');
    return modules;
  }

  get SceneHelper(): GameSceneHelper {
    this.sceneHelper ??= this.installed.createSceneHelper();
    return this.sceneHelper;
  }

  Init(parts: GameLogicParts): void {
    this.parts = parts;
    ZqCore.SetGameLogic(this);
    ZqCore.TAUtil = parts.analytics;
  }

  /** Takes over from the launcher, whose scene becomes the one that the first map replaces. */
  SetGameLoadHandler(loading: GameLoading): void {
    const { CurrentSceneData, CurrentSceneRoot } = ZqCore.StartScenesHelper;
    ZqCore.isInitGameLogic = true;
    this.SceneHelper.SetSceneData(CurrentSceneData, CurrentSceneRoot);
    ZqCore.watch.Watch('SetGameLoadHandler');
    this.installed.load(loading);
  }

  fixedUpdate(dt: number): void {
    this.ModuleManager?.CallModule_Update(dt);
  }

  second_loop(): void {
    this.ModuleManager?.CallModule_SecondLoop();
  }

  CallModuleEnterMap(): void {
    GameCtrl.Instance.heartbeat_start();
    this.ModuleManager?.CallModule_OnEnterMap();
    this.isEnterMap = true;
  }

  CallModuleQuitMap(): void {
    GameCtrl.Instance.heartbeat_stop();
    this.ModuleManager?.CallModule_OnQuitMap();
    this.isEnterMap = false;
  }

  private get installed(): GameLogicParts {
    if (!this.parts) throw new Error('The bundle cb_gamelogic is not open');
    return this.parts;
  }
}
