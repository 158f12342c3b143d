import type { NotifyMap, NotifyType } from '@/net/ApiMap';
import { AppVersion } from '@/net/AppVersion';
import type { Context } from './core/Context';
import { Dice } from './core/Dice';
import { loadModules } from './core/loadModules';
import { type Module, routesOf } from './core/module';
import { Neighbours } from './core/Neighbours';
import { Refusal, refuse } from './core/Refusal';
import type { PlayerState } from './core/state';
import { Tables } from './core/Tables';
import { World } from './core/World';
import { worldClock } from './core/worldClock';
import { developerModule } from './developer';
import { type ErrorName, errorCode } from './ErrorCode';
import { type Failure, Faults, responseOf } from './Faults';
import { Api } from './http/Api';
import { findFile } from './http/findFile';
import { LoginDesk, SOCKET_PATHS } from './http/LoginDesk';
import { type HttpRequest, type HttpResponse, jsonResponse, splitAddress, textResponse } from './http/messages';
import { type Call, parseCall } from './http/parseCall';
import { defaultSettings, type StandInSettings } from './settings';
import { protocols } from './sockets/frames';
import { Hub, type Peer, type SocketKind } from './sockets/Hub';
import { Archive } from './storage/Archive';
import { MemoryStore, type Store } from './storage/Store';

export interface StandInOptions {
  /** Milliseconds since the epoch. */
  readonly clock: { now(): number };
  readonly random: () => number;
  /** The built content: served as files, the CDN among them, and the source of the tables. */
  readonly staticRoot: string;
  /** Further folders to serve, such as a build of the client. */
  readonly siteRoots?: readonly string[];
  /** By default the world lives in memory only. */
  readonly store?: Store;
  readonly tables?: Tables;
  readonly settings?: Partial<StandInSettings>;
  readonly faults?: Faults;
  /** Hears of bugs in handlers and of damaged records. The server carries on. */
  readonly report?: (problem: unknown) => void;
}

/** The server's end of a socket: the transport passes on what the client does. */
export interface Connection {
  receive(text: string): void;
  close(): void;
}

export interface ReceivedRequest {
  readonly api: string;
  /** Without the token and the login's credentials. */
  readonly args: readonly unknown[];
  readonly userId?: number;
  readonly timeMs: number;
  /** The reply's code; absent when a mishap or a bug took the reply's place. */
  code?: number;
}

const SOCKET_KINDS: readonly SocketKind[] = ['msg', 'chat'];
/** The content is built once, for the web, and stands in for the other platforms' CDN roots too. */
const OTHER_PLATFORM_CDN = /^\/cdn\/(apk|wx)\//;
const WEB_CDN = '/cdn/web/';
/** The development CDNs have no folders for platform and version. */
const DEVELOPMENT_CDN = /^\/cdn\/(dev|developer)\//;
const WEB_CDN_OF_VERSION = `${WEB_CDN}cdn/${AppVersion.Version_UnderLine}/`;
const MAX_REMEMBERED_REQUESTS = 10_000;

/**
 * The login, game and socket servers and the CDN, with no transport and no timer of their own.
 * `listen` puts it on a real port; tests call it directly.
 */
export class StandIn {
  readonly faults: Faults;
  readonly neighbours: Neighbours;
  readonly tables: Tables;
  readonly settings: StandInSettings;
  /** The latest API calls, oldest first. */
  readonly requests: ReceivedRequest[] = [];

  private readonly hub = new Hub();
  private readonly world: World;
  private readonly desk: LoginDesk;
  private readonly api: Api;
  private readonly report: (problem: unknown) => void;
  private readonly held = new Set<{ dueMs: number; release(): void }>();
  private lastSecond = 0;

  /** A stand-in with all the modules of server/modules. */
  static async create(options: StandInOptions): Promise<StandIn> {
    return new StandIn(await loadModules(), options);
  }

