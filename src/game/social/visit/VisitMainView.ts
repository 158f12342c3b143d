/*
 * Draws the overlay from the state of the Home module and sends the guest's actions back to it.
 * onLoad wires the controls and asks for the friends' records; RefreshDataDone then makes the
 * first full drawing and unlocks the way home. Later changes redraw their own part: showDeeds
 * after a step or a like, showStealCounters and the strip after a theft. The strip works on the
 * shared array MapActionInfo.friendList, in which the host is looked up again by homeId whenever
 * the index is needed.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Label, type Node, type VirtualList } from '@/engine';
import type { ChatArticle } from '@/game/chat/ticker/ChatArticle';
import { PropUtil } from '@/game/items/PropUtil';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { VisitGuide } from '../friendGuides';
import { attachRecords } from '../playerRows';
import type { DeedButton } from './DeedButton';
import type { VisitFriendItem } from './VisitFriendItem';

export interface VisitMainViewParts {
  readonly info: UserInfo_item;
  readonly btnStepOn: DeedButton;
  readonly btnThumbsUp: DeedButton;
  readonly txtGoodLikeNum: Label;
  readonly btnBack: SimpleButton;
  /** Shown, like the button in it, while the host is no friend. */
  readonly friendNode: Node;
  readonly btnAddFriend: SimpleButton;
  readonly friendList: VirtualList<VisitFriendItem>;
  readonly noFriends: Node;
  readonly txtTimes: Label;
  readonly txtFriendTimes: Label;
  readonly chatArticle: ChatArticle;
}

/** The main view in another player's home: what a guest can do there, the way on to a friend, and the way home. */
export class VisitMainView extends Component<VisitMainViewParts> {
  /**
   * False until RefreshDataDone has run; taps on the way home are ignored until then.
   */
  private _canQuit = false;

  get Back(): Node {
    return this.parts.btnBack.node;
  }

  /** -1 when the host is no friend. */
  private get hostIndex(): number {
    const { MapActionInfo, HomeData } = GameLogic.Modules.Home;
    return MapActionInfo.friendList.findIndex(({ uId }) => uId === HomeData.homeId);
  }

  override onLoad(): void {
    const { btnStepOn, btnThumbsUp, btnAddFriend, btnBack, friendList } = this.parts;
    const { Home, Guide } = GameLogic.Modules;
    btnStepOn.RegisterClickFunction(this.OnStepOn, this);
    btnThumbsUp.RegisterClickFunction(this.OnThumbsUp, this);
    btnAddFriend.RegisterClickFunction(this.OnAddFriend, this);
    btnBack.RegisterClickFunction(this.OnQuiteVisitMap, this);
    friendList.onSelect = (_cell, index) => this.SetSelectCell(index);
    listen(this, EventID.MAP_STEALACTION_UPDATE, this.OnRefreshVisitState_EventCallBack);
    listen(this, EventID.CAUGHT_UP, this.OnCaughtUp);
    // The answer may come after the overlay is gone, hence the check of isValid.
    attachRecords(Home.MapActionInfo.friendList, { anew: true }, () => this.isValid && this.RefreshDataDone());
    // Gives the guide the nodes for its like and go-home steps; OnThumbsUp and OnQuiteVisitMap
    // report them as done.
    Guide.addMapCatch(VisitGuide.id, [VisitGuide.like], btnThumbsUp.node);
    Guide.addMapCatch(VisitGuide.id, [VisitGuide.goHome], btnBack.node);
  }

  // Drawing

  private RefreshDataDone(): void {
    const { info, friendNode, friendList, noFriends, chatArticle } = this.parts;
    const { Home, Chat } = GameLogic.Modules;
    this._canQuit = true;
    friendNode.active = !Home.HasFriend;
    if (Home.HomeData.HostUserInfo) info.SetData(Home.HomeData.HostUserInfo);
    friendList.show(Home.MapActionInfo.friendList, (cell, friend) => cell.InitFriend(friend));
    // Read after show, which gives the list its new content.
    noFriends.active = friendList.count === 0;
    this.markHost();
    // Scrolls to the friend before the host, so that a host at index 5 has number 4 in view as
    // well.
    friendList.scrollTo(this.hostIndex - 1);
    chatArticle.node.active = Chat.CanChat;
    this.showDeeds();
    this.showStealCounters();
  }

  /** Fetches the friends' records that got no answer. */
  private OnCaughtUp(): void {
    attachRecords(GameLogic.Modules.Home.MapActionInfo.friendList, {}, () => {
      if (this.isValid) this.parts.friendList.refresh();
    });
  }

  private markHost(): void {
    const { hostIndex } = this;
    // An empty selection clears the mark when the host is not in the list.
    this.parts.friendList.selectedIndices = hostIndex < 0 ? [] : [hostIndex];
  }

