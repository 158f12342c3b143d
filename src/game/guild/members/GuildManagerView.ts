/*
 * Lets an officer appoint a member, hand over the chair or remove the member. Every action passes
 * through manage to one request, which takes either a post or KICK_OUT, and its callback closes
 * the view or redraws the buttons. The state of the buttons is worked out in refreshBtns alone,
 * from the player's rights, the member's present post and the quotas. It runs on opening, after an
 * appointment and whenever the members change.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { Node } from '@/engine';
import { NetApi } from '@/net/NetApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { GuildMemberInfo } from '../GuildMemberInfo';
import { KICK_OUT } from '../GuildMembership';
import { GuildJobTitle } from '../guildApi';

/**
 * Merged into the shared ViewParams, so the parameters of this view are typed beside the code that
 * reads them.
 */
declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.GuildManagerView]: { member: GuildMemberInfo };
  }
}

export interface GuildManagerParts {
  readonly btn_transferGuild: SimpleButton;
  readonly btn_viceChair: SimpleButton;
  readonly btn_elite: SimpleButton;
  readonly btn_member: SimpleButton;
  readonly btn_tickOut: SimpleButton;
  /** The marks of the member's present post. */
  readonly nowPowers: readonly [viceChair: Node, elite: Node, member: Node];
}

/** Where an officer appoints one member to a post, or removes them. */
export class GuildManagerView extends UIViewBase<GuildManagerParts, ViewType.GuildManagerView> {
  /** The list may have been fetched anew since the view was opened. */
  private get member(): GuildMemberInfo {
    const { member } = this.GetParam();
    return (
      GameLogic.Modules.Guild.MemberList.find(({ userInfo }) => userInfo.userId === member.userInfo.userId) ?? member
    );
  }

  override OnEnterStart(): void {
    closeIfUnanswered(this, NetApi.Guild_kickOut);
    const { btn_transferGuild, btn_viceChair, btn_elite, btn_member, btn_tickOut } = this.parts;
    btn_transferGuild.RegisterClickFunction(this.onTransfer, this);
    btn_viceChair.RegisterClickFunction(this.onSetVice, this);
    btn_elite.RegisterClickFunction(this.onSetElite, this);
    btn_member.RegisterClickFunction(this.onSetMember, this);
    btn_tickOut.RegisterClickFunction(this.onKickOut, this);
    // A push may take the player's own post away.
    listen(this, EventID.GUILD_MEMBER_CHANGED, this.refreshBtns);
    this.refreshBtns();
  }

  private refreshBtns(): void {
    const { btn_transferGuild, btn_viceChair, btn_elite, btn_member, btn_tickOut, nowPowers } = this.parts;
    // Read through the getter at each refresh, so the marks follow a list that has been fetched
    // anew.
    const { member } = this;
    const me = GameLogic.Modules.Guild.myGuildMemberInfo;
    const [viceChairs, elites] = [quotaOf(GuildJobTitle.ViceChairman), quotaOf(GuildJobTitle.Elite)];
    btn_viceChair.SetLabal(`副会长${viceChairs.text}`);
    btn_elite.SetLabal(`精英${elites.text}`);
    nowPowers[0].active = member.isViceChairman;
    nowPowers[1].active = member.isElite;
    nowPowers[2].active = member.isMember;
    // If the player's own record is missing, me is undefined and Boolean turns that into a
    // disabled button. The same holds for the four below.
    btn_transferGuild.SetEnableWithGray(Boolean(me?.CanTransferChair) && !member.isChairman);
    // Three conditions: the right to appoint, a member who does not hold the post yet, and a free
    // place. At 2 of 2 the button is grey even for a chairman.
    btn_viceChair.SetEnableWithGray(Boolean(me?.CanSetViceChair) && !member.isViceChairman && viceChairs.hasRoom);
    btn_elite.SetEnableWithGray(Boolean(me?.CanSetElite) && !member.isElite && elites.hasRoom);
    btn_member.SetEnableWithGray(Boolean(me?.CanSetMember) && !member.isMember);
    btn_tickOut.SetEnableWithGray(Boolean(me?.CanKickOut));
  }

  private onTransfer(): void {
    this.appoint(GuildJobTitle.Chairman);
  }

  private onSetVice(): void {
    this.appoint(GuildJobTitle.ViceChairman);
  }

  private onSetElite(): void {
    this.appoint(GuildJobTitle.Elite);
  }

  private onSetMember(): void {
    this.appoint(GuildJobTitle.Member);
  }

  private appoint(post: GuildJobTitle): void {
    this.manage(post, () => {
      // Handing over the chair ends the business of this view. After the other posts it stays
      // open, and the marks and counts have to follow the change.
      if (post === GuildJobTitle.Chairman) this.SelfClose();
      else this.refreshBtns();
    });
  }

  private onKickOut(): void {
    // The dialog reports both choices, and nothing is sent unless the player confirmed.
    const remove = (confirmed: boolean) => confirmed && this.manage(KICK_OUT, () => this.SelfClose());
    TipsUtil.ShowConfirm('是否踢出该成员', remove, this);
  }

  private manage(action: GuildJobTitle | typeof KICK_OUT, done: () => void): void {
    // The id is taken at the moment of sending, so a list fetched meanwhile cannot change whom the
    // action is for.
    const { userId } = this.member.userInfo;
    // The reply can come after the view was closed, and then its buttons must not be touched. The
    // validity check skips done in that case.
    void GameLogic.Modules.Guild.req_memberManagement(userId, action, () => this.isValid && done());
  }
}

/**
 * Counts the holders of a post in the loaded member list against the limit at the guild's present
 * level. With two holders and a limit of three the text is (2/3) and there is room; with three
 * holders there is none. Without a guild the limit is 0, which also means no room.
 */
function quotaOf(post: GuildJobTitle): { readonly text: string; readonly hasRoom: boolean } {
  const { MemberList, guild } = GameLogic.Modules.Guild;
  const holders = MemberList.filter(({ powerId }) => powerId === post).length;
  const most = guild?.GetCurrentLvJobTitleCount(post) ?? 0;
  return { text: `(${holders}/${most})`, hasRoom: holders < most };
}
