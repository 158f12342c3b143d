/*
 * Keeps one slot's position and flower, and redraws when it is filled in or when the event for
 * single slots names its position. A flower that leaves makes the slot empty, whatever id the
 * event carries: flower 7 leaving slot 2 sets slot 2 to `NO_FLOWER`.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { Component, type Node } from '@/engine';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { NO_FLOWER } from '../guildecoApi';

export interface HousePlantPosItemParts {
  readonly addNode: Node;
  readonly btnClick: SimpleButton;
  readonly icon: PropImgSimple;
  /** Ignores taps while the slot is empty. */
  readonly isBySelect?: boolean;
}

/** One of the player's slots in a house. It follows the flower choice by itself. */
export class HousePlantPosItem extends Component<HousePlantPosItemParts> {
  /** From 1. */
  pos = 0;
  flowerId = NO_FLOWER;

  override onLoad(): void {
    listen(this, EventID.GUILD_PLANTHOUSE_SINGLEPLANTPOS_UPDATE, ({ Params1, Params2, Params3 }) => {
      if (Params1 === this.pos) this.RefreshFlowerData(Params3 ? Params2 : NO_FLOWER);
    });
  }

  InitFLowerPos(pos: number, flowerId = NO_FLOWER): void {
    this.pos = pos;
    this.RefreshFlowerData(flowerId);
  }

  RefreshFlowerData(flowerId: number): void {
    const { addNode, icon } = this.parts;
    this.flowerId = flowerId;
    addNode.active = flowerId === NO_FLOWER;
    icon.node.active = !addNode.active;
    // An empty slot keeps its former picture unseen, as `NO_FLOWER` is no item to draw.
    if (icon.node.active) icon.SetPropID(flowerId);
  }

  RegisterClickFunction(handler: (cell: HousePlantPosItem) => void, target: object): void {
    // Tested at the tap and not when the handler is registered, so a slot that is filled or
    // emptied later needs no new registration.
    const takesTaps = () => !this.parts.isBySelect || this.flowerId !== NO_FLOWER;
    this.parts.btnClick.RegisterClickFunction(() => takesTaps() && handler.call(target, this), this);
  }
}