  private showDeeds(): void {
    // Also runs as the callback of requests, which can outlive the overlay.
    if (!this.isValid) return;
    const { btnThumbsUp, btnStepOn, txtGoodLikeNum } = this.parts;
    const { Home } = GameLogic.Modules;
    // True selects the face that offers the deed, so the flag for a deed already done is negated.
    btnThumbsUp.ChangeButtonState(!Home.HasGoodLike);
    btnStepOn.ChangeButtonState(!Home.HasStep);
    // Separate from the face: the step may be undone and still not allowed to this guest.
    btnStepOn.SetEnableWithGray(mayStepOnHome());
    txtGoodLikeNum.text = likesLeft();
  }

  private showStealCounters(): void {
    const { Home, Global } = GameLogic.Modules;
    const perDay = Global.getNeirong1ByIdKey(Global_Const.StealFlower_Max_Count);
    const perHost = Global.getNeirong1ByIdKey(Global_Const.SingleUser_HasStealFlower_Count);
    // The limit less what is used: 3 thefts out of 20 show 17/20.
    this.parts.txtTimes.text = `今日可摘花总次数：${perDay - Home.StealFlowerTotalCount}/${perDay}`;
    this.parts.txtFriendTimes.text = `该好友可摘花次数：${perHost - Home.FriendStealFlowerCount}/${perHost}`;
  }

  private OnRefreshVisitState_EventCallBack(): void {
    const { Home } = GameLogic.Modules;
    const host = Home.MapActionInfo.friendList[this.hostIndex];
    this.showStealCounters();
    // Changes the friend's entry in the shared array, which is why the refresh below can show it.
    // The flag is stored as 1 or 0, since VisitFriendItem compares it with 1. It is 1 if at least
    // one plant can still be stolen from; a host who is no friend has no entry to update.
    if (host) host.steal = Number(Home.Plant.some(({ plantId }) => Home.HasFriendPlantStealFlower(Number(plantId))));
    this.parts.friendList.refresh();
  }

  // Actions

  private OnStepOn(): void {
    const { Home, Global } = GameLogic.Modules;
    // The button takes taps on its done face too, so the state is checked again here.
    if (Home.HasStep || !mayStepOnHome()) return;
    // A declined confirmation passes false, and no request is sent.
    const step = (confirmed: boolean) => confirmed && Home.req_stepByUser(() => this.showDeeds());
    // The last step item is never spent.
    if (PropUtil.getItemCount_ByItemId(Global.StepPropID) > 1)
      TipsUtil.ShowConfirm(tlan('tip_use_caiyicai'), step, this);
    else PropUtil.ShowPropTip({ itemId: Global.StepPropID, count: 0 });
  }

  private OnThumbsUp(): void {
    const { Home, Guide } = GameLogic.Modules;
    // Tested before the host's own state, so a guest with no likes left gets this message even in
    // a home already liked today.
    if (likesLeft() <= 0) {
      TipsUtil.ShowFloat(tlan('今日已经没有点赞机会啦~明天再来'));
    } else if (Home.HasGoodLike) {
      TipsUtil.ShowFloat(tlan('今日已经送过了~明天再来吧'));
    } else {
      void Home.req_GoodLikeByUser(() => {
        // The guide moves on when the like has been answered, not at the tap.
        Guide.checkUINextStep(VisitGuide.id, VisitGuide.like);
        this.showDeeds();
      });
    }
  }

  private OnAddFriend(): void {
    const { Home, friendManager } = GameLogic.Modules;
    const { homeId } = Home.HomeData;
    // A second request to the same host is stopped here with a message.
    if (friendManager.HasApplyAddFriend(homeId)) TipsUtil.ShowFloat(tlan('repeatedly_add_friends_tip'));
    else friendManager.addFriend(homeId, () => TipsUtil.ShowFloat(tlan('申请已发送!')));
  }

  private OnQuiteVisitMap(): void {
    if (!this._canQuit) return;
    const { Home, Guide } = GameLogic.Modules;
    void Home.req_leaveVisit(Home.HomeData.homeId);
    // Does not wait for the answer to the leave request, unlike the guide step of a like.
    Guide.checkUINextStep(VisitGuide.id, VisitGuide.goHome);
  }

  /** The mark stays on the host: a visit that succeeds brings a new overlay, and one that fails can be tried again. */
  private SetSelectCell(index: number): void {
    const { Home } = GameLogic.Modules;
    const friend = Home.MapActionInfo.friendList[index];
    this.markHost();
    // A tap on the host's own cell asks for no visit, since the guest is already there.
    if (friend && index !== this.hostIndex) void Home.req_visit(friend.uId);
  }
}

/** Nobody steps on the home of a host with a higher VIP level. */
function mayStepOnHome(): boolean {
  const { Home, User } = GameLogic.Modules;
  // Equal levels are enough: a guest of level 3 may step on a home of level 3 but not of level 4.
  // A host whose record is missing counts as level 0.
  return User.VipLevel >= (Home.HomeData.HostUserInfo?.VIPLevel ?? 0);
}

function likesLeft(): number {
  const { Home, Global } = GameLogic.Modules;
  // Each entry in zanIds uses up one like: a limit of 10 with 4 entries leaves 6.
  return Global.getNeirong1ByIdKey(Global_Const.GoodLike_Max_Count) - Home.MapActionInfo.zanIds.length;
}
