import { GameLogic } from '@/core/GameLogic';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { RankPage, RankRow } from './rankApi';

/** One row of a ranking, with its player's record once that has come. */
export class RankInfo {
  readonly rank: RankRow;

  constructor(
    row: Partial<RankRow>,
    public user?: ShowUserInfo_Data,
  ) {
    this.rank = { index: 0, userId: 0, score: 0, ...row };
  }

  get loaded(): boolean {
    return this.user !== undefined;
  }
}

/** One ranking as far as the screen has fetched it. */
export class RankViewData {
  readonly rankList: RankInfo[] = [];
  readonly myRank: RankInfo;
  rankLike: boolean;

  constructor(firstPage: RankPage) {
    this.addPage(firstPage);
    this.myRank = new RankInfo(firstPage.myRank, new ShowUserInfo_Data(firstPage.myRank.userInfo));
    this.rankLike = firstPage.rankLikes;
  }

  addPage({ rankInfo }: RankPage): void {
    this.rankList.push(...rankInfo.map((row) => new RankInfo(row)));
  }

  /** Fetches the records that are missing. One that does not come is asked for again the next time. */
  LoadRankUser(callback: () => void): void {
    const missing = this.rankList.filter(({ loaded }) => !loaded).map(({ rank }) => rank.userId);
    const keep = (records: ShowUserInfo_Data[]) => {
      for (const record of records) {
        const row = this.rankList.find(({ rank }) => rank.userId === record.userId);
        if (row) row.user = record;
      }
      callback();
    };
    GameLogic.Modules.UserInfoCache.GetUserRankListByIds(missing, keep, true);
  }
}
