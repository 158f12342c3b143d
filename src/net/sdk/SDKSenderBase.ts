import { Logger } from '@/base/Logger';
import { App } from '@/launcher/App';
import { type SDK_CMD, SDK_code, type SDKModel_res, type SDKPayload, type SDKRequest } from './SDKMessage';
import type { SDKModuleBase } from './SDKModuleBase';

interface PendingRequest {
  resolve(model: SDKModel_res): void;
  reject(model: SDKModel_res): void;
}

/** Numbers the requests to the host app and settles each with its reply. There is no time-out and no retry. */
export abstract class SDKSenderBase {
  private _reqIdCount = 0;
  private readonly _reqIdMap = new Map<number, PendingRequest>();
  private readonly _cmdMap = new Map<SDK_CMD, SDKModuleBase>();

  get NewReqId(): number {
    return ++this._reqIdCount;
  }

  AddCmdListern(cmd: SDK_CMD, module: SDKModuleBase): void {
    if (this._cmdMap.has(cmd)) Logger.Error(`SDK family ${cmd} is already registered`);
    else this._cmdMap.set(cmd, module);
  }

  GetModuleByCmd(cmd: SDK_CMD): SDKModuleBase | undefined {
    return this._cmdMap.get(cmd);
  }

  /** Hands the request over inside the call. Resolves with a reply of code 0 and rejects with any other. */
  Send(cmd: SDK_CMD, reqdata: SDKPayload): Promise<SDKModel_res> {
    const request: SDKRequest = { reqid: this.NewReqId, env: App.BuildEnv, cmd, reqdata };
    this.log('send', request, reqdata);
    return new Promise((resolve, reject) => {
      this._reqIdMap.set(request.reqid, { resolve, reject });
      this.send_req(JSON.stringify(request));
    });
  }

  /** Takes a request off the list of those that wait. */
  getReqObj(reqid: number): PendingRequest | undefined {
    const pending = this._reqIdMap.get(reqid);
    this._reqIdMap.delete(reqid);
    return pending;
  }

  protected abstract send_req(json: string): void;

  /** Settles the request that a reply answers, if it still waits. */
  protected settle(model: SDKModel_res): void {
    const pending = this.getReqObj(model.reqid);
    if (model.code === SDK_code.succ) pending?.resolve(model);
    else pending?.reject(model);
  }

  /** The data is never logged: it carries keys and tokens. */
  protected log(kind: string, { reqid, cmd }: SDKRequest | SDKModel_res, payload: SDKPayload | undefined): void {
    Logger.info(`${kind} reqid:${reqid} cmd:${cmd} subcmd:${payload?.subcmd}`, 'SDK ');
  }
}
