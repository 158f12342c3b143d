/*
 * Fills one row of the member list and opens the manager dialog for its member. A row can be given
 * one member after another, so SetData sets the visibility of the optional parts both ways each
 * time and keeps the member for the button. Whether the button appears is decided by mayManage,
 * from the player's rights and the member's standing.
 */
import { formatPassTimes } from '@/base/functions';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type RichText } from '@/engine';
import type { UserInfo_HeadFrame } from '@/game/player/cells/UserInfo_HeadFrame';
import type { UserInfo_HeadIcon } from '@/game/player/cells/UserInfo_HeadIcon';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { GuildInfo_PowerImg } from '../GuildInfo_Flag';
import type { GuildMemberInfo } from '../GuildMemberInfo';

export interface GuildMemberItemParts {
  readonly headicon: UserInfo_HeadIcon;
  readonly headFrame: UserInfo_HeadFrame;
  readonly powerBox: Node;
  readonly powerImg: GuildInfo_PowerImg;
  readonly powerLabel: Label;
  readonly nameLabel: Label;
  readonly vipBox: Node;
  readonly vipLabel: Label;
  readonly lvLabel: Label;
  readonly fightingLabel: Label;
  readonly contributionLabel: Label;
  readonly sevenDayContributionLabel: Label;
  readonly txtTime: RichText;
  readonly managerBtn: SimpleButton;
}

/** One row of the member list. */
export class GuildMemberItem extends Component<GuildMemberItemParts> {
  private member: GuildMemberInfo | undefined;

  override onLoad(): void {
    // Registered once for the life of the row. The handler reads this.member at the tap, so it
    // follows whatever SetData stored last.
    this.parts.managerBtn.RegisterClickFunction(this.manage, this);
  }

  SetData(member: GuildMemberInfo): void {
    const { parts } = this;
    const { userInfo, otherProfileInfo: profile } = member;
    this.member = member;
    parts.headicon.SetHeadId(profile.headImg);
    parts.headFrame.SetHeadFrameId(profile.headFrame);
    parts.nameLabel.text = profile.name ?? '';
    // An ordinary member has no post to show. The box holds both the picture and the label, so
    // hiding it hides the two filled in below.
    parts.powerBox.active = member.isChairman || member.isViceChairman || member.isElite;
    parts.powerImg.SetPower(member.powerId);
    parts.powerLabel.text = tlan(member.PowerCfg?.name ?? '');
    parts.vipBox.active = member.VIPLevel > 0;
    parts.vipLabel.text = `VIP${member.VIPLevel}`;
    parts.lvLabel.text = userInfo.level;
    parts.fightingLabel.text = userInfo.fighting;
    parts.contributionLabel.text = `总贡献:${member.contributionCnt}`;
    parts.sevenDayContributionLabel.text = `七日贡献:${member.sevenDaysContributionCnt}`;
    // The colour tag is why this part is a RichText. Members who are offline get their last login,
    // put into words by formatPassTimes.
    parts.txtTime.text = member.online ? '<color=#40B638>在线</color>' : formatPassTimes(userInfo.lastLoginTime);
    parts.managerBtn.node.active = mayManage(member);
  }

  private manage(): void {
    // Hands over the record as last drawn. GuildManagerView looks the member up again by userId
    // and falls back on this one only if the search fails.
    if (this.member) UIManager.Instance.Open(ViewType.GuildManagerView, { params: { member: this.member } });
  }
}

/**
 * The player needs the right to manage, and neither the player's own row nor the president's
 * offers the button. If the player's own record is missing the result is false. Without a guild
 * the presidentId is undefined, which equals no user id, so that last test excludes nobody.
 */
function mayManage(member: GuildMemberInfo): boolean {
  const { myGuildMemberInfo: me, guild } = GameLogic.Modules.Guild;
  return Boolean(me?.CanManageMember) && !member.isMe && member.userInfo.userId !== guild?.presidentId;
}
