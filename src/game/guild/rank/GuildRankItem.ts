import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import type { Label } from '@/engine';
import { hasMedal, NOT_RANKED_TEXT, showMedal } from '@/game/mainui/rank/places';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import type { GuildRankInfo } from '../GuildRankViewReqInfo';
import { GuildRankTopItem, type GuildRankTopParts } from './GuildRankTopItem';

/** The numbers of the backgrounds; those of the first three places are their places. */
const PLAIN_BACKGROUND = 4;
const OWN_BACKGROUND = 5;

export interface GuildRankItemParts extends GuildRankTopParts {
  readonly bg_cdn_res: UIView_cdn_res;
  readonly rankImg: UIView_cdn_res;
  readonly rankLabel: Label;
  readonly fightingLabel: Label;
}

/** One row of the guild ranking, which adds place and score to flag and name. */
export class GuildRankItem extends GuildRankTopItem<GuildRankItemParts> {
  override onLoad(): void {
    listen(this, EventID.GUILD_RANK_INFO_UPDATE, this.refreshInfo);
  }

  override SetData(info: GuildRankInfo): void {
    const { bg_cdn_res, rankImg, rankLabel, fightingLabel } = this.parts;
    const { index: place, score } = info.rank;
    const background = hasMedal(place) ? place : PLAIN_BACKGROUND;
    super.SetData(info);
    void bg_cdn_res.SetResURL(`guildview/phb_mdi_0${info.user.ismy ? OWN_BACKGROUND : background}`);
    showMedal(rankImg, place);
    rankLabel.node.active = !hasMedal(place);
    rankLabel.text = place < 1 ? localize(NOT_RANKED_TEXT) : place;
    fightingLabel.text = score;
  }
}
