/*
 * Leads from the loaded game to the first map and decides what follows each map entry. `Run`
 * prepares the map, then the newcomer check picks the path: a newcomer plays a scripted step,
 * others enter the initial map. Both can end in `firstSeeMap`, which starts the popups and
 * requests the activities.
 */
import { Singleton } from '@/base/Singleton';
import { guarded } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { GuideStepWaitType } from '@/game/guide/GuideStepWaitType';
import { RookieStep } from '@/game/guide/RookieStep';
import { ShowReward } from '@/game/items/ShowReward';
import { EnterMapInfo } from '@/game/map/EnterMapInfo';
import { ZqCore } from '@/launcher/ZqCore';
import { GameLogic } from '../GameLogic';
import { PopupUtil } from './PopupUtil';

/** The last steps into the game: the first map behind the curtain, the newcomer script, and what follows each entry. */
export class EnterGameCtrl extends Singleton {
  static get Instance(): EnterGameCtrl {
    return EnterGameCtrl.GetInstance();
  }

  Run(): void {
    GameLogic.Instance.SceneHelper.logic_RunPreLoadMap(() => this.onMapReady());
  }

  FinalEnterMap(): void {
    guarded(() => ShowReward.Instance.initCaches());
    GameLogic.Modules.CallModule_OnEnterGame();
    ZqCore.watch.Watch('onEnterGame:');
  }

  /** Runs at every map entry, after the after-map modules have started. */
  OnEnterMapDoneCheck(): void {
    const { Guide, Activity } = GameLogic.Modules;
    if (!Guide.isGuideRuning) ActionCtrl.Instance.HideActionMask();
    else if (Guide.IsGuideWait) Guide.CallStepWaitActive(GuideStepWaitType.Wait_Scene_Open);

    // On the login map the activities are requested by `firstSeeMap`; requesting them here as well
    // would double the call.
    if (isOnLoginMap()) this.CheckFromLoginEnterGame();
    else void Activity.req_all_activity();
  }

  private async onMapReady(): Promise<void> {
    const { Rookie, Map: map } = GameLogic.Modules;
    // Awaited first, as its answer selects the path below; `FinalEnterMap` comes before either
    // path, so modules have had their enter-game hook by then.
    const isNewcomer = await Rookie.RunRookie();
    this.FinalEnterMap();
    if (isNewcomer) void Rookie.PlayStep(() => this.firstSeeMap());
    else guarded(() => map.EnterInitMap());
  }

  private CheckFromLoginEnterGame(): void {
    const { Wss, Guide } = GameLogic.Modules;
    Wss.SetReConnectedHandlers(
      () => ActionCtrl.Instance.OnReconnect(),
      () => ActionCtrl.Instance.ReconnectDone(),
    );
    // A running guide holds back the popups, and with them this request for activities.
    if (!Guide.isGuideRuning) this.firstSeeMap();
  }

  private firstSeeMap(): void {
    const { Rookie, Activity } = GameLogic.Modules;
    // Reached from the script as well as from a map entry, so the finished step is checked here
    // for both.
    if (Rookie.CurrentRookieStep !== RookieStep.Step3Finish) return;
    PopupUtil.StartGamePop();
    void Activity.req_all_activity();
  }
}

function isOnLoginMap(): boolean {
  const data = GameLogic.Instance.SceneHelper.CurrentSceneData;
  return data !== undefined && 'mapInfo' in data && data.mapInfo instanceof EnterMapInfo && data.mapInfo.isLoginMap;
}
