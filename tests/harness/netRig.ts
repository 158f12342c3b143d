/*
 * Starts a headless client whose HTTP calls and sockets end in the test instead of at a server.
 * Each request is queued in `calls` as a promise that stays pending until the test uses `answer`
 * or `fail`, and each socket is queued in `sockets` for the test to accept, refuse or feed.
 * Entries are only ever appended here, and `lastCall` and `lastSocket` pick the newest.
 */
import { inspect } from 'node:util';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { resetSingletons } from '@/base/Singleton';
import { type HttpCall, type HttpResponse, Node, type Socket, type SocketHandlers } from '@/engine';
import { type HeadlessOptions, startHeadless } from '@/engine/testing';
import { App } from '@/launcher/App';
import { GameCtrl } from '@/launcher/GameCtrl';
import { NetConfig } from '@/net/NetConfig';
import { NetCtrl } from '@/net/NetCtrl';

export const ACCOUNT_TOKEN = 'account-secret-token';

/** A request that waits for the test to play the server. */
export interface HeldCall extends HttpCall {
  /** A text is sent as it is, anything else as JSON. */
  answer(body: unknown, status?: number): Promise<void>;
  fail(error: unknown): Promise<void>;
}

/** A socket whose server end the test plays. */
export class HeldSocket implements Socket {
  state: Socket['state'] = 'connecting';
  closeCode: number | undefined;
  readonly sent: string[] = [];

  constructor(
    readonly url: string,
    private readonly handlers: SocketHandlers,
  ) {}

  send(text: string): void {
    this.sent.push(text);
  }

  /**
   * The state changes before `onClose` runs, so a handler that closes again returns at once and
   * `onClose` is called a single time.
   */
  close(code?: number): void {
    if (this.state === 'closed') return;
    this.state = 'closed';
    this.closeCode = code;
    this.handlers.onClose();
  }

  accept(): void {
    this.state = 'open';
    this.handlers.onOpen();
  }

  /**
   * The error is reported first and the close second, with no close code.
   */
  refuse(): void {
    this.handlers.onError();
    this.close();
  }

  receive(frame: string | object): void {
    this.handlers.onMessage(typeof frame === 'string' ? frame : JSON.stringify(frame));
  }
}

/** The network layer of a logged-in client on the headless platform, with no server behind it. */
export function startNet(options: Pick<HeadlessOptions, 'host' | 'query'> = {}) {
  const calls: HeldCall[] = [];
  const sockets: HeldSocket[] = [];
  // `answer` and `fail` use `engine`, which is assigned further down, so they can be called only
  // once `startHeadless` has returned. Both settle the same promise, so the first call decides the
  // outcome and later ones change nothing.
  const send = (call: HttpCall) =>
    new Promise<HttpResponse>((resolve, reject) => {
      calls.push({
        ...call,
        answer(body, status = 200) {
          resolve({ status, body: Buffer.from(typeof body === 'string' ? body : JSON.stringify(body)) });
          return engine.platform.settle();
        },
        fail(error) {
          reject(error);
          return engine.platform.settle();
        },
      });
    });
  const open = (url: string, handlers: SocketHandlers) => {
    const socket = new HeldSocket(url, handlers);
    sockets.push(socket);
    return socket;
  };

  const engine = startHeadless({ ...options, http: { send }, sockets: { open } });
  resetSingletons();
  App.Init();
  engine.show(new Node().addComponent(GameCtrl));
  engine.show(new Node().addComponent(NetCtrl));
  const { account } = GameCtrl.Instance;
  account.token = ACCOUNT_TOKEN;
  NetConfig.ApiUrl = 'http://api.test/game';
  NetConfig.GameWsUrl = 'ws://api.test/msg';
  NetConfig.ChatWsUrl = 'ws://api.test/chat';

  const events: [id: EventID, payload: unknown][] = [];
  for (const id of [EventID.NET_ERROR_TIP, EventID.WSS_CLOSE, EventID.WSS_CONNECTED] as const) {
    EventMgr.on(id, (payload) => events.push([id, payload]), events);
  }

  return {
    engine,
    account,
    calls,
    sockets,
    /** The network's events on the bus, in order. */
    events,
    lastCall: () => lastOf(calls),
    lastSocket: (name: 'msg' | 'chat') => lastOf(sockets.filter(({ url }) => url.includes(`/${name}/`))),
    /** Everything that was logged, unfolded. */
    log: () => inspect(engine.platform.console.lines, { depth: null, maxArrayLength: null, maxStringLength: null }),
  };
}

/**
 * Throws on an empty list, so a test that looks too early fails here and not on an undefined
 * value.
 */
function lastOf<T>(items: readonly T[]): T {
  const last = items.at(-1);
  if (last === undefined) throw new Error('The client has sent or opened nothing');
  return last;
}
