import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { Component } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';

/** Counts what has come while the player reads further up, and leads to the end. */
export class ChatContentViewNewMsgBtn extends Component<{ readonly btn: SimpleButton }> {
  override onLoad(): void {
    this.parts.btn.RegisterClickFunction(() => EventMgr.emit(EventID.Chat_JumpTo_NewMsg), this);
  }

  Add(count: number): void {
    this.parts.btn.SetLabal(wlan(localize('有{0}条未读消息'), count));
    this.node.active = true;
  }
}
