/*
 * Fills one cell of the decorating list. The list hands a house item row to InitFitment, which
 * keeps it so that a later event about the same row can redraw the count alone. A design shows
 * just the owned number, while furniture shows what is left to place against what is owned.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import type { CJ_house_item } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { Component, type ListCell, type Node, type RichText } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { isDesign } from '../designs';

export interface FitmentItemParts {
  readonly item: Prop_TotalItem;
  readonly num: RichText;
  /** The mark of a design that is in use. */
  readonly useNode: Node;
  readonly selectedMark: Node;
}

const NONE_LEFT = '<color=#f26e6f>0</color>';

/** One owned house item: its icon, how many are left to place, and whether its design is in use. */
export class FitmentItem extends Component<FitmentItemParts> implements ListCell {
  private data: CJ_house_item | undefined;

  override onLoad(): void {
    listen(this, EventID.CHANGESIGINDECOITEMSTATE, this.OnRefreshDeco);
  }

  InitFitment(row: CJ_house_item): void {
    this.data = row;
    this.parts.item.SetPropID(Number(row.item));
    // The use state is asked for designs alone; furniture keeps the mark off.
    this.parts.useNode.active = isDesign(row) && GameLogic.Modules.Deco.GetDecoSkinUseState(row);
    this.showCount(row);
  }

  setSelected(selected: boolean): void {
    this.parts.selectedMark.active = selected;
  }

  private OnRefreshDeco({ Params1: houseItemId }: EventPayload<EventID.CHANGESIGINDECOITEMSTATE>): void {
    // The event names the house item's id, not its bag item, so cells of other rows skip the
    // redraw.
    if (houseItemId === this.data?.id) this.showCount(this.data);
  }

  private showCount(row: CJ_house_item): void {
    const { Deco } = GameLogic.Modules;
    const owned = Deco.HasItemCount(Number(row.item));
    const free = Deco.CanPlacedCount(row);
    // With 5 owned and 2 free, furniture reads "2/5". At zero or below, the coloured 0 takes the
    // first place.
    this.parts.num.text = isDesign(row) ? `${owned}` : `${free > 0 ? free : NONE_LEFT}/${owned}`;
  }
}
