import { base64DecodeUTF8, base64EncodeUTF8 } from './DBase64';
import { SDKMessageKind, SDKModelUtil, type SDKRequest } from './SDKMessage';
import { SDKSenderBase } from './SDKSenderBase';

/** Stands in for the host app off Android: every request of a family succeeds at once, and nothing is pushed. */
export class SDKSenderLog extends SDKSenderBase {
  protected send_req(json: string): void {
    this.req_handler(base64EncodeUTF8(json));
  }

  /** Plays the host: takes the text that would have crossed the bridge. */
  private req_handler(text: string): void {
    const request: SDKRequest = JSON.parse(base64DecodeUTF8(text));
    if (!this.GetModuleByCmd(request.cmd)) return;
    const model = SDKModelUtil.createModelFromSend(request);
    this.log(SDKMessageKind.Response, model, model.result);
    this.settle(model);
  }
}
