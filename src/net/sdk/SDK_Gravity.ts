/*
 * Turns each report into one request under the Gravity cmd and returns the promise of its reply.
 * The class keeps no state of its own, and no method here checks that `init` came first. Failures
 * are logged by `send`, so a caller may drop any of these promises.
 */
import { type Properties, toRecord } from './properties';
import type { PayType } from './SDK_Quick';
import { SDKConifg } from './SDKConfig';
import { SDK_CMD, type SDKModel_res } from './SDKMessage';
import { SDKModuleBase } from './SDKModuleBase';
import type { SDKSenderBase } from './SDKSenderBase';
import { SDK_SubCMD_Gravity } from './SDKSubCommands';

/** Reports to the attribution service. */
export class SDK_Gravity extends SDKModuleBase {
  constructor(sender: SDKSenderBase) {
    super(sender, SDK_CMD.Gravity);
  }

  /** `channel` names the distribution package; with `syncAttribution` the host waits for the attribution result. */
  init(channel = 'main', syncAttribution = false): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Gravity.req_init, {
      ACCESS_TOKEN: SDKConifg.Gravity.AccessToken,
      CHANNEL: channel,
      ENABLE_SYNC_ATTRIBUTION: syncAttribution,
    });
  }

  register(): Promise<SDKModel_res> {
    // Without data the `data` key is `undefined` and vanishes from the JSON, leaving just the
    // subcmd.
    return this.send(SDK_SubCMD_Gravity.req_register);
  }

  /** `payAmount` is in hundredths of the currency unit. */
  trackPayEvent(payAmount: number, payType: PayType, orderId: string, payReason: string): Promise<SDKModel_res> {
    // The amount goes out as given, with no conversion here: a price of 6.48 has to be passed as
    // 648.
    const payment = { orderId, payAmount, payReason, payType, payMethod: 'quick' };
    return this.send(SDK_SubCMD_Gravity.req_trackPayEvent, payment);
  }

  trackAdShowEvent(
    adType = 'reward',
    adUnionType?: string,
    adPlacementId?: string,
    adSourceId?: string,
    adnType?: string,
    ecpm?: number,
  ): Promise<SDKModel_res> {
    // Details left out stay `undefined`, and `JSON.stringify` drops such keys: a call without
    // arguments sends just `{ adType: 'reward' }`.
    const ad = { adType, adUnionType, adPlacementId, adSourceId, adnType, ecpm };
    return this.send(SDK_SubCMD_Gravity.req_trackADShowEvent, ad);
  }

  onUserSet(properties: Properties): Promise<SDKModel_res> {
    // `toRecord` converts the outer set alone, here and in the methods below. Values should
    // therefore be flat, as a `Map` among them would reach the JSON as `{}`.
    return this.send(SDK_SubCMD_Gravity.req_userset, toRecord(properties));
  }

  onUserSetOnce(properties: Properties): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Gravity.req_usersetOnce, toRecord(properties));
  }

  onUserIncement(properties: Properties): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Gravity.req_userinCrement, toRecord(properties));
  }

  onUserMax(properties: Properties): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Gravity.req_usermax, toRecord(properties));
  }

  /** Keeps the minimum of each property. */
  onUserMix(properties: Properties): Promise<SDKModel_res> {
    return this.send(SDK_SubCMD_Gravity.req_usermix, toRecord(properties));
  }
}
