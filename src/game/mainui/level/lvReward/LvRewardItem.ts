import { tlan } from '@/config/tlan';
import { Component, type Label, type Node, type VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { MainUIIconSimple } from '../../MainUIIconSimple';

/** A feature in a row of the level reward list. */
export class LvRewardLockItem extends Component<{ readonly mainUIIcon: MainUIIconSimple; readonly nameLab: Label }> {
  private feature: { readonly name: string } | undefined;

  get data(): { readonly name: string } | undefined {
    return this.feature;
  }

  set data(feature: { readonly name: string }) {
    this.feature = feature;
    this.parts.nameLab.text = tlan(feature.name);
  }
}

/** A row of the level reward list. Its holder fills its parts. */
export class LvRewardItem extends Component<{
  readonly completeImg: Node;
  readonly lockList: VirtualList<LvRewardLockItem>;
  readonly resList: VirtualList<Prop_TotalItem>;
  readonly lvLab: Label;
}> {}
