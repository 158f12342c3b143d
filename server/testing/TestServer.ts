import type { Arrangement } from '@tests/harness/Hands';
import { loadPacks } from '@tools/content/loadPacks';
import { CONTENT_OUT, PROJECT_ROOT } from '@tools/content/paths';
import { buildTables } from '@tools/content/tables';
import type { TableSet } from '@/config/tables';
import { seededRandom } from '@/engine/platform/random';
import type { ApiArgs, ApiName, ApiReply } from '@/net/ApiMap';
import { signature } from '@/net/http/signature';
import type { Context } from '../core/Context';
import { loadModules } from '../core/loadModules';
import type { Module } from '../core/module';
import type { PlayerState } from '../core/state';
import { Tables } from '../core/Tables';
import { ERRORS } from '../ErrorCode';
import { GAME_API_PATH } from '../http/LoginDesk';
import type { HttpResponse } from '../http/messages';
import { type Connection, StandIn, type StandInOptions } from '../StandIn';
import { defaultSettings } from '../settings';

export const TEST_ORIGIN = 'http://stand-in.test';
/**
 * Fixed, so that no test depends on the day it runs. Months count from 0 here: the 2 after the
 * year is March.
 */
const START_MS = Date.UTC(2026, 2, 2, 4);

let sampleTables: Promise<TableSet> | undefined;

export interface TestServerOptions extends Partial<Omit<StandInOptions, 'clock'>> {
  /** In place of those of server/modules. */
  readonly modules?: readonly Module[];
}

/** A call's address as the client writes it. */
export function signedUrl(origin: string, api: string, args: unknown[], pairs: Record<string, string> = {}): string {
  // `pairs` comes last, so a test can overrule the version or the timestamp, and the signature
  // then covers the overruled value.
  const plain = { version: '1.0.6', timestamp: 1, ...pairs };
  const sign = signature({ ...plain, '*': [api, args] }, defaultSettings.signSuffix);
  const query = Object.entries({ ...plain, sign, '*': JSON.stringify([api, args]) }).map((pair) => pair.join('='));
  // Escapes just `%` and `#`: a bare `#` would cut the query off as a fragment, and a bare `%`
  // would read as the start of an escape. The argument "1#5" travels as "1%235".
  return `${origin}${GAME_API_PATH}?${query.join('&').replace(/[%#]/g, encodeURIComponent)}`;
}

export function devLoginArgs(openId: string): ApiArgs<'gameLogin.login'> {
  return [openId, 'dev', '1.0.6', defaultSettings.devLogin.token, defaultSettings.devLogin.salt];
}

export function replyOf({ body }: HttpResponse) {
  return JSON.parse(new TextDecoder().decode(body));
}

/** The name of a reply's error code, or "ok". */
export function outcomeOf({ code }: { code: number }): string {
  // The table is searched before 0 is taken for "ok". A code that is not in it comes back as its
  // digits, so an unlisted 987 gives "987".
  return Object.entries(ERRORS).find(([, [known]]) => known === code)?.[0] ?? (code === 0 ? 'ok' : String(code));
}

/** A stand-in on a hand-moved clock, for testing modules without a client. Its tables come straight from content/. */
export class TestServer {
  readonly standIn: StandIn;
  /** Bugs that handlers have thrown. `send` rethrows them. */
  readonly problems: unknown[] = [];
  private nowMs = START_MS;

  static async start(options: TestServerOptions = {}): Promise<TestServer> {
    return new TestServer(options.modules ?? (await loadModules()), options.tables ?? (await loadTables()), options);
  }

  private constructor(modules: readonly Module[], tables: Tables, options: TestServerOptions) {
    // `options` is spread over the defaults, so a test can replace the random source or the static
    // root. `tables` follows it, so an `options.tables` that is present but undefined cannot wipe
    // out the loaded ones.
    this.standIn = new StandIn(modules, {
      clock: { now: () => this.nowMs },
      random: seededRandom(1).next,
      staticRoot: CONTENT_OUT,
      // A test that passes its own `report` takes over this duty: `problems` then stays empty and
      // `send` throws nothing from it.
      report: (problem) => this.problems.push(problem),
      ...options,
      tables,
    });
  }

  /** Unix seconds. */
  get now(): number {
    return Math.floor(this.nowMs / 1000);
  }

