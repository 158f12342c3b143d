/*
 * Keeps the list of chat channels and routes traffic into it. Entering a map requests the channel
 * list and subscribes to pushed messages and to the events that call for a fresh list. An answer
 * is merged into the channels already held, while a pushed message goes through getOrCreateChannel
 * to its channel and is then announced by events. Channel objects are reused across fetches
 * because they carry the messages and the history state. Quitting the map ends the subscriptions
 * but leaves the channels in place.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { formatTimestamp } from '@/base/functions';
import { localize } from '@/base/localization';
import { SECONDS_PER_DAY } from '@/base/time';
import type { CJ_emoji_group } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { isInGuild } from '@/core/isInGuild';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { Function_ID } from '@/core/unlock/Function_ID';
import { HomeType } from '@/game/characters/home/HomeData';
import { ZqCore } from '@/launcher/ZqCore';
import { Wss_ChatCmd, Wss_RelayPush, Wss_ServerType } from '@/net/socket/WssEnums';
import { type WssChatData, WssManager } from '@/net/socket/WssManager';
import { Chat_Request } from './Chat_Request';
import { Chat_SendTimeLimit } from './Chat_SendTimeLimit';
import { ChatMsgData } from './ChatMsgData';
import { ChatMsgDataChannel } from './ChatMsgDataChannel';
import { isCount } from './MsgDetail';

/** From this level on, a level-up may have opened chat. */
const REFETCH_LEVEL = 5;

/** The chat channels: fetched at every map entry, and fed from the chat socket while a map is shown. */
export class ChatCtrl extends ModuleManagerBase {
  readonly chatreq = new Chat_Request();
  /**
   * Each list answer puts a new array here, so read it afresh instead of holding on to it.
   */
  chatChannelItemList: ChatMsgDataChannel[] = [];
  /** By the channel kind minus 2. */
  private readonly channelTitles = ['附近频道', '附近频道', '世界频道', '公会频道'].map(localize);

  static get Instance(): ChatCtrl {
    return ChatCtrl.GetInstance();
  }

