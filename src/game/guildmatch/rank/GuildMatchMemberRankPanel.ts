/*
 * Fills the members' ranking in two asynchronous steps: the ranking records come first, then the
 * player data for their user ids, and only then are rows drawn. The player data is written into
 * the manager's own row objects, so the list and the player's own row read the same records. Each
 * callback checks isValid first, because the panel may be gone by then.
 */
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type VirtualList } from '@/engine';
import type { RankBg } from '@/game/mainui/rank/RankBg';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { GuildMatchManager } from '../GuildMatchManager';
import type { GuildMatch_memberRankItemData } from '../rankRows';

/**
 * Replaces the player's record when the ranking has none; the user id and player data are added
 * where it is used.
 */
const UNRANKED = { rankNum: -1, score: 0, taskCnt: 0 };

export interface MemberRowParts {
  readonly rankBg: RankBg;
  readonly userInfo_item: UserInfo_item;
  readonly taskCntLab: Label;
  readonly scoreLab: Label;
}

export class GuildMatchMemberRankItem extends Component<MemberRowParts> {
  setData({ rankNum, userData, taskCnt, score }: GuildMatch_memberRankItemData): void {
    const { rankBg, userInfo_item, taskCntLab, scoreLab } = this.parts;
    rankBg.SetData(rankNum);
    // A cell can be given one row after another, so the player part is switched both ways, not
    // just hidden.
    userInfo_item.node.active = userData !== undefined;
    if (userData) userInfo_item.SetData(userData);
    taskCntLab.text = wlan(localize('任务：{0}'), taskCnt);
    scoreLab.text = wlan(localize('积分：{0}'), score);
  }
}

export interface MemberRankParts {
  /** Holds the list and the player's own row. */
  readonly rankNode: Node;
  readonly list: VirtualList<GuildMatchMemberRankItem>;
  readonly myRankItem: GuildMatchMemberRankItem;
  readonly tipNode: Node;
}

/** The members of the player's guild by their score. The rows are drawn once it is known who they are. */
export class GuildMatchMemberRankPanel extends Component<MemberRankParts> {
  updateView(): void {
    GuildMatchManager.Instance.reqMemberRankInfo(() => this.isValid && this.fetchPlayers());
  }

  private fetchPlayers(): void {
    const userIds = GuildMatchManager.Instance.memberRankArr.map(({ userId }) => Number(userId));
    this.parts.rankNode.active = userIds.length > 0;
    this.parts.tipNode.active = userIds.length === 0;
    // Nobody to look up. The hint is already on, and the player's own row stays hidden inside
    // rankNode.
    if (userIds.length === 0) return;
    GameLogic.Modules.UserInfoCache.GetUserInfoListByIds(
      userIds,
      (infos) => this.isValid && this.updateMemberInfo(infos),
    );
  }

  private updateMemberInfo(infos: readonly ShowUserInfo_Data[]): void {
    const { list, myRankItem } = this.parts;
    const { UserID, myselfBaseData } = GameLogic.Modules.User;
    // Read again instead of being carried over from fetchPlayers, so rows that the manager
    // replaced in the meantime are the ones drawn.
    const rows = GuildMatchManager.Instance.memberRankArr;
    // A row without a match gets undefined, which also clears what an earlier pass attached.
    for (const row of rows) row.userData = infos.find(({ userId }) => userId === Number(row.userId));
    list.show(rows, (cell, row) => cell.setData(row));
    const own = rows.find(({ userId }) => Number(userId) === UserID);
    myRankItem.node.active = true;
    // A player outside the ranking still gets a row: place -1, score 0 and 0 tasks, with the
    // locally held base data instead of fetched data.
    myRankItem.setData(own ?? { ...UNRANKED, userId: UserID, userData: myselfBaseData });
  }
}
