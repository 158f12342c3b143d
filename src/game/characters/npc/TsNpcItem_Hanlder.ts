/*
 * Shows one speech bubble at a time over a visitor's node. Chat events are meant for all visitors,
 * so the component drops those whose key is not that of the role given to `SetTs`; before that
 * call none can match.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import type { NpcChatBubble } from './NpcChatBubble';
import type { TS_NpcRole } from './TS_NpcRole';

const BUBBLE_HEIGHT = 200;

/** Shows what a passer-by says. */
export class TsNpcItem_Hanlder extends Component {
  private _ts: TS_NpcRole | undefined;
  private _bubble: NpcChatBubble | undefined;

  override onLoad(): void {
    listen(this, EventID.NPC_ROLE_SHOW_CHAT, this.onChat);
  }

  SetTs(visitor: TS_NpcRole): void {
    this._ts = visitor;
  }

  private onChat({ Params1: roleId, Params2: speaks, Params3: line }: EventPayload<EventID.NPC_ROLE_SHOW_CHAT>): void {
    if (roleId !== this._ts?.RoleID) return;
    // The old bubble goes before the next check, so an event with a false flag or an empty line
    // just clears what is shown.
    this._bubble?.node.destroy();
    if (!speaks || !line) return;
    this._bubble = GameLogic.Modules.Entity.npcOriHolder.npcChatBubble();
    this._bubble.SetChat(line);
    this.node.addChild(this._bubble.node.set({ y: BUBBLE_HEIGHT }));
  }
}
