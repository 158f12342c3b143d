import { SDKMessageKind, SDKModelUtil, type SDKRequest } from './SDKMessage';
import { SDKSenderBase } from './SDKSenderBase';

/** Stands in for the host app off Android: every request of a family succeeds at once, and nothing is pushed. */
export class SDKSenderLog extends SDKSenderBase {
  protected send_req(json: string): void {
    const request: SDKRequest = JSON.parse(json);
    if (!this.GetModuleByCmd(request.cmd)) return;
    const model = SDKModelUtil.createModelFromSend(request);
    this.log(SDKMessageKind.Response, model, model.result);
    this.settle(model);
  }
}
