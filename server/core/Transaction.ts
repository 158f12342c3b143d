import type { Hub } from '../sockets/Hub';
import { type Archive, PLAYER } from '../storage/Archive';
import { Collection } from './Collection';
import { Context } from './Context';
import type { Dice } from './Dice';
import type { Module, Route } from './module';
import { refuse } from './Refusal';
import type { Account, PlayerState, Records } from './state';
import type { Tables } from './Tables';

export interface Services {
  readonly clock: { now(): number };
  readonly dice: Dice;
  readonly tables: Tables;
  readonly modules: readonly Module[];
  readonly routes: ReadonlyMap<string, Route>;
  readonly archive: Archive;
  readonly hub: Hub;
}

export type Effect = (hub: Hub) => void;

const USER_ID_BASE = 100_000;
const CLOCK_SLACK_SECONDS = 1;

/** Working copies of whatever one request touches. Nothing outside changes until `commit`. */
export class Transaction {
  readonly now: number;
  readonly clientNow: number;
  private readonly contexts = new Map<number, Context>();
  private readonly newAccounts: Account[] = [];
  private readonly collections = new Map<keyof Records, Collection<object>>();
  private readonly commitEffects: Effect[] = [];
  private readonly pushes: Effect[] = [];

  /** `timestamp` is the caller's own clock, which is believed only as far as rounding can explain it. */
  constructor(
    readonly services: Services,
    timestamp = 0,
  ) {
    this.now = Math.floor(services.clock.now() / 1000);
    this.clientNow =
      Number.isInteger(timestamp) && Math.abs(timestamp - this.now) <= CLOCK_SLACK_SECONDS ? timestamp : this.now;
  }

  /** In the order of their ids. */
  get accounts(): Readonly<Account>[] {
    return [...this.services.archive.accounts, ...this.newAccounts].sort((a, b) => a.userId - b.userId);
  }

  records<K extends keyof Records>(kind: K): Collection<Records[K]> {
    const collection =
      this.collections.get(kind) ?? new Collection(this.services.archive, kind, () => this.nextId(kind));
    this.collections.set(kind, collection);
    // The map forgets which kind holds which type; `Records` remembers.
    return collection as Collection<Records[K]>;
  }

  context(userId: number): Context {
    return (
      this.contexts.get(userId) ??
      this.open(this.services.archive.read(PLAYER, String(userId)) ?? refuse('NoSuchPlayer', String(userId)))
    );
  }

  exists(userId: number): boolean {
    return this.contexts.has(userId) || this.services.archive.has(PLAYER, String(userId));
  }

  peek(userId: number): Readonly<PlayerState> | undefined {
    return (
      this.contexts.get(userId)?.player ??
      this.services.archive.view<PlayerState>(PLAYER, String(userId), (player) => this.fillSlices(player))
    );
  }

  register(identity: string, isSample: boolean): Context {
    const { now } = this;
    let userId: number;
    // A counter that was damaged starts again, and must pass the accounts that there are.
    do userId = USER_ID_BASE + this.nextId(PLAYER);
    while (this.exists(userId));
    const account: Account = { userId, identity, isSample, registerTime: now, lastLoginTime: now, tokenDigest: '' };
    this.newAccounts.push(account);
    const inventory = { counts: {}, timed: [], lastInstanceId: 0 };
    // The modules' slices are filled in before anyone reads them.
    return this.open({ ...({} as PlayerState), account, inventory }, true);
  }

  onCommit(effect: Effect): void {
    this.commitEffects.push(effect);
  }

  afterReply(push: Effect): void {
    this.pushes.push(push);
  }

  /** Keeps the changes and returns the pushes that they caused. */
  commit(): Effect[] {
    const { archive, hub } = this.services;
    archive.write([
      ...[...this.contexts].map(([userId, { player }]) => ({ kind: PLAYER, key: String(userId), record: player })),
      ...[...this.collections.values()].flatMap(({ changes }) => changes),
    ]);
    for (const effect of this.commitEffects) effect(hub);
    return this.pushes;
  }

  private nextId(kind: string): number {
    return ++this.records('counter').ensure(kind, () => ({ last: 0 })).last;
  }

  private open(player: PlayerState, isNew = false): Context {
    this.fillSlices(player);
    const ctx = new Context(this, player);
    this.contexts.set(ctx.userId, ctx);
    if (isNew) ctx.announce('registered');
    ctx.announce('catchUp');
    return ctx;
  }

  /** Gives a player the slices that they lack: all of a new one's, or those of modules newer than the account. */
  private fillSlices(player: PlayerState): void {
    const { modules, tables } = this.services;
    const beginning = { userId: player.account.userId, now: this.now, tables };
    for (const [key, initial] of modules.flatMap(({ state = {} }) => Object.entries(state))) {
      if (!(key in player)) Object.assign(player, { [key]: structuredClone(initial(beginning)) });
    }
  }
}
