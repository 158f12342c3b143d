/*
 * Shows one guild to a player, who can apply, withdraw an application or visit the guild's home.
 * The guild arrives as the view's parameter, and load then asks for the member ids before anything
 * is drawn. InitGuildInfo fills the texts and calls the three refresh methods for the join limits,
 * the member list and the buttons. A CAUGHT_UP event runs the load again.
 */
import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { isInGuild, myGuildId } from '@/core/isInGuild';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { director, type Label, type RichText, type VirtualList } from '@/engine';
import { GUILD_SCENE } from '@/game/characters/home/HomeData';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { copyGuildId } from '../copyGuildId';
import { GuildInfo } from '../GuildInfo';
import type { GuildInfo_Flag } from '../GuildInfo_Flag';
import { fitsInto, meetsLevelOf, meetsProsperityOf, REVIEW_TYPE_CHOICES } from '../joinLimits';
import { PasswordMode } from '../settings/passwordMode';
import type { MemberEntry, MemberItem } from './MemberItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.CheckGuildView]: GuildInfo;
  }
}

export interface CheckGuildParts {
  readonly flag: GuildInfo_Flag;
  readonly txtName: Label;
  readonly txtLv: Label;
  readonly txtFight: Label;
  readonly txtId: Label;
  readonly txtDes: Label;
  readonly btnCopy: SimpleButton;
  readonly txtCondition: RichText;
  readonly txtMemberNum: Label;
  readonly txtType: Label;
  readonly list: VirtualList<MemberItem>;
  readonly btnJoin: SimpleButton;
  readonly btnVisit: SimpleButton;
}

const redIf = (isUnmet: boolean, text: string) => (isUnmet ? `<color=#FF0000>${text}</color>` : text);

/** A guild as anybody sees it, with the ways to apply and to visit its home. */
export class CheckGuildView extends UIViewBase<CheckGuildParts, ViewType.CheckGuildView> {
  /**
   * A blank guild until OnEnterStart puts the parameter in its place, so the field is never
   * undefined.
   */
  private guildInfo = new GuildInfo();
  /** The president first. */
  private memberInfoMap: readonly MemberEntry[] = [];

  override OnEnterStart(): void {
    const { btnJoin, btnVisit, btnCopy } = this.parts;
    this.guildInfo = this.GetParam();
    btnJoin.RegisterClickFunction(this.OnJoinGuild_ClickCallBack, this);
    btnVisit.RegisterClickFunction(this.OnVisitGuild_ClickCallBack, this);
    btnCopy.RegisterClickFunction(this.OnCopyGuildID_ClickCallBack, this);
  }

  override OnEnterDone(): void {
    listen(this, EventID.CAUGHT_UP, this.onCaughtUp);
    void this.load();
  }

  private onCaughtUp(): void {
    void this.load();
    // Only a player without a guild has applications to show. The answer redraws just the buttons,
    // independently of the load started above.
    if (!isInGuild()) void GameLogic.Modules.Guild.req_applyGuildList(() => this.RefreshBtnState());
  }

  private async load(): Promise<void> {
    const { guildId, presidentId } = this.guildInfo;
    const userIds = await GameLogic.Modules.Guild.req_memberUidList(guildId);
    // The view may have been closed during the wait, and its parts must not be touched then.
    if (!this.isValid) return;
    // Only the president is moved; the sort is stable, so the others keep their order. With
    // president 7, the ids 3, 7, 5 become 7, 3, 5.
    const presidentFirst = userIds.sort((a, b) => Number(b === presidentId) - Number(a === presidentId));
    this.memberInfoMap = presidentFirst.map((id) => ({ id }));
    this.InitGuildInfo();
  }

  private InitGuildInfo(): void {
    const { parts, guildInfo: guild } = this;
    const admission = REVIEW_TYPE_CHOICES.find(({ modelData }) => modelData === guild.reviewType);
    parts.flag.SetFlag(guild.flagId);
    parts.txtName.text = guild.guildName;
    parts.txtLv.text = `等级：${guild.level}`;
    parts.txtFight.text = `繁荣：${guild.fighting}`;
    parts.txtId.text = guild.guildId;
    parts.txtDes.text = guild.notice;
    parts.txtMemberNum.text = guild.headcount;
    // A review type that matches none of the choices is shown as automatic joining.
    parts.txtType.text = admission?.showString ?? '自动加入';
    this.RefreshJoinCondition();
    this.RefreshMemberList();
    this.RefreshBtnState();
  }

