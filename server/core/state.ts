import type { Wss_ChatCmd } from '@/net/socket/WssEnums';

export interface Account {
  readonly userId: number;
  /** Login platform and open id, joined by ":". */
  readonly identity: string;
  /** True for the made-up neighbours, who never log in. */
  readonly isSample: boolean;
  readonly registerTime: number;
  lastLoginTime: number;
  /** Digest of the current token; the token itself is never kept. */
  tokenDigest: string;
}

export interface TimedItem {
  readonly id: number;
  readonly itemId: number;
  count: number;
  readonly expireTime: number;
}

export interface Inventory {
  /** Permanent items and the four currencies, by item id. */
  counts: Record<number, number>;
  timed: TimedItem[];
  lastInstanceId: number;
}

/** All that is kept of one player, as plain JSON. Each module merges its own slice into this interface. */
export interface PlayerState {
  readonly account: Account;
  /** Read and changed through `ctx.items`. */
  readonly inventory: Inventory;
}

/** The kinds of record that belong to no one player, such as guilds, as plain JSON. Modules merge theirs in. */
export interface Records {
  /** The last id handed out, by kind of record. Kept apart from those, so that no id is ever used again. */
  counter: { last: number };
  /** An announcement that a neighbour is yet to hear. */
  errand: { dueAt: number; userId: number; name: string; details: unknown };
}

/** What a chat message says: a text, and the kind that tells how to read it. */
export interface ChatContent {
  c: string;
  ty: number;
}

/** A chat message on the wire: content, sender's id and name, time, and its number within the channel. */
export interface ChatMessage {
  c: ChatContent & { sysInfo: null; atInfo: null };
  s: number;
  n: string;
  t: number;
  i: number;
}

/** What can happen to a player, with its details. Modules merge in what they announce. */
export interface Announcements {
  /** The account is new: hand out the starting items. Sample players hear it too. */
  registered: void;
  /** Follows `registered` for a sample player. `progress` rises with `index` from 0 (newcomer) to 1 (veteran). */
  sampleSeeded: { index: number; progress: number };
  /** Once in a new world, to the first sample player, when all of them exist. */
  neighboursSeeded: void;
  loggedIn: void;
  /** Precedes every other use of a player: apply what time has done since (regrown water, a new day). */
  catchUp: void;
  /** About once a second for each player with an open msg socket, for pushes that the clock causes. */
  secondPassed: void;
  itemGained: { itemId: number; count: number };
  itemSpent: { itemId: number; count: number };
  /** The player has sent a chat frame. Nothing but its shape has been checked. */
  chatSent: { channel: Wss_ChatCmd; targetId: number; content: ChatContent };
}

/** The arguments after an announcement's name: its details, if it has any. */
export type AnnouncementDetails<K extends keyof Announcements> = Announcements[K] extends void
  ? []
  : [Announcements[K]];
