/*
 * Shows the player's owned emotes a page at a time and closes itself when no page is turned.
 * Opening starts a one-second loop and goes to page 1; both arrows then page through the same
 * step, which resets the idle count and redraws the slots. The running loop doubles as the open
 * flag, so position updates are ignored once it is cancelled. On a timeout the wheel only
 * announces itself through an event and leaves its own node as it is.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Timer } from '@/engine';
import { HUD_Base } from '@/game/mapunits/hud/HUD_Base';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import type { EmjoyItem } from './EmjoyItem';

const EMOTE_ITEM = { type: 18, subtype: 1 };
/** Seconds without a page turn after which the wheel closes. */
const PATIENCE = 8;

export interface EmjoyRouletteParts {
  readonly btnLeft: SimpleButton;
  readonly btnRight: SimpleButton;
  /** One page of slots. */
  readonly emjoyItemList: readonly EmjoyItem[];
  /** Above the role's feet, in map units. */
  readonly offsetY: number;
}

/** The wheel of owned emotes around the player's head. */
export class HUD_EmjoyRoulette extends HUD_Base<EmjoyRouletteParts> {
  private page = 1;
  private time = 0;
  private loop: Timer | undefined;
  private emotes: readonly number[] = [];

  get OpenState(): boolean {
    return this.loop !== undefined;
  }

  override onLoad(): void {
    super.onLoad();
    this.parts.btnLeft.RegisterClickFunction(this.OnLeft, this);
    this.parts.btnRight.RegisterClickFunction(this.OnRight, this);
    this.emotes = GameLogic.Modules.Bag.GetItemDataList(EMOTE_ITEM.type, EMOTE_ITEM.subtype).map(
      ({ itemId }) => itemId,
    );
  }

  InitRoulette(): void {
    // Opening a wheel that is already open would otherwise leave the old loop running beside the
    // new one, and the idle count would rise twice a second.
    this.ClearTime();
    this.loop = this.every(1, () => this.SecLoop());
    this.turnTo(1);
    this.node.setSiblingIndex(-1);
    this.RefreshPosition();
  }

  CloseRoulette(): void {
    this.ClearTime();
    this.node.active = false;
  }

  override RefreshPosition(): void {
    if (!this.OpenState) return;
    const { NowPosition } = GameLogic.Modules.Player.me.property;
    this.SetHudLocalPositionByWorldPosition(NowPosition.plus({ x: 0, y: this.parts.offsetY }));
  }

  private get hasNextPage(): boolean {
    // With 5 slots and 12 emotes, page 2 has a successor (12 > 10) and page 3 has none (12 > 15
    // fails). Exactly 10 emotes end at page 2, so no empty page follows.
    return this.emotes.length > this.page * this.parts.emjoyItemList.length;
  }

  private OnLeft(): void {
    if (this.page > 1) this.turnTo(this.page - 1);
  }

  private OnRight(): void {
    if (this.hasNextPage) this.turnTo(this.page + 1);
  }

  private turnTo(page: number): void {
    this.page = page;
    this.time = 0;
    this.RefreshEmjoyInfo();
  }

  private RefreshEmjoyInfo(): void {
    const { emjoyItemList: slots, btnLeft, btnRight } = this.parts;
    showEach(slots, this.emotes.slice((this.page - 1) * slots.length), (slot, emote) => slot.Init(emote));
    btnLeft.node.active = this.page > 1;
    btnRight.node.active = this.hasNextPage;
  }

  private SecLoop(): void {
    // Counts before comparing, so the eighth tick after the last page turn is the one that closes.
    if (++this.time < PATIENCE) return;
    this.ClearTime();
    EventMgr.emit(EventID.MAP_ROLE_EMJOYROULETTE, { Params1: false });
  }

  private ClearTime(): void {
    this.loop?.cancel();
    this.loop = undefined;
  }
}
