/*
 * Shows one channel's messages and sends the player's own. The history and each new message end in
 * fillList, which gives the list its count, and then either scroll to the end or raise the unread
 * count, depending on whether the reader is at the end. Scroll events keep that state up to date,
 * while isFollowing bridges the time of an automatic scroll. All sending passes checkCooldown
 * first and onSent afterwards, and the input bar, cells and jump buttons reach this view through
 * events only.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { EditBox, Label, Node, VirtualList, Widget } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { Chat_SendTimeLimit } from '../Chat_SendTimeLimit';
import { byMessageId, type ChatMsgData } from '../ChatMsgData';
import type { ChatMsgDataChannel } from '../ChatMsgDataChannel';
import { ChatMsgType } from '../chatApi';
import { BAR_HEIGHT } from '../input/ChatContentBottom';
import type { ChatContentViewAtMeBtn } from './ChatContentViewAtMeBtn';
import type { ChatContentViewNewMsgBtn } from './ChatContentViewNewMsgBtn';
import type { ChatMsgItem } from './ChatMsgItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.ChatContentView]: ChatMsgDataChannel;
  }
}

export interface ChatContentParts {
  readonly closeBtn: SimpleButton;
  /** Keeps the message area above the input bar. */
  readonly viewUI: Widget;
  readonly list: VirtualList<ChatMsgItem>;
  readonly noMessages: Node;
  readonly chattitle: Label;
  readonly sendBtn: SimpleButton;
  readonly msgInputBox: EditBox;
  /** Mentions the sender of the message that it carries. */
  readonly btnAt: SimpleButton<ChatMsgData>;
  readonly btnAt2: ChatContentViewAtMeBtn;
  readonly btnNewMsg: ChatContentViewNewMsgBtn;
}

const SCROLL_SECONDS = { quick: 0.1, toMention: 0.2, following: 1 } as const;
const AT_BUTTON_DROP = 70;

/** One channel's messages, and the sending of new ones. */
export class ChatContentView extends UIViewBase<ChatContentParts, ViewType.ChatContentView> {
  private readonly chat = GameLogic.Modules.Chat;
  /** The channel's own list, once the history has come. */
  private msgArr: ChatMsgData[] = [];
  /**
   * Starts as true, so the first history scrolls to the newest message.
   */
  private _isAtListEnd = true;
  /** The list is on its way to the end by itself, which counts as being there. */
  private isFollowing = false;
  /**
   * Sums up over several arrivals and goes back to 0 only in scrollToEnd.
   */
  private _newMsgCount = 0;

  private get _data(): ChatMsgDataChannel {
    return this.GetParam();
  }

  override OnEnterStart(): void {
    const { closeBtn, sendBtn, msgInputBox, btnAt, list } = this.parts;
    btnAt.SetLabal('@');
    closeBtn.RegisterClickFunction(this.SelfClose, this);
    sendBtn.RegisterClickFunction(this.sendText, this);
    msgInputBox.submitted.on(() => this.sendText());
    btnAt.RegisterClickFunction(this.sendMention, this);
    list.onRender = (cell, index) => this.renderCell(cell, index);
    list.scrollView.scrollBegan.on(() => this.hideBtnAt());
    list.scrollView.scrolled.on(() => this.onScrolled());
    list.scrollView.scrollEnded.on(() => this.onScrolled({ ended: true }));
    listen(this, EventID.CHAT_Get_NEWMSG, this.onNewMessage);
    listen(this, EventID.CHAT_SEND_MSG, this.sendPicked);
    listen(this, EventID.CHAT_OPEN_BOTTOM, this.onPanelToggled);
    listen(this, EventID.CHATCONTENTVIEW_SHOWATBTN, this.showBtnAt);
    listen(this, EventID.Chat_JumpTo_MsgID, this.jumpToMessage);
    listen(this, EventID.Chat_JumpTo_NewMsg, () => this.scrollToEnd(SCROLL_SECONDS.quick));
    // The list of channels is asked for again when something may have been missed.
    listen(this, EventID.CHAT_Inited, this.loadHistory);
    this.loadHistory();
  }

  override OnRelease(): void {
    EventMgr.emit(EventID.CHAT_UPDATE_UNREAD, { Params1: this._data });
  }

  // Showing

