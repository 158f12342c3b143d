/*
 * Shows one leading player as a dressed figure with name and title. The figure is made for the
 * first record and then kept, so later records only change its clothes, the texts and the player
 * whose card a tap opens.
 */
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import { Role_Cloth } from '@/game/characters/avatar/Role_Cloth';
import type { RoleAnim } from '@/game/characters/avatar/RoleAnim';
import type { UserInfo_Title } from '@/game/player/cells/UserInfo_Title';
import { ProfileType } from '@/game/player/ProfileType';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { SpineUtil } from '@/widgets/SpineUtil';

const FIGURE_SCALE = 0.7;
const BIG_SKELETONS = 1;

export interface TopRankItemParts {
  readonly btnClick: SimpleButton;
  readonly roleNode: Node;
  readonly txtName: Label;
  readonly imgTitle: UserInfo_Title;
}

/** One of a ranking's first three players, in their own clothes. A tap opens their card. */
export class TopRankItem extends Component<TopRankItemParts> {
  private roleAnim: RoleAnim | undefined;
  private rankInfo: ShowUserInfo_Data | undefined;

  override onLoad(): void {
    this.parts.btnClick.RegisterClickFunction(this.OnShowUserInfo, this);
  }

  InitRank(record: ShowUserInfo_Data): void {
    this.rankInfo = record;
    // Made once and reused, since each call of `InitRoleAnim` adds another figure to `roleNode`.
    this.roleAnim ??= this.InitRoleAnim();
    this.RefreshRoleAnim(this.roleAnim, record.clothingInfo);
    this.parts.txtName.text = record.name;
    // A player without a title is passed on as title 0.
    this.parts.imgTitle.SetUserTitleId(record.GetProfileValue(ProfileType.User_title) ?? 0);
  }

  private InitRoleAnim(): RoleAnim {
    const figure = GameLogic.Modules.Entity.roleOriHolder.ori_roleAnim();
    this.parts.roleNode.addChild(figure.node);
    return figure;
  }

  private RefreshRoleAnim(figure: RoleAnim, clothIds: number[]): void {
    // A fresh outfit for every record, so that nothing the previous player wore carries over.
    const clothes = new Role_Cloth();
    clothes.RefreshAllCloths(clothIds);
    figure.SetDirIsRight(false);
    figure.SetUrlType(BIG_SKELETONS);
    SpineUtil.SetRoleAnimScale(figure, FIGURE_SCALE);
    // Direction, skeleton type and scale are set before the clothes, whose completion is not
    // awaited.
    void figure.SetCloth(clothes);
  }

  private OnShowUserInfo(): void {
    // Before the first `InitRank` there is no record, and a tap does nothing.
    if (this.rankInfo) GameLogic.Modules.User.ShowUserInfo(this.rankInfo.userId);
  }
}
