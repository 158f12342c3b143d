import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { guarded, platform } from '@/engine';
import { GameCtrl } from '@/launcher/GameCtrl';
import { ZqCore } from '@/launcher/ZqCore';
import type { ApiArgs, ApiName, ApiReply } from './ApiMap';
import { AppVersion } from './AppVersion';
import { CallLine } from './CallLine';
import { CallOrder } from './CallOrder';
import type { NetFailure, RawReply, RequestRecord, UploadRecord } from './http/RequestRecord';
import { LostActions } from './LostActions';
import type { NetApi } from './NetApi';
import { SharedQuestions } from './SharedQuestions';
import type { Wss_RelayReq } from './socket/WssEnums';
import { WssManager } from './socket/WssManager';

/**
 * How calls about one subject meet. `inTurn`, they wait for each other. Of those that are `alone`, all but the first in
 * the line are ignored, as its success ends the wish for them. `atOnce`, they don't mind each other.
 */
export interface Subject {
  readonly inTurn?: readonly ApiName[];
  readonly alone?: readonly ApiName[];
  readonly atOnce?: readonly ApiName[];
  /** Only the calls of which so many first arguments are the same are about the same. */
  readonly perTarget?: number;
  /** The questions whose answers they change, if not all those of their class. */
  readonly changes?: readonly ApiName[];
  /** They cost nothing, so one that got no answer may be repeated at once. */
  readonly isFree?: true;
}

export type OnReply<A extends ApiName> = (reply: ApiReply<A>) => void;
export type OnFailure = (failure: NetFailure) => void;
type OnComplete = (reply: RawReply) => void;
type Send = (complete: OnComplete, fail: OnFailure) => void;
/** `isSure` is false when a call ahead of it got no answer: that one may have changed the price unheard. */
export type IsStillWanted = (isSure: boolean) => boolean;

/** What `promiseSend` resolves with when there is no call to make. */
const NOTHING_SENT = 1;
/** An item with its count, which a dialog has forgotten when it is opened again. */
const AMOUNT = /"(\d+)#\d+"/g;

/**
 * Base of every feature's request class. Arguments and replies are typed by the API name, through `ApiMap`.
 * What is sent with `sendShared` is a question and changes nothing; all other calls are actions. A call ends in exactly
 * one of its two callbacks.
 */
export class NetRequestBase {
  /** An action that is not listed is a subject of its own, and goes in turn. */
  protected readonly subjects: readonly Subject[] = [];
  /** Tells which answers are good. Classes whose actions change what the others ask about share one. */
  protected readonly order = new CallOrder();
  /** Work that no tap causes: when its answer is lost, the player is not told. */
  protected readonly isUnasked: boolean = false;
  /** Questions that only a tap asks, and that show nothing before the answer: the player is told when there is none. */
  protected readonly awaited: readonly ApiName[] = [];
  private readonly questions = new SharedQuestions();
  private readonly lost = new LostActions();

  get version(): string {
    return AppVersion.Version;
  }

  get Token(): string | undefined {
    return GameCtrl.Instance.account.token;
  }

  /**
   * Calls the game API. A refusal shows its tip unless `ignoreError` is set. `isStillWanted` is asked when it is the
   * call's turn: what a call before it has changed, such as a price, may need another question to the player.
   */
  sendRequest<A extends ApiName>(
    api: A,
    params: ApiArgs<A>,
    onResponse?: OnReply<A>,
    onError?: OnFailure,
    ignoreError = false,
    isStillWanted?: IsStillWanted,
  ): void {
    const send: Send = (complete, fail) => this.post(api, params, complete, fail, ignoreError);
    this.takeTurn(api, params, send, typed(onResponse), onError, isStillWanted, ignoreError);
  }

