/** The two sockets, and the kinds of report about them. */
export enum Wss_ServerType {
  Msg = 1,
  Chat = 2,
  /** Relay frames also travel on the chat socket. */
  Relay = 3,
  Error = 4,
}

/** Notifications pushed on the msg socket. */
export enum Wss_NotifyType {
  None = 0,
  T1_FriendsRequest = 1,
  T2_LevelUpgrade = 2,
  T3_BouneseUpdate = 3,
  T4_FightingUpdate = 4,
  T5_JoinGuild = 5,
  T6_QuitGuild = 6,
  T8_GuildNameOrFlagUpdate = 8,
  T9_GuildInfoUpdate = 9,
  T10_MainTask = 10,
  T11_GuildApply = 11,
  T13_RedDot = 13,
  T15_TriggerGift = 15,
  T16_AddTeamScore = 16,
  T17_VipLevel = 17,
  T19_BuyShopItem = 19,
  T20_NewEmployee = 20,
  T21_GuildMatch_SelfTask = 21,
  T22_GuildMatch_Progress = 22,
  T24_GuildPlant = 24,
}

/** First digit of a frame that the client sends on the chat socket. */
export enum Wss_RelayReq {
  T1_Home_Call = 1,
  T4_Guild_Call = 4,
  T7_Chat = 7,
}

/** First digit of a frame that the client receives on the chat socket. */
export enum Wss_RelayPush {
  T2_Home_Push = 2,
  T3_Home_Relay = 3,
  T5_Guild_Push = 5,
  T6_Guild_Relay = 6,
  T8_Chat = 8,
  T9_ChatNotify = 9,
}

/** Chat channels: the command field of a chat frame. */
export enum Wss_ChatCmd {
  C1_Privete = 1,
  C2_GuildHome = 2,
  C3_PersonHome = 3,
  C4_World = 4,
  C5_GuildMember = 5,
}

/** The command field of the server's own pushes about a home or a guild home. */
export enum Wss_RelayPush_Cmd {
  T1_UserEnter = 1,
  T2_UserLeave = 2,
}

/** `msgType` of a notification frame. */
export const NOTIFY_MSG_TYPE = 'notify';

/** The chat socket's ping. */
export const CHAT_PING = '[chat:game.ping]';
