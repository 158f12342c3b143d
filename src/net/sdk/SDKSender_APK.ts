/*
 * Carries requests over the host bridge and routes what comes back. A push goes to the family
 * registered for its cmd, while a reply settles the promise that `Send` stored under its reqid.
 * Each message is handled inside `guarded`.
 */
import { Logger } from '@/base/Logger';
import { guarded, type HostBridge } from '@/engine';
import { base64DecodeUTF8, base64EncodeUTF8 } from './DBase64';
import { HOST_CHANNEL, SDKMessageKind, type SDKModel_res, SDKModelUtil } from './SDKMessage';
import { SDKSenderBase } from './SDKSenderBase';

/** Talks to the Android host app, in Base64 of UTF-8 JSON. */
export class SDKSender_APK extends SDKSenderBase {
  constructor(private readonly host: HostBridge) {
    super();
    // Must follow `super()`, which creates the maps that `receive` reads; `host` is assigned only
    // then, too.
    this.ListenResponse();
  }

  protected send_req(json: string): void {
    this.host.send(HOST_CHANNEL, base64EncodeUTF8(json));
  }

  private ListenResponse(): void {
    this.host.onMessage((kind, payload) => guarded(() => this.receive(kind, payload)));
  }

  private receive(kind: string, payload: string): void {
    if (payload.trim() === '') {
      Logger.Error(`empty message of kind ${kind}`, 'SDK ');
      return;
    }
    const model = SDKModelUtil.createModel(parseSecret(base64DecodeUTF8(payload)));
    this.log(kind, model, model.result);
    const family = this.GetModuleByCmd(model.cmd);
    if (!family) return;
    // Either kind settles by reqid. The first reply removes the entry, so a second one for the
    // same reqid changes nothing.
    if (kind === SDKMessageKind.Push) family.onPush(model);
    else if (kind === SDKMessageKind.Response || kind === SDKMessageKind.AsyncCall) this.settle(model);
  }
}

/** The parser's own error quotes the text, which may hold a token. */
function parseSecret(json: string): SDKModel_res {
  try {
    return JSON.parse(json);
  } catch {
    throw new SyntaxError('The host sent a message that is not JSON');
  }
}
