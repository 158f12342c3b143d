/*
 * Assembles one share request, settling the picture's path before anything is sent.
 */
import { App } from '@/launcher/App';
import { NetConfig } from '../NetConfig';
import { SDKConifg } from './SDKConfig';
import { SDKManager } from './SDKManager';
import { SDK_CMD } from './SDKMessage';
import { SDKModuleBase } from './SDKModuleBase';
import type { SDKSenderBase } from './SDKSenderBase';
import { SDK_SubCMD_Share } from './SDKSubCommands';

export enum ShareScene {
  Conversation = 0,
  Timeline = 1,
  Favourites = 2,
}

const SHARE_PICTURE = 'wx_share/share';

/** Shares a link to the game, with a picture and a text. */
export class SDK_Share extends SDKModuleBase {
  constructor(sender: SDKSenderBase) {
    super(sender, SDK_CMD.Share);
  }

  /**
   * The returned promise is a new one, not the one that `send` marks as handled, so the caller has
   * to deal with a rejection.
   */
  async WxShare(title: string, description: string, scene: ShareScene): Promise<void> {
    const picture = NetConfig.wxshareImg_full(SHARE_PICTURE);
    // Only Android goes through `getSharePic`; if that rejects, no request goes out.
    const thumbPath = App.IsAndroid ? await SDKManager.Instance.getSharePic(picture) : picture;
    const webpageUrl = NetConfig.absolute(SDKConifg.Share.webpageUrl);
    await this.send(SDK_SubCMD_Share.req_share, { description, scene, thumbPath, title, webpageUrl });
  }
}
