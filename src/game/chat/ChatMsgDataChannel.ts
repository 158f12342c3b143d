import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { ZqCore } from '@/launcher/ZqCore';
import { parseReply } from '@/net/http/RequestRecord';
import { Wss_ChatCmd, Wss_RelayReq } from '@/net/socket/WssEnums';
import { WssManager } from '@/net/socket/WssManager';
import { byMessageId, ChatMsgData } from './ChatMsgData';
import { ChatMsgUnreadHandler } from './ChatMsgUnreadHandler';
import { type ChannelRecord, ChatMsgType, type HistoryEntry } from './chatApi';

/** A message that is older than this has reached the server, or never will. After a short outage a socket is slow. */
const SECONDS_ON_THE_WAY = 20;
/** A lost line that is older than this is no longer on the player's mind. */
const SECONDS_REMEMBERED = 60;

/** Runs only for a message that went out. */
type OnSent = (message: ChatMsgData) => void;

/** One conversation: its messages, and the marks of what the player has read of them. */
export class ChatMsgDataChannel {
  /** The one added last, whatever its id. */
  lastMsg: ChatMsgData | undefined;
  /** Without the earlier messages until the history is fetched. */
  dataList: ChatMsgData[] = [];
  /** Until then an empty list does not mean that nobody has spoken. */
  hasHistory = false;
  /** What was held when the chat socket opened: the server has it by now, or it was lost with the connection. */
  private settled: readonly ChatMsgData[] = [];
  private lost: ChatMsgData | undefined;

  /** `gid` is the partner's user id, or the id of the home or the guild. */
  constructor(
    public cmd: Wss_ChatCmd,
    public gid = 0,
  ) {}

  get ChannelKey(): string {
    return `${this.cmd}_${this.gid}`;
  }

  get isPrivate(): boolean {
    return this.cmd === Wss_ChatCmd.C1_Privete;
  }

  get UnreadMsgCount(): number {
    return this.lastMsg ? this.lastMsg.i - ChatMsgUnreadHandler.Instance.getLastUnreadMsgIdByKey(this.ChannelKey) : 0;
  }

  /** The last message that was found to mention the player. */
  get LastAtMeMsgID(): number {
    return ZqLocalSave.GetNumber_byAnykey(this.mentionKey);
  }

  /** The newest may be known from the channel list alone. */
  private get heldMessages(): ChatMsgData[] {
    const { dataList, lastMsg } = this;
    return lastMsg && !dataList.includes(lastMsg) ? [...dataList, lastMsg] : dataList;
  }

  private get mentionKey(): string {
    return `${ZqLocalSaveKey.Chat_Msg_At_me}_${this.ChannelKey}`;
  }

  /** Something newer may have been heard, or said, since the entry was written. */
  format({ cmd, gid, lastMsg }: ChannelRecord): this {
    this.cmd = cmd;
    this.gid = gid;
    const listed = lastMsg ? ChatMsgData.parse(parseReply(lastMsg)) : undefined;
    const { lastMsg: held } = this;
    if (held && listed?.isCopyOf(held)) held.i = listed.i;
    else if (listed && (!held || listed.i > held.i || this.settled.includes(held))) this.lastMsg = listed;
    // A line that was lost had been marked as read.
    if (this.UnreadMsgCount < 0) this.readLastMsg();
    return this;
  }

  /** The player's latest line that has not reached the server, by the last history. It is told once. */
  takeLost(): ChatMsgData | undefined {
    const { lost } = this;
    this.lost = undefined;
    return lost;
  }

  noteReconnected(): void {
    this.settled = [...this.heldMessages];
  }

  /** After a failure the list stays as it was. `isBeingRead` tells whether the player is reading back in it. */
  async req_chatdetail(isBeingRead = () => false): Promise<ChatMsgData[]> {
    const askedAt = ZqCore.now;
    const entries = await GameLogic.Modules.Chat.chatreq.req_chatDetail(this.cmd, this.gid);
    const history = entries?.flatMap((entry) => this.readEntry(entry) ?? []).sort(byMessageId);
    if (history) this.adopt(history, askedAt, isBeingRead());
    this.hasHistory ||= history !== undefined;
    return this.dataList;
  }

  sendNormal(text: string, done?: OnSent): void {
    this.send(this.createMsg_Normal(text), done);
  }

  sendAt(mention: string, done?: OnSent): void {
    this.send(this.createMsg_AT(mention), done);
  }

  sendItem(itemId: number, done?: OnSent): void {
    this.send(this.createMsg_Item(itemId), done);
  }

  sendEmoji(emojiKey: string, done?: OnSent): void {
    this.send(this.createMsg_Emoji(emojiKey), done);
  }

  createMsg_Normal(text: string): ChatMsgData {
    return ownMessage(ChatMsgType.Normal, text);
  }

  createMsg_AT(mention: string): ChatMsgData {
    return ownMessage(ChatMsgType.at, mention);
  }

