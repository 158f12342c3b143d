import type { Node, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { Prop_TotalItem } from '../Prop_TotalItem';
import type { RewardRow } from '../RewardRow';
import { GetRewardType, type RewardPlayState } from '../ShowReward';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.GetRewardView]: RewardPlayState;
  }
}

export interface GetRewardParts {
  /** Holds a short reward. */
  readonly content: RewardRow;
  /** Holds a long one. */
  readonly rewardList: VirtualList<Prop_TotalItem>;
  /** The usual header. */
  readonly type1Img: Node;
  /** The header after a won battle. */
  readonly type2Img: Node;
}

const MAX_LENGTH = 12;

/** Lists the items of one reward. */
export class GetRewardView extends UIViewBase<GetRewardParts, ViewType.GetRewardView> {
  protected override readonly useViewAnim = true;
  private pState: RewardPlayState | undefined;

  /** Filled before the pop, as the panel takes its size from its cells. */
  override OnEnterStart(): void {
    this.pState = this.GetParam();
    const { content, rewardList, type1Img, type2Img } = this.parts;
    const { items, gettype } = this.pState;
    const isLong = items.length > MAX_LENGTH;
    content.node.active = !isLong;
    rewardList.node.active = isLong;
    if (isLong) rewardList.show(items, (cell, item) => cell.SetPropCount_model(item));
    else content.show(items);
    type1Img.active = gettype === GetRewardType.Normal;
    type2Img.active = gettype === GetRewardType.PkWin;
  }

  override OnRelease(): void {
    this.pState?.playComplete?.(this.pState);
  }
}
