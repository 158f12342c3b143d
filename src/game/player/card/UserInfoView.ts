/*
 * Shows one player's card and runs its buttons. On entering, the view takes the player from its
 * parameter, builds the buttons that suit them and draws everything once. Only the own card
 * listens for events after that; each event swaps in the live record and profile and redraws just
 * the part concerned. Editing opens another view that reports back through the same redraw, while
 * the friend and blacklist actions close the card from the callback they hand to the friend
 * manager.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { wlan } from '@/base/functions';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { Label, Node, ProgressBar, RichText } from '@/engine';
import type { RoleAnim } from '@/game/characters/avatar/RoleAnim';
import { MoneyType } from '@/game/items/Money';
import { PropUtil } from '@/game/items/PropUtil';
import { NetApi } from '@/net/NetApi';
import { colors } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UserInfo_BackgroundImg } from '../cells/UserInfo_BackgroundImg';
import type { UserInfo_HeadFrame } from '../cells/UserInfo_HeadFrame';
import type { UserInfo_HeadIcon } from '../cells/UserInfo_HeadIcon';
import type { UserInfo_Title } from '../cells/UserInfo_Title';
import type { UserInfo_FavouriteFlowers } from '../favourites/UserInfo_FavouriteFlowers';
import { ProfileType } from '../ProfileType';
import { ShowUserInfo_Data } from '../ShowUserInfo_Data';

/**
 * Merges into the shared ViewParams, so that opening this view is type-checked to pass a
 * ShowUserInfo_Data.
 */
declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.UserInfoView]: ShowUserInfo_Data;
  }
}

/** What the buttons at the foot of a card do. */
export type CardAction = 'visit' | 'blacklist' | 'deleteFriend' | 'addFriend' | 'visitors' | 'decorations';

interface UserInfoParts {
  readonly user_background: UserInfo_BackgroundImg;
  readonly avatar: RoleAnim;
  readonly headFrame: UserInfo_HeadFrame;
  readonly headIcon: UserInfo_HeadIcon;
  readonly userTitle: UserInfo_Title;
  readonly favouriteFlower: UserInfo_FavouriteFlowers;
  readonly fightingLabel: Label;
  readonly vip: SimpleButton;
  readonly nameLabel: Label;
  readonly changeNameBtn: SimpleButton;
  readonly flowerGuildLabel: Label;
  /** Neither of these two does anything on a tap. */
  readonly searchGuildBtn: SimpleButton;
  readonly userIdContent: SimpleButton;
  readonly signBox: Node;
  readonly signLabel: Label;
  readonly changeSignBtn: SimpleButton;
  readonly lvLabel: Label;
  readonly expProgress: ProgressBar;
  /** Stands in for the bar on other players' cards. */
  readonly expCaption: Label;
  readonly expText: RichText;
  readonly expInfoBtn: SimpleButton;
  readonly btnContent: Node;
  /**
   * Makes a new button on each call; the view adds it to btnContent itself.
   */
  readonly funcBtn: (action: CardAction) => SimpleButton;
}

/**
 * The buttons appear in the order of these lists.
 */
const mefuncArr: readonly CardAction[] = ['visitors', 'decorations'];
const friendFuncArr: readonly CardAction[] = ['visit', 'blacklist', 'deleteFriend'];
const notFriendArr: readonly CardAction[] = ['visit', 'addFriend', 'blacklist'];

/** A player's card. The own card can be edited and follows its changes; any other shows the record it was given. */
export class UserInfoView extends UIViewBase<UserInfoParts, ViewType.UserInfoView> {
  /**
   * A placeholder until OnEnterStart puts the given player here.
   */
  private player = new ShowUserInfo_Data();

