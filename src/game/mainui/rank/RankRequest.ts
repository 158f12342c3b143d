/*
 * Turns the two ranking calls into callbacks: a page request can report its failure to the caller,
 * a like hands on only its reply.
 */
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply, type Subject } from '@/net/NetRequestBase';
import type { RankType } from './rankApi';

/** The calls of the server's ranking module. */
export class RankRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    { inTurn: [NetApi.Rank_RankLike], changes: [NetApi.Rank_GetRankList] },
  ];

  SendGetRank(type: RankType, page: number, complete: OnReply<'rank.getRankInfo'>, fail?: () => void): void {
    // Without a reply `fail` runs if the caller gave one, and otherwise nothing happens.
    void this.sendShared(NetApi.Rank_GetRankList, type, page).then((reply) => (reply ? complete(reply) : fail?.()));
  }

  SendRankLike(type: RankType, complete: OnReply<'rank.rankLikes'>): void {
    this.sendRequest(NetApi.Rank_RankLike, [type], complete);
  }
}
