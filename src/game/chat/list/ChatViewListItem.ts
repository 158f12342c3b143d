/*
 * Draws one channel of the list and opens it on a tap. SetData fills the row at once with what the
 * channel holds, and for a private channel the partner's name and head follow when the user info
 * arrives. Later changes come by event and redraw only the last message, its time and the unread
 * count.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, escapeRichText, type Label, type Node, type RichText } from '@/engine';
import type { UserInfo_HeadIcon } from '@/game/player/cells/UserInfo_HeadIcon';
import { ProfileType } from '@/game/player/ProfileType';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { ChatMsgData } from '../ChatMsgData';
import type { ChatMsgDataChannel } from '../ChatMsgDataChannel';

export interface ChatViewListItemParts {
  /** The icons of the public channels, by the channel kind minus 2. */
  readonly iconFrams: readonly Node[];
  readonly headicon: UserInfo_HeadIcon;
  readonly itemBtn: SimpleButton;
  readonly nameLabel: Label;
  readonly msgRichTxt: RichText;
  readonly timeLabel: Label;
  readonly unreadBox: Node;
  readonly unreadLabel: Label;
}

const PREVIEW_LENGTH = 15;

/** One channel in the list: who it is with, its last message, and how many are unread. */
export class ChatViewListItem extends Component<ChatViewListItemParts> {
  private _itemData: ChatMsgDataChannel | undefined;

  override onLoad(): void {
    this.parts.itemBtn.RegisterClickFunction(this.openChannel, this);
    listen(this, EventID.CHATVIEW_UPDATE_CHANNEL, this.onChannelChanged);
    listen(this, EventID.CHAT_UPDATE_UNREAD, this.onChannelChanged);
  }

  SetData(channel: ChatMsgDataChannel): void {
    const { iconFrams, headicon, nameLabel } = this.parts;
    const publicIndex = channel.cmd - 2;
    // Set before showPartner starts, which compares against it after its wait.
    this._itemData = channel;
    headicon.Reset();
    // A cmd of 3 gives index 1 and lights that icon alone; an index outside the array turns every
    // icon off.
    for (const [index, icon] of iconFrams.entries()) icon.active = index === publicIndex;
    nameLabel.text = GameLogic.Modules.Chat.getTitleByCmd(publicIndex);
    // Not awaited: the title set above stays on show until the partner is known, or for good if
    // there is none.
    if (channel.isPrivate) void this.showPartner(channel);
    this.updateLastMsg(channel);
  }

  private async showPartner(channel: ChatMsgDataChannel): Promise<void> {
    const partner = await GameLogic.Modules.UserInfoCache.asyncGetUserInfo(channel.gid);
    // During the wait the row may have been destroyed or given another channel, and a late answer
    // would then put the wrong name and head on it.
    if (!partner || !this.isValid || this._itemData !== channel) return;
    this.parts.headicon.SetHeadId(partner.GetProfileValue(ProfileType.Head_Id));
    this.parts.nameLabel.text = partner.name;
  }

  private updateLastMsg({ lastMsg, UnreadMsgCount }: ChatMsgDataChannel): void {
    const { msgRichTxt, timeLabel, unreadBox, unreadLabel } = this.parts;
    msgRichTxt.text = lastMsg ? preview(lastMsg) : '';
    timeLabel.text = lastMsg ? GameLogic.Modules.Chat.getMsgTimeFromNow(lastMsg.t) : '';
    unreadBox.active = UnreadMsgCount > 0;
    unreadLabel.text = UnreadMsgCount;
  }

  private onChannelChanged({ Params1: channel }: EventPayload<EventID.CHAT_UPDATE_UNREAD>): void {
    // Every row hears every channel's event, so each compares keys and ignores the others. A row
    // that has no channel yet has an undefined key.
    if (channel.ChannelKey === this._itemData?.ChannelKey) this.updateLastMsg(channel);
  }

  private openChannel(): void {
    if (this._itemData) UIManager.Instance.Open(ViewType.ChatContentView, { params: this._itemData });
  }
}

function preview(message: ChatMsgData): string {
  // Shortened first and escaped second, so that the cut cannot fall inside an escape sequence.
  // Without escaping, a "<" typed by a player could be read as markup.
  const [name, text] = [message.n, message.shortText(PREVIEW_LENGTH)].map(escapeRichText);
  return `<color=#5AB361>${name}</color> <color=#775D3E>${text}</color>`;
}
