import { type BoxStyle, Component, type Node, type Skeleton } from '@/engine';
import type { FlyItem } from '@/game/items/FlyItem';
import type { SimpleAnim } from './SimpleAnim';
import type { SimpleSpine } from './SimpleSpine';

export interface CommonTemplates {
  readonly oriRedPoint: () => Node;
  /** The look of a red point. */
  readonly redpointSprite: BoxStyle;
  readonly simpleAnim: () => SimpleAnim;
  readonly oriFlyItem: () => FlyItem;
  /** Where a flying reward lands. Its animation is "animation". */
  readonly oriFlyItemEffect: () => SimpleSpine;
  readonly oriFlyItemEffect1: () => Skeleton;
}

/** The templates of the common bundle. Each call of one builds an independent copy. */
export class CommonOriHolder extends Component<CommonTemplates> {
  readonly oriRedPoint = this.parts.oriRedPoint;
  readonly redpointSprite = this.parts.redpointSprite;
  readonly simpleAnim = this.parts.simpleAnim;
  readonly oriFlyItem = this.parts.oriFlyItem;
  readonly oriFlyItemEffect = this.parts.oriFlyItemEffect;
  readonly oriFlyItemEffect1 = this.parts.oriFlyItemEffect1;
}
