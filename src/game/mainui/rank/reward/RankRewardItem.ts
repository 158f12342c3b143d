/*
 * Draws one band of reward places, with a medal for the first three positions and the range of
 * places for the others, next to the prizes.
 */
import type { CJ_rank } from '@/config/CJ_ConfigFile';
import { FIELD_SEPARATOR } from '@/config/ConfigObjectParam';
import { Component, type Label } from '@/engine';
import type { RewardRow } from '@/game/items/RewardRow';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { hasMedal, showMedal } from '../places';

export interface RankRewardItemParts {
  readonly txtNum: Label;
  readonly imgRank: UIView_cdn_res;
  readonly rewardList: RewardRow;
}

/** What one band of places wins. */
export class RankRewardItem extends Component<RankRewardItemParts> {
  /** The first three bands wear medals, whichever places they hold. */
  InitRank(position: number, band: CJ_rank): void {
    const { txtNum, imgRank, rewardList } = this.parts;
    showMedal(imgRank, position);
    txtNum.node.active = !hasMedal(position);
    // A band that stores 4 and 10 around the separator reads "4 - 10"; a single place without one
    // stays as it is.
    txtNum.text = band.number.replace(FIELD_SEPARATOR, ' - ');
    rewardList.show(band.rank_reward);
  }
}
