/*
 * Loads the requests to join and answers all open ones at a stroke. Opening the view starts the
 * fetch, and AllSettleDone then draws Guild.ApplyList and asks for the players' user infos. Each
 * bulk button hands dealWithAll a way to find its requests, which is used at the tap and again
 * when the count is asked for. The records are shared with the rows, so marking them is enough to
 * have the rows redrawn.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import type { Node, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { GuildApplyMemberInfo } from '../GuildApplyMemberInfo';
import { ALL_APPLICANTS, DealType } from '../guildApi';
import { checkRoom, type GuildApplyListItem, markDealt } from './GuildApplyListItem';

export interface GuildApplyListParts {
  readonly listView: VirtualList<GuildApplyListItem>;
  readonly noList: Node;
  readonly btnOk: SimpleButton;
  readonly btnCancel: SimpleButton;
}

/** The requests to join the player's guild, to accept or refuse one by one or all at once. */
export class GuildApplyListView extends UIViewBase<GuildApplyListParts, ViewType.GuildApplyListView> {
  private _listDatas: readonly GuildApplyMemberInfo[] = [];

  private get pending(): GuildApplyMemberInfo[] {
    return this._listDatas.filter(({ isPending }) => isPending);
  }

  override OnEnterStart(): void {
    this.keepLoaded((done, fail) => GameLogic.Modules.Guild.req_applyList(0, done, fail), RedDotType.guildApply);
    this.parts.btnOk.RegisterClickFunction(this.OnApplyJoinGuild_ClickCallBack, this);
    this.parts.btnCancel.RegisterClickFunction(this.OnCancelJoinGuild_ClickCallBack, this);
  }

  /** Those who have been answered are listed no more. */
  override OnRelease(): void {
    const { Guild } = GameLogic.Modules;
    Guild.ApplyList = Guild.ApplyList.filter(({ isPending }) => isPending);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    const { Guild, UserInfoCache } = GameLogic.Modules;
    const { listView, noList, btnOk, btnCancel } = this.parts;
    const requests = Guild.ApplyList;
    // Keeps the very records of the guild module, so pending takes in every answer that is marked
    // on them later.
    this._listDatas = requests;
    listView.show(requests, (cell, request) => cell.SetData(request));
    noList.active = requests.length === 0;
    // Goes by the length of the list, not by how many are still pending. Once all are answered the
    // buttons stay, and dealWithAll finds nothing to send.
    for (const { node } of [btnOk, btnCancel]) node.active = requests.length > 0;
    UserInfoCache.GetUserInfoListByIds(
      requests.map(({ id }) => id),
      (records) => {
        // Written onto the shared records. A player missing from the reply keeps the user info
        // already held.
        for (const request of requests)
          request.userInfo = records.find(({ userId }) => userId === request.id) ?? request.userInfo;
      },
    );
  }

  /** As many as there is room for. */
  private get admissible(): GuildApplyMemberInfo[] {
    const { memberCap = 0, memberCnt = 0 } = GameLogic.Modules.Guild.guild ?? {};
    // With a cap of 50 and 48 members, the first two pending requests are taken. The floor of 0
    // matters because slice reads a negative end from the back: with one member too many, slice(0,
    // -1) would take all but the last instead of none.
    return this.pending.slice(0, Math.max(0, memberCap - memberCnt));
  }

  private OnApplyJoinGuild_ClickCallBack(): void {
    // A full guild would leave admissible empty and the tap without any effect, so checkRoom comes
    // first and gives the tip.
    if (checkRoom()) this.dealWithAll(() => this.admissible, DealType.Approved);
  }

  private OnCancelJoinGuild_ClickCallBack(): void {
    this.dealWithAll(() => this.pending, DealType.Refused);
  }

  /** Answers to single ones may still be on their way. They count first, and one that is lost is not overruled. */
  private dealWithAll(find: () => GuildApplyMemberInfo[], dealType: DealType): void {
    // Reassigned by count. Both isWanted and done read this variable, so they judge and mark the
    // latest selection, not the one made at the tap.
    let requests = find();
    // A request without an answer takes dealType as its default and so agrees. One with a refusal
    // on its way makes a bulk approval unwanted, unless isSure is true.
    const isWanted = (isSure: boolean) => isSure || requests.every(({ answer = dealType }) => answer === dealType);
    const count = () => {
      requests = find();
      return requests.length;
    };
    const done = () => markDealt(requests, dealType);
    if (requests.length > 0) void GameLogic.Modules.Guild.req_dealAppy(ALL_APPLICANTS, dealType, count, done, isWanted);
  }
}
