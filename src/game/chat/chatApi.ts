import type { PlayerRecord } from '@/game/player/playerApi';
import type { Wss_ChatCmd } from '@/net/socket/WssEnums';

/** What a message holds, and so how its content text reads. */
export enum ChatMsgType {
  /** As typed. */
  Normal = 1,
  /** An item id. */
  Item = 2,
  /** "groupId#emojiId". */
  Emoji = 3,
  /** "systemId#parameter#…"; only the server writes one. */
  System = 4,
  /** "userId#name" of the player who is mentioned. */
  at = 5,
}

/** Rows of `chat_system_msg`. The first parameter of each is a player's name. */
export enum SystemLine {
  Joined = 1,
  Left = 2,
  /** The second parameter is the post. */
  Appointed = 3,
  /** The second parameter is the flower house. */
  HouseOpened = 4,
}

/** As much text as a message cell can show. */
export const LONGEST_CHAT_TEXT = 60;

export const WORLD_CHANNEL_ID = 0;

export interface ChannelRecord {
  cmd: Wss_ChatCmd;
  gid: number;
  /** The JSON text of the newest message; empty without one. */
  lastMsg: string;
}

export interface HistoryEntry {
  /** Written by another player, so read it with `ChatMsgData.parse`. */
  msg: unknown;
  /** The sender; a system message has none. */
  userInfo?: PlayerRecord;
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'game.chatList': { args: []; reply: { chatList: ChannelRecord[] } };
    'game.getChatDetail': { args: [cmd: Wss_ChatCmd, gid: number]; reply: { chatDetail: HistoryEntry[] } };
  }
}
