import type { ApiName, NotifyMap, NotifyType } from '@/net/ApiMap';
import type { Wss_ChatCmd } from '@/net/socket/WssEnums';
import type { Home, Visitor } from '../sockets/Hub';
import type { Dice } from './Dice';
import { Ledger } from './Ledger';
import type { Reply } from './module';
import type { Announcements, ChatMessage, PlayerState, SharedState } from './state';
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

  get shared(): SharedState {
    return this.transaction.shared;
  }

  /** The ids of all players, this one and the sample players included, in rising order. */
  get userIds(): number[] {
    return this.transaction.userIds;
  }

  get isOnline(): boolean {
    return this.transaction.services.hub.isOnline(this.userId);
  }

  /** Another player within the same request. Refuses when there is none. */
  other(userId: number): Context {
    return this.transaction.context(userId);
  }

  /** Tells every module what just happened to this player. The listeners have run when it returns. */
  announce<K extends keyof Announcements>(
    name: K,
    ...[details]: Announcements[K] extends void ? [] : [Announcements[K]]
  ): void {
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

  /** Sends this player a chat message of the server's own, after the reply. */
  pushChat(channel: Wss_ChatCmd, targetId: number, message: ChatMessage): void {
    this.transaction.afterReply((hub) => hub.chat(this.userId, channel, targetId, message));
  }

  /** Moves this player out of the home they stand in and into another; the people in both are told. */
  enterHome(home: Home): void {
    this.transaction.onCommit((hub) => hub.move(this.userId, home));
  }

  /** Who else stands in a home right now. */
  othersIn(home: Home): Visitor[] {
    return this.transaction.services.hub.visitors(home).filter(({ userId }) => userId !== this.userId);
  }
}
