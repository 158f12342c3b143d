import type { HostWindow } from '@/engine/platform/browser/host';
import {
  HOST_CHANNEL,
  SDK_CMD,
  SDK_code,
  SDKMessageKind,
  type SDKModel_res,
  type SDKRequest,
} from '@/net/sdk/SDKMessage';
import { SDK_SubCMD_AD, SDK_SubCMD_Quick, SDK_SubCMD_Think } from '@/net/sdk/SDKSubCommands';

/** What the next request of one kind meets instead of success. */
type Mishap = 'fail' | 'ignore';

interface Payment {
  orderInfo: { CpOrderID: string; GoodsID: string; Price: number; ExtrasParams: string };
  roleInfo: Record<string, string>;
}

interface TrackedEvent {
  eventName: string;
  properties: Record<string, unknown>;
}

/**
 * An Android host app for tests, with the window into which it has injected itself: pass it as the platform's `host`.
 * It answers every request with success a microtask later, unless told otherwise, and keeps what it was sent.
 */
export class FakeHost implements HostWindow {
  readonly flowerShopHost = this;
  onFlowerShopHostMessage?: HostWindow['onFlowerShopHostMessage'];
  onFlowerShopHostDownload?: HostWindow['onFlowerShopHostDownload'];
  /** What the channel login reports. */
  credentials = { token: 'channel-secret-token', uid: 'channel-user-1', channelType: 12, parentChannelType: 3 };
  adIsReady = true;
  /** How a started ad goes on; `playing` leaves it to `endAd`. */
  adOutcome: 'watched' | 'skipped' | 'playing' = 'watched';
  downloadsFail = false;
  readonly requests: SDKRequest[] = [];
  readonly downloads: string[] = [];
  private readonly mishaps = new Map<string, Mishap>();

  get payments(): Payment[] {
    return this.dataOf(SDK_CMD.Quick, SDK_SubCMD_Quick.req_pay);
  }

  /** The analytics events, in order. */
  get events(): TrackedEvent[] {
    const reports = this.dataOf<{ properties: TrackedEvent }>(SDK_CMD.Think, SDK_SubCMD_Think.req_track);
    return reports.map((report) => report.properties);
  }

  /** The data of every request of one kind, in order. */
  dataOf<Data = unknown>(cmd: SDK_CMD, subcmd: number): Data[] {
    const matching = this.requests.filter((request) => request.cmd === cmd && request.reqdata.subcmd === subcmd);
    // The bridge boundary: the test says what it expects to have been sent.
    return matching.map((request) => request.reqdata.data as Data);
  }

  /** The next request of this kind fails, as when the player cancels it. */
  failNext(cmd: SDK_CMD, subcmd: number): void {
    this.mishaps.set(`${cmd}.${subcmd}`, 'fail');
  }

  /** The next request of this kind is never answered. */
  ignoreNext(cmd: SDK_CMD, subcmd: number): void {
    this.mishaps.set(`${cmd}.${subcmd}`, 'ignore');
  }

  /** Closes the ad that is playing. */
  endAd({ watched }: { watched: boolean }): void {
    if (watched) this.push(SDK_CMD.AD, SDK_SubCMD_AD.onPush_playEnd);
    this.push(SDK_CMD.AD, SDK_SubCMD_AD.onPush_adclosed);
  }

  push(cmd: SDK_CMD, subcmd: number, data: unknown = {}): void {
    this.deliver(SDKMessageKind.Push, { reqid: 0, cmd, code: SDK_code.succ, result: { subcmd, data } });
  }

  deliver(kind: string, message: SDKModel_res): void {
    this.deliverText(kind, Buffer.from(JSON.stringify(message)).toString('base64'));
  }

  deliverText(kind: string, text: string): void {
    this.onFlowerShopHostMessage?.(kind, text);
  }

  send(channel: string, text: string): void {
    if (channel !== HOST_CHANNEL) throw new Error(`The host does not listen on "${channel}"`);
    const request: SDKRequest = JSON.parse(Buffer.from(text, 'base64').toString());
    this.requests.push(request);
    const kind = `${request.cmd}.${request.reqdata.subcmd}`;
    const mishap = this.mishaps.get(kind);
    this.mishaps.delete(kind);
    if (mishap === 'ignore') return;
    queueMicrotask(() => (mishap ? this.reply(request, SDK_code.fail, { errorMsg: 'failed' }) : this.serve(request)));
  }

  download(id: number, url: string, fileName: string): void {
    this.downloads.push(url);
    queueMicrotask(() => {
      if (this.downloadsFail) this.onFlowerShopHostDownload?.(id, '', 'The download failed');
      else this.onFlowerShopHostDownload?.(id, `/data/files/${fileName}`);
    });
  }

  private serve(request: SDKRequest): void {
    const is = (cmd: SDK_CMD, subcmd: number) => request.cmd === cmd && request.reqdata.subcmd === subcmd;
    const succeed = (data: object = {}) => this.reply(request, SDK_code.succ, data);
    if (is(SDK_CMD.Quick, SDK_SubCMD_Quick.req_initAndLogin)) succeed(this.credentials);
    else if (is(SDK_CMD.Quick, SDK_SubCMD_Quick.req_pay)) succeed(this.receiptOf(request));
    else if (is(SDK_CMD.AD, SDK_SubCMD_AD.req_Ready)) succeed({ isReady: this.adIsReady });
    else succeed();
    if (is(SDK_CMD.AD, SDK_SubCMD_AD.req_play)) this.playAd();
  }

  private receiptOf({ reqid, reqdata }: SDKRequest): object {
    // The bridge boundary: a payment request carries its order.
    const { orderInfo } = reqdata.data as Payment;
    return {
      sdkOrderID: `channel-order-${reqid}`,
      cpOrderID: orderInfo.CpOrderID,
      extrasParams: orderInfo.ExtrasParams,
    };
  }

  private playAd(): void {
    this.push(SDK_CMD.AD, SDK_SubCMD_AD.onPush_load);
    if (this.adOutcome !== 'playing') this.endAd({ watched: this.adOutcome === 'watched' });
  }

  private reply({ reqid, cmd, reqdata }: SDKRequest, code: SDK_code, data: object): void {
    this.deliver(SDKMessageKind.Response, { reqid, cmd, code, result: { subcmd: reqdata.subcmd, data } });
  }
}
