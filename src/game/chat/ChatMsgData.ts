import { GameLogic } from '@/core/GameLogic';
import { ZqCore } from '@/launcher/ZqCore';
import { isRawReply } from '@/net/http/RequestRecord';
import { ChatMsgType } from './chatApi';
import { isCount, MsgDetail } from './MsgDetail';

const PREVIEW_LENGTH = 20;
/** The client's clock may be a second ahead of the server's. */
const CLOCK_DRIFT = 1;

/** One message. Its fields are its JSON form on the wire, in this order. */
export class ChatMsgData {
  c = new MsgDetail();
  /** The sender's user id, and their name at the time. */
  s = 0;
  n = '';
  /** Unix seconds. */
  t = 0;
  /** Its number within the channel; 0 on an own message until the channel has added it. */
  i = 0;

  /** Nothing for a malformed message. */
  static parse(value: unknown): ChatMsgData | undefined {
    const message = new ChatMsgData();
    return message.format(value) ? message : undefined;
  }

  get IsAt(): boolean {
    return this.c.ty === ChatMsgType.at;
  }

  get IsSystem(): boolean {
    return this.c.ty === ChatMsgType.System;
  }

  get ShortMsg(): string {
    const text = this.shortText(PREVIEW_LENGTH);
    return this.IsSystem ? text : `${this.n}:${text}`;
  }

  /** Whether the server's record of a message is this one. It stamps an own message when that arrives. */
  isCopyOf({ c, s, t }: ChatMsgData): boolean {
    return this.s === s && this.c.ty === c.ty && this.c.cMsg === c.cMsg && this.t >= t - CLOCK_DRIFT;
  }

  /** Whether both are the same record of the server's. */
  isSameAs(other: ChatMsgData): boolean {
    return this.i === other.i && this.t === other.t && this.isCopyOf(other);
  }

  /** The display text, cut after so many units but not within a character. */
  shortText(length: number): string {
    const text = this.c.getShowMsg();
    return text.length > length ? `${text.slice(0, length).replace(/[\ud800-\udbff]$/, '')}...` : text;
  }

  /** False for a malformed message, which must be dropped. */
  format(value: unknown): boolean {
    if (!isRawReply(value)) return false;
    const { c, s, n, t, i } = value;
    this.c = new MsgDetail();
    if (!this.c.format(c) || !isCount(s) || typeof n !== 'string' || !isCount(t) || !isCount(i)) return false;
    Object.assign(this, { s, n, t, i });
    if (this.c.atInfo) Object.assign(this.c.atInfo, { fromName: n, msgID: i });
    return true;
  }

  /** Makes this the player's own message. The caller sets the kind. */
  SetISay(text: string): void {
    const { UserID, myselfBaseData } = GameLogic.Modules.User;
    this.c = new MsgDetail();
    this.c.setContent(text);
    this.s = UserID;
    this.n = myselfBaseData.name;
    this.t = ZqCore.now;
  }
}

export function byMessageId(a: ChatMsgData, b: ChatMsgData): number {
  return a.i - b.i;
}
