import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Component, type Node, type TouchEvent, Vec2 } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { DRAG_OUT_DISTANCE } from '../Action_DragPlant';

export interface FarmingFlowerItemParts {
  readonly propitem: Prop_TotalItem;
  /** Marks a new flower. */
  readonly tag01: Node;
  /** Marks the flower that a jump asked for. */
  readonly tag02: Node;
}

const FIELD_DRAG = 1;

/** A flower of the farming bar. It tells the main screen, once for each touch, that a finger has begun to move it. */
export class MainUI_Farming_FlowerItem extends Component<FarmingFlowerItemParts> {
  /** The way since the touch began; nothing once the notice is out. */
  private movement: Vec2 | undefined;

  override onLoad(): void {
    this.node.onTouch('start', () => {
      this.movement = new Vec2();
    });
    this.node.onTouch('move', (event) => this.onTouchMove(event));
  }

  private onTouchMove({ delta }: TouchEvent): void {
    this.movement = this.movement?.plus(delta);
    if (!this.movement || this.movement.length <= DRAG_OUT_DISTANCE) return;
    this.movement = undefined;
    EventMgr.emit(EventID.MAP_PLANT_DRAG_ITEM, { Params1: FIELD_DRAG, Params2: this.parts.propitem.PropID });
  }
}
