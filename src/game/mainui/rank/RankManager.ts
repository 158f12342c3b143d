import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { PropUtil } from '@/game/items/PropUtil';
import { RankRequest } from './RankRequest';
import { type RankPage, RankType } from './rankApi';

/** The red-dot type that says a ranking can still be liked, by rank type. */
export const RANK_RED_DOTS: ReadonlyMap<number, number> = new Map([
  [RankType.Prosperity, RedDotType.rankRedDot1],
  [RankType.Flowers, RedDotType.rankRedDot2],
  [RankType.Employees, RedDotType.rankRedDot3],
]);

/** Fetches pages of the rankings and sends likes. It keeps nothing: each screen owns the rows that it asked for. */
export class RankManager extends ModuleManagerBase {
  private readonly request = new RankRequest();

  override __start_async_cb_(): Promise<void> {
    return this.loadTables('rank');
  }

  SendGetRankList(type: RankType, page: number, complete: (reply: RankPage) => void, fail?: () => void): void {
    this.request.SendGetRank(type, page, complete, fail);
  }

  SendRankLike(type: RankType, complete: () => void): void {
    this.request.SendRankLike(type, ({ deltaItems }) => {
      GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
      PropUtil.ShowRewardPanel(PropUtil.GetPropCount_ByString_Array(deltaItems));
      this.CheckRankRedDotState(type);
      complete();
    });
  }

  CheckRankRedDotState(type: number): void {
    const redDot = RANK_RED_DOTS.get(type);
    if (redDot) RedPointUtil.ChangeRedDotState(redDot, 0);
  }
}
