/*
 * Ties each competition call to its endpoint and tells the base class, through `subjects`, how the
 * calls relate. Two kinds must be kept apart: calls that change something go out by sendRequest
 * and stand under inTurn or alone, while reads go out by sendShared or askShared and stand under
 * changes.
 */
import { guildOrder } from '@/game/guild/guildOrder';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply, type Subject } from '@/net/NetRequestBase';

/** The calls of the guild competition. After a failure no callback runs, and a promise resolves with nothing. */
export class GuildMatchRequest extends NetRequestBase {
  /**
   * A new call belongs in this table as well as in a method, under the list that fits its kind.
   * The reads under changes are the ones whose answers the calls of the same entry can alter.
   */
  protected override readonly subjects: readonly Subject[] = [
    {
      inTurn: [NetApi.guild_submitTask, NetApi.guild_refresh],
      alone: [NetApi.guild_receive],
      changes: [
        NetApi.guild_competitionInfo,
        NetApi.guild_getTaskByPos,
        NetApi.guild_guildRankInfo,
        NetApi.guild_memberCompetitionRank,
      ],
    },
    { inTurn: [NetApi.guild_selfTaskReward], perTarget: 1, changes: [NetApi.guild_selfTask] },
  ];
  protected override readonly order = guildOrder;

  reqMathInfo() {
    return this.sendShared(NetApi.guild_competitionInfo);
  }

  reqjingsaiTask() {
    return this.sendShared(NetApi.guild_selfTask);
  }

  /**
   * Same endpoint as reqjingsaiTask, with a callback in place of a promise.
   */
  reqSelfTask(done: OnReply<'guild.selfTask'>): void {
    this.askShared(NetApi.guild_selfTask, [], done);
  }

  reqSelfTaskReward(id: number, done: OnReply<'guild.selfTaskReward'>): void {
    this.sendRequest(NetApi.guild_selfTaskReward, [id], done);
  }

  reqTaskByPos(pos: number, done: OnReply<'guild.getTaskByPos'>): void {
    this.askShared(NetApi.guild_getTaskByPos, [pos], done);
  }

  /**
   * The argument array is positional: pos comes before id here, and likewise for submitting and
   * refreshing.
   */
  reqAcceptTask(pos: number, id: number, done: OnReply<'guild.receive'>): void {
    this.sendRequest(NetApi.guild_receive, [pos, id], done);
  }

  reqSubmitTask(pos: number, id: number, done: OnReply<'guild.submitTask'>): void {
    this.sendRequest(NetApi.guild_submitTask, [pos, id], done);
  }

  reqRefreshTask(pos: number, id: number, done: OnReply<'guild.refresh'>): void {
    this.sendRequest(NetApi.guild_refresh, [pos, id], done);
  }

  reqGuildRankInfo(done: OnReply<'guild.guildCompetitionRank'>): void {
    this.askShared(NetApi.guild_guildRankInfo, [], done);
  }

  reqMemberRankInfo(done: OnReply<'guild.memberCompetitionRank'>): void {
    this.askShared(NetApi.guild_memberCompetitionRank, [], done);
  }
}