  override OnEnterStart(): void {
    closeIfUnanswered(this, NetApi.friendDeleteFriend, NetApi.friendAddBlack, NetApi.friendApply);
    const { vip, changeNameBtn, changeSignBtn, expInfoBtn } = this.parts;
    // Must come before buildButtons and the drawing, which all read the player.
    this.player = this.GetParam();
    changeNameBtn.RegisterClickFunction(this.editName, this);
    changeSignBtn.RegisterClickFunction(this.editSignature, this);
    expInfoBtn.RegisterClickFunction(() => PropUtil.ShowPropInfoTip(MoneyType.exp), this);
    vip.RegisterClickFunction(() => UIManager.Instance.Open(ViewType.VIPView), this);
    this.buildButtons();
    if (this.player.isMe) this.followChanges();
    this.refreshInfo();
  }

  /**
   * Chooses among three sets: the own card, a friend and everyone else. A player without a record
   * counts as no friend.
   */
  private buildButtons(): void {
    const { isMe, userInfo } = this.player;
    const othersActions = userInfo?.isFriend ? friendFuncArr : notFriendArr;
    for (const action of isMe ? mefuncArr : othersActions) {
      const button = this.parts.funcBtn(action);
      // Each CardAction is also the name of a method of this class, so the two must be renamed
      // together.
      button.RegisterClickFunction(this[action], this);
      this.parts.btnContent.addChild(button.node);
    }
  }

  /**
   * Each listener redraws only its own part. The money event lists the currencies that changed,
   * and the card cares only about experience.
   */
  private followChanges(): void {
    listen(
      this,
      EventID.USER_MONEY_UPDATE,
      ({ Params1 }) => Params1.includes(MoneyType.exp) && this.showLive(this.showExperience),
    );
    listen(this, EventID.USER_NAME_CHANGED, () => this.showLive(this.showName));
    listen(this, EventID.USER_SIGN_CHANGED, () => this.showLive(this.showSignature));
    listen(this, EventID.USER_SHOWFLOWER_CHANGED, () => this.showLive(this.showFlowers));
    listen(this, EventID.ROLE_EQUIP_CHANGED, () => this.showLive(this.showDecorations));
  }

  // Drawing

  private refreshInfo(): void {
    const { parts, player } = this;
    // Hidden on other players' cards, because they edit or explain the player's own data;
    // expCaption does the opposite and takes the bar's place.
    const ownOnly = [
      parts.changeNameBtn,
      parts.searchGuildBtn,
      parts.expProgress,
      parts.changeSignBtn,
      parts.expInfoBtn,
    ];
    for (const { node } of ownOnly) node.active = player.isMe;
    parts.expCaption.node.active = !player.isMe;
    parts.fightingLabel.text = String(player.userInfo?.fighting ?? 0);
    parts.userIdContent.SetLabal(`ID:${player.userId}`);
    parts.lvLabel.text = String(player.userInfo?.level ?? '');
    // A missing VIP level hides the tag, whereas level 0 is shown as VIP0.
    parts.vip.node.active = player.VIPLevel !== undefined;
    parts.vip.SetLabal(wlan('VIP{0}', player.VIPLevel ?? 0));
    // Uses || so that an empty guild name gives the placeholder as well as a missing one.
    parts.flowerGuildLabel.text = player.otherProfileInfo?.guildName || '暂无花友会';
    this.showDecorations();
    this.showName();
    this.showSignature();
    this.showExperience();
    this.showFlowers();
    this.showAvatar();
  }

  /** Redraws a part of the own card from the live record and profile. */
  private showLive(show: () => void): void {
    // Edit views call back through here and may do so after the card has closed.
    if (!this.isValid) return;
    const { userInfo, profileInfo } = GameLogic.Modules.User;
    // A card opened from a fetched record holds that record, which the game doesn't update, so the
    // live objects replace it before drawing.
    this.player.userInfo = userInfo;
    this.player.profileInfo = profileInfo;
    // The methods are passed unbound, so they need this card as their this.
    show.call(this);
  }

  private showDecorations(): void {
    const { parts, player } = this;
    parts.headIcon.SetHeadId(player.GetProfileValue(ProfileType.Head_Id));
    parts.headFrame.SetHeadFrameId(player.GetProfileValue(ProfileType.Head_Frame));
    parts.userTitle.SetUserTitleId(player.GetProfileValue(ProfileType.User_title));
    parts.user_background.SetBackgroundId(player.user_backgroundId);
  }