  /** `sendRequest` as a promise that never rejects: after a failure it resolves with no value. */
  promiseSend<A extends ApiName>(api: A, params: ApiArgs<A>, ignoreError?: boolean): Promise<ApiReply<A> | undefined>;
  promiseSend(api: '', params: readonly unknown[], ignoreError?: boolean): Promise<typeof NOTHING_SENT>;
  promiseSend(api: string, params: readonly unknown[], ignoreError = false): Promise<unknown> {
    if (api.trim() === '') return Promise.resolve(NOTHING_SENT);
    const send: Send = (complete, fail) => this.post(api, params, complete, fail, ignoreError);
    return this.promised(api, (complete, fail) =>
      this.takeTurn(api, params, send, complete, fail, undefined, ignoreError),
    );
  }

  /** Uploads bytes. A failure shows no tip. */
  sendPost<A extends ApiName>(
    api: A,
    params: ApiArgs<A>,
    postData: UploadRecord,
    onResponse?: OnReply<A>,
    onError?: OnFailure,
  ): void {
    const send: Send = (complete, fail) => {
      const isSent = ZqCore.net.sendPost(this.apiRecord(api, params), postData, complete, fail);
      if (!isSent) fail({ isIgnored: true });
    };
    this.takeTurn(api, [...params, postData.infoData], send, typed(onResponse), onError);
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
   * Asks a question, and resolves with no value after a failure. Who asks before the answer has come shares it, and it
   * is never older than the last action.
   */
  protected sendShared<A extends ApiName>(api: A, ...args: ApiArgs<A>): Promise<ApiReply<A> | undefined> {
    return this.question(api, args, false);
  }

  /**
   * `sendShared` because of news, such as a push: an answer that is on its way may be older, and won't do. It keeps no
   * action waiting, as many news come of the player's own actions.
   */
  protected sendAnew<A extends ApiName>(api: A, ...args: ApiArgs<A>): Promise<ApiReply<A> | undefined> {
    CallOrder.about(api).noteChange();
    return this.question(api, args, true);
  }

  /** `sendShared` with a callback, which runs only after a success. */
  protected askShared<A extends ApiName>(api: A, params: ApiArgs<A>, onResponse: OnReply<A>): void {
    void this.sendShared(api, ...params).then((reply) => reply && onResponse(reply));
  }

  /** For a question whose asker needs the reason of a failure: rejects with it. */
  protected askOrFail<A extends ApiName>(api: A, ...args: ApiArgs<A>): Promise<ApiReply<A>> {
    return new Promise((resolve, reject) => this.post(api, args, typed<A>(resolve), reject));
  }

  private question<A extends ApiName>(api: A, args: ApiArgs<A>, isPatient: boolean): Promise<ApiReply<A> | undefined>;
  private question<A extends ApiName>(api: A, args: ApiArgs<A>, isPatient: boolean): Promise<unknown> {
    const askedAt = this.awaited.includes(api) ? platform().clock.elapsed() : undefined;
    const send = () =>
      this.promised<A>(api, (complete, fail) =>
        this.post(api, args, complete, (failure) => {
          fail(failure);
          if (failure.isUnsent) noteUnsent(askedAt);
          noteUnanswered(failure, { Params1: false, Params2: failure.isUnsent ? undefined : askedAt });
        }),
      );
    const orders = [this.order, CallOrder.about(api)];
    return this.questions.ask({ key: JSON.stringify([api, args]), orders, send, isPatient });
  }

  /** Sends an action when it is its turn, if it is still wanted. */
  private takeTurn(
    api: string,
    params: readonly unknown[],
    send: Send,
    onResponse: OnComplete,
    onError: OnFailure | undefined,
    isStillWanted: IsStillWanted = () => true,
    isQuiet = false,
  ): void {
    const { key, line, isAlone, isFree, orders } = this.placeOf(api, params);
    const text = JSON.stringify([api, params]);
    const wish = isAlone ? `alone ${key}` : text.replace(AMOUNT, '$1');
    const askedAt = isQuiet || this.isUnasked ? undefined : platform().clock.elapsed();
    const tellFailure: OnFailure = (failure) => guarded(() => onError?.(failure));
    // A lost one about the same subject may have changed the price unheard.
    const isInDoubt = this.lost.has(key) && isStillWanted(true) && !isStillWanted(false);
    if (this.lost.has(wish) || isInDoubt) {
      EventMgr.emit(EventID.ACTION_NOT_SENT, { Params1: true });
      tellFailure({ isIgnored: true });
      return;
    }
    let end = () => {};
    const settle = (tell: () => void) => {
      end();
      tell();
    };
    const complete: OnComplete = (reply) => line.end(() => settle(() => guarded(() => onResponse(reply))));
    const fail: OnFailure = (failure) => {
      line.end(() => settle(() => tellFailure(failure)), isUnanswered(failure) ? failure : undefined);
      if (failure.isUnsent) {
        noteUnsent(askedAt);
        return;
      }
      if (isUnanswered(failure) && askedAt !== undefined && !isFree) this.lost.add(wish, key);
      noteUnanswered(failure, { Params1: true, Params2: askedAt, Params3: api });
    };
    const start = (isSure: boolean) => {
      if (!isStillWanted(isSure)) {
        line.end(() => tellFailure({ isIgnored: true, ...(isSure && { isOutdated: true }) }));
        return;
      }
      end = CallOrder.begin(orders);
      send(complete, fail);
    };
    line.join({
      text,
      isAlone,
      start: (isSure) => CallOrder.whenFree(orders, () => start(isSure)),
      fail: tellFailure,
    });
  }

  private placeOf(api: string, params: readonly unknown[]) {
    const isListed = (names: readonly ApiName[] = []) => names.some((name) => name === api);
    const subject = this.subjects.find(({ inTurn, alone, atOnce }) => [inTurn, alone, atOnce].some(isListed));
    const { inTurn, alone, atOnce, perTarget, changes, isFree } = subject ?? { inTurn: [api] };
    const key = JSON.stringify([inTurn, alone, params.slice(0, perTarget ?? 0)]);
    return {
      key,
      line: isListed(atOnce) ? new CallLine() : this.order.line(key),
      isAlone: isListed(alone),
      isFree,
      orders: [CallOrder.everything, ...(changes?.map(CallOrder.about) ?? [this.order])],
    };
  }

  /** Sends a call at once. */
  private post(
    api: string,
    params: readonly unknown[],
    onComplete: OnComplete,
    onError: OnFailure,
    ignoreError = false,
  ): void {
    const complete: OnComplete = (reply) => {
      guarded(() => ZqCore.TAUtil?.check_track_deltaItems(api, reply));
      onComplete(reply);
    };
    const isSent = ZqCore.net.sendRequest(this.apiRecord(api, params), complete, true, ignoreError, onError);
    if (!isSent) onError({ isIgnored: true });
  }

  private promised<A extends ApiName>(api: string, send: Send): Promise<ApiReply<A> | undefined> {
    return new Promise((resolve) =>
      send(typed<A>(resolve), (failure) => {
        if (!failure.isIgnored) Logger.NetError(failure, api);
        resolve(undefined);
      }),
    );
  }

  private apiRecord(api: string, params: readonly unknown[]): RequestRecord {
    return { ...this.stamp(), '*': [api, [this.Token, ...params]] };
  }

  private stamp(): Pick<RequestRecord, 'version' | 'timestamp'> {
    return { version: this.version, timestamp: ZqCore.now };
  }
}

/** Whether the server has said nothing, not even a refusal. */
export function isUnanswered({ code, isIgnored }: NetFailure): boolean {
  return code === undefined && !isIgnored;
}

/** There was no network. `askedAt` is set if the player waits for an effect. */
function noteUnsent(askedAt: number | undefined): void {
  if (askedAt !== undefined) EventMgr.emit(EventID.ACTION_NOT_SENT, { Params1: false });
}

/** The server may have done what it was asked for all the same, or may do so yet. */
function noteUnanswered(failure: NetFailure, call: EventPayload<EventID.NEWS_MISSED>): void {
  if (isUnanswered(failure)) EventMgr.emit(EventID.NEWS_MISSED, call);
}

function typed<A extends ApiName>(onResponse: OnReply<A> | undefined): OnComplete {
  // The wire boundary: the server is trusted to answer a call with the fields declared for it.
  return (reply) => onResponse?.(reply as ApiReply<A>);
}
