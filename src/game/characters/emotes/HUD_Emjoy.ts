import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Timer } from '@/engine';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { HUD_Base } from '@/game/mapunits/hud/HUD_Base';

/** Stands for the player's own user id. */
export const OWN_EMOTE = 0;
const SHOWING_SECONDS = 2.5;

export interface EmjoyParts {
  readonly icon: PropImgSimple;
  /** From the role's feet, in map units. */
  readonly offsetX: number;
  readonly offsetY: number;
}

/** One emote over a player, whom it follows. It is pooled, and serves one showing after another. */
export class HUD_Emjoy extends HUD_Base<EmjoyParts> {
  private emjoyId = 0;
  private userId = OWN_EMOTE;
  private showing: { readonly timer: Timer; readonly onClose: () => void } | undefined;

  get ID(): number {
    return this.emjoyId;
  }

  override onLoad(): void {
    super.onLoad();
    listen(this, EventID.MAP_LEAVE_ROLE, ({ Params1: userId }) => userId === this.userId && this.CloseEmjoy());
  }

  InitEmjoy(itemId: number, userId: number, onClose: () => void): void {
    this.emjoyId = itemId;
    this.userId = userId;
    this.showing?.timer.cancel();
    this.showing = { timer: this.after(SHOWING_SECONDS, () => this.CloseEmjoy()), onClose };
    this.parts.icon.SetPropID(itemId);
    this.RefreshPosition();
  }

  CloseEmjoy(): void {
    const { showing } = this;
    if (!showing) return;
    this.showing = undefined;
    showing.timer.cancel();
    showing.onClose();
    this.node.active = false;
  }

  /** An emote of someone who is not on the map ends unseen. */
  override RefreshPosition(): void {
    if (!this.showing) return;
    const { Player } = GameLogic.Modules;
    const player = this.userId === OWN_EMOTE ? Player.me : Player.GetPlayer(this.userId);
    const { offsetX: x, offsetY: y } = this.parts;
    if (player) this.SetHudLocalPositionByWorldPosition(player.property.NowPosition.plus({ x, y }));
    else this.CloseEmjoy();
  }
}
