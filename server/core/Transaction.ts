import type { Hub } from '../sockets/Hub';
import type { Archive } from '../storage/Archive';
import { Context } from './Context';
import type { Dice } from './Dice';
import type { Module } from './module';
import { refuse } from './Refusal';
import type { Account, PlayerState, SharedState } from './state';
import type { Tables } from './Tables';

export interface Services {
  readonly clock: { now(): number };
  readonly dice: Dice;
  readonly tables: Tables;
  readonly modules: readonly Module[];
  readonly archive: Archive;
  readonly hub: Hub;
}

export type Effect = (hub: Hub) => void;

const FIRST_USER_ID = 100001;
const CLOCK_SLACK_SECONDS = 1;

/** Working copies of whatever one request touches. Nothing outside changes until `commit`. */
export class Transaction {
  readonly now: number;
  readonly clientNow: number;
  private readonly contexts = new Map<number, Context>();
  private sharedCopy?: SharedState;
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

  get shared(): SharedState {
    if (!this.sharedCopy) {
      const { archive, modules } = this.services;
      this.sharedCopy = archive.readShared() ?? { ...this.noSlices<SharedState>(), lastUserId: 0 };
      for (const module of modules) fillSlices(this.sharedCopy, module.shared, undefined);
    }
    return this.sharedCopy;
  }

  get userIds(): number[] {
    return [...new Set([...this.services.archive.userIds, ...this.contexts.keys()])].sort((a, b) => a - b);
  }

  context(userId: number): Context {
    return (
      this.contexts.get(userId) ??
      this.open(this.services.archive.readPlayer(userId) ?? refuse('NoSuchPlayer', String(userId)))
    );
  }

  register(identity: string, isSample: boolean): Context {
    const userId = Math.max(FIRST_USER_ID - 1, this.shared.lastUserId, ...this.userIds) + 1;
    this.shared.lastUserId = userId;
    const { now } = this;
    const account: Account = { userId, identity, isSample, registerTime: now, lastLoginTime: now, tokenDigest: '' };
    const inventory = { counts: {}, timed: [], lastInstanceId: 0 };
    return this.open({ ...this.noSlices<PlayerState>(), account, inventory }, true);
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
    if (this.sharedCopy) archive.writeShared(this.sharedCopy);
    for (const { player } of this.contexts.values()) archive.writePlayer(player);
    for (const effect of this.commitEffects) effect(hub);
    return this.pushes;
  }

  private open(player: PlayerState, isNew = false): Context {
    const { modules, tables } = this.services;
    const { userId } = player.account;
    for (const module of modules) fillSlices(player, module.state, { userId, now: this.now, tables });
    const ctx = new Context(this, player);
    this.contexts.set(userId, ctx);
    if (isNew) ctx.announce('registered');
    ctx.announce('catchUp');
    return ctx;
  }

  /** Stands for the modules' slices of a new record, which `fillSlices` supplies before anyone reads them. */
  private noSlices<State>(): State {
    return {} as State;
  }
}

/** Gives a record the slices that it lacks: all of a new one's, or those of modules newer than the record. */
function fillSlices<Arg>(record: object, slices: Record<string, (arg: Arg) => unknown> | undefined, arg: Arg): void {
  for (const [key, initial] of Object.entries(slices ?? {})) {
    if (!(key in record)) Object.assign(record, { [key]: structuredClone(initial(arg)) });
  }
}