  /**
   * Moves the clock in one jump and ticks once, however long the jump: `advance(3600)` is a single
   * tick an hour later.
   */
  advance(seconds: number): void {
    this.nowMs += seconds * 1000;
    this.standIn.tick();
    this.throwProblems();
  }

  /** Logs in, opens both sockets, and arranges the account. */
  async login(openId = 'player', ...arrangements: readonly Arrangement[]): Promise<TestPlayer> {
    const player = new TestPlayer(this, await this.send('gameLogin.login', devLoginArgs(openId)));
    for (const arrange of arrangements) player.edit(arrange);
    return player;
  }

  /** Sends a signed call and, after its reply, delivers its pushes. */
  async send(api: string, args: unknown[], body?: Uint8Array) {
    const url = signedUrl(TEST_ORIGIN, api, args);
    // The presence of a body makes the call a POST; an empty `Uint8Array` counts as present.
    const response = await this.standIn.handleHttp({ method: body ? 'POST' : 'GET', url, body });
    // No time passes, but the tick runs and a reported bug is thrown here, so a crashed call
    // rejects instead of returning its reply.
    this.advance(0);
    return replyOf(response);
  }

  /**
   * Throws the oldest problem and takes it off the list, so a test that expects a crash can carry
   * on afterwards. Two waiting problems need two calls.
   */
  private throwProblems(): void {
    if (this.problems.length > 0) throw this.problems.shift();
  }
}

/** The client's end of a socket, remembering what reached it. */
export class TestSocket {
  readonly frames: string[] = [];
  isOpen = true;
  private readonly connection: Connection;

  /**
   * Frames sent while `connect` is still running are kept too, since `frames` exists before this
   * body starts.
   */
  constructor(standIn: StandIn, url: string) {
    const connection = standIn.connect(url, {
      send: (frame) => this.frames.push(frame),
      close: () => {
        this.isOpen = false;
      },
    });
    if (!connection) throw new Error('The socket was refused');
    this.connection = connection;
  }

  send(frame: string): void {
    this.connection.receive(frame);
  }

  close(): void {
    this.isOpen = false;
    this.connection.close();
  }
}

/** One logged-in player of a `TestServer`. */
export class TestPlayer {
  readonly userId: number;
  readonly msg: TestSocket;
  readonly chat: TestSocket;

  constructor(
    private readonly server: TestServer,
    readonly login: ApiReply<'gameLogin.login'>,
  ) {
    this.userId = login.userId;
    this.msg = new TestSocket(server.standIn, `${login.gameWssUrl}/?token=${login.token}`);
    this.chat = new TestSocket(server.standIn, `${login.chatWssUrl}/?token=${login.token}`);
  }

  /** The data of every notification so far. */
  get pushes(): { notifyType: number }[] {
    // Parsed anew from all frames at each read. Frames without data, or whose `notifyType` is
    // missing or 0, are left out.
    return this.msg.frames.map((frame) => JSON.parse(frame).data).filter((data) => data?.notifyType);
  }

  /** Throws when the call is refused. */
  async call<A extends ApiName>(api: A, ...args: ApiArgs<A>): Promise<ApiReply<A>> {
    const reply = await this.server.send(api, [this.login.token, ...args]);
    if (reply.code !== 0) throw new Error(`"${api}" was refused: ${reply.info}`);
    return reply;
  }

  /** Makes a call, with any arguments, and names the outcome: "ok" or an error name such as "NotEnoughGold". */
  async attempt(api: string, ...args: unknown[]): Promise<string> {
    // A refusal is a result here, but a handler's bug still rejects, because `send` throws it.
    return outcomeOf(await this.server.send(api, [this.login.token, ...args]));
  }

  async upload(api: string, body: Uint8Array): Promise<string> {
    return outcomeOf(await this.server.send(api, [this.login.token], body));
  }

  /**
   * Works on the state without an HTTP call, so no tick follows until the next `send` or
   * `advance`.
   */
  edit<T>(change: (player: PlayerState, ctx: Context) => T): T {
    return this.server.standIn.edit(this.userId, change);
  }

  count(itemId: number): number {
    return this.server.standIn.bagCount(this.userId, itemId);
  }
}

async function loadTables(): Promise<Tables> {
  // The promise is kept, not its result, so servers started at the same time share one reading of
  // the packs. Each still gets its own `Tables` over those shared rows.
  sampleTables ??= loadPacks(PROJECT_ROOT).then(({ packs }) => buildTables(packs));
  const tables = await sampleTables;
  return new Tables((name) => tables[name]);
}
