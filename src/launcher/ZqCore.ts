import { Logger } from '@/base/Logger';
import { PlatformInfo } from '@/base/PlatformInfo';
import type { ResLoader } from '@/base/ResLoader';
import { TimerManager } from '@/base/TimerManager';
import { NetCtrl } from '@/net/NetCtrl';
import { MODULE_GM } from './buildDefines';
import { GameCtrl } from './GameCtrl';
import { ProjectInfo } from './ProjectInfo';
import type { SceneHelperBase } from './scenes/SceneHelperBase';
import type { StartSceneHelper } from './scenes/StartSceneHelper';
import type { DeveloperConsole, GameLogicRoot, ItemAnalytics, LauncherRoot, MapViewer } from './slots';
import { ZqWatch } from './ZqWatch';

/** The facade through which the launcher and the game logic reach the shared services, and each other. */
export class ZqCore {
  static GM: DeveloperConsole | undefined;
  static ZqEditor: MapViewer | undefined;
  static TAUtil: ItemAnalytics | undefined;

  private static launcherRoot: LauncherRoot | undefined;
  private static gameLogicRoot: GameLogicRoot | undefined;
  private static hasStarted = false;
  private static isGameLogicInCharge = false;
  private static projectInfo: ProjectInfo | undefined;
  private static platformInfo: PlatformInfo | undefined;
  private static stopwatch: ZqWatch | undefined;

  // Log shortcuts. The numbers are stack depths, which make a line name the shortcut's caller.

  static Info(message: unknown, title?: string): void {
    Logger.info(message, title, 6);
  }

  /** Traces the guide and the tutorial. */
  static violet(message: unknown, title?: string): void {
    Logger.violet(message, title, 5);
  }

  static gray(message: unknown, title?: string): void {
    Logger.gray(message, title, 5);
  }

  static todo(message: unknown, title = 'todo:'): void {
    Logger.Todo(message, title, 6);
  }

  // Services

  static get net(): NetCtrl {
    return NetCtrl.Instance;
  }

  static get timer(): TimerManager {
    return TimerManager.Instance;
  }

  /** The server's time in whole seconds. */
  static get now(): number {
    return ZqCore.timer.getServerTime();
  }

  /** Holds its assets until the current scene is left. */
  static get CurrentLoader(): ResLoader {
    return ZqCore.Scenes.Loader;
  }

  /** Holds its assets for the whole run. */
  static get globalLoader(): ResLoader {
    return GameCtrl.Instance.resLoader;
  }

  /** The launcher's scene helper until the game logic has taken over, then the game's. */
  static get Scenes(): SceneHelperBase {
    const logic = ZqCore.isGameLogicInCharge ? ZqCore.gameLogicRoot : undefined;
    return logic?.SceneHelper ?? ZqCore.StartScenesHelper;
  }

  static get StartScenesHelper(): StartSceneHelper {
    return ZqCore.launcher.scenes;
  }

  static get ProjectInfo(): ProjectInfo {
    ZqCore.projectInfo ??= new ProjectInfo();
    return ZqCore.projectInfo;
  }

  static get Platform(): PlatformInfo {
    ZqCore.platformInfo ??= new PlatformInfo();
    return ZqCore.platformInfo;
  }

  static get watch(): ZqWatch {
    ZqCore.stopwatch ??= new ZqWatch();
    return ZqCore.stopwatch;
  }

  static get GM_Enable(): boolean {
    return MODULE_GM;
  }

  // The run

  static get isGameRunning(): boolean {
    return GameCtrl.Instance.IsGameRuning;
  }

  static get isInitedGame(): boolean {
    return ZqCore.hasStarted;
  }

  static set isInitGameLogic(value: boolean) {
    ZqCore.isGameLogicInCharge = value;
  }

  static get GameLogic(): GameLogicRoot | undefined {
    return ZqCore.gameLogicRoot;
  }

  static SetGameLogic(root: GameLogicRoot): void {
    ZqCore.gameLogicRoot = root;
  }

  /** Begins a run: nothing has started, and the launcher is in charge. */
  static SetLauncher(root: LauncherRoot): void {
    ZqCore.launcherRoot = root;
    ZqCore.hasStarted = false;
    ZqCore.isGameLogicInCharge = false;
  }

  static StartUpEnterLauncher(): void {
    ZqCore.hasStarted = true;
    ZqCore.launcher.begin();
  }

  static fixedUpdate(dt: number): void {
    ZqCore.gameLogicRoot?.fixedUpdate(dt);
  }

  static second_loop(): void {
    ZqCore.gameLogicRoot?.second_loop();
  }

  private static get launcher(): LauncherRoot {
    if (!ZqCore.launcherRoot) throw new Error('The bundle cb_launchercode is not open');
    return ZqCore.launcherRoot;
  }
}
