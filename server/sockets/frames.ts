/*
 * Checks every text frame that a client sends on either socket, then answers it or hands it on.
 * The table picks the receiver by socket kind, and its entry also puts a refusal into the form
 * which that socket carries. A receiver either finishes or leaves through `refuse`, so a line
 * after a check can count on it. Nothing is kept here between frames: presence and positions
 * belong to the hub, and chat goes through a world transaction.
 */
import { z } from 'zod';
import { CHAT_PING, type Wss_ChatCmd, Wss_RelayReq } from '@/net/socket/WssEnums';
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
const messageShape = z.object({ c: z.object({ c: z.string(), ty: z.int() }), s: z.int() });
/**
 * The id follows the type digit with nothing between: `4123|2|18010001` is type 4, id 123, command
 * 2. At most fifteen digits keep the id exact as a number. Only the first two bars separate, so
 * the data may hold bars, and the `s` flag lets it hold line breaks.
 */
const CHAT_FRAME = /^(\d)(\d{1,15})\|(\d{1,9})\|(.*)$/s;

function receiveMsgFrame({ services: { hub, clock } }: World, userId: number, frame: string): void {
  if (!parseJson(frame, pingShape)) refuse('BadFrame', 'only the ping travels on this socket');
  // The clock counts milliseconds; the frame carries whole seconds, rounded down.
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
  // The hub relays to the home it has on record for the sender, not to the one in the frame.
  // Without this check, a frame meant for a home already left would reach the people in the new
  // one.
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
  // Only the content goes on. The sender is the socket's own user, and other keys of the message
  // are dropped by the shape.
  const details = { channel, targetId, content: message.c };
  world.transact((transaction) => transaction.context(sender).announce('chatSent', details));
  world.sendDuePushes();
}
