import { z } from 'zod';
import { refuse } from '../core/Refusal';
import type { Account } from '../core/state';
import type { Store } from './Store';

/** The kind of record that holds a `PlayerState`, by user id. */
export const PLAYER = 'player';

/** A record's new value; undefined removes it. */
export interface Change {
  readonly kind: string;
  readonly key: string;
  readonly record: object | undefined;
}

const recordShape = z.union([z.looseObject({}), z.array(z.unknown())]);
const accountShape = z.object({
  account: z.object({
    userId: z.int(),
    identity: z.string(),
    isSample: z.boolean(),
    registerTime: z.int(),
    lastLoginTime: z.int(),
    tokenDigest: z.string(),
  }),
});
const playerShape = accountShape.extend({
  inventory: z.object({
    counts: z.record(z.string(), z.number()),
    timed: z.array(z.object({ id: z.int(), itemId: z.int(), count: z.int(), expireTime: z.number() })),
    lastInstanceId: z.int(),
  }),
});

interface Entry {
  readonly text: string;
  /** The text parsed and frozen, from the first look on. */
  view?: unknown;
}

/**
 * The committed records, by kind and key. They are held as JSON text, so every read is a private copy and a restart
 * changes nothing.
 */
export class Archive {
  private readonly kinds = new Map<string, Map<string, Entry>>();
  private readonly accountsById = new Map<number, Account>();

  constructor(
    private readonly store: Store,
    private readonly report: (problem: unknown) => void,
  ) {
    for (const [name, text] of store.readAll()) {
      try {
        this.admit(name, text);
      } catch {
        report(new Error(`The saved record "${name}" is damaged; it was moved to ${store.setAside(name)}`));
      }
    }
  }

  get accounts(): readonly Readonly<Account>[] {
    return [...this.accountsById.values()];
  }

  findAccount(matches: (account: Readonly<Account>) => boolean): Readonly<Account> | undefined {
    return this.accounts.find(matches);
  }

  keys(kind: string): string[] {
    return [...this.entries(kind).keys()];
  }

  has(kind: string, key: string): boolean {
    return this.entries(kind).has(key);
  }

  read<T>(kind: string, key: string): T | undefined {
    const entry = this.entries(kind).get(key);
    return entry && JSON.parse(entry.text);
  }

  /** A frozen copy that all readers share until the record changes. `complete` may add to it first. */
  view<T>(kind: string, key: string, complete?: (record: T) => void): T | undefined {
    const entry = this.entries(kind).get(key);
    if (entry && !entry.view) {
      const record: T = JSON.parse(entry.text);
      complete?.(record);
      entry.view = deepFreeze(record);
    }
    return entry?.view as T | undefined;
  }

  /** Keeps all of the changes. If the store cannot, the request is refused and nothing has changed. */
  write(changes: readonly Change[]): void {
    const changed = changes
      .map((change) => ({ ...change, text: change.record && JSON.stringify(change.record) }))
      .filter(({ kind, key, text }) => text !== this.entries(kind).get(key)?.text);
    if (changed.length === 0) return;
    try {
      this.store.write(new Map(changed.map(({ kind, key, text }) => [`${kind}/${key}`, text])));
    } catch (error) {
      this.report(error);
      refuse('ServerBusy', 'the world could not be saved');
    }
    for (const { kind, key, record, text } of changed) {
      if (text === undefined) this.entries(kind).delete(key);
      else this.keep(kind, key, text, record);
    }
  }

  private admit(name: string, text: string): void {
    const [kind = '', ...keyParts] = name.split('/');
    const key = keyParts.join('/');
    const record: unknown = JSON.parse(text);
    if (kind !== PLAYER) recordShape.parse(record);
    else if (String(playerShape.parse(record).account.userId) !== key) throw new Error("It is another player's");
    this.keep(kind, key, text, record);
  }

  private keep(kind: string, key: string, text: string, record: unknown): void {
    this.entries(kind).set(key, { text });
    if (kind === PLAYER) this.accountsById.set(Number(key), accountShape.parse(record).account);
  }

  private entries(kind: string): Map<string, Entry> {
    const entries = this.kinds.get(kind) ?? new Map<string, Entry>();
    this.kinds.set(kind, entries);
    return entries;
  }
}

function deepFreeze<T>(value: T): T {
  if (typeof value === 'object' && value !== null) for (const member of Object.values(value)) deepFreeze(member);
  return Object.freeze(value);
}
