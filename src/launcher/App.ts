import { platform } from '@/engine';

export enum RunPlatform {
  /** A bare page: no host app and no `run_platform` parameter. */
  Editor = 0,
  Web_Browser = 1,
  WX = 2,
  ANDROID = 3,
}

export enum BuildVersion {
  Editor = 0,
  Dev = 1,
  Stage = 2,
  Release = 3,
}

/** The global object of the mini-game host. */
export interface MiniGameHost {
  getSystemInfoSync(): unknown;
  restartMiniProgram(options?: object): void;
}

declare const wx: MiniGameHost | undefined;

const PLATFORM_LABELS = ['编辑器', 'Web', 'WX', 'ANDROID'] as const;
const BUILD_LABELS = ['编辑器', 'DEV', 'STG', 'RLS'] as const;
const BUILDS_BY_NAME = new Map([
  ['dev', BuildVersion.Dev],
  ['stage', BuildVersion.Stage],
]);

/** Inside the Android app the page address has no say. */
function pageParameter(name: string): string {
  const { host, page } = platform();
  return host ? '' : (page.query(name) ?? '');
}

/** Where and as what kind of build the game runs, and the developer switches of the page address. */
export class App {
  static hasWxSDK = false;
  static runPlatform = RunPlatform.Editor;
  static buildVer = BuildVersion.Editor;
  /** Use the developer CDN. */
  static usetovek = false;
  /** Run the channel login outside Android too. */
  static sdktest = false;
  /** Get round every cache of CDN files; acts on the run platform `Editor` only. */
  static noCDNCache = false;

  static Init(): void {
    App.hasWxSDK = typeof wx === 'object' && typeof wx.getSystemInfoSync === 'function';
    App.runPlatform = App.detectPlatform();
    App.usetovek = pageParameter('usetovek') !== '';
    App.sdktest = pageParameter('sdktest') !== '';
    App.buildVer = BUILDS_BY_NAME.get(pageParameter('build')) ?? BuildVersion.Release;
    platform().console.log(
      `runPlatform:${PLATFORM_LABELS[App.runPlatform]} buildVer:${BUILD_LABELS[App.buildVer]} hasWxSDK:${App.hasWxSDK}`,
    );
  }

  static get isEditor(): boolean {
    return App.runPlatform === RunPlatform.Editor;
  }

  static get isWeb(): boolean {
    return App.runPlatform === RunPlatform.Web_Browser;
  }

  static get isWx(): boolean {
    return App.runPlatform === RunPlatform.WX;
  }

  static get IsAndroid(): boolean {
    return App.runPlatform === RunPlatform.ANDROID;
  }

  static get IsDev(): boolean {
    return App.buildVer === BuildVersion.Dev;
  }

  static get IsStage(): boolean {
    return App.buildVer === BuildVersion.Stage;
  }

  static get IsRelease(): boolean {
    return App.buildVer === BuildVersion.Release;
  }

  static get BuildEnv(): 'dev' | 'stage' | 'release' {
    if (App.IsRelease) return 'release';
    return App.IsStage ? 'stage' : 'dev';
  }

  static get WX(): MiniGameHost | undefined {
    return App.hasWxSDK ? wx : undefined;
  }

  private static detectPlatform(): RunPlatform {
    if (pageParameter('run_platform') !== '') return RunPlatform.Web_Browser;
    if (platform().host) return RunPlatform.ANDROID;
    return App.hasWxSDK ? RunPlatform.WX : RunPlatform.Editor;
  }
}
