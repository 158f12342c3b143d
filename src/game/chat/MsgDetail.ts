/*
 * Holds the content of one chat message and turns it into display text according to its type.
 * Received content enters through format, which checks it field by field; an own message gets its
 * text from setContent and its type from the caller. Mentions and system lines pack several values
 * into c, parted by "#". The text of a system line is worked out from the config tables on first
 * use, unless the message brought it along.
 */
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { PropUtil } from '@/game/items/PropUtil';
import { isRawReply } from '@/net/http/RequestRecord';
import { ChatMsgType, SystemLine } from './chatApi';

export interface AtInfo {
  readonly toid: number;
  readonly toName: string;
  fromName: string;
  /** The message's id as it came, before any renumbering by its channel. */
  msgID: number;
}

export interface SystemInfo {
  readonly id: number;
  /** Whether the text ends in a link, whose argument is `clickParam`. */
  readonly canclick: boolean;
  readonly clickParam: number | null;
  readonly msgStr: string;
}

/** The content of a message. Its fields are its JSON form, in this order. Its texts are plain: escape them for markup. */
export class MsgDetail {
  c = '';
  sysInfo: SystemInfo | null = null;
  atInfo: AtInfo | null = null;
  ty: ChatMsgType | undefined;

  get cMsg(): string {
    return this.c;
  }

  get AtInfo(): AtInfo | null {
    return this.atInfo;
  }

  /**
   * Resolved once and then kept. As sysInfo is also a JSON field, a message serialised after this
   * read carries the resolved text.
   */
  get SystemInfo(): SystemInfo {
    this.sysInfo ??= resolveSystemInfo(this.c);
    return this.sysInfo;
  }

  setContent(text: string): void {
    this.c = text;
  }

  /** Takes the known keys of what another player wrote. False when they are malformed. */
  format(content: unknown): boolean {
    if (!isRawReply(content)) return false;
    const { c, ty, sysInfo } = content;
    if (typeof c !== 'string' || !isCount(ty)) return false;
    this.c = c;
    this.ty = ty;
    // Malformed system info does not reject the message: it becomes null, and the SystemInfo
    // getter then builds it from c.
    this.sysInfo = readSystemInfo(sysInfo);
    if (ty !== ChatMsgType.at) return true;
    const [toid = '', toName = ''] = c.split('#');
    // "100007#Ann" gives toid 100007 and toName "Ann". A toid that is no number becomes NaN, which
    // the check below rejects. ChatMsgData.format fills in fromName and msgID afterwards.
    this.atInfo = { toid: Number.parseInt(toid, 10), toName, fromName: '', msgID: -1 };
    return isCount(this.atInfo.toid);
  }

  getShowMsg(): string {
    switch (this.ty) {
      case ChatMsgType.Item:
        return `[${PropUtil.GetPropName(Number(this.c)) || localize('未知物品')}]`;
      case ChatMsgType.Emoji:
        return localize('[表情]');
      case ChatMsgType.at:
        return `@${this.c.split('#')[1] ?? ''}`;
      case ChatMsgType.System:
        return this.SystemInfo.msgStr;
      default:
        return this.c;
    }
  }
}

/** A whole number from 0 on. */
export function isCount(value: unknown): value is number {
  // Also refuses numeric strings, fractions, NaN and integers too large to be exact, so a value
  // from the wire can serve as an id without conversion.
  return Number.isSafeInteger(value) && Number(value) >= 0;
}

function readSystemInfo(value: unknown): SystemInfo | null {
  if (!isRawReply(value)) return null;
  const { id, canclick, clickParam, msgStr } = value;
  if (!isCount(id) || typeof msgStr !== 'string') return null;
  return { id, canclick: canclick === true, clickParam: isCount(clickParam) ? clickParam : null, msgStr };
}

function resolveSystemInfo(content: string): SystemInfo {
  const [first = '', name = '', second = ''] = content.split('#');
  // A missing or non-numeric piece becomes NaN. As the id, that matches no case below and ends in
  // the blank line; as the subject, it finds no name, and an empty one is passed on.
  const [id, subject] = [Number.parseInt(first, 10), Number.parseInt(second, 10)];
  const tables = CJTable.Instance;
  const key = tables.Config_chat_system_msg_map.get(id)?.chat_key ?? '';
  const blank = { id, canclick: false, clickParam: null, msgStr: '' };
  switch (id) {
    case SystemLine.Joined:
    case SystemLine.Left:
      return { ...blank, msgStr: tlan(key, name) };
    case SystemLine.Appointed:
      return { ...blank, msgStr: tlan(key, name, tlan(tables.Config_guild_member_power_map.get(subject)?.name ?? '')) };
    // The third piece serves twice: it picks the house name for the text and becomes the argument
    // of the link.
    case SystemLine.HouseOpened: {
      const house = tlan(tables.Config_flower_house_map.get(subject)?.flower_name ?? '');
      return { id, canclick: true, clickParam: subject, msgStr: tlan(key, name, house) };
    }
    default:
      return blank;
  }
}
