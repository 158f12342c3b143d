/*
 * Shows who mentioned the player and, on a tap, emits the message's id for ChatContentView to
 * scroll to, then hides itself.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { Component } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { AtInfo } from '../MsgDetail';

/** Tells who has mentioned the player, and leads to that message. */
export class ChatContentViewAtMeBtn extends Component<{ readonly btn: SimpleButton }> {
  private atInfo: AtInfo | undefined;

  override onLoad(): void {
    this.parts.btn.RegisterClickFunction(this.jump, this);
  }

  /**
   * Holds one mention at a time: a later call replaces the earlier one, and the tap leads to the
   * latest.
   */
  SetAtInfo(atInfo: AtInfo): void {
    this.atInfo = atInfo;
    this.node.active = true;
    this.parts.btn.SetLabal(atInfo.fromName + localize('@你'));
  }

  private jump(): void {
    if (this.atInfo) EventMgr.emit(EventID.Chat_JumpTo_MsgID, { Params1: this.atInfo.msgID });
    this.node.active = false;
  }
}
