import { Logger } from '@/base/Logger';
import { SDKConifg } from './SDKConfig';
import { SDK_CMD, type SDKModel_res } from './SDKMessage';
import { SDKModuleBase } from './SDKModuleBase';
import type { SDKSenderBase } from './SDKSenderBase';
import { SDK_SubCMD_AD } from './SDKSubCommands';

interface AdCallbacks {
  adLoad?: () => void;
  adPlayEnd?: () => void;
  adClosed?: () => void;
}

/** Rewarded ads. The callbacks belong to the ad that was started last, and each runs at most once. */
export class SDK_AD extends SDKModuleBase {
  private callbacks: AdCallbacks = {};

  constructor(sender: SDKSenderBase) {
    super(sender, SDK_CMD.AD);
  }

  startWithAppId(): void {
    const { appId, appkey, juheAdId, adUnitId } = SDKConifg.AD;
    void this.send(SDK_SubCMD_AD.req_init, { appid: appId, appkey, juheAdId, adUnitId });
  }

  load(): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_AD.req_load);
  }

  /** The reply only says that the ad has started; `onPlayEnd` says that the reward is earned. */
  playstart(onPlayEnd?: () => void, onLoad?: () => void, onClosed?: () => void): Promise<SDKModel_res> {
    this.callbacks = { adPlayEnd: onPlayEnd, adLoad: onLoad, adClosed: onClosed };
    return this.send(SDK_SubCMD_AD.req_play);
  }

  isReady(): Promise<SDKModel_res<{ isReady: boolean }>> {
    return this.send(SDK_SubCMD_AD.req_Ready);
  }

  resetCallbacks(): void {
    this.callbacks = {};
  }

  /** Callbacks are cleared before they run, so that one of them may start the next ad. */
  override onPush({ result }: SDKModel_res): void {
    Logger.info(result?.data, 'AD onPush ');
    const { adLoad, adPlayEnd, adClosed } = this.callbacks;
    switch (result?.subcmd) {
      case SDK_SubCMD_AD.onPush_load:
        this.callbacks.adLoad = undefined;
        adLoad?.();
        break;
      case SDK_SubCMD_AD.onPush_playEnd:
        this.callbacks.adPlayEnd = undefined;
        adPlayEnd?.();
        break;
      case SDK_SubCMD_AD.onPush_adclosed:
        this.resetCallbacks();
        adClosed?.();
        break;
    }
  }
}
