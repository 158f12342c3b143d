/*
 * Fills a reusable cell with one message and answers touches on it. SetMsgData picks between
 * system line, emoji and bubble, then asks for the sender's profile, which arrives later and is
 * shown only if the cell still holds the same message. Since cells are reused, every state that
 * one message sets has to be set again or hidden for the next. Touches read the stored message, so
 * they act on what is shown now.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { ConfigUtil } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { Component, escapeRichText, type Label, type Node, type RichText } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import type { UserInfo_HeadFrame } from '@/game/player/cells/UserInfo_HeadFrame';
import type { UserInfo_HeadIcon } from '@/game/player/cells/UserInfo_HeadIcon';
import type { UserInfo_Title } from '@/game/player/cells/UserInfo_Title';
import { ProfileType } from '@/game/player/ProfileType';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { ChatMsg_emojiIcon } from '../ChatMsg_emojiIcon';
import type { ChatMsgData } from '../ChatMsgData';
import { ChatMsgType } from '../chatApi';
import type { MsgDetail } from '../MsgDetail';
import type { ChatMsg_systemText } from './ChatMsg_systemText';
import { setWrappedText } from './setWrappedText';

export interface ChatMsgItemParts {
  /** All but the system line, laid out for the left side. */
  readonly chatContent: Node;
  /** Turned back when `chatContent` is mirrored, so that they move to the right side and still read properly. */
  readonly upright: readonly Node[];
  readonly msgLabel: RichText;
  readonly bubble: Node;
  /** The bubble's two backgrounds, by who speaks. */
  readonly looks: { readonly own: Node; readonly other: Node };
  /** Behind the name of an item, whose grade's colour is too bright for the bubble. */
  readonly itemPlate: Node;
  readonly namebox: Node;
  readonly nameLabel: Label;
  readonly vipBox: Node;
  readonly vipLabel: Label;
  readonly userinfoTitle: UserInfo_Title;
  readonly headIcon: UserInfo_HeadIcon;
  readonly headFrame: UserInfo_HeadFrame;
  readonly emoji: ChatMsg_emojiIcon;
  readonly systemMsgLabel: ChatMsg_systemText;
}

/**
 * Text wider than this wraps, so a bubble is at most 408 + 66 = 474 wide.
 */
const WIDEST_TEXT = 408;
const BUBBLE_MARGIN = { x: 66, y: 55.46 } as const;

/** One message: a bubble or an emoji beside its sender's head, or a system line. The player's own stand on the right. */
export class ChatMsgItem extends Component<ChatMsgItemParts> {
  private message: ChatMsgData | undefined;

  override onLoad(): void {
    const { bubble, headIcon } = this.parts;
    this.addCleanup(bubble.onTouch('end', () => this.onBubbleTouched()));
    headIcon.RegisterClickFunction(this.onHeadTapped, this);
    headIcon.RegisterLongTouchFunction(this.onHeadHeld, this);
  }

  SetMsgData(_index: number, message: ChatMsgData): void {
    const { chatContent, upright, nameLabel, bubble, emoji, systemMsgLabel } = this.parts;
    // Compared before the stored message is replaced. With the same sender the head and name row
    // stay as they are, and don't blink while the profile is fetched again.
    const isSameSender = this.message?.s === message.s;
    this.message = message;
    nameLabel.text = message.n;
    chatContent.active = !message.IsSystem;
    systemMsgLabel.SetActive(message.IsSystem);
    // Clears the previous sender at once, so that no wrong head stands beside the message until
    // the profile comes.
    if (!isSameSender) this.showSender(undefined);
    if (message.IsSystem) {
      systemMsgLabel.SetSystemMsg(message);
      return;
    }
    // Mirroring the content moves it to the right side; the upright parts are mirrored a second
    // time, and -1 times -1 makes them readable again. The 1 is needed as well, because the cell
    // may have held an own message before.
    for (const node of [chatContent, ...upright]) node.scaleX = isOwn(message) ? -1 : 1;
    emoji.node.active = message.c.ty === ChatMsgType.Emoji;
    bubble.active = !emoji.node.active;
    if (bubble.active) this.fillBubble(message);
    else emoji.SetEmojiIcon(message.c.cMsg);
    void GameLogic.Modules.UserInfoCache.asyncGetUserInfo(message.s).then((sender) => {
      // The cell may have been given another message during the wait; a late answer for the old
      // one is dropped.
      if (this.isValid && this.message === message) this.showSender(sender);
    });
  }

