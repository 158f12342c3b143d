/*
 * Sends the emote of one wheel slot when it is tapped. `Init` sets the item that the slot shows
 * and sends.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { HomeCmd } from '../home/HomePresence';
import { OWN_EMOTE } from './HUD_Emjoy';

export interface EmjoyItemParts {
  readonly icon: PropImgSimple;
  readonly btn: SimpleButton;
}

/** One slot of the emote wheel. */
export class EmjoyItem extends Component<EmjoyItemParts> {
  private id = 0;

  override onLoad(): void {
    this.parts.btn.RegisterClickFunction(this.OnClickHandler, this);
  }

  Init(itemId: number): void {
    this.id = itemId;
    this.parts.icon.SetPropID(itemId);
  }

  /**
   * Closes the wheel, then shows the emote on the player's own figure through a local event, which
   * needs no answer from the relay. `RelayCmd` comes last and passes the same id on to the home.
   */
  private OnClickHandler(): void {
    EventMgr.emit(EventID.MAP_ROLE_EMJOYROULETTE, { Params1: false });
    EventMgr.emit(EventID.MAP_ROLE_EMJOY_UPDATE, { Params1: this.id, Params2: OWN_EMOTE });
    GameLogic.Modules.Home.RelayCmd(HomeCmd.Emjoy, this.id);
  }
}