  constructor(
    modules: readonly Module[],
    private readonly options: StandInOptions,
  ) {
    const { random, staticRoot, store = new MemoryStore() } = options;
    this.faults = options.faults ?? new Faults();
    this.tables = options.tables ?? Tables.fromContent(staticRoot);
    this.settings = { ...defaultSettings, ...options.settings };
    this.report = options.report ?? console.error;

    const archive = new Archive(store, this.report);
    const { tables, hub } = this;
    const clock = worldClock(options.clock, archive);
    const routes = routesOf(this.settings.developerTools ? [...modules, developerModule] : modules);
    this.world = new World({ clock, dice: new Dice(random), tables, modules, routes, archive, hub });
    this.neighbours = new Neighbours(this.world, this.report, this.settings.neighbours);
    this.desk = new LoginDesk(this.world, this.settings);
    this.api = new Api(this.world, this.desk, this.settings);
    if (!archive.findAccount(({ isSample }) => isSample)) this.world.seedSamplePlayers(this.settings.samplePlayers);
  }

  /** Takes effect at once and never rejects. It stays pending only for a request that was delayed or lost. */
  async handleHttp(request: HttpRequest): Promise<HttpResponse> {
    try {
      const { path, query } = splitAddress(request);
      return await (isApiPath(path) ? this.handleCall(parseCall(query), request) : this.handleFile(path, request));
    } catch (error) {
      if (error instanceof Refusal) return jsonResponse(error.reply);
      this.report(error);
      return textResponse(500, 'The stand-in failed; see its log');
    }
  }

  /** Opens a socket, or returns nothing when it is refused. The peer hears nothing before this has returned. */
  connect(url: string, peer: Peer): Connection | undefined {
    const { path, query } = splitAddress({ url });
    const kind = SOCKET_KINDS.find((each) => path.replace(/\/$/, '') === SOCKET_PATHS[each]);
    const userId = this.desk.userIdOf(new URLSearchParams(query).get('token'));
    if (!kind || userId === undefined || this.faults.refuses(kind)) return undefined;

    this.hub.attach(kind, userId, peer);
    return {
      receive: (frame) => {
        if (this.hub.isAttached(kind, userId, peer)) this.receive(kind, userId, frame);
      },
      close: () => this.hub.detach(kind, userId, peer),
    };
  }

  /** Does what is due on the clock. Call it often: pushes and delayed replies leave only here. */
  tick(): void {
    const nowMs = this.world.services.clock.now();
    const due = [...this.held].filter(({ dueMs }) => dueMs <= nowMs);
    for (const each of due) {
      this.held.delete(each);
      each.release();
    }
    this.announceSecond(Math.floor(nowMs / 1000));
    // A reply released just now has yet to travel, and its pushes must not overtake it.
    if (due.length === 0) this.world.sendDuePushes();
  }

  /** The user id of the account that a browser with this open id logs in to. Creates the account if need be. */
  register(openId: string): number {
    return this.desk.ensureAccount(openId);
  }

  /** Reads or arranges a player's state, with all the means of a handler. */
  edit<T>(userId: number, change: (player: PlayerState, ctx: Context) => T): T {
    return this.world.transact((transaction) => {
      const ctx = transaction.context(userId);
      return change(ctx.player, ctx);
    });
  }

  /** How many of an item or currency a player owns. */
  bagCount(userId: number, itemId: number): number {
    return this.edit(userId, (_, ctx) => ctx.items.count(itemId));
  }

  push<T extends NotifyType>(userId: number, type: T, data: NotifyMap[T]): void {
    this.hub.notify(userId, type, data);
  }

  /** Sends any text, however malformed, down a player's socket. */
  sendFrame(userId: number, kind: SocketKind, frame: string): void {
    this.hub.send(kind, userId, frame);
  }

  /** Sends the fatal frame and closes both of a player's sockets. */
  dismiss(userId: number, reason: ErrorName = 'LoggedInElsewhere'): void {
    this.hub.dismiss(userId, new Refusal(reason));
  }

