import { Logger } from '@/base/Logger';
import { guarded } from '@/engine';
import { AppVersion } from '@/launcher/AppVersion';
import { GameCtrl } from '@/launcher/GameCtrl';
import { ZqCore } from '@/launcher/ZqCore';
import type { ApiArgs, ApiName, ApiReply, ReplyBase } from './ApiMap';
import { CallOrder } from './CallOrder';
import type { NetFailure, RawReply, RequestRecord, UploadRecord } from './http/RequestRecord';
import type { NetApi } from './NetApi';
import type { Wss_RelayReq } from './socket/WssEnums';
import { WssManager } from './socket/WssManager';

/**
 * One API name stands for all of its calls with the same arguments; a list, for every call of these names; and
 * `sameTarget`, for those of them whose first argument is the same.
 */
export type Actions = readonly (ApiName | readonly ApiName[] | { readonly sameTarget: readonly ApiName[] })[];
export type OnReply<A extends ApiName> = (reply: ApiReply<A>) => void;
export type OnFailure = (failure: NetFailure) => void;

/** What `promiseSend` resolves with when there is no call to make. */
const NOTHING_SENT = 1;
/** On a slow network, news may come faster than answers. Who asks would then wait for as long as it goes on. */
const MOST_ASKS_FOR_NEWS = 5;

/**
 * Base of every feature's request class. Arguments and replies are typed by the API name, through `ApiMap`.
 * A request ends in exactly one of its two callbacks, except that one identical to a request in flight is dropped.
 */
export class NetRequestBase {
  /**
   * The calls that spend, claim or change something. One that is made again while it is on its way is ignored: neither
   * callback runs. List together the calls of which each changes what the others cost or do.
   */
  protected readonly actions: Actions = [];
  /** Classes whose actions change what the others' questions ask about share one. */
  protected readonly order = new CallOrder();
  private readonly shared = new Map<string, Promise<ReplyBase | undefined>>();
  /** The items of answers that nobody was given, by question. The server tells them only once. */
  private readonly untold = new Map<string, string[]>();

  get version(): string {
    return AppVersion.Version;
  }

  get Token(): string | undefined {
    return GameCtrl.Instance.account.token;
  }

  /** Calls the game API. A refusal shows its tip unless `ignoreError` is set. */
  sendRequest<A extends ApiName>(
    api: A,
    params: ApiArgs<A>,
    onResponse?: OnReply<A>,
    onError?: OnFailure,
    ignoreError = false,
  ): void {
    this.sendTracked(api, params, typed(onResponse), onError, ignoreError);
  }

  /** `sendRequest` as a promise that never rejects: after a failure it resolves with no value. */
  promiseSend<A extends ApiName>(api: A, params: ApiArgs<A>, ignoreError?: boolean): Promise<ApiReply<A> | undefined>;
  promiseSend(api: '', params: readonly unknown[], ignoreError?: boolean): Promise<typeof NOTHING_SENT>;
  promiseSend(api: string, params: readonly unknown[], ignoreError = false): Promise<unknown> {
    if (api.trim() === '') return Promise.resolve(NOTHING_SENT);
    return new Promise((resolve) => {
      const onError: OnFailure = (failure) => {
        Logger.NetError(failure, api);
        resolve(undefined);
      };
      this.sendTracked(api, params, resolve, onError, ignoreError);
    });
  }

  /** Uploads bytes. A failure shows no tip. */
  sendPost<A extends ApiName>(
    api: A,
    params: ApiArgs<A>,
    postData: UploadRecord,
    onResponse?: OnReply<A>,
    onError?: OnFailure,
  ): void {
    ZqCore.net.sendPost(this.apiRecord(api, params), postData, typed(onResponse), onError);
  }

  sendLogin<A extends typeof NetApi.Login>(
    api: A,
    params: ApiArgs<A>,
    onResponse: OnReply<A>,
    onError?: OnFailure,
  ): void {
    const record: RequestRecord = { ...this.stamp(), appName: GameCtrl.Instance.account.AppName, '*': [api, params] };
    ZqCore.net.sendRequest(record, typed(onResponse), false, false, onError);
  }

  sendPreLogin<A extends typeof NetApi.PreLogin>(
    api: A,
    params: ApiArgs<A>,
    channel_code: number,
    token: string,
    onResponse: OnReply<A>,
    onError?: OnFailure,
  ): void {
    const record: RequestRecord = { ...this.stamp(), '*': [api, params], channel_code, token };
    ZqCore.net.sendRequest(record, typed(onResponse), false, false, onError);
  }

