import { assets, Component, director, Prefab, platform } from '@/engine';
import { FailureText, withRetry } from '@/ui/FailureMessage';
import { App, RunPlatform } from '../App';
import { GM_LOGIN, KVRA_WX, MODULE_GM } from '../buildDefines';
import { SDKIniter } from './SDKIniter';

export interface GameStartUpSettings {
  /** Always get round the cache of CDN files. */
  readonly nocdnCache: boolean;
}

/** The start scene's component: it fetches the launcher, of which it imports nothing, and runs its scene. */
export class GameStartUp extends Component<GameStartUpSettings> {
  private isWaiting = true;
  private loadedAt = 0;

  override onLoad(): void {
    this.loadedAt = platform().clock.elapsed();
  }

  override start(): void {
    App.Init();
    App.noCDNCache = this.parts.nocdnCache;
    platform().console.log(`启动平台:${RunPlatform[App.runPlatform]}`);
    platform().console.log(`KVRA_WX:${KVRA_WX} MODULE_GM:${MODULE_GM} GM_LOGIN:${GM_LOGIN}`);
  }

  /** Loading begins with the first frame, so that the start scene is on screen before anything heavy. */
  override update(): void {
    if (!this.isWaiting) return;
    this.isWaiting = false;
    SDKIniter.InitSDK(() => void this.enterLauncher());
  }

  private async enterLauncher(): Promise<void> {
    const { clock } = platform();
    const codeAskedAt = clock.elapsed();
    await withRetry(FailureText.Load, () =>
      Promise.all([assets.loadBundle('resources'), assets.loadBundle('cb_launchercode')]),
    );
    this.logTime('cb_launchercode', codeAskedAt);

    const sceneAskedAt = clock.elapsed();
    const scene = await withRetry(FailureText.Load, async () => {
      const bundle = await assets.loadBundle('ab_launcherscene');
      return bundle.load('LauncherScene', Prefab);
    });
    director.runScene(scene.create());
    this.logTime('LauncherScene', sceneAskedAt);
    this.logTime('first screen', this.loadedAt);
  }

  private logTime(what: string, since: number): void {
    platform().console.log(`${what}: ${Math.round(platform().clock.elapsed() - since)} ms`);
  }
}