  /** Closes open sockets as a network failure would: by default of both kinds and of every player. */
  dropSockets(kind?: SocketKind, userId?: number): void {
    for (const each of kind ? [kind] : SOCKET_KINDS) {
      for (const id of userId === undefined ? this.hub.connected(each) : [userId]) this.hub.drop(each, id);
    }
  }

  isConnected(userId: number, kind: SocketKind): boolean {
    return this.hub.connected(kind).includes(userId);
  }

  /** Runs a call that has got through. A test may wrap it to see what each call changes. */
  perform(call: Call, request: HttpRequest, received: ReceivedRequest, pushDelayMs: number): HttpResponse {
    const reply = this.api.answer(call, request, pushDelayMs);
    received.code = reply.code;
    return jsonResponse(reply);
  }

  /** Whether a delay that was ordered still holds back a request or a reply. */
  get isHolding(): boolean {
    return this.held.size > 0;
  }

  private handleCall(call: Call, request: HttpRequest): Promise<HttpResponse> {
    const received = this.remember(call);
    return this.withMishaps(call.api, { code: errorCode('ServerBusy') }, (pushDelayMs) =>
      this.perform(call, request, received, pushDelayMs),
    );
  }

  private async handleFile(path: string, { method }: HttpRequest): Promise<HttpResponse> {
    if (method !== 'GET' && method !== 'HEAD') return textResponse(405, 'Files can only be read');
    const { staticRoot, siteRoots = [] } = this.options;
    const file = path.replace(OTHER_PLATFORM_CDN, WEB_CDN).replace(DEVELOPMENT_CDN, WEB_CDN_OF_VERSION);
    return this.withMishaps(path, { status: 500 }, () => findFile([...siteRoots, staticRoot], file));
  }

  private async withMishaps(
    name: string,
    usualFailure: Failure,
    respond: (pushDelayMs: number) => HttpResponse,
  ): Promise<HttpResponse> {
    const mishap = this.faults.take(name);
    if (!mishap) return respond(0);
    if (mishap.kind === 'fail') return responseOf(mishap.failure ?? usualFailure);
    if (mishap.kind === 'lose') return new Promise(() => {});
    const { held, ms } = mishap;
    if (held === 'request') await this.pass(ms);
    const response = respond(held === 'answer' ? ms : 0);
    if (held !== 'request') await this.pass(ms);
    return response;
  }

  private pass(ms: number): Promise<void> {
    const dueMs = this.world.services.clock.now() + ms;
    return new Promise((release) => this.held.add({ dueMs, release }));
  }

  private remember({ api, args }: Call): ReceivedRequest {
    const timeMs = this.world.services.clock.now();
    const received = api.startsWith('gameLogin.')
      ? { api, args: args.slice(0, 3), timeMs }
      : { api, args: args.slice(1), userId: this.desk.userIdOf(args[0]), timeMs };
    if (this.requests.push(received) > MAX_REMEMBERED_REQUESTS) this.requests.shift();
    return received;
  }

  private receive(kind: SocketKind, userId: number, frame: string): void {
    const protocol = protocols[kind];
    try {
      if (frame.length > this.settings.maxFrameLength) refuse('BadFrame', 'too long');
      protocol.receive(this.world, userId, frame);
    } catch (error) {
      if (error instanceof Refusal) this.hub.send(kind, userId, protocol.refusalFrame(error));
      else this.report(error);
    }
  }

  private announceSecond(second: number): void {
    if (second === this.lastSecond) return;
    this.lastSecond = second;
    for (const userId of this.hub.connected('msg')) {
      this.guarded(() => this.edit(userId, (_, ctx) => ctx.announce('secondPassed')));
    }
    this.guarded(() => this.neighbours.stir());
  }

  private guarded(work: () => void): void {
    try {
      work();
    } catch (error) {
      this.report(error);
    }
  }
}

/** The login addresses of all build kinds and the game API address end alike. */
function isApiPath(path: string): boolean {
  return path.endsWith('/api');
}
