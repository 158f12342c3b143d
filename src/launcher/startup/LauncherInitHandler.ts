import { AudioCtrl } from '@/base/AudioCtrl';
import { CDHelper } from '@/base/CDHelper';
import { completed } from '@/base/Completion';
import { Logger } from '@/base/Logger';
import { type BundleAsset, ResLoadUtil } from '@/base/ResLoadUtil';
import { assets, type ComponentType, type Node, Prefab } from '@/engine';
import { NetConfig } from '@/net/NetConfig';
import { NetCtrl } from '@/net/NetCtrl';
import { SDKManager } from '@/net/sdk/SDKManager';
import { FailureText, withRetry } from '@/ui/FailureMessage';
import { UIManager } from '@/ui/UIManager';
import type { AnyView } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import { App } from '../App';
import { GM_LOGIN, MODULE_GM } from '../buildDefines';
import { GameCtrl, GameState } from '../GameCtrl';
import { ZqCore } from '../ZqCore';
import { LoginFlow } from './LoginFlow';

const SERVICES_BUNDLE = 'ab_Nesessary';
const MUSIC = 'bgm';

/** The persistent services by the name of their prefab, in the order in which they are added. */
const SERVICES: Readonly<Record<string, ComponentType<unknown>>> = {
  GameCtrl,
  UIManager,
  NetCtrl,
  CDHelper,
  AudioCtrl,
};

/**
 * The start-up sequence: from the bare launcher scene to a logged-in player who has tapped start. A step that fails
 * brings up the failure message, and is tried again from there.
 */
export class LauncherInitHandler {
  constructor(private readonly scene: Node) {}

  async onBegin(): Promise<void> {
    await this.setUpFramework();
    this.enterLaunchState();
    if (MODULE_GM) await withRetry(FailureText.Load, () => this.loadDeveloperTools());
    await this.logIn();
    await this.waitForStartTap();
    // A browser keeps silent until the first tap, so there the music need not be fetched before it.
    if (!App.IsAndroid) AudioCtrl.playMusic(MUSIC);
    ZqCore.watch.StartWatch('开始加载计时--------------');
    await withRetry(FailureText.Load, () =>
      completed<AnyView>((openCallBack) => UIManager.Instance.Open(ViewType.LoginView, { openCallBack })),
    );
  }

  /** Everything that views and requests rely on. "ab_Common" brings game code along, so it opens on first use. */
  async setUpFramework(): Promise<void> {
    await withRetry(FailureText.Load, () => this.addMissingServices());
    await ZqCore.StartScenesHelper.StartUpInitLauncher(this.scene);
    await new Promise<void>((resolve) => NetConfig.Load_cdn_version(resolve));
    await withRetry(FailureText.Load, () => UIManager.Instance.LoadViewTable());
  }

  private async addMissingServices(): Promise<void> {
    const missing = Object.entries(SERVICES).flatMap(([name, type]) => (this.scene.findComponent(type) ? [] : [name]));
    const bundle = await completed<BundleAsset>((done) => ResLoadUtil.LoadBundle(SERVICES_BUNDLE, done));
    for (const service of await bundle.getBundle().loadMany(missing, Prefab)) this.scene.addChild(service.create());
  }

  private enterLaunchState(): void {
    Logger.info('onShowLaunchView===>1');
    ZqCore.watch.Watch('Launcher用时');
    GameCtrl.Instance.SetState(GameState.Launch);
    GameCtrl.Instance.engine_start();
  }

  private async logIn(): Promise<void> {
    SDKManager.Instance.InitAll();
    Logger.info(`GM_LOGIN:${GM_LOGIN} IsAndroid:${App.IsAndroid} sdktest:${App.sdktest}`);
    if (GM_LOGIN) await this.showGmLogin();
    const flow = new LoginFlow(GameCtrl.Instance.account);
    if (App.IsAndroid || App.sdktest) await withRetry(FailureText.Login, () => flow.channelLogin());
    if (App.IsAndroid) {
      await withRetry(FailureText.Login, () => flow.preLogin());
      AudioCtrl.playMusic(MUSIC);
    }
    await withRetry(FailureText.Login, () => flow.login());
  }

  private async loadDeveloperTools(): Promise<void> {
    // The tools import the game's code, whose modules must first run in the game's own order.
    await assets.importBundle('cb_gamelogic');
    await completed<BundleAsset>((done) => ResLoadUtil.LoadBundle('cb_gmlogic', done));
    const views = await completed<BundleAsset>((done) => ResLoadUtil.LoadBundle('ab_gm', done));
    await ZqCore.GM?.loadGMCtrl(undefined, views);
  }

  private showGmLogin(): Promise<void> {
    return this.waitForTapIn(ViewType.GMLoginVIew);
  }

  private waitForStartTap(): Promise<void> {
    return this.waitForTapIn(ViewType.BeginStartView);
  }

  private waitForTapIn(view: ViewType.BeginStartView | ViewType.GMLoginVIew): Promise<void> {
    return new Promise((goOn) => {
      void withRetry(FailureText.Load, () =>
        completed<AnyView>((openCallBack) => UIManager.Instance.Open(view, { params: goOn, openCallBack })),
      );
    });
  }
}
