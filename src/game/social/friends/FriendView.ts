/*
 * Shows the friend list and keeps it in step with the friend manager, which holds the friends
 * themselves; the view only counts the pages it has received. Scrolling asks for the next page,
 * while a lost friend or the catch-up event loads the held pages again. Both ways end in
 * `onPages`, which stores the page count and redraws.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node, VirtualList } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { RequestGuide, VisitGuide } from '../friendGuides';
import type { FriendItem } from './FriendItem';
import { friendCounterText } from './friendCounter';

export interface FriendViewParts {
  readonly list: VirtualList<FriendItem>;
  readonly nobody: Node;
  readonly friendCntLab: Label;
  readonly blackBtn: SimpleButton;
  readonly addBtn: SimpleButton;
  readonly applyBtn: SimpleButton;
}

/** The player's friends, fetched page by page as the list scrolls. */
export class FriendView extends UIViewBase<FriendViewParts, ViewType.FriendView> {
  private currPage = 0;

  override OnEnterStart(): void {
    const { blackBtn, addBtn, applyBtn } = this.parts;
    blackBtn.RegisterClickFunction(() => UIManager.Instance.Open(ViewType.FriendBlackView), this);
    addBtn.RegisterClickFunction(() => UIManager.Instance.Open(ViewType.FriendAddFriendView), this);
    applyBtn.RegisterClickFunction(this.openRequests, this);
    listen(this, EventID.LIST_DYNAMIC_LOAD, this.fetchNextPage);
    listen(this, EventID.FRIEND_AGREE_OR_REFUSE_APPLY, this.refresh);
    listen(this, EventID.FRIEND_ADD_BLACK_LIST, this.onFriendGone);
    listen(this, EventID.FRIEND_DEL_FRIEND, this.onFriendGone);
    listen(this, EventID.CAUGHT_UP, this.reload);
  }

  /**
   * The held pages are dropped before the first request, so `fetchNextPage` finds nothing held and
   * has to ask.
   */
  override OnEnterDone(): void {
    // A page that landed after the last close would pass for the whole list.
    GameLogic.Modules.friendManager.forgetFriendPages();
    this.fetchNextPage();
  }

  override OnRelease(): void {
    GameLogic.Modules.friendManager.forgetFriendPages();
  }

  private fetchNextPage(): void {
    const { friendManager } = GameLogic.Modules;
    const held = friendManager.friendDataArr.length;
    const page = this.currPage + 1;
    // With nothing held the total may not be known yet, so the request goes out regardless.
    // Otherwise it stops at the total: 20 held of 45 asks for another page, 45 of 45 does not.
    // `currPage` moves on only with the reply, so a failed page is asked for again.
    if (held === 0 || held < friendManager.friendCnt) void friendManager.reqFriendList(page, () => this.onPages(page));
  }

  private reload(): void {
    // At least one page is loaded, even if the event comes before the first reply, when `currPage`
    // is still 0.
    const pages = Math.max(1, this.currPage);
    void GameLogic.Modules.friendManager.reloadFriendList(pages, () => this.onPages(pages));
  }

  private onPages(fetched: number): void {
    // The reply can come after the view is gone, and its nodes must not be touched then.
    if (!this.isValid) return;
    this.currPage = fetched;
    this.refresh();
  }

  /** The friends of later pages move up into those that are held. */
  private onFriendGone(): void {
    // Redraws at once from what is held, without waiting for the reply to the reload.
    this.refresh();
    this.reload();
  }

  private refresh(): void {
    const { list, nobody, friendCntLab } = this.parts;
    const { friendManager, Guide } = GameLogic.Modules;
    list.show(
      friendManager.friendDataArr,
      (row, friend, index) => {
        row.setData(friend);
        // The guide points at the visit button of the top row, so it is registered again whenever
        // that row is filled.
        if (index === 0) Guide.addUICatch(VisitGuide.id, [VisitGuide.visit], row.visitButton);
      },
      'userId',
    );
    // Comes after `list.show`, as the count is read from the list itself.
    nobody.active = list.count === 0;
    friendCntLab.text = friendCounterText();
  }

  private openRequests(): void {
    UIManager.Instance.Open(ViewType.FriendApplyView);
    GameLogic.Modules.Guide.checkUINextStep(RequestGuide.id, RequestGuide.openRequests);
  }
}