  private showName(): void {
    this.parts.nameLabel.text = this.player.name;
  }

  private showSignature(): void {
    const signature = this.player.GetProfileValue(ProfileType.UserSignature);
    // Runs of white space, line breaks included, become one space, so "a", two line breaks and "b"
    // reads "a b".
    this.parts.signLabel.text = signature?.replace(/\s+/g, ' ') ?? '您还没设置你的个性签名';
    // Another player without a signature gets no box at all, so the placeholder is seen on the own
    // card only.
    this.parts.signBox.active = this.player.isMe || signature !== undefined;
  }

  private showExperience(): void {
    const { exp = 0, NextUpgradeExp, expShare = 0 } = this.player.userInfo ?? {};
    // Without a next goal only the amount is shown: 30 of 100 reads "30/100", and with no goal
    // just "30". The share fills the bar, which other players' cards hide.
    const goal = NextUpgradeExp ? `/${NextUpgradeExp}` : '';
    this.parts.expText.text = `<color=${colors.leafDark}>${exp}</color>${goal}`;
    this.parts.expProgress.progress = expShare;
  }

  private showFlowers(): void {
    const { favouriteFlower } = this.parts;
    favouriteFlower.refreshFlower(this.player.GetProfileValue(ProfileType.User_Flower));
    // Only the owner's flowers are enabled.
    favouriteFlower.SetEnable = this.player.isMe;
  }

  private showAvatar(): void {
    const { avatar } = this.parts;
    const { isMe, clothingInfo } = this.player;
    avatar.SetDirIsRight(false);
    // The own avatar wears what the Cloth module holds now, not the clothes stored with the card's
    // data; others wear those of their record.
    void avatar.Dress(isMe ? GameLogic.Modules.Cloth.PlayerCloth.values() : clothingInfo);
  }

  // Actions

  private editName(): void {
    // The name view starts with an empty text, while the signature view below is given the current
    // one.
    const params = { okFunc: () => this.showLive(this.showName), str: '', tar: this };
    UIManager.Instance.Open(ViewType.UserNameChangeView, { params });
  }

  private editSignature(): void {
    const str = this.player.GetProfileValue(ProfileType.UserSignature);
    const params = { okFunc: () => this.showLive(this.showSignature), str, tar: this };
    UIManager.Instance.Open(ViewType.UserSignChangeView, { params });
  }

  protected decorations(): void {
    UIManager.Instance.Open(ViewType.UserInfo_EquipThrinkView);
  }

  protected visitors(): void {
    // Closes the card first, so the visitor list doesn't open on top of it.
    this.SelfClose();
    UIManager.Instance.Open(ViewType.VisitorView);
  }

  protected visit(): void {
    GameLogic.Modules.Home.req_visit(this.player.userId);
  }

  protected blacklist(): void {
    const { friendManager } = GameLogic.Modules;
    // The card closes from the callback given to addToBlack, not when the question is confirmed;
    // deleteFriend works the same way.
    this.confirm('是否将其添加到黑名单？', () => friendManager.addToBlack(this.player.userId, () => this.SelfClose()));
  }

  protected deleteFriend(): void {
    const { friendManager } = GameLogic.Modules;
    this.confirm(tlan('del_friend_tip1'), () => friendManager.deleteFriend(this.player.userId, () => this.SelfClose()));
  }

  protected addFriend(): void {
    const { friendManager } = GameLogic.Modules;
    const { userId, userInfo } = this.player;
    // Nothing is sent for a player on the blacklist, and a repeated application gets only a tip.
    if (userInfo?.inBlack) return;
    if (friendManager.HasApplyAddFriend(userId)) TipsUtil.ShowFloat(tlan('repeatedly_add_friends_tip'));
    else friendManager.addFriend(userId, () => this.SelfClose());
  }

  private confirm(question: string, action: () => void): void {
    // Declining the question simply does nothing.
    TipsUtil.ShowConfirm(question, (confirmed) => confirmed && action(), this);
  }
}
