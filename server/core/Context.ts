import type { ApiArgs, ApiName, NotifyMap, NotifyType } from '@/net/ApiMap';
import type { Wss_ChatCmd } from '@/net/socket/WssEnums';
import type { Home, Visitor } from '../sockets/Hub';
import type { Collection } from './Collection';
import type { Dice } from './Dice';
import { Ledger } from './Ledger';
import type { Reply } from './module';
import { refuse } from './Refusal';
import type { AnnouncementDetails, Announcements, ChatMessage, PlayerState, Records } from './state';
import type { Tables } from './Tables';
import type { Transaction } from './Transaction';

/** One player's view of the world during one request: all that a handler or listener works with. */
export class Context {
  readonly userId: number;
  /** Unix seconds; stands still for the whole request. */
  readonly now: number;
  /** The caller's reading of `now`, at most a second off. For what both sides work out apart and must agree on. */
  readonly clientNow: number;
  readonly tables: Tables;
  readonly random: Dice;
  readonly items: Ledger;
  /** The hub learns of a move only when the request is kept. */
  private enteredHome: Home | undefined;

  constructor(
    private readonly transaction: Transaction,
    /** A working copy: change it freely. It is kept only if the request succeeds. */
    readonly player: PlayerState,
  ) {
    this.userId = player.account.userId;
    this.now = transaction.now;
    this.clientNow = transaction.clientNow;
    this.tables = transaction.services.tables;
    this.random = transaction.services.dice;
    this.items = new Ledger(this);
  }

  /** The ids of all players, this one and the sample players included, in rising order. */
  get userIds(): number[] {
    return this.transaction.accounts.map(({ userId }) => userId);
  }

  /** Likewise, of the made-up neighbours alone. */
  get neighbourIds(): number[] {
    return this.transaction.accounts.filter(({ isSample }) => isSample).map(({ userId }) => userId);
  }

  get isOnline(): boolean {
    return this.transaction.services.hub.isOnline(this.userId);
  }

  /** Where this player stands. */
  get home(): Home {
    return this.enteredHome ?? this.transaction.services.hub.homeOf(this.userId);
  }

  /** False also for an account that was lost as damaged, whose id others may still hold. */
  exists(userId: number): boolean {
    return this.transaction.exists(userId);
  }

  /** Another player within the same request. Refuses when there is none. */
  other(userId: number): Context {
    return this.transaction.context(userId);
  }

  /** A cheap look at a player as they were last kept, for searches and rankings. Refuses when there is none. */
  peek(userId: number): Readonly<PlayerState> {
    return this.transaction.peek(userId) ?? refuse('NoSuchPlayer', String(userId));
  }

  /** The records of one kind that belong to no one player. */
  records<K extends keyof Records>(kind: K): Collection<Records[K]> {
    return this.transaction.records(kind);
  }

  /** Makes a call as this player, within the same request and under all of the route's rules. */
  call<A extends ApiName>(api: A, ...args: ApiArgs<A>): Reply<A> {
    const route = this.transaction.services.routes.get(api) ?? refuse('UnknownApi', api);
    // `route(…)` has checked the handler against this very type.
    return (route.handle(this, args, new Uint8Array()) ?? {}) as Reply<A>;
  }

  /** Tells every module what just happened to this player. The listeners have run when it returns. */
  announce<K extends keyof Announcements>(name: K, ...[details]: AnnouncementDetails<K>): void {
    // The details are only ever missing for the announcements that have none.
    for (const module of this.transaction.services.modules) module.on?.[name]?.(this, details as Announcements[K]);
  }

  /** Gathers the `fields` that the modules contribute to a reply. */
  collect<A extends ApiName>(api: A): Reply<A> {
    return Object.assign({}, ...this.transaction.services.modules.map((module) => module.fields?.[api]?.(this)));
  }

  /** Notifies this player after the reply, in the order of the calls. A player who is offline misses it. */
  push<T extends NotifyType>(type: T, data: NotifyMap[T]): void {
    const snapshot = structuredClone(data);
    this.transaction.afterReply((hub) => hub.notify(this.userId, type, snapshot));
  }

  /** Sends a chat message after the reply, to those of these players who are connected. */
  pushChat(recipients: readonly number[], channel: Wss_ChatCmd, targetId: number, message: ChatMessage): void {
    this.transaction.afterReply((hub) => {
      for (const userId of recipients) hub.chat(userId, channel, targetId, message);
    });
  }

  /** Moves this player out of the home they stand in and into another; the people in both are told. */
  enterHome(home: Home): void {
    this.enteredHome = home;
    this.transaction.onCommit((hub) => hub.move(this.userId, home));
  }

  /** Who else stands in a home right now. */
  othersIn(home: Home): Visitor[] {
    return this.transaction.services.hub.visitors(home).filter(({ userId }) => userId !== this.userId);
  }
}
