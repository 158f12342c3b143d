/*
 * Fills one row of a ranking in two stages. `InitRank` draws place, score and background at once
 * from the row, while the card and the guild name need the player's record, which may come later.
 * The event for updated user records then repeats only that second stage, for the row that was set
 * last.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { Component, type Label } from '@/engine';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import { ProfileType } from '@/game/player/ProfileType';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { hasMedal, MEDAL_PLACES, NOT_RANKED_TEXT, showMedal } from '../places';
import type { RankInfo } from '../RankViewData';
import { NOT_RANKED, RankType } from '../rankApi';

/** The numbers of the backgrounds; those of the first three places are their places. */
const PLAIN_BACKGROUND = 4;
const OWN_BACKGROUND = 5;

const SCORE_CAPTIONS: Readonly<Record<RankType, string>> = {
  [RankType.Prosperity]: '繁荣度',
  [RankType.Flowers]: '鲜花等级',
  [RankType.Employees]: '雇员',
};

export interface RankItemParts {
  readonly bg: UIView_cdn_res;
  readonly imgRank: UIView_cdn_res;
  readonly txtRankNum: Label;
  readonly userItem: UserInfo_item;
  readonly txtScore: Label;
  readonly txtDes: Label;
  readonly txtGuild: Label;
}

/** One row of a ranking, or the player's own row below it. */
export class RankItem extends Component<RankItemParts> {
  private rank: RankInfo | undefined;

  override onLoad(): void {
    listen(this, EventID.REQUEST_USERINFO_LIST_UPDATE, this.showUser);
  }

  InitRank(type: RankType, row: RankInfo, isOwn = false): void {
    const { bg, imgRank, txtRankNum, txtScore, txtDes } = this.parts;
    const { index, score } = row.rank;
    const background = hasMedal(index) ? index : PLAIN_BACKGROUND;
    this.rank = row;
    // Place 2 takes picture 02 and place 57 takes 04, while the player's own row takes 05 whatever
    // its place.
    void bg.SetResURL(`rankingview/phb_mdi_0${isOwn ? OWN_BACKGROUND : background}`);
    txtScore.text = score;
    txtDes.text = localize(SCORE_CAPTIONS[type]);
    txtRankNum.text = index === NOT_RANKED ? localize(NOT_RANKED_TEXT) : index;
    // Number and medal exclude each other: places 1 to 3 hide the number, 4 and above show it, and
    // so does -1, which carries the text for unranked players. The default place 0 shows neither.
    txtRankNum.node.active = index > MEDAL_PLACES || index === NOT_RANKED;
    showMedal(imgRank, index);
    this.showUser();
  }

  /** Without a record the card is hidden: a recycled row still holds that of another player. */
  private showUser(): void {
    const { userItem, txtGuild } = this.parts;
    const user = this.rank?.user;
    userItem.node.active = user !== undefined;
    txtGuild.text = user?.GetProfileValue(ProfileType.My_Guild_Name) ?? '';
    if (user) userItem.SetData(user);
  }
}