  private loadHistory(): void {
    // A function, not a value, so that the channel can ask for the state at the time it needs it,
    // and not at the time of the request.
    const isBeingRead = () => this.isValid && !this._isAtListEnd;
    void this._data.req_chatdetail(isBeingRead).then((messages) => this.isValid && this.showHistory(messages));
  }

  private showHistory(messages: ChatMsgData[]): void {
    // Has to be counted before msgArr is replaced, or the difference would be 0.
    const missed = messages.length - this.msgArr.length;
    this.msgArr = messages;
    void this.showTitle();
    if (this._isAtListEnd) this.refreshList();
    else this.addUnread(missed);
    this.checkHasAtMe();
    this.giveBackLost();
    this._data.readLastMsg();
    EventMgr.emit(EventID.CHAT_UPDATE_UNREAD, { Params1: this._data });
  }

  /**
   * Runs beside the rest of showHistory, so a slow answer about the partner doesn't hold up the
   * messages. The view may be closed during the wait, hence the check after it.
   */
  private async showTitle(): Promise<void> {
    const { cmd, gid, isPrivate } = this._data;
    const partner = isPrivate ? await GameLogic.Modules.UserInfoCache.asyncGetUserInfo(gid) : undefined;
    if (!this.isValid) return;
    this.parts.chattitle.text = isPrivate ? (partner?.name ?? localize('私聊')) : this.chat.getTitleByCmd(cmd - 2);
  }

  private renderCell(cell: ChatMsgItem, index: number): void {
    const message = this.msgArr[index];
    if (message) cell.SetMsgData(index, message);
  }

  private fillList(): void {
    const { hasHistory, dataList } = this._data;
    // Without the history an empty list only means that nothing has come yet, so the hint waits
    // for hasHistory.
    this.parts.noMessages.active = hasHistory && dataList.length === 0;
    // Sorts in place, so the channel's own list is put in order too. renderCell and jumpToMessage
    // rely on an index meaning the same in msgArr and in the list.
    this.parts.list.count = this.msgArr.sort(byMessageId).length;
  }

  private refreshList(): void {
    this.fillList();
    // onPanelToggled comes here straight after changing the area's height; the scroll is left to a
    // timer, so it starts after that call has finished.
    this.after(0, () => this.scrollToEnd(SCROLL_SECONDS.quick));
  }

  /**
   * The player's own message leads to the end from anywhere, and quickly. Another's is followed at
   * a slower pace, and only if the reader is at the end; otherwise it is counted.
   */
  private flushNewData(isOwn: boolean): void {
    if (!isOwn && !this._isAtListEnd) {
      this.addUnread(1);
      return;
    }
    this.fillList();
    this.scrollToEnd(isOwn ? SCROLL_SECONDS.quick : SCROLL_SECONDS.following);
  }

  /** The reader keeps their place. */
  private addUnread(count: number): void {
    this.fillList();
    // With 2 unread and 1 more the button says 3. A history shorter than the shown list counts as
    // 0 and not as a negative number.
    this._newMsgCount += Math.max(0, count);
    if (this._newMsgCount > 0) this.parts.btnNewMsg.Add(this._newMsgCount);
  }

  private scrollToEnd(seconds: number): void {
    this.parts.list.scrollTo(this.msgArr.length - 1, seconds);
    // Set for the whole way down. If a second message comes during the one-second scroll, isAtEnd
    // is still false, but the reader counts as being at the end and the list follows that message
    // too.
    this.isFollowing = true;
    this._isAtListEnd = true;
    this._newMsgCount = 0;
    this.parts.btnNewMsg.node.active = false;
  }

  private onScrolled({ ended = false } = {}): void {
    const { isDragging, isAtEnd } = this.parts.list.scrollView;
    // A drag or the end of the scroll stops the following; from then on the real position decides.
    if (ended || isDragging) this.isFollowing = false;
    this._isAtListEnd = isAtEnd || this.isFollowing;
  }

  private onNewMessage({ Params1: message }: EventPayload<EventID.CHAT_Get_NEWMSG>): void {
    // The event is raised without naming a channel, so the message is compared by identity with
    // this channel's newest. The channel must hold it as lastMsg before the event goes out.
    if (message !== this._data.lastMsg) return;
    this.flushNewData(false);
    this.checkMsgAtMe(message);
    this._data.readLastMsg();
  }

