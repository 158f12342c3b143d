/*
 * Shows the player's active channels and reads them again from the Chat module once the view is
 * open, when a channel is added and when the chat is initialised. Every refresh takes the whole
 * list anew, while changes inside one channel are handled by the rows themselves.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import type { Label, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { ChatMsgDataChannel } from '../ChatMsgDataChannel';
import type { ChatViewListItem } from './ChatViewListItem';

export interface ChatViewParts {
  readonly m_closeBtn: SimpleButton;
  readonly list: VirtualList<ChatViewListItem>;
  readonly title: Label;
}

/** The player's channels, the latest talk first. */
export class ChatView extends UIViewBase<ChatViewParts, ViewType.ChatView> {
  private showChatList: ChatMsgDataChannel[] = [];

  override OnEnterStart(): void {
    this.parts.m_closeBtn.RegisterClickFunction(this.SelfClose, this);
    this.parts.title.text = localize('信息');
    listen(this, EventID.CHATVIEW_ADD_NEW_CHANNEL, this.refreshChatList);
    listen(this, EventID.CHAT_Inited, this.refreshChatList);
  }

  override OnEnterDone(): void {
    this.refreshChatList();
  }

  private refreshChatList(): void {
    const { Chat, User, UserInfoCache } = GameLogic.Modules;
    this.showChatList = Chat.getCurrentActiveChatList();
    // Only a private channel's gid is used as a user id; the rows look their partner up by the
    // same gid.
    const partners = this.showChatList.filter(({ isPrivate }) => isPrivate).map(({ gid }) => gid);
    // Asked for in one call before the rows are filled, since each private row then asks for its
    // own partner.
    UserInfoCache.GetUserInfoListByIds([...partners, User.UserID]);
    this.parts.list.show(this.showChatList, (cell, channel) => cell.SetData(channel), 'ChannelKey');
  }
}
