import { NOTIFY_MSG_TYPE, type Wss_ChatCmd, Wss_RelayPush, Wss_RelayPush_Cmd } from '@/net/socket/WssEnums';
import type { Refusal } from '../core/Refusal';
import type { ChatMessage } from '../core/state';

export type SocketKind = 'msg' | 'chat';

/** The far end of a socket. */
export interface Peer {
  send(text: string): void;
  close(): void;
}

/** A relay group: a player's home by the host's user id, or a guild's by the guild id. */
export interface Home {
  readonly kind: 'person' | 'guild';
  readonly id: number;
}

export interface Visitor {
  readonly userId: number;
  /** Where they last walked to in this home, as position text; absent until they have walked. */
  readonly position?: string;
}

const PRESENCE_FRAME = { person: Wss_RelayPush.T2_Home_Push, guild: Wss_RelayPush.T5_Guild_Push };
const RELAY_FRAME = { person: Wss_RelayPush.T3_Home_Relay, guild: Wss_RelayPush.T6_Guild_Relay };
/** The relay command whose data is the sender's new position. */
const WALK_COMMAND = 1;

/**
 * Who is connected and who stands in which home; writes the frames that reach them.
 * A player stands in one home at a time, at first their own, and is seen there while their chat socket is open.
 */
export class Hub {
  private readonly peers = { msg: new Map<number, Peer>(), chat: new Map<number, Peer>() };
  private readonly homes = new Map<number, Home>();
  private readonly positions = new Map<number, string>();

  connected(kind: SocketKind): number[] {
    return [...this.peers[kind].keys()];
  }

  isOnline(userId: number): boolean {
    return this.peers.msg.has(userId);
  }

  isAttached(kind: SocketKind, userId: number, peer: Peer): boolean {
    return this.peers[kind].get(userId) === peer;
  }

  /** A player has one socket of each kind: a newer one replaces the older. */
  attach(kind: SocketKind, userId: number, peer: Peer): void {
    this.drop(kind, userId);
    this.peers[kind].set(userId, peer);
    if (kind === 'chat') this.tellPresence(userId, Wss_RelayPush_Cmd.T1_UserEnter);
  }

  detach(kind: SocketKind, userId: number, peer: Peer): void {
    if (!this.isAttached(kind, userId, peer)) return;
    if (kind === 'chat') this.tellPresence(userId, Wss_RelayPush_Cmd.T2_UserLeave);
    this.peers[kind].delete(userId);
  }

  drop(kind: SocketKind, userId: number): void {
    const peer = this.peers[kind].get(userId);
    if (!peer) return;
    this.detach(kind, userId, peer);
    peer.close();
  }

  /** Ends a player's run with a fatal frame, after which the client reconnects neither socket. */
  dismiss(userId: number, refusal: Refusal): void {
    this.send('msg', userId, JSON.stringify(refusal.reply));
    this.drop('msg', userId);
    this.drop('chat', userId);
    this.homes.delete(userId);
    this.positions.delete(userId);
  }

  send(kind: SocketKind, userId: number, frame: string): void {
    this.peers[kind].get(userId)?.send(frame);
  }

  notify(userId: number, notifyType: number, fields: object): void {
    this.send('msg', userId, JSON.stringify({ msgType: NOTIFY_MSG_TYPE, data: { ...fields, notifyType } }));
  }

  chat(userId: number, channel: Wss_ChatCmd, targetId: number, message: ChatMessage): void {
    this.send('chat', userId, `${Wss_RelayPush.T8_Chat}${targetId}|${channel}|${JSON.stringify(message)}`);
  }

  standsIn(userId: number, home: Home): boolean {
    const { kind, id } = this.homeOf(userId);
    return kind === home.kind && id === home.id;
  }

  visitors(home: Home): Visitor[] {
    return this.connected('chat')
      .filter((userId) => this.standsIn(userId, home))
      .map((userId) => ({ userId, position: this.positions.get(userId) }));
  }

  move(userId: number, home: Home): void {
    if (this.standsIn(userId, home)) return;
    this.tellPresence(userId, Wss_RelayPush_Cmd.T2_UserLeave);
    this.homes.set(userId, home);
    this.positions.delete(userId);
    this.tellPresence(userId, Wss_RelayPush_Cmd.T1_UserEnter);
  }

  relay(userId: number, command: number, data: string): void {
    if (command === WALK_COMMAND) this.positions.set(userId, data);
    this.tellOthers(userId, RELAY_FRAME, command, data);
  }

  homeOf(userId: number): Home {
    return this.homes.get(userId) ?? { kind: 'person', id: userId };
  }

  private tellPresence(userId: number, command: Wss_RelayPush_Cmd): void {
    if (this.peers.chat.has(userId)) this.tellOthers(userId, PRESENCE_FRAME, command, '');
  }

  private tellOthers(sender: number, digits: Record<Home['kind'], number>, command: number, data: string): void {
    const home = this.homeOf(sender);
    const frame = `${digits[home.kind]}${home.id}|${command}|${sender}|${data}`;
    for (const { userId } of this.visitors(home)) {
      if (userId !== sender) this.send('chat', userId, frame);
    }
  }
}
