/*
 * Couples two skeletons: an animation call goes to the trinket first, then to the holder's own
 * layer through the base class. The trinket is made elsewhere and handed in; until then the calls
 * reach the holder alone.
 */
import { Logger } from '@/base/Logger';
import type { Node } from '@/engine';
import type { SimpleSpine } from '@/widgets/SimpleSpine';
import { Closth_SpineUnit, type SpineUnitParts } from './Closth_SpineUnit';
import type { Clothes_group_SpineData } from './Clothes_group_SpineData';

export interface SpineKongParts extends SpineUnitParts {
  /** The attachment points, by put type. */
  readonly trinket_list: readonly Node[];
}

/** A layer that carries a trinket on an attachment point. Holder and trinket play in step. */
export class Cloth_SpineKong<Parts extends SpineKongParts = SpineKongParts> extends Closth_SpineUnit<Parts> {
  protected trinket: SimpleSpine | undefined;

  SetTrinketData(data: Clothes_group_SpineData, trinket: SimpleSpine): void {
    // Must be set before `carry`, which returns at once without a trinket.
    this.trinket = trinket;
    this.carry(data, this.parts.trinket_list[data.puttype]);
  }

  override Play(name: string, loop = false): void {
    this.trinket?.SetAnimation(name, loop);
    super.Play(name, loop);
  }

  override AddAnimation(name: string, loop = true): void {
    this.trinket?.AddAnimation(name, loop);
    super.AddAnimation(name, loop);
  }

  override Clear(): void {
    // The reference is kept, so later calls still reach this trinket.
    this.trinket?.ClearAnim();
    super.Clear();
  }

  protected carry({ cfg, puttype, skeletonData }: Clothes_group_SpineData, point: Node | undefined): void {
    if (!this.trinket) return;
    // With three points, put type 3 finds none: the error is logged, the trinket gets no new
    // skeleton data, and it hangs on the layer's own node.
    if (!point) Logger.Error(`clothes_group ${cfg.id}: there is no attachment point ${puttype}`);
    else if (skeletonData) this.trinket.SetSkeletonData(skeletonData);
    (point ?? this.node).addChild(this.trinket.node);
  }
}
