import type { Progress } from '@/base/Completion';
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { EnterGameCtrl } from '@/core/entry/EnterGameCtrl';
import { GameLogic } from '@/core/GameLogic';
import { guarded, platform } from '@/engine';
import { GuildMapSceneData } from '@/game/guild/map/GuildMapSceneData';
import { GameCtrl, GameState } from '@/launcher/GameCtrl';
import type { SceneDataBase } from '@/launcher/scenes/SceneDataBase';
import { type PreloadedScene, SceneHelperBase } from '@/launcher/scenes/SceneHelperBase';
import { ZqCore } from '@/launcher/ZqCore';
import { FailureText, withRetry } from '@/ui/FailureMessage';
import { showCurtain } from '@/widgets/curtain/showCurtain';
import { EnterMapInfo } from './EnterMapInfo';
import { MapChangeSceneData } from './scene/MapChangeSceneData';
import { MapSceneData } from './scene/MapSceneData';

/** Runs when the new scene is ready behind the curtain, which opens only when a promise it returns has settled. */
type OnEntered = (data: SceneDataBase) => unknown;

const TRANSIT_MS = 500;

/**
 * The scene switcher of the running game. A change of map loads the map's files, closes the curtain, lets go of the
 * old map in an empty transit scene, runs the new one and opens the curtain again.
 */
export class GameSceneHelper extends SceneHelperBase {
  /** The first map, between its preload and its run. */
  private preloadInfo: PreloadedScene | undefined;
  /** The scene to run once the curtain has closed. */
  private loadInfo: SceneDataBase | undefined;
  /** The way into the first map counts as a switch too. */
  private isSwitching = true;
  /** Asked for during a switch. Only the last such request counts, since each one replaces the shown home. */
  private nextMapName: string | undefined;

  constructor() {
    super();
    EventMgr.on(EventID.CHANGE_SCENE, this.OnChangeScene, this);
    EventMgr.on(EventID.SWITCH_SCENE_CALLCLOSE_DONE, this.onSwitchScene_closeDone, this);
    EventMgr.on(EventID.SWITCH_SCENE_ANIM_DONE, this.onSwitchScene_animDone, this);
  }

  /** From the request on, the map on the screen may no longer be that of the shown home. */
  get IsSwitching(): boolean {
    return this.isSwitching;
  }

  OnChangeScene({ Params1: mapName }: EventPayload<EventID.CHANGE_SCENE>): void {
    if (this.isSwitching) this.nextMapName = mapName;
    else void this.changeMap(mapName);
  }

  /** Completes only on success: a failed load offers a retry. */
  logic_PreLoadMap(mapInfo: EnterMapInfo, complete: (data: MapSceneData) => void, progress?: Progress): MapSceneData {
    const data = new MapSceneData(mapInfo);
    const onLoaded = (loaded: PreloadedScene) => {
      this.preloadInfo = loaded;
      complete(data);
    };
    this.preloadScene(data, onLoaded, progress);
    return data;
  }

  logic_RunPreLoadMap(complete: OnEntered): void {
    this.completeAction = complete;
    this.showLoadingScene();
  }

  /** Runs the map viewer's scene behind the curtain, without the transit scene. */
  gm_startMapEditor(data: MapSceneData, complete: OnEntered): void {
    this.isSwitching = true;
    this.loadInfo = data;
    this.completeAction = complete;
    this.showLoadingScene();
  }

  GoMap(mapInfo: EnterMapInfo, complete: OnEntered): MapSceneData {
    return this.__start_loadRunScene(new MapSceneData(mapInfo), complete);
  }

  GoGuildMap(mapInfo: EnterMapInfo, complete: OnEntered): GuildMapSceneData {
    return this.__start_loadRunScene(new GuildMapSceneData(mapInfo), complete);
  }

  override showLoadingScene(): void {
    GameCtrl.Instance.SetState(GameState.Loading);
    showCurtain();
  }

  override Release(): void {
    EventMgr.Instance.offTarget(this);
  }

  private async changeMap(mapName: string): Promise<void> {
    this.isSwitching = true;
    const mapInfo = new EnterMapInfo(mapName);
    // The home has changed already, on the server too, so there is no way back: a failure can only be retried.
    await withRetry(FailureText.Load, () => mapInfo.loadAll());
    this.loadInfo = new MapChangeSceneData(mapInfo);
    this.showLoadingScene();
  }

  private onSwitchScene_closeDone(): void {
    const { preloadInfo, loadInfo } = this;
    this.preloadInfo = undefined;
    this.loadInfo = undefined;
    if (preloadInfo) this.__GoPreLoadMap(preloadInfo);
    else if (loadInfo instanceof MapChangeSceneData) this.GoMapChange(loadInfo);
    else if (loadInfo) this.loadRunScene(loadInfo);
  }

  private __GoPreLoadMap(loaded: PreloadedScene): void {
    this.RunPreloadScene(loaded, () => ZqCore.StartScenesHelper.Release());
  }

  private GoMapChange(transit: MapChangeSceneData): void {
    this.__start_loadRunScene(transit, () =>
      platform().clock.setTimeout(() => this.goToShownHome(transit.mapInfo), TRANSIT_MS),
    );
  }

  /** The kind of home chooses the scene; the map's name only chooses the files. */
  private goToShownHome(mapInfo: EnterMapInfo): void {
    const fillHome = () => guarded(() => GameLogic.Modules.Map.EnterInitMap());
    if (GameLogic.Modules.Home.IsInGuild) this.GoGuildMap(mapInfo, fillHome);
    else this.GoMap(mapInfo, fillHome);
  }

  private __start_loadRunScene<Data extends SceneDataBase>(data: Data, complete: OnEntered): Data {
    this.completeAction = complete;
    this.loadRunScene(data);
    return data;
  }

  private onSwitchScene_animDone(): void {
    GameLogic.Modules.CallModule_after_enterMap_callback3(() => this.finishSwitch());
  }

  private finishSwitch(): void {
    guarded(() => EnterGameCtrl.Instance.OnEnterMapDoneCheck());
    guarded(() => this.CurrentSceneRoot?.OnEnterSceneFinish());
    GameLogic.Instance.CallModuleEnterMap();
    GameCtrl.Instance.SetState(GameState.GameRuning);

    const { nextMapName } = this;
    this.isSwitching = false;
    this.nextMapName = undefined;
    if (nextMapName !== undefined) void this.changeMap(nextMapName);
  }
}
