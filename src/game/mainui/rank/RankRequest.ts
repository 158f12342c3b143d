import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnFailure, type OnReply, type Subject } from '@/net/NetRequestBase';
import type { RankType } from './rankApi';

/** The calls of the server's ranking module. */
export class RankRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [{ inTurn: [NetApi.Rank_RankLike], changes: [] }];

  SendGetRank(type: RankType, page: number, complete: OnReply<'rank.getRankInfo'>, fail?: OnFailure): void {
    this.sendRequest(NetApi.Rank_GetRankList, [type, page], complete, fail);
  }

  SendRankLike(type: RankType, complete: OnReply<'rank.rankLikes'>): void {
    this.sendRequest(NetApi.Rank_RankLike, [type], complete);
  }
}
