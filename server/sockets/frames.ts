import { z } from 'zod';
import { CHAT_PING, Wss_ChatCmd, Wss_RelayReq } from '@/net/socket/WssEnums';
import type { Context } from '../core/Context';
import { parseJson } from '../core/parseJson';
import { type Refusal, refuse } from '../core/Refusal';
import type { World } from '../core/World';
import type { Home, Hub, SocketKind } from './Hub';

/** What one kind of socket does with a frame from a client, and how it says no. */
interface Protocol {
  receive(world: World, userId: number, frame: string): void;
  refusalFrame(refusal: Refusal): string;
}

export const protocols: Record<SocketKind, Protocol> = {
  msg: { receive: receiveMsgFrame, refusalFrame: ({ reply }) => JSON.stringify(reply) },
  // The client acts only on chat-socket frames that begin with a digit.
  chat: { receive: receiveChatFrame, refusalFrame: ({ reply }) => `[chat:error]${JSON.stringify(reply)}` },
};

const PING = 'game.ping';
const pingShape = z.tuple([z.literal(PING), z.array(z.unknown())]);
const messageShape = z.looseObject({ c: z.looseObject({}), s: z.int(), n: z.string(), t: z.number(), i: z.int() });
const CHAT_FRAME = /^(\d)(\d{1,15})\|(\d{1,9})\|(.*)$/s;

function receiveMsgFrame({ services: { hub, clock } }: World, userId: number, frame: string): void {
  if (!parseJson(frame, pingShape)) refuse('BadFrame', 'only the ping travels on this socket');
  hub.send('msg', userId, JSON.stringify({ msgType: PING, data: { serverTime: Math.floor(clock.now() / 1000) } }));
}

function receiveChatFrame(world: World, userId: number, frame: string): void {
  const { hub } = world.services;
  if (frame === CHAT_PING) {
    hub.send('chat', userId, CHAT_PING);
    return;
  }
  const [, type, id, command, data = ''] = CHAT_FRAME.exec(frame) ?? refuse('BadFrame');
  if (Number(type) === Wss_RelayReq.T7_Chat) {
    passOnChat(world, userId, Number(command), Number(id), data);
    return;
  }
  requirePresence(hub, userId, { kind: homeKindOf(Number(type)), id: Number(id) });
  hub.relay(userId, Number(command), data);
}

function homeKindOf(type: number): Home['kind'] {
  if (type === Wss_RelayReq.T1_Home_Call) return 'person';
  return type === Wss_RelayReq.T4_Guild_Call ? 'guild' : refuse('BadFrame', `unknown type ${type}`);
}

function requirePresence(hub: Hub, userId: number, home: Home): void {
  if (!hub.standsIn(userId, home)) refuse('NotInHome');
}

function passOnChat(world: World, sender: number, channel: Wss_ChatCmd, targetId: number, data: string): void {
  const message = parseJson(data, messageShape) ?? refuse('BadFrame', 'not a chat message');
  if (message.s !== sender) refuse('BadFrame', 'the message names another sender');
  world.transact((transaction) => {
    const ctx = transaction.context(sender);
    const recipients = new Set(audience(ctx, world.services.hub, channel, targetId));
    ctx.announce('chatSent', { channel, targetId, message, recipients });
    recipients.delete(sender);
    // Each side files a private conversation under the other's id.
    const filedUnder = channel === Wss_ChatCmd.C1_Privete ? sender : targetId;
    for (const userId of recipients) transaction.afterReply((hub) => hub.chat(userId, channel, filedUnder, message));
  });
  world.sendDuePushes();
}

function audience(ctx: Context, hub: Hub, channel: Wss_ChatCmd, targetId: number): number[] {
  switch (channel) {
    case Wss_ChatCmd.C1_Privete:
      return [ctx.other(targetId).userId];
    case Wss_ChatCmd.C2_GuildHome:
    case Wss_ChatCmd.C3_PersonHome: {
      const home: Home = { kind: channel === Wss_ChatCmd.C2_GuildHome ? 'guild' : 'person', id: targetId };
      requirePresence(hub, ctx.userId, home);
      return ctx.othersIn(home).map(({ userId }) => userId);
    }
    case Wss_ChatCmd.C4_World:
      return hub.connected('chat');
    case Wss_ChatCmd.C5_GuildMember:
      // Only the module that keeps the guilds knows the members; it adds them when it hears `chatSent`.
      return [];
    default:
      return refuse('BadFrame', `unknown channel ${channel}`);
  }
}
