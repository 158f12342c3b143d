import type { CJ_rank } from '@/config/CJ_ConfigFile';
import { FIELD_SEPARATOR } from '@/config/ConfigObjectParam';
import { RankRewardItem } from '@/game/mainui/rank/reward/RankRewardItem';

/** What one band of places wins. A band of a single place names it once. */
export class GuildMatchRankRewardItem extends RankRewardItem {
  setData(rankNum: number, band: CJ_rank): void {
    const [first = '', last] = band.number.split(FIELD_SEPARATOR);
    this.InitRank(rankNum, band);
    if (first === last) this.parts.txtNum.text = first;
  }
}