  private fillBubble(message: ChatMsgData): void {
    const { msgLabel, bubble, looks, itemPlate } = this.parts;
    looks.own.active = isOwn(message);
    looks.other.active = !looks.own.active;
    itemPlate.active = message.c.ty === ChatMsgType.Item;
    // The text is set and measured first, as the bubble takes its size from the label. A text 300
    // wide gives a bubble of 366; one of 600 is wrapped at 408 and gives 474.
    const wraps = setWrappedText(msgLabel, markupOf(message.c), WIDEST_TEXT);
    // Only an own message that fits on its line is set to the right; wrapped text reads from the
    // left on both sides.
    msgLabel.restyle({ align: isOwn(message) && !wraps ? 'right' : 'left' });
    bubble.setSize(msgLabel.node.width + BUBBLE_MARGIN.x, msgLabel.node.height + BUBBLE_MARGIN.y);
  }

  private showSender(sender: ShowUserInfo_Data | undefined): void {
    const { namebox, headIcon, headFrame, userinfoTitle, vipBox, vipLabel } = this.parts;
    // An unknown sender counts as title 0 and VIP level 0, which hides both marks.
    const titleId = sender?.GetProfileValue(ProfileType.User_title) ?? 0;
    const vipLevel = sender?.VIPLevel ?? 0;
    namebox.active = sender !== undefined;
    if (sender) headIcon.SetHeadId(sender.GetProfileValue(ProfileType.Head_Id));
    else headIcon.Reset();
    if (sender) headFrame.SetHeadFrameId(sender.GetProfileValue(ProfileType.Head_Frame));
    else headFrame.parts.icon.frame = undefined;
    userinfoTitle.SetUserTitleId(titleId);
    userinfoTitle.node.active = titleId > 0;
    vipBox.active = vipLevel > 0;
    vipLabel.text = `VIP${vipLevel}`;
  }

  private onBubbleTouched(): void {
    const content = this.message?.c;
    // The content reads "userId#name", and parseInt stops at the "#": "1024#Mei" gives 1024.
    if (content?.ty === ChatMsgType.at) GameLogic.Modules.User.ShowUserInfo(Number.parseInt(content.cMsg, 10));
    // An item's content is the id alone. An id without a config opens no tip, and plain text does
    // nothing on touch.
    const item = content?.ty === ChatMsgType.Item && ConfigUtil.getConfigByItemId(Number(content.cMsg));
    if (item) PropUtil.ShowPropTip({ itemId: item.id, count: 0 });
  }

  private onHeadTapped(): void {
    if (this.message) GameLogic.Modules.User.ShowUserInfo(this.message.s);
  }

  private onHeadHeld(): void {
    const { message, parts } = this;
    // Players can't mention themselves, so holding one's own head does nothing.
    if (!message || isOwn(message)) return;
    EventMgr.emit(EventID.CHATCONTENTVIEW_SHOWATBTN, { Params1: true, Params2: parts.headIcon.node, Params3: message });
  }
}

function isOwn({ s }: ChatMsgData): boolean {
  return s === GameLogic.Modules.User.UserID;
}

function markupOf(content: MsgDetail): string {
  // Escaped before the tags below are added: what a player typed shows as text, while the tags
  // still work as markup.
  const text = escapeRichText(content.getShowMsg());
  if (content.ty === ChatMsgType.at) return `<color=#131db1>${text}</color>`;
  const item = content.ty === ChatMsgType.Item && ConfigUtil.getConfigByItemId(Number(content.cMsg));
  if (!item) return text;
  // Grades count from 1 and the colours from 0, so grade 1 takes the first colour.
  return `<b><u><color=${PropUtil.gradeLabelColors[item.item_grade_id - 1]}>${text}</color></u></b>`;
}
