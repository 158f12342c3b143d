/*
 * Runs the member page: fetches the members, shows them and offers quitting or disbanding. Loading
 * is counted in steps: OnP announces how many to expect, and ReP reports each as done. Opening
 * waits for the list and the entry animation, while a later change of members waits for the list
 * alone. Either way out asks for confirmation first and closes the guild's views from the
 * request's callback.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { VirtualList } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { GuildPowerEnum } from '../guildApi';
import type { GuildMemberItem } from './GuildMemberItem';

/**
 * The steps reported through ReP. The number passed to OnP on opening has to match how many there
 * are.
 */
const Step = { List: 1, Animation: 2 } as const;

export interface GuildMemberParts {
  readonly listView: VirtualList<GuildMemberItem>;
  readonly btn_applyList: SimpleButton;
  readonly btn_quit: SimpleButton;
  readonly btn_disbanded: SimpleButton;
}

/** The members of the player's guild, and the ways out of it. */
export class GuildMemberView extends UIViewBase<GuildMemberParts, ViewType.GuildMemberView> {
  override OnEnterStart(): void {
    const { btn_applyList, btn_quit, btn_disbanded } = this.parts;
    listen(this, EventID.GUILD_MEMBER_CHANGED, this.onMemberChanged);
    btn_applyList.RegisterClickFunction(() => UIManager.Instance.Open(ViewType.GuildApplyListView), this);
    btn_quit.RegisterClickFunction(this.askToQuit, this);
    btn_disbanded.RegisterClickFunction(this.askToDisband, this);
    // Announced before the fetch starts, so that a quick reply cannot report a step nobody is
    // waiting for yet.
    this.OnP(2);
    this.reload();
  }

  override OnEnterDone(): void {
    this.ReP(Step.Animation);
  }

  private onMemberChanged(): void {
    this.SetEnableClose(false);
    // One step this time: the entry animation is not played again, and waiting for it would never
    // end.
    this.OnP(1);
    this.reload();
  }

  private reload(): void {
    const { Guild } = GameLogic.Modules;
    const { btn_applyList, btn_quit, btn_disbanded } = this.parts;
    void Guild.req_memberList(() => this.showMembers(), this.FailP);
    // The president can only disband and everyone else can only quit. The buttons are set at once
    // from the guild data at hand, without waiting for the member list.
    btn_quit.node.active = !Guild.isMyGuild;
    btn_disbanded.node.active = Guild.isMyGuild;
    btn_applyList.node.active = Guild.CheckMePower(GuildPowerEnum.OpenApplyList);
  }

  private showMembers(): void {
    // The page may have been closed while the list was being fetched.
    if (!this.isValid) return;
    this.parts.listView.show(GameLogic.Modules.Guild.MemberList, (cell, member) => cell.SetData(member));
    this.ReP(Step.List);
  }

  private askToQuit(): void {
    // A declined confirmation sends nothing, and the views stay open until the request calls back.
    const quit = (confirmed: boolean) => confirmed && GameLogic.Modules.Guild.req_quit(() => this.closeGuildViews());
    TipsUtil.ShowConfirm('您是否退出商会，退出商会后您8小时内无法再次创建或者加入商会', quit, this);
  }

  private askToDisband(): void {
    const disband = (confirmed: boolean) =>
      confirmed && GameLogic.Modules.Guild.req_RemoveGuild(() => this.closeGuildViews());
    TipsUtil.ShowConfirm('您是否解散商会，解散商会后8小时内无法创建或者加入商会', disband, this);
  }

  private closeGuildViews(): void {
    // Closes by bundle instead of closing this page alone, since the other views in it may still
    // show the guild the player has just left.
    UIManager.Instance.CloseViewByBundleName(this.GetViewInfo().bundleName);
  }
}
