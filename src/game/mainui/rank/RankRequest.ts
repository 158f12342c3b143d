import { NetApi } from '@/net/NetApi';
import { type Actions, NetRequestBase, type OnFailure, type OnReply } from '@/net/NetRequestBase';
import type { RankType } from './rankApi';

/** The calls of the server's ranking module. */
export class RankRequest extends NetRequestBase {
  protected override readonly actions: Actions = [NetApi.Rank_RankLike];

  SendGetRank(type: RankType, page: number, complete: OnReply<'rank.getRankInfo'>, fail?: OnFailure): void {
    this.sendRequest(NetApi.Rank_GetRankList, [type, page], complete, fail);
  }

  SendRankLike(type: RankType, complete: OnReply<'rank.rankLikes'>): void {
    this.sendRequest(NetApi.Rank_RankLike, [type], complete);
  }
}
