/*
 * Chooses how requests leave the game and hands that one sender to the five families. InitAll must
 * run before a family is read, since the getters throw until then; later calls of it change
 * nothing. The share picture is fetched separately, straight from the platform's host and not
 * through the sender.
 */
import { Logger } from '@/base/Logger';
import { Singleton } from '@/base/Singleton';
import { platform } from '@/engine';
import { SDK_AD } from './SDK_AD';
import { SDK_Gravity } from './SDK_Gravity';
import { SDK_Quick } from './SDK_Quick';
import { SDK_Share } from './SDK_Share';
import { SDK_Think } from './SDK_Think';
import { SDKSender_APK } from './SDKSender_APK';
import { SDKSenderLog } from './SDKSenderLog';

interface Families {
  ad: SDK_AD;
  quick: SDK_Quick;
  share: SDK_Share;
  gravity: SDK_Gravity;
  think: SDK_Think;
}

/**
 * Every download is given this same name, whatever its url.
 */
const SHARE_PICTURE_FILE = 'wxshare.jpg';

/** Owns the bridge to the host app and its five families of requests. */
export class SDKManager extends Singleton {
  static get Instance(): SDKManager {
    return SDKManager.GetInstance();
  }

  /**
   * Filled in one assignment, so either all five families exist or none does.
   */
  private created: Families | undefined;

  get ad(): SDK_AD {
    return this.families.ad;
  }

  get quick(): SDK_Quick {
    return this.families.quick;
  }

  get share(): SDK_Share {
    return this.families.share;
  }

  get gravity(): SDK_Gravity {
    return this.families.gravity;
  }

  get think(): SDK_Think {
    return this.families.think;
  }

  private get families(): Families {
    if (!this.created) throw new Error('SDKManager is used before InitAll');
    return this.created;
  }

  /** Sets the bridge up, once. Sends nothing. */
  InitAll(): void {
    // Building the families again would give them a new sender, while replies to earlier requests
    // are still awaited by the old one.
    if (this.created) return;
    const { host } = platform();
    const sender = host ? new SDKSender_APK(host) : new SDKSenderLog();
    Logger.info(host ? 'ANDROID' : 'no host', 'SDK platform: ');
    this.created = {
      ad: new SDK_AD(sender),
      quick: new SDK_Quick(sender),
      share: new SDK_Share(sender),
      gravity: new SDK_Gravity(sender),
      think: new SDK_Think(sender),
    };
  }

  /** Downloads the picture of a share anew. Resolves with its local path, or with "" when that failed. */
  async getSharePic(url: string): Promise<string> {
    Logger.info(url, 'getSharePic: ');
    try {
      // Without a host the optional call gives undefined, which becomes "". The await has to stay
      // inside the try, or a rejected download would escape the catch.
      const path = (await platform().host?.download(url, SHARE_PICTURE_FILE)) ?? '';
      Logger.info(`${url} -> ${path}`, 'getSharePic: ');
      return path;
    } catch (error) {
      Logger.NetError(error, '下载失败:');
      return '';
    }
  }
}
