import type { Wss_RelayPush } from './socket/WssEnums';
import type { Wss_ChatData, WssRelayPushData } from './socket/WssFrames';

/**
 * The arguments (without the token) and the reply fields of each call, by API name.
 * A feature adds its own calls from its wire-types file:
 *
 * ```ts
 * declare module '@/net/ApiMap' {
 *   interface ApiMap {
 *     'plant.water': { args: [fieldIds: number[]]; reply: { plantList: PlantRecord[] } };
 *   }
 *   interface NotifyMap {
 *     [Wss_NotifyType.T2_LevelUpgrade]: { level: number };
 *   }
 * }
 * ```
 */
export interface ApiMap {
  'gameLogin.preLogin': {
    args: [platform: string, openid: string];
    reply: { token: string; salt: string; openId: string };
  };
  'gameLogin.login': {
    args: [openid: string, platform: string, version: string, token: string, salt: string];
    reply: {
      userId: number;
      token: string;
      /** True when this login created the account. */
      register: boolean;
      /** Server time in Unix seconds. */
      reqTime: number;
      guideId: number;
      userLevel: number;
      gameApiUrl: string;
      gameWssUrl: string;
      chatWssUrl: string;
    };
  };
}

/** The fields of each notification on the msg socket, by `Wss_NotifyType`. Features add their own. */
export interface NotifyMap {}

/** What a listener receives for each frame type of the chat socket. */
export interface RelayMap {
  [Wss_RelayPush.T2_Home_Push]: WssRelayPushData;
  [Wss_RelayPush.T3_Home_Relay]: WssRelayPushData;
  [Wss_RelayPush.T5_Guild_Push]: WssRelayPushData;
  [Wss_RelayPush.T6_Guild_Relay]: WssRelayPushData;
  [Wss_RelayPush.T8_Chat]: Wss_ChatData;
  [Wss_RelayPush.T9_ChatNotify]: WssRelayPushData;
}

/** What every successful reply may hold beside its own fields. */
export interface ReplyBase {
  code: number;
  /** Item strings of the items gained and spent. */
  deltaItems?: string[];
}

export type ApiName = keyof ApiMap;
export type ApiArgs<A extends ApiName> = ApiMap[A]['args'];
export type ApiReply<A extends ApiName> = ReplyBase & ApiMap[A]['reply'];

export type NotifyType = keyof NotifyMap;
export type NotifyData<T extends NotifyType> = { notifyType: T } & NotifyMap[T];
