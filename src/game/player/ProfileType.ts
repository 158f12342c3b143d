/** The keys of a player's profile rows. */
export enum ProfileType {
  None = 0,
  OpenID = 1,
  Water = 2,
  Head_Id = 3,
  UserName = 4,
  Guide = 5,
  Head_Frame = 6,
  User_title = 7,
  User_Background = 8,
  ChatBubble = 9,
  PlatForm = 10,
  OS = 11,
  User_Flower = 12,
  UserSignature = 13,
  Npc_Order_count = 15,
  My_Guild_ID = 16,
  Function_close = 17,
  /** Has no row: only other players' short profiles carry it. */
  My_Guild_Name = 18,
}

/** The keys of a player's event counters. */
export enum EventTimeType {
  None = 0,
  FreeWater1 = 1,
  FreeWater2 = 2,
  ADWater = 3,
  NPC_Commit = 4,
}

/** The `type` column of `user_look`. */
export enum DecorationType {
  Head = 1,
  HeadFrame = 2,
  Title = 3,
  Background = 4,
  ChatBubble = 5,
}

/** The profile row that holds what is worn of each decoration type. */
export const DECORATION_ROWS = {
  [DecorationType.Head]: ProfileType.Head_Id,
  [DecorationType.HeadFrame]: ProfileType.Head_Frame,
  [DecorationType.Title]: ProfileType.User_title,
  [DecorationType.Background]: ProfileType.User_Background,
  [DecorationType.ChatBubble]: ProfileType.ChatBubble,
} as const;

export type DecorationRow = (typeof DECORATION_ROWS)[DecorationType];

/** The `time` of a row that never runs out. */
export const NO_TIME = -1;

export const FAVOURITE_SLOTS = 4;

/** Flower ids by slot, "1" to "4"; the empty text for a player who never chose any. */
export type FavouriteFlowers = Readonly<Record<string, number>> | '';

/** What each profile row holds. */
export interface ProfileValues {
  [ProfileType.OpenID]: string;
  [ProfileType.Water]: number;
  [ProfileType.Head_Id]: number;
  /** 0 until the server has sent a name. */
  [ProfileType.UserName]: string | 0;
  [ProfileType.Guide]: string;
  [ProfileType.Head_Frame]: number;
  /** 0 is no title. */
  [ProfileType.User_title]: number;
  [ProfileType.User_Background]: number;
  [ProfileType.ChatBubble]: number;
  [ProfileType.PlatForm]: string;
  [ProfileType.OS]: string;
  [ProfileType.User_Flower]: FavouriteFlowers;
  [ProfileType.UserSignature]: string;
  [ProfileType.Npc_Order_count]: number;
  /** Above 0 only in a guild. */
  [ProfileType.My_Guild_ID]: number;
  /** Ids of the features that the server has closed for this player, joined by "#". */
  [ProfileType.Function_close]: string;
  [ProfileType.My_Guild_Name]: string;
}

export type ProfileKey = keyof ProfileValues;
export type ProfileValue = ProfileValues[ProfileKey];
