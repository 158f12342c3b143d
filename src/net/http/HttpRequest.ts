import { Logger } from '@/base/Logger';
import { type HttpCall, HttpFailure, type HttpResponse, platform } from '@/engine';
import { NetApi } from '../NetApi';
import { NetConfig } from '../NetConfig';
import { settings } from '../settings';
import { ReqUtil } from './ReqUtil';
import {
  HttpEvent,
  isRawReply,
  type NetFailure,
  parseReply,
  publicRecord,
  publicReply,
  type RawReply,
  type RequestRecord,
  toQuery,
  type UploadRecord,
} from './RequestRecord';
import { signature } from './signature';

type OnComplete = (result: RawReply) => void;
type OnError = (failure: NetFailure) => void;

/** One request that is on its way. */
interface Exchange {
  /** Labels its log lines. */
  id: number;
  onComplete: OnComplete;
  onError: OnError;
  /** The error record, for an outcome that is no refusal of the server. */
  failure: NetFailure;
}

const STATUS_OK = 200;
const STATUS_SERVER_ERROR = 500;
/** A reply code: the result is wrapped in `data`. */
const CODE_WRAPPED = 200;

/** Signs and sends requests. Each ends in exactly one of its callbacks, unless it is dropped as a duplicate. */
export class HttpRequest {
  /** Goes in front of a name that is no full address. */
  server = NetConfig.absolute(settings.servers.fallback);
  /** In milliseconds. Uploads are small, and an endless one would keep all behind it waiting. */
  timeout = 5000;
  private requestId = 1;
  private readonly inFlight = new Set<string>();

  constructor(private readonly headerToken: () => string) {}

  /** False when it was dropped, and neither callback will run. */
  getWithParams(address: string, params: RequestRecord, onComplete: OnComplete, onError: OnError): boolean {
    return this.sendRequest(address, params, onComplete, onError);
  }

  post(
    address: string,
    params: RequestRecord,
    postData: UploadRecord,
    onComplete: OnComplete,
    onError: OnError,
  ): boolean {
    return this.sendRequest(address, params, onComplete, onError, postData);
  }

  sign(params: RequestRecord): void {
    params.sign = signature(params, settings.signSuffix);
  }

  getUrlParam(value: unknown): string {
    return ReqUtil.getUrlParam(value);
  }

  private sendRequest(
    address: string,
    params: RequestRecord,
    onComplete: OnComplete,
    onError: OnError,
    postData?: UploadRecord,
  ): boolean {
    if (address === '') {
      Logger.NetError('请求地址不能为空');
      onError({ url: address });
      return true;
    }
    const url = /^http/i.test(address) ? address : this.server + address;
    this.sign(params);
    const fullUrl = withQuery(url, escapeQuery(toQuery(params)));
    const shown = publicRecord(params);
    // Two uploads share their query, so only the body tells them apart.
    const key = postData ? `${fullUrl} ${postData.senddata.join()}` : fullUrl;
    if (this.inFlight.has(key)) {
      platform().console.warn(`地址【${withQuery(url, toQuery(shown))}】已正在请求中，不能重复请求`);
      return false;
    }
    const failure = { url, params: `req=${JSON.stringify(shown)}` };
    const exchange: Exchange = { id: this.requestId++, onComplete, onError, failure };
    logRequest(exchange.id, url, shown, postData);
    this.inFlight.add(key);
    const leaveTable = () => this.inFlight.delete(key);
    platform()
      .http.send(this.callOf(fullUrl, postData))
      .finally(leaveTable)
      .then(
        (response) => receive(exchange, response),
        (error: unknown) => failInTransport(exchange, error),
      );
    return true;
  }

  private callOf(url: string, postData: UploadRecord | undefined): HttpCall {
    const token = this.headerToken();
    const headers = {
      'Content-Type': postData ? 'application/octet-stream' : 'application/x-www-form-urlencoded;charset=utf-8',
      ...(token === '' ? {} : { token }),
    };
    const timeoutMs = this.timeout;
    return postData
      ? { method: 'POST', url, headers, body: postData.senddata, timeoutMs }
      : { method: 'GET', url, headers, timeoutMs };
  }
}

function withQuery(url: string, query: string): string {
  return `${url.replaceAll('#', '%23')}${url.includes('?') ? '&' : '?'}${query}`;
}

/** The server decodes the query once and splits nothing inside the JSON, so only these two need escaping. */
function escapeQuery(query: string): string {
  return query.replaceAll('%', '%25').replaceAll('#', '%23');
}

function logRequest(id: number, url: string, shown: RequestRecord, postData: UploadRecord | undefined): void {
  const [api] = shown['*'];
  if (api === NetApi.game_chatList) return;
  const message = postData ? `body->[${postData.infoData}]` : `params->[${toQuery(shown)}]`;
  Logger.Request(message, `HttpRequest【${id}】${url} ${api} `);
}

function receive(exchange: Exchange, { status, body }: HttpResponse): void {
  const { id, onError, failure } = exchange;
  if (status !== STATUS_OK) {
    const event = status === STATUS_SERVER_ERROR ? HttpEvent.ERROR500 : HttpEvent.UNKNOWN_ERROR;
    Logger.NetError(`http response onloadend error【${id}】【error key=${event},status text=${status}】`);
    onError({ ...failure, event });
    return;
  }
  const reply = parseReply(new TextDecoder().decode(body));
  if (reply) {
    receiveReply(exchange, reply);
    return;
  }
  Logger.NetError('', `HttpRequest【${id}】${failure.url} `);
  onError(failure);
}

function receiveReply({ id, onComplete, onError, failure }: Exchange, reply: RawReply): void {
  if (!reply.code) {
    onComplete(reply);
    return;
  }
  const shown = publicReply(reply);
  Logger.Response(shown, `HttpRespone【${id}】`);
  if (reply.code !== CODE_WRAPPED) {
    if (reply.info) Logger.NetError(reply.info);
    onError(shown);
  } else if (isRawReply(reply.data) && reply.data.time) {
    onComplete(reply.data);
  } else {
    onError(failure);
  }
}

function failInTransport({ id, onError, failure }: Exchange, error: unknown): void {
  const event = eventOf(error);
  const hook = event === HttpEvent.TIMEOUT ? 'ontimeout' : 'onerror';
  Logger.NetError(`http response ${hook} error【${id}】【error=${event}】`);
  const isUnsent = error instanceof HttpFailure && error.isUnsent;
  onError({ ...failure, event, ...(isUnsent && { isUnsent }) });
}

function eventOf(error: unknown): HttpEvent {
  if (!(error instanceof HttpFailure)) return HttpEvent.UNKNOWN_ERROR;
  return error.kind === 'timeout' ? HttpEvent.TIMEOUT : HttpEvent.NO_NETWORK;
}
