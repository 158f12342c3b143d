/*
 * Keeps the latest messages of each chat channel and pushes new ones to the players concerned. A
 * player's post enters through `say`, which checks the channel and then the content, has `keep`
 * number and store the message, and finally pushes it to the others in the channel or hands it to
 * `whisper`. Guild system lines take the same store but skip both checks. A channel is named from
 * one player's viewpoint, so each access to the records goes through `keyOf`, which turns that
 * name into a shared key.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { ChatMsgType, LONGEST_CHAT_TEXT, type SystemLine, WORLD_CHANNEL_ID } from '@/game/chat/chatApi';
import { Wss_ChatCmd } from '@/net/socket/WssEnums';
import type { ChatContent, ChatMessage } from '../core/state';
import { type Context, refuse } from '../kit';
import { requireFeature } from './features';
import { hasBlocked } from './friends';
import { type Guild, memberIds, peekGuild } from './guilds';

declare module '../core/state' {
  interface Records {
    /** A channel's latest messages, the oldest first. */
    chat: { messages: ChatMessage[] };
  }
  interface PlayerState {
    /** The partners of the private talks, the latest first. */
    talks: number[];
  }
  interface Announcements {
    /** To the player who was written to in private. */
    whispered: { from: number };
  }
}

/** As one player names it: each side of a private talk files it under the other's id. */
export interface Channel {
  readonly cmd: Wss_ChatCmd;
  /**
   * The partner's user id in a private talk, otherwise the id of the world, home or guild. A
   * guild's home and its member chat may share an id, so `cmd` must be compared along with it.
   */
  readonly gid: number;
}

export const WORLD: Channel = { cmd: Wss_ChatCmd.C4_World, gid: WORLD_CHANNEL_ID };
export const MESSAGES_KEPT = 50;
const TALKS_KEPT = 30;
const SYSTEM_SENDER = { s: 0, n: '' };

/** The world's, that of the home which the player stands in, and their guild's. */
export function publicChannels(ctx: Context): Channel[] {
  const { kind, id } = ctx.home;
  const nearby = { cmd: kind === 'guild' ? Wss_ChatCmd.C2_GuildHome : Wss_ChatCmd.C3_PersonHome, gid: id };
  const guild = peekGuild(ctx);
  return [WORLD, nearby, ...(guild ? [{ cmd: Wss_ChatCmd.C5_GuildMember, gid: guild.id }] : [])];
}

export function privateChannel(userId: number): Channel {
  return { cmd: Wss_ChatCmd.C1_Privete, gid: userId };
}

/** Refuses a channel that the player is not in. */
export function requireChannel(ctx: Context, { cmd, gid }: Channel): void {
  requireFeature(ctx, Function_ID.Chat_1035);
  // A private channel need only name somebody else; blocks are looked at in `whisper`. A public
  // one must match the player's present home or guild, so moving on ends the right to post in the
  // former place.
  const isIn =
    cmd === Wss_ChatCmd.C1_Privete
      ? ctx.peek(gid).account.userId !== ctx.userId
      : publicChannels(ctx).some((channel) => channel.cmd === cmd && channel.gid === gid);
  if (!isIn) refuse('NotInChannel');
}

export function messagesOf(ctx: Context, channel: Channel): readonly ChatMessage[] {
  return ctx.records('chat').peek(keyOf(ctx, channel))?.messages ?? [];
}

/** Posts a message of the player's, under their true name and the server's time. */
export function say(ctx: Context, channel: Channel, content: ChatContent): void {
  requireChannel(ctx, channel);
  const sender = { s: ctx.userId, n: ctx.player.profile.name };
  const message = keep(ctx, channel, sender, { ty: content.ty, c: checkedText(ctx, content) });
  if (channel.cmd === Wss_ChatCmd.C1_Privete) whisper(ctx, ctx.other(channel.gid), message);
  else ctx.pushChat(othersInChannel(ctx, channel), channel.cmd, channel.gid, message);
}

/** Posts a system line to all members of a guild, such as `postGuildLine(ctx, guild, SystemLine.Appointed, name, post)`. */
export function postGuildLine(
  ctx: Context,
  guild: Readonly<Guild>,
  line: SystemLine,
  ...params: (string | number)[]
): void {
  const channel = { cmd: Wss_ChatCmd.C5_GuildMember, gid: guild.id };
  const message = keep(ctx, channel, SYSTEM_SENDER, { ty: ChatMsgType.System, c: [line, ...params].join('#') });
  // Nobody is filtered out here, so a member whose own action caused the line receives it too.
  ctx.pushChat(memberIds(guild), channel.cmd, channel.gid, message);
}