  createMsg_Item(itemId: number): ChatMsgData {
    return ownMessage(ChatMsgType.Item, String(itemId));
  }

  createMsg_Emoji(emojiKey: string): ChatMsgData {
    return ownMessage(ChatMsgType.Emoji, emojiKey);
  }

  /** Nothing confirms the delivery. False, with a tip, while the socket is closed. */
  SendChat(message: ChatMsgData): boolean {
    const wss = WssManager.Instance;
    if (!wss.isChatOpen) {
      TipsUtil.ShowFloat(localize('聊天连接已断开，请稍后再试'));
      return false;
    }
    wss.SendChat(Wss_RelayReq.T7_Chat, this.cmd, { targetId: this.gid, data: JSON.stringify(message) });
    this.AddSelfMsg(message);
    EventMgr.emit(EventID.CHATVIEW_UPDATE_CHANNEL, { Params1: this });
    return true;
  }

  AddSelfMsg(message: ChatMsgData): void {
    if (message.i === 0) message.i = (this.lastMsg?.i ?? 0) + 1;
    this.append(message);
    this.readLastMsg();
  }

  /** An own message that crossed this one on the way has already taken its id. */
  AddPushMsg(message: ChatMsgData): void {
    // The history or the channel list may have brought it first.
    if (this.heldMessages.some((held) => held.isSameAs(message))) return;
    if (this.lastMsg?.i === message.i) message.i++;
    this.append(message);
    this.checkBadge();
  }

  readLastMsg(): void {
    if (!this.lastMsg) return;
    ChatMsgUnreadHandler.Instance.setLastUnreadMsg({ channelKey: this.ChannelKey, msgId: this.lastMsg.i });
    this.checkBadge();
  }

  /** Whether the message mentions the player; if so it becomes the mention mark. */
  checkMsgAtme(message: ChatMsgData): boolean {
    if (message.c.AtInfo?.toid !== GameLogic.Modules.User.UserID) return false;
    ZqLocalSave.SetNumber_byAnykey(this.mentionKey, message.i);
    return true;
  }

  /**
   * Replaces the messages by the history, which may lack the latest, and have numbered the own ones differently. Those
   * that led up to it stay, and all that are being read.
   */
  private adopt(history: ChatMsgData[], askedAt: number, isBeingRead: boolean): void {
    const unmatched = [...history];
    const missing = this.heldMessages.filter((message) => {
      const index = unmatched.findIndex((entry) => entry.isCopyOf(message));
      if (index >= 0) unmatched.splice(index, 1);
      // The channel list may have brought the server's record of an own message that is held as well.
      return index < 0 && !history.some((entry) => entry.isSameAs(message));
    });
    const isOnItsWay = (message: ChatMsgData) =>
      message.t >= askedAt - SECONDS_ON_THE_WAY && !this.settled.includes(message);
    const latest = missing.filter(isOnItsWay);
    let lastId = history.at(-1)?.i ?? 0;
    for (const message of latest) if (history.some(({ i }) => i === message.i)) message.i = ++lastId;
    const firstId = history[0]?.i ?? 0;
    const earlier = this.dataList.filter((message) => message.i < firstId && !latest.includes(message));
    const isRecentOwn = ({ s, i, t }: ChatMsgData) =>
      s === GameLogic.Modules.User.UserID && i >= firstId && t >= askedAt - SECONDS_REMEMBERED;
    this.lost = missing.filter((message) => isRecentOwn(message) && !isOnItsWay(message)).at(-1);
    const keepsEarlier = isBeingRead || earlier.some(({ i }) => i === firstId - 1);
    this.dataList = [...(keepsEarlier ? earlier : []), ...history, ...latest].sort(byMessageId);
    const newest = this.dataList.at(-1);
    if (!newest || newest === this.lastMsg) return;
    this.lastMsg = newest;
    EventMgr.emit(EventID.CHATVIEW_UPDATE_CHANNEL, { Params1: this });
  }

  private readEntry({ msg, userInfo }: HistoryEntry): ChatMsgData | undefined {
    const message = ChatMsgData.parse(msg);
    if (message && userInfo && !this.isPrivate && !message.IsSystem) {
      GameLogic.Modules.UserInfoCache.SetNewData(new ShowUserInfo_Data(userInfo));
    }
    return message;
  }

  private send(message: ChatMsgData, done?: OnSent): void {
    if (this.SendChat(message)) done?.(message);
  }

  private append(message: ChatMsgData): void {
    this.dataList.push(message);
    this.lastMsg = message;
  }

  private checkBadge(): void {
    if (this.cmd === Wss_ChatCmd.C4_World) RedPointUtil.Check(RedpointID.RD_Chat);
  }
}

function ownMessage(kind: ChatMsgType, text: string): ChatMsgData {
  const message = new ChatMsgData();
  message.SetISay(text);
  message.c.ty = kind;
  return message;
}
