/*
 * Shows one cloth in a cell of the dress-up list and tells its owner when it is tapped. `InitData`
 * stores the cloth's list index, and a tap hands that index to the registered handler. `ClothView`
 * answers with `CLOTH_SELECT`, and each listening cell then sets or clears its own mark.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import type { CJ_cloth } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { ClothItem_RedPoint } from './ClothItem_RedPoint';

export interface ClothItemParts {
  readonly item: Prop_TotalItem;
  readonly select: Node;
  readonly btnSelect: SimpleButton;
  /** Says that the cloth is worn. */
  readonly tag: Node;
  readonly badge: ClothItem_RedPoint;
}

/** One cloth in the dress-up list. */
export class ClothItem extends Component<ClothItemParts> {
  private selectId = 0;

  override onLoad(): void {
    // The tapped cell toggles and the others clear. If index 2 arrives, cell 2 gains the mark or
    // loses it if it had it, while cell 3 fails the comparison and goes dark.
    listen(this, EventID.CLOTH_SELECT, ({ Params1: index }) =>
      this.ChangeSelectState(index === this.selectId && !this.parts.select.active),
    );
  }

  InitData(cloth: CJ_cloth, index: number): void {
    const { item, tag, badge } = this.parts;
    this.selectId = index;
    this.ChangeSelectState(false);
    item.SetPropID(cloth.prop_id);
    tag.active = GameLogic.Modules.Cloth.PlayerCloth.get(cloth.clothing_type) === cloth.id;
    badge.SetClothId(cloth.id);
  }

  RegisterClickFunction(handler: (index: number) => void, target: object): void {
    // `selectId` is read at the tap, so a cell that has been filled again reports its present
    // index.
    this.parts.btnSelect.RegisterClickFunction(() => handler.call(target, this.selectId), this);
  }

  ChangeSelectState(isShown: boolean): void {
    this.parts.select.active = isShown;
  }
}