/**
 * For a private talk this empties the history of both sides, while their `talks` lists stay as
 * they are.
 */
export function forgetChannel(ctx: Context, channel: Channel): void {
  ctx.records('chat').delete(keyOf(ctx, channel));
}

/** Both sides of a private talk share one record. */
function keyOf({ userId }: Context, { cmd, gid }: Channel): string {
  // Sorting makes the key independent of who asks: players 7 and 12 both arrive at the ids 7, 12.
  const ids = cmd === Wss_ChatCmd.C1_Privete ? [Math.min(userId, gid), Math.max(userId, gid)] : [gid];
  return [cmd, ...ids].join('_');
}

function keep(ctx: Context, channel: Channel, sender: Pick<ChatMessage, 's' | 'n'>, { c, ty }: ChatContent) {
  const record = ctx.records('chat').ensure(keyOf(ctx, channel), () => ({ messages: [] }));
  // Counts on from the last message, not from the length, which stands still once the list is
  // full: after number 50 comes 51, and number 1 drops out.
  const i = (record.messages.at(-1)?.i ?? 0) + 1;
  const message: ChatMessage = { c: { c, sysInfo: null, atInfo: null, ty }, ...sender, t: ctx.now, i };
  record.messages = [...record.messages, message].slice(-MESSAGES_KEPT);
  return message;
}

/**
 * Returns the text to store, which for items and mentions is rebuilt from the server's own data.
 */
function checkedText(ctx: Context, { c: text, ty }: ChatContent): string {
  switch (ty) {
    case ChatMsgType.Normal:
      if (text.length > LONGEST_CHAT_TEXT) refuse('ChatTooLong');
      return text.trim() === '' || /[\r\n]/.test(text) ? refuse('BadFrame', 'not one line of text') : text;
    case ChatMsgType.Item:
      return String(ctx.tables.row('items', Number(text)).id);
    case ChatMsgType.Emoji: {
      const keys = ctx.tables
        .rows('emoji_group')
        .flatMap(({ id, emojiIds }) => emojiIds.map((each) => `${id}#${each}`));
      return keys.includes(text) ? text : refuse('NotFound', 'no such emoji');
    }
    case ChatMsgType.at: {
      // Only the leading digits count: from `12#Bob` the 12 is read, and the name is replaced by
      // that of player 12.
      const { account, profile } = ctx.peek(Number.parseInt(text, 10));
      return `${account.userId}#${profile.name}`;
    }
    default:
      return refuse('BadFrame', `a player sends no message of kind ${ty}`);
  }
}

function whisper(ctx: Context, partner: Context, message: ChatMessage): void {
  if (hasBlocked(ctx, partner.userId) || hasBlocked(partner, ctx.userId)) refuse('ChatBlocked');
  listTalk(ctx, partner.userId);
  listTalk(partner, ctx.userId);
  // The partner files this talk under the sender's id, hence `ctx.userId` instead of the channel's
  // `gid`.
  ctx.pushChat([partner.userId], Wss_ChatCmd.C1_Privete, ctx.userId, message);
  partner.announce('whispered', { from: ctx.userId });
}

function listTalk({ player }: Context, partnerId: number): void {
  // Moves a known partner to the front without a duplicate: 9 written to `[4, 9, 2]` gives `[9, 4,
  // 2]`.
  player.talks = [partnerId, ...player.talks.filter((id) => id !== partnerId)].slice(0, TALKS_KEPT);
}

/**
 * Needs no `gid`, because `requireChannel` has already matched the channel to the sender's own
 * home or guild.
 */
function othersInChannel(ctx: Context, { cmd }: Channel): number[] {
  if (cmd === Wss_ChatCmd.C4_World) return ctx.userIds.filter((id) => id !== ctx.userId);
  const members = cmd === Wss_ChatCmd.C5_GuildMember ? peekGuild(ctx)?.members : ctx.othersIn(ctx.home);
  return (members ?? []).map(({ userId }) => userId).filter((id) => id !== ctx.userId);
}
