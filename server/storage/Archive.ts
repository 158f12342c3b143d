import { z } from 'zod';
import type { Account, PlayerState, SharedState } from '../core/state';
import type { AccountStore } from './AccountStore';

const SHARED = 'shared';
const PLAYER_PREFIX = 'player-';

const sharedShape = z.object({ lastUserId: z.int() });
const playerShape = z.object({
  account: z.object({
    userId: z.int(),
    identity: z.string(),
    isSample: z.boolean(),
    registerTime: z.int(),
    lastLoginTime: z.int(),
    tokenDigest: z.string(),
  }),
  inventory: z.object({
    counts: z.record(z.string(), z.number()),
    timed: z.array(z.object({ id: z.int(), itemId: z.int(), count: z.int(), expireTime: z.number() })),
    lastInstanceId: z.int(),
  }),
});

/** The committed state. It is held as JSON text, so every read is a private copy and a restart changes nothing. */
export class Archive {
  private readonly texts = new Map<string, string>();
  private readonly accounts = new Map<number, Account>();

  constructor(
    private readonly store: AccountStore,
    report: (problem: Error) => void,
  ) {
    for (const [name, text] of store.readAll()) {
      try {
        this.admit(name, text);
      } catch {
        report(new Error(`The saved record "${name}" is damaged; it was moved to ${store.setAside(name)}`));
      }
    }
  }

  get userIds(): number[] {
    return [...this.accounts.keys()];
  }

  findAccount(matches: (account: Readonly<Account>) => boolean): Readonly<Account> | undefined {
    return [...this.accounts.values()].find(matches);
  }

  readPlayer(userId: number): PlayerState | undefined {
    return this.read(PLAYER_PREFIX + userId);
  }

  writePlayer(player: PlayerState): void {
    this.write(PLAYER_PREFIX + player.account.userId, player);
    this.accounts.set(player.account.userId, { ...player.account });
  }

  readShared(): SharedState | undefined {
    return this.read(SHARED);
  }

  writeShared(shared: SharedState): void {
    this.write(SHARED, shared);
  }

  private admit(name: string, text: string): void {
    if (name === SHARED) {
      sharedShape.parse(JSON.parse(text));
    } else if (name.startsWith(PLAYER_PREFIX)) {
      const { account } = playerShape.parse(JSON.parse(text));
      if (name !== PLAYER_PREFIX + account.userId) throw new Error('The record belongs to another player');
      this.accounts.set(account.userId, account);
    }
    this.texts.set(name, text);
  }

  private read<T>(name: string): T | undefined {
    const text = this.texts.get(name);
    return text === undefined ? undefined : JSON.parse(text);
  }

  private write(name: string, record: object): void {
    const text = JSON.stringify(record);
    if (text === this.texts.get(name)) return;
    this.store.write(name, text);
    this.texts.set(name, text);
  }
}