  /** Only the first limit that is not met is red. */
  private RefreshJoinCondition(): void {
    const guild = this.guildInfo;
    const level = redIf(!meetsLevelOf(guild), `Lv${guild.memberLimitLevel}`);
    // Prosperity turns red only when the level is met. A player short of both sees just the level
    // in red, which is also the limit a tap on the join button names first.
    const prosperity = redIf(meetsLevelOf(guild) && !meetsProsperityOf(guild), `繁荣度≥${guild.memberLimitFighting}`);
    this.parts.txtCondition.text = `${level}，${prosperity}`;
  }

  /** One request for all the records, which the cells' own asks then join. */
  private RefreshMemberList(): void {
    const { presidentId } = this.guildInfo;
    // Must come before show, so that the shared request is already under way when the cells ask
    // for their users.
    GameLogic.Modules.UserInfoCache.GetUserInfoListByIds(this.memberInfoMap.map(({ id }) => id));
    this.parts.list.show(this.memberInfoMap, (cell, entry) => void cell.InitUserInfo(entry, entry.id === presidentId));
  }

  private RefreshBtnState(): void {
    // Also called from callbacks of requests, which may arrive after the view has closed.
    if (!this.isValid) return;
    const { Guild } = GameLogic.Modules;
    const { btnJoin, btnVisit } = this.parts;
    const { guildId } = this.guildInfo;
    btnJoin.SetLabal(Guild.IsAskedJoinGuild(guildId) ? '取消加入' : '申请加入');
    btnJoin.SetEnableWithGray(fitsInto(this.guildInfo) && Guild.HasAskJoinGuild());
    // Members of any guild get no join button, and nobody gets a visit button for their own guild.
    btnJoin.node.active = !isInGuild();
    btnVisit.node.active = myGuildId() !== guildId;
  }

  private OnJoinGuild_ClickCallBack(): void {
    const { Guild } = GameLogic.Modules;
    const guild = this.guildInfo;
    const redraw = () => {
      // The second half of a double tap is not meant to take the application back.
      director.touches.renew(this.parts.btnJoin.node);
      this.RefreshBtnState();
    };
    // The withdrawal is tested first, so a player who no longer meets the limits can still take an
    // application back. The limits apply only to a new one.
    if (Guild.IsAskedJoinGuild(guild.guildId)) void Guild.CancelJoinGuild(guild.guildId, redraw);
    else if (!meetsLevelOf(guild)) TipsUtil.ShowFloat('等级不足');
    else if (!meetsProsperityOf(guild)) TipsUtil.ShowFloat('繁荣度不足');
    else void Guild.AskJoinGuild(guild.guildId, redraw);
  }

  private OnVisitGuild_ClickCallBack(): void {
    const isMember = this.memberInfoMap.some(({ id }) => id === GameLogic.Modules.User.UserID);
    // The visit is handed to the password view as func, so for a guild with a password a
    // non-member does not enter from here directly.
    const params = { type: PasswordMode.Visit, info: this.guildInfo, func: () => this.VisitHome() };
    if (this.guildInfo.isSetPassword && !isMember) UIManager.Instance.Open(ViewType.GuildSettingPassView, { params });
    else this.VisitHome();
  }

  private OnCopyGuildID_ClickCallBack(): void {
    void copyGuildId(this.guildInfo.guildId);
  }

  private VisitHome(): void {
    // Passed as a callback, so the scene change is left to the visit request and is not emitted at
    // the tap.
    const enter = () => EventMgr.emit(EventID.CHANGE_SCENE, { Params1: GUILD_SCENE });
    void GameLogic.Modules.Home.req_visitGuildHome(this.guildInfo.guildId, enter);
  }
}
