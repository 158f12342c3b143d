/*
 * Offers two more nodes to hang a trinket on, chosen by clothing type instead of put type. A spine
 * has to be set before `Refresh_KettleOrBag`, which otherwise changes nothing.
 */
import type { Node } from '@/engine';
import type { SimpleSpine } from '@/widgets/SimpleSpine';
import { Cloth_SpineKong, type SpineKongParts } from './Cloth_SpineKong';
import type { Cloth_KettleBag_SpineData } from './Clothes_group_SpineData';
import { ClothType } from './ClothType';

export interface KettleAndBagParts extends SpineKongParts {
  readonly kettleContent: Node;
  readonly bagContent: Node;
}

/** A holder that can also carry the kettle or the plant bag. */
export class Cloth_Spinekong_KettleAndBag extends Cloth_SpineKong<KettleAndBagParts> {
  SetSpine_torb(spine: SimpleSpine): void {
    this.trinket = spine;
  }

  Refresh_KettleOrBag(data: Cloth_KettleBag_SpineData): void {
    const isKettle = data.cj_clothConfig.clothing_type === ClothType.Type10_kettle;
    // Type 10 goes to the kettle node, every other type to the bag node.
    this.carry(data, isKettle ? this.parts.kettleContent : this.parts.bagContent);
  }
}
