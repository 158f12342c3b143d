import { Component, type Skeleton } from '@/engine';
import type { Clothes_group_SpineData } from './Clothes_group_SpineData';

export interface SpineUnitParts {
  readonly skeleton: Skeleton;
}

/** Shows one body layer of an avatar. */
export class Closth_SpineUnit<Parts extends SpineUnitParts = SpineUnitParts> extends Component<Parts> {
  SetClothData({ cfg, skeletonData }: Clothes_group_SpineData): void {
    this.parts.skeleton.data = skeletonData;
    this.node.name = `${cfg.group_id}_${cfg.unit_id}:${cfg.sort}`;
  }

  /** A skeleton that lacks the animation, or has no data, is left as it is. */
  Play(name: string, loop = false): void {
    this.parts.skeleton.setAnimation(name, loop);
  }

  AddAnimation(name: string, loop = true): void {
    this.parts.skeleton.addAnimation(name, loop);
  }

  Clear(): void {
    this.parts.skeleton.data = undefined;
  }
}