  get CanChat(): boolean {
    return GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.Chat_1035);
  }

  override __start_async_cb_(): Promise<void> {
    return this.loadTables('emoji_group', 'chat_system_msg');
  }

  override __OnEnterMap__(): void {
    this.req_chatlist();
    WssManager.Instance.onChat(Wss_RelayPush.T8_Chat, this.onChatReceived, this);
    // Or the list would go on showing the channel of a guild that the player has left.
    EventMgr.on(EventID.GUILD_JOIN_NEW, this.req_chatlist, this);
    EventMgr.on(EventID.USER_LV_UPDATE, this.onLevelUp, this);
    EventMgr.on(EventID.WSS_CONNECTED, this.onSocketChanged, this);
    EventMgr.on(EventID.RENEW_ANSWERS, this.req_chatlist, this);
  }

  /**
   * Removal goes by target, so a handler added in __OnEnterMap__ must be registered with this as
   * its target, or it would outlive the map.
   */
  override __OnQuitMap__(): void {
    WssManager.Instance.offChatTar(Wss_RelayPush.T8_Chat, this);
    EventMgr.Instance.offTarget(this);
  }

  override __SecondLoop__(): void {
    Chat_SendTimeLimit.doCount();
  }

  req_chatlist(): void {
    this.chatreq.req_chatlist((entries) => {
      // A channel already held is updated in place, so its messages survive the refresh; format
      // decides whether the listed last message replaces the held one.
      const listed = entries.map((entry) => this.getOrCreateChannel(entry.cmd, entry.gid).format(entry));
      // The answer may not know yet of a talk that has begun since the question.
      const talks = this.chatChannelItemList.filter(({ isPrivate }) => isPrivate);
      // The Set removes private channels that are in both lists: listed [world, A] with talks [A,
      // B] gives [world, A, B]. Other channels stay only if the server listed them.
      this.chatChannelItemList = [...new Set([...listed, ...talks])];
      EventMgr.emit(EventID.CHAT_Inited);
      RedPointUtil.Check(RedpointID.RD_Chat);
    });
  }

  getWorldChannel(): ChatMsgDataChannel | undefined {
    return this.findActiveChannelChatListData(Wss_ChatCmd.C4_World);
  }

  findActiveChannelChatListData(cmd: Wss_ChatCmd): ChatMsgDataChannel | undefined {
    return this.chatChannelItemList.find((channel) => channel.cmd === cmd);
  }

  /** What the channel list shows: the latest talk first, and silent channels last. */
  getCurrentActiveChatList(): ChatMsgDataChannel[] {
    const isPersonal = GameLogic.Modules.Home.HomeData.HomeType === HomeType.Person;
    const kinds = [Wss_ChatCmd.C4_World, isPersonal ? Wss_ChatCmd.C3_PersonHome : Wss_ChatCmd.C2_GuildHome];
    if (isInGuild()) kinds.push(Wss_ChatCmd.C5_GuildMember);
    // Message times start at 0, so -1 puts a channel without a message behind all that have one.
    const timeOf = ({ lastMsg }: ChatMsgDataChannel) => lastMsg?.t ?? -1;
    return [
      ...kinds.flatMap((cmd) => this.findActiveChannelChatListData(cmd) ?? []),
      ...this.chatChannelItemList.filter(({ isPrivate }) => isPrivate),
    ].sort((a, b) => timeOf(b) - timeOf(a));
  }

  getOrCreateChannel(cmd: Wss_ChatCmd, gid: number): ChatMsgDataChannel {
    const isWorld = cmd === Wss_ChatCmd.C4_World;
    // The world channel is matched by kind alone, so a different gid still finds the same object
    // and no second world channel appears. Other kinds need both to match: two private partners
    // differ only in gid.
    const known = this.chatChannelItemList.find((channel) => channel.cmd === cmd && (isWorld || channel.gid === gid));
    if (known) return known;
    const created = new ChatMsgDataChannel(cmd, gid);
    this.chatChannelItemList.push(created);
    return created;
  }

  GetOrCreatePrivateChannel(userId: number): ChatMsgDataChannel {
    return this.getOrCreateChannel(Wss_ChatCmd.C1_Privete, userId);
  }

  /** `index` is the channel kind minus 2. A private channel has no title: it goes by the partner's name. */
  getTitleByCmd(index: number): string {
    return this.channelTitles[index] ?? '';
  }

  /**
   * Goes by elapsed seconds, not by calendar days. An age of 3 hours shows the time alone, 30
   * hours puts 昨天 before it, and 50 hours shows month and day instead. Exactly two days still
   * counts as 昨天, since the comparison is strict.
   */
  getMsgTimeFromNow(time: number): string {
    const age = ZqCore.now - time;
    if (age > 2 * SECONDS_PER_DAY) return formatTimestamp(time, 'MM-dd HH:mm');
    return `${age > SECONDS_PER_DAY ? localize('昨天') : ''} ${formatTimestamp(time, 'HH:mm')}`;
  }

  /**
   * For a key such as "3#12" only the group, 3, is looked up here. Whether that group contains
   * emoji 12 is left to the caller, as ChatMsg_emojiIcon does.
   */
  getEmojiCfgByChatmsg(emojiKey: string): CJ_emoji_group | undefined {
    const pieces = emojiKey.split('#');
    return pieces.length === 2 ? CJTable.Instance.Config_emoji_group_map.get(Number(pieces[0])) : undefined;
  }

  onChatReceived({ msgData: { chatCmd, targetId, chatData } }: WssChatData<Wss_RelayPush.T8_Chat>): void {
    const message = ChatMsgData.parse(chatData);
    // Checked before the channel lookup, because getOrCreateChannel would add a channel to the
    // list even for a malformed push.
    if (!message || !(chatCmd in Wss_ChatCmd) || !isCount(targetId)) return;
    const channel = this.getOrCreateChannel(chatCmd, targetId);
    channel.AddPushMsg(message);
    // Sent for each message that passes the checks, also when its channel was already known.
    EventMgr.emit(EventID.CHATVIEW_ADD_NEW_CHANNEL);
    EventMgr.emit(EventID.CHATVIEW_UPDATE_CHANNEL, { Params1: channel });
    EventMgr.emit(EventID.CHAT_Get_NEWMSG, { Params1: message });
  }

  /** What was said while the chat socket was closed has been told to nobody. */
  private onSocketChanged({ Params1: kind, Params2: isOpen }: EventPayload<EventID.WSS_CONNECTED>): void {
    if (kind !== Wss_ServerType.Chat || !isOpen) return;
    // Must come before the request. If a held last message has id 9 but was lost, and the list's
    // newest is 8, format accepts the 8 only because the held one was marked here.
    for (const channel of this.chatChannelItemList) channel.noteReconnected();
    this.req_chatlist();
  }

  private onLevelUp({ Params1: level }: EventPayload<EventID.USER_LV_UPDATE>): void {
    // Not limited to the moment level 5 is reached: each later level update fetches the list
    // again.
    if (level >= REFETCH_LEVEL) this.req_chatlist();
  }
}
