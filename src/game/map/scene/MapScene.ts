/*
 * Runs the entry into a map and passes unit presses on to the guide and then to the action
 * control. `OnEnterScene` keeps the caller's callback, subscribes and starts `LoadMap`, which
 * calls back once the ground and main view are loaded. `OnEnterSceneFinish` then starts the
 * pictures that the entry did not wait for, and `release` ends the subscription.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { GameLogic } from '@/core/GameLogic';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { SceneBase } from '@/launcher/scenes/SceneBase';
import type { CameraHub } from '../input/CameraHub';
import type { MapRoot } from './MapRoot';
import type { MapSceneData } from './MapSceneData';

export interface MapSceneParts {
  readonly maproot: MapRoot;
  readonly cameraHub: CameraHub;
}

/** The root of a map scene: loads the ground and the main view, and routes the presses on units. */
export class MapScene extends SceneBase<MapSceneParts, MapSceneData> {
  readonly maproot = this.parts.maproot;
  readonly cameraHub = this.parts.cameraHub;
  private _onenterDone: (() => void) | undefined;

  override OnEnterScene(done: () => void): void {
    // Kept in a field because loading outlasts this call; `OnResBeforeLoadCallBack` calls it at
    // the end of `LoadMap`.
    this._onenterDone = done;
    this.onEvents();
    GameLogic.Modules.Map.mapScene = this;
    void this.LoadMap();
  }

  override OnEnterSceneFinish(): void {
    this.maproot.groundroot.mapGround.mapItemRoot.do_after_entermap_loadaction();
  }

  override release(): void {
    this.offEvents();
  }

  protected async LoadMap(): Promise<void> {
    await this.maproot._beforeEnterMap_needLoad();
    await this.maproot.LoadMainViewPrefab();
    this.OnResBeforeLoadCallBack();
  }

  protected OnResBeforeLoadCallBack(): void {
    this._onenterDone?.();
  }

  protected onEvents(): void {
    EventMgr.on(EventID.MAP_IITEM_ON_PRESS, this.OnTouchClickAction, this);
  }

  protected offEvents(): void {
    // Must name the same event, handler and target as `onEvents`, or the subscription would
    // outlive the scene.
    EventMgr.off(EventID.MAP_IITEM_ON_PRESS, this.OnTouchClickAction, this);
  }

  private async OnTouchClickAction({
    Params1: unitkey,
    Params2: pressType,
  }: EventPayload<EventID.MAP_IITEM_ON_PRESS>): Promise<void> {
    Logger.info(`touch:${unitkey}:${pressType}`);
    // The units of a map that is being left would be taken for those of the next home.
    if (GameLogic.Instance.SceneHelper.IsSwitching) return;
    const mayProceed = await GameLogic.Modules.Guide.RunStepByCatchMapItem(unitkey);
    // The guide step may take a while, so the scene is checked again: it may have gone in the
    // meantime.
    if (mayProceed && this.isValid) ActionCtrl.Instance.DoMapItemPressAction({ unitkey, pressType });
  }
}
