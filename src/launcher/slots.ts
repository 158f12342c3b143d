import type { BundleAsset } from '@/base/ResLoadUtil';
import type { Node } from '@/engine';
import type { RawReply } from '@/net/http/RequestRecord';
import type { RoleSource } from '@/net/sdk/SDK_Quick_roleInfo';
import type { SceneHelperBase } from './scenes/SceneHelperBase';
import type { StartSceneHelper } from './scenes/StartSceneHelper';
import type { GameLoading } from './views/loading/GameLoading';

// What the bundles of code put into `ZqCore` when they open. Nearly everything imports that facade, so it imports
// none of them: it knows them by these shapes alone.

export interface LauncherRoot {
  readonly scenes: StartSceneHelper;
  /** Runs the start-up sequence on the running scene. */
  begin(): void;
}

export interface GameLogicRoot {
  readonly SceneHelper: SceneHelperBase;
  readonly ModuleManager: { readonly User?: RoleSource } | undefined;
  /** Takes over from the launcher and drives the loading bar from there on. */
  SetGameLoadHandler(loading: GameLoading): void;
  CallModuleQuitMap(): void;
  fixedUpdate(dt: number): void;
  second_loop(): void;
}

export interface ItemAnalytics {
  check_track_deltaItems(api: string, reply: RawReply): void;
}

/** Only a developer build fills this slot and the next. */
export interface DeveloperConsole {
  readonly guideSwitcher: { SwitchShow(): void; SwitchShowHome(): void };
  SwitchGMView(): void;
  loadGMCtrl(error: Error | undefined, bundle?: BundleAsset): Promise<void>;
  addTestNodes(mapScene: Node): void;
}

export interface MapViewer {
  GoMapEditor(): Promise<void>;
}