  /** Sends a frame to the other players of a home, over the chat socket. Nothing answers it. */
  sendRelay(relayType: Wss_RelayReq, cmd: number, [groupId, data]: [groupId: number, data: string]): void {
    WssManager.Instance.SendRelay(relayType, cmd, { groupId, data });
  }

  /** A call of the developer console. It goes out like any other. */
  sendGM<A extends ApiName>(api: A, params: ApiArgs<A>, onResponse?: OnReply<A>): void {
    this.sendRequest(api, params, onResponse);
  }

  /** `sendRequest` as a promise that settles only on success, so that a failure ends the flow that waits. */
  protected succeed<A extends ApiName>(api: A, ...args: ApiArgs<A>): Promise<ApiReply<A>> {
    return new Promise((resolve) => this.sendRequest(api, args, resolve));
  }

  /**
   * `promiseSend` for a question, which changes nothing. Who asks before the answer has come shares it, and it is never
   * older than the last action. Only the first asker gets the items that came with it.
   */
  protected sendShared<A extends ApiName>(api: A, ...args: ApiArgs<A>): Promise<ApiReply<A> | undefined>;
  protected sendShared<A extends ApiName>(api: A, ...args: ApiArgs<A>): Promise<unknown> {
    const key = JSON.stringify([api, args]);
    const underway = this.shared.get(key);
    if (underway) return underway.then((reply) => reply && { ...reply, deltaItems: [] });
    const reply = this.askUntilCurrent(key, api, args).finally(() => this.shared.delete(key));
    this.shared.set(key, reply);
    return reply;
  }

  /** `sendShared` with a callback, which runs only after a success. */
  protected askShared<A extends ApiName>(api: A, params: ApiArgs<A>, onResponse: OnReply<A>): void {
    void this.sendShared(api, ...params).then((reply) => reply && onResponse(reply));
  }

  /** An answer that an action has crossed may lack what the action did, or hold what its reply is yet to add. */
  private async askUntilCurrent<A extends ApiName>(
    key: string,
    api: A,
    args: ApiArgs<A>,
  ): Promise<ReplyBase | undefined> {
    const deltaItems = this.untold.get(key) ?? [];
    this.untold.set(key, deltaItems);
    for (let asks = 1; ; asks++) {
      const hasChanged = this.order.watch();
      const reply: ReplyBase | undefined = await this.promiseSend(api, args);
      if (!reply) return undefined;
      deltaItems.push(...(reply.deltaItems ?? []));
      if (await hasChanged(asks < MOST_ASKS_FOR_NEWS)) continue;
      this.untold.delete(key);
      return { ...reply, deltaItems };
    }
  }

  private sendTracked(
    api: string,
    params: readonly unknown[],
    onResponse: (reply: RawReply) => void,
    onError: OnFailure | undefined,
    ignoreError: boolean,
  ): void {
    const actions = this.actionsOf(api, params);
    const end = actions.length > 0 ? this.order.begin(...actions) : ignore;
    if (!end) return;
    const trackThenAnswer = (reply: RawReply) => {
      end();
      guarded(() => ZqCore.TAUtil?.check_track_deltaItems(api, reply));
      onResponse(reply);
    };
    const fail: OnFailure = (failure) => {
      end();
      onError?.(failure);
    };
    // One that is dropped as a duplicate is never answered.
    if (!ZqCore.net.sendRequest(this.apiRecord(api, params), trackThenAnswer, true, ignoreError, fail)) end();
  }

  /** Calls that have one of these in common may not be on their way together. A question has none. */
  private actionsOf(api: string, params: readonly unknown[]): string[] {
    return this.actions.flatMap((entry) => {
      if (typeof entry === 'string') return entry === api ? JSON.stringify([api, params]) : [];
      const [names, target] = 'sameTarget' in entry ? [entry.sameTarget, params[0]] : [entry];
      return names.some((name) => name === api) ? JSON.stringify([names, target]) : [];
    });
  }

  private apiRecord(api: string, params: readonly unknown[]): RequestRecord {
    return { ...this.stamp(), '*': [api, [this.Token, ...params]] };
  }

  private stamp(): Pick<RequestRecord, 'version' | 'timestamp'> {
    return { version: this.version, timestamp: ZqCore.now };
  }
}

function ignore(): void {}

function typed<A extends ApiName>(onResponse: OnReply<A> | undefined): (reply: RawReply) => void {
  // The wire boundary: the server is trusted to answer a call with the fields declared for it.
  return (reply) => onResponse?.(reply as ApiReply<A>);
}
