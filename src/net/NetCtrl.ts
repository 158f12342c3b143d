import { Logger } from '@/base/Logger';
import { makePersistent } from '@/base/NodeUtil';
import { Component, guarded } from '@/engine';
import { ErrorUtil } from './http/ErrorUtil';
import { HttpRequest } from './http/HttpRequest';
import {
  type NetFailure,
  publicReply,
  type RawReply,
  type RequestRecord,
  type UploadRecord,
} from './http/RequestRecord';
import { NetConfig } from './NetConfig';

type OnResponse = (reply: RawReply) => void;
type OnError = (failure: NetFailure) => void;

/** The HTTP front: chooses the server, accepts only replies of code 0 and reports every other outcome. */
export class NetCtrl extends Component {
  private static live: NetCtrl | undefined;

  static get Instance(): NetCtrl {
    if (!NetCtrl.live) throw new Error('NetCtrl is used before the launcher has added it');
    return NetCtrl.live;
  }

  /** Sent as the header "token" when set. The account's token travels in the arguments instead. */
  token = '';
  readonly http = new HttpRequest(() => this.token);

  override onLoad(): void {
    if (NetCtrl.live) Logger.info('已经拥有一个NetCtrl，请注意！');
    NetCtrl.live = this;
    makePersistent(this.node, 'NetCtrl');
  }

  override onDestroy(): void {
    if (NetCtrl.live === this) NetCtrl.live = undefined;
  }

  /** Sends to the game API or, without `isApi`, to the login server. False for a duplicate, which is dropped. */
  sendRequest(
    params: RequestRecord,
    onResponse: OnResponse,
    isApi = true,
    ignoreError = false,
    onError?: OnError,
  ): boolean {
    const url = isApi ? this.apiUrl : NetConfig.ServerUrl;
    const report: OnError = (failure) => {
      if (!ignoreError) guarded(() => ErrorUtil.CheckError(failure));
      onError?.(failure);
    };
    return this.http.getWithParams(url, params, ...this.callbacks(url, params, onResponse, report));
  }

  /** Uploads to the game API. A failure posts no event. */
  sendPost(params: RequestRecord, postData: UploadRecord, onResponse: OnResponse, onError?: OnError): boolean {
    const url = this.apiUrl;
    return this.http.post(url, params, postData, ...this.callbacks(url, params, onResponse, onError));
  }

  private get apiUrl(): string {
    return NetConfig.ApiUrl || this.http.server;
  }

  private callbacks(
    url: string,
    params: RequestRecord,
    onResponse: OnResponse,
    onError?: OnError,
  ): [OnResponse, OnError] {
    const [api] = params['*'];
    const fail: OnError = (failure) => {
      Logger.NetError(`请求出错->url:${url}:${api}`);
      guarded(() => onError?.(failure));
    };
    const complete: OnResponse = (reply) => {
      if (reply.code !== 0) {
        fail(publicReply(reply));
        return;
      }
      Logger.Response(publicReply(reply), 'Repsponse=>');
      guarded(() => onResponse(reply));
    };
    return [complete, fail];
  }
}
