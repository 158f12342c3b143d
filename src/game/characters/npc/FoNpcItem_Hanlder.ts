/*
 * Puts a bubble above a customer's view when the role's event says so, and takes it away again.
 * `SetFo` has to come first, as events are matched against that customer.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import type { FO_NpcRole } from './FO_NpcRole';
import type { FoNpcBubble } from './FoNpcBubble';

const BUBBLE_HEIGHT = 320;

/** Shows the order bubble over a waiting customer. */
export class FoNpcItem_Hanlder extends Component {
  private _fo: FO_NpcRole | undefined;
  private _bubble: FoNpcBubble | undefined;

  override onLoad(): void {
    listen(this, EventID.FONPC_ROLE_SHOW_BUBBLE, this.onBubble);
  }

  SetFo(customer: FO_NpcRole): void {
    this._fo = customer;
  }

  private onBubble({ Params1: roleId, Params2: shown }: EventPayload<EventID.FONPC_ROLE_SHOW_BUBBLE>): void {
    // The event names one role but reaches the handler of every customer.
    if (roleId !== this._fo?.RoleID) return;
    // Destroyed before a new one is made, so showing twice leaves one bubble.
    this._bubble?.node.destroy();
    if (!shown) return;
    this._bubble = GameLogic.Modules.Entity.npcOriHolder.foNpcBubble();
    this._bubble.SetOrder(this._fo.orderinfo);
    this.node.addChild(this._bubble.node.set({ y: BUBBLE_HEIGHT }));
  }
}
