/*
 * Shows a system message as one centred text on a background sized to fit, with a link added if
 * the message allows it. The link's tap goes by the stored message and not by the link's name.
 */
import { localize } from '@/base/localization';
import { isInGuild } from '@/core/isInGuild';
import { Component, escapeRichText, type Node, type RichText } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { ChatMsgData } from '../ChatMsgData';
import { SystemLine } from '../chatApi';
import { setWrappedText } from './setWrappedText';

const WIDEST = 680;
const MARGIN = { x: 20, y: 4 } as const;

/** The centred line of a system message. */
export class ChatMsg_systemText extends Component<{ readonly rich: RichText; readonly bg: Node }> {
  private message: ChatMsgData | undefined;

  override onLoad(): void {
    this.addCleanup(this.parts.rich.onLink(() => this.clickHandler()));
  }

  SetActive(shown: boolean): void {
    this.node.active = shown;
  }

  SetSystemMsg(message: ChatMsgData): void {
    const { rich, bg } = this.parts;
    this.message = message;
    // Only the message is escaped; the colour tags and the link are markup and must stay so.
    const text = `<color=#5A4730>${escapeRichText(message.c.getShowMsg())}</color>`;
    const link = `  <on click="go"><u><size=26><color=#5EBA47>${localize('点击前往》》')}</color></size></u></on>`;
    setWrappedText(rich, message.c.SystemInfo.canclick ? text + link : text, WIDEST);
    // Measured after the text is set, so at most 680 + 20 = 700 wide.
    bg.setSize(rich.node.width + MARGIN.x, rich.node.height + MARGIN.y);
  }

  /** The flower houses are reached from the guild's screen. */
  private clickHandler(): void {
    // Other system lines have no target, and without a guild there is no screen to go to. Both
    // chat screens are closed before the guild's opens.
    if (this.message?.c.SystemInfo.id !== SystemLine.HouseOpened || !isInGuild()) return;
    UIManager.Instance.ImmeCloseViewByViewTypes([ViewType.ChatContentView, ViewType.ChatView]);
    ActionCtrl.Instance.OpenView_Action(ViewType.GuildView);
  }
}
