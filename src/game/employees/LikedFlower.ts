import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';

/** A flower that an employee likes, locked until the player has cultivated it. */
export class LikedFlower extends Component<{ readonly item: Prop_TotalItem; readonly lock: Node }> {
  setFlower(flowerId: number): void {
    this.parts.item.SetPropID(flowerId);
    this.parts.lock.active = !GameLogic.Modules.Flowers.isFlowerUnlock(flowerId);
  }
}