  private onPanelToggled({ Params1: isOpen }: EventPayload<EventID.CHAT_OPEN_BOTTOM>): void {
    const { viewUI } = this.parts;
    // The button was placed beside a head that is about to move.
    this.hideBtnAt();
    viewUI.alignment = { ...viewUI.alignment, bottom: isOpen ? BAR_HEIGHT.open : BAR_HEIGHT.closed };
    this.refreshList();
  }

  // Mentions

  /** Raises the button for the newest mention of the player that has not raised it yet. */
  private checkHasAtMe(): void {
    const seen = this._data.LastAtMeMsgID;
    // Copied before reversing, since reverse works in place and would turn the channel's list
    // around. If the last mention seen is 120 and there are new ones at 125 and 130, 130 raises
    // the button and the search stops.
    [...this.msgArr].reverse().some((message) => message.i > seen && this.checkMsgAtMe(message));
  }

  private checkMsgAtMe(message: ChatMsgData): boolean {
    const { AtInfo } = message.c;
    if (!AtInfo || !this._data.checkMsgAtme(message)) return false;
    this.parts.btnAt2.SetAtInfo(AtInfo);
    return true;
  }

  private jumpToMessage({ Params1: id }: EventPayload<EventID.Chat_JumpTo_MsgID>): void {
    const index = this.msgArr.findIndex(({ i }) => i === id);
    if (index < 0) return;
    // Otherwise the scroll up would still count as being at the end, and the next message would
    // pull the reader away.
    this.isFollowing = false;
    this.parts.list.scrollTo(index, SCROLL_SECONDS.toMention);
  }

  private showBtnAt({ Params1, Params2, Params3 }: EventPayload<EventID.CHATCONTENTVIEW_SHOWATBTN>): void {
    const { btnAt } = this.parts;
    // The head lies inside a scrolled cell, so its place is converted to the view's coordinates
    // before the button is set 70 lower.
    const { x, y } = UIManager.Instance.Convert2UIViewPos(Params2);
    btnAt.node.setPosition(x, y - AT_BUTTON_DROP);
    btnAt.SetData(Params3);
    btnAt.node.active = Params1;
  }

  private hideBtnAt(): void {
    this.parts.btnAt.node.active = false;
  }

  // Sending

  private sendText(): void {
    const { msgInputBox } = this.parts;
    // Empty text is turned down first, so it gives no cooldown tip.
    if (msgInputBox.text === '' || !this.checkCooldown('秒后可发送')) return;
    // The field is cleared in the callback and not right after the call, so the text stays in
    // place until then.
    this._data.sendNormal(msgInputBox.text, () => {
      msgInputBox.text = '';
      this.onSent();
    });
  }

  private sendMention(held: ChatMsgData | null): void {
    if (!held || !this.checkCooldown('秒后可@')) return;
    // Builds the "userId#name" form of a mention: sender 1024 named Mei gives "1024#Mei".
    this._data.sendAt(`${held.s}#${held.n}`, () => {
      this.hideBtnAt();
      this.onSent();
    });
  }

  private sendPicked(pick: EventPayload<EventID.CHAT_SEND_MSG>): void {
    if (!this.checkCooldown('秒后可发送')) return;
    if (pick.Params1 === ChatMsgType.Item) this._data.sendItem(pick.Params2, () => this.onSent());
    else this._data.sendEmoji(pick.Params2, () => this.onSent());
  }

  /**
   * Sending it again is left to the player: it might have been said already. A field in use may hold half a word, though
   * it has no text yet.
   */
  private giveBackLost(): void {
    const { msgInputBox } = this.parts;
    const lost = this._data.takeLost();
    if (!lost) return;
    const isFree = msgInputBox.text === '' && !msgInputBox.isEditing;
    // Only typed text goes back into the field; a lost item, emoji or mention just gets the tip.
    if (lost.c.ty === ChatMsgType.Normal && isFree) msgInputBox.text = lost.c.cMsg;
    TipsUtil.ShowFloat('刚才的消息没有发送成功');
  }

  /** Whether the player may send; if not, the tip says how long is left. */
  private checkCooldown(tip: string): boolean {
    // The wait depends on cmd alone, so conversations with the same cmd share it. With 3 left the
    // tip reads "3秒后可发送", and nothing is sent.
    const left = Chat_SendTimeLimit.GetLimitTime(this._data.cmd);
    if (left > 0) TipsUtil.ShowFloat(left + localize(tip));
    return left <= 0;
  }

  private onSent(): void {
    Chat_SendTimeLimit.doLimit(this._data.cmd);
    this.flushNewData(true);
  }
}
