/*
 * Shows the waiting friend requests and lets the player answer them all at once. Opening the
 * dialog, or news of a request, runs `load`, which has the manager fetch the list; `refresh` then
 * draws from the manager's state and not from the reply. The events about answers and the block
 * list run `refresh` alone, without another fetch.
 */
import { EventID } from '@/base/EventID';
import { listen, reloadOnNews } from '@/base/EventMgr';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import type { Label, Node, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { RequestGuide } from '../friendGuides';
import type { FriendApplyItem } from './FriendApplyItem';

export interface FriendApplyViewParts {
  readonly list: VirtualList<FriendApplyItem>;
  readonly nobody: Node;
  readonly cntLab: Label;
  readonly btn_allok: SimpleButton;
  readonly btn_allno: SimpleButton;
}

/** The friend requests that wait for an answer. */
export class FriendApplyView extends UIViewBase<FriendApplyViewParts, ViewType.FriendApplyView> {
  override OnEnterStart(): void {
    this.parts.btn_allok.RegisterClickFunction(() => answerAll('agreeApply'), this);
    this.parts.btn_allno.RegisterClickFunction(() => answerAll('refuseApply'), this);
    listen(this, EventID.FRIEND_AGREE_OR_REFUSE_APPLY, this.refresh);
    listen(this, EventID.FRIEND_ADD_BLACK_LIST, this.refresh);
    reloadOnNews(this, this.load, RedDotType.friendApply);
  }

  override OnEnterDone(): void {
    this.load();
  }

  private load(): void {
    // Without a reply the screen stays as it was, and a dialog closed during the wait is not
    // drawn.
    void GameLogic.Modules.friendManager.reqApplyList().then((reply) => reply && this.isValid && this.refresh());
  }

  private refresh(): void {
    const { list, nobody, cntLab, btn_allok, btn_allno } = this.parts;
    const { friendManager, Guide } = GameLogic.Modules;
    const { applyDataArr, applyCnt, maxApplyCnt } = friendManager;
    // The answer to an acceptance may have been lost.
    if (applyCnt < list.count) Guide.checkUINextStep(RequestGuide.id, RequestGuide.accept);
    // Has to follow the check above, which compares with the rows of the last drawing: 3 rows on
    // show and 2 requests left move the tutorial on.
    list.show(
      applyDataArr,
      (row, asker, index) => {
        row.setData(asker);
        // The tutorial points at the accept button of the first row only.
        if (index === 0) Guide.addUICatch(RequestGuide.id, [RequestGuide.accept], row.acceptButton);
      },
      'userId',
    );
    nobody.active = applyCnt === 0;
    // The prefab leaves both buttons grey, so this is also what first enables them.
    btn_allok.SetEnableWithGray(applyCnt > 0);
    btn_allno.SetEnableWithGray(applyCnt > 0);
    cntLab.text = tlan('申请数量：{0}/{1}', applyCnt, maxApplyCnt);
  }
}

function answerAll(answer: 'agreeApply' | 'refuseApply'): void {
  const { friendManager } = GameLogic.Modules;
  // Read from the manager at the click, not from the rows as drawn.
  const askerIds = friendManager.applyDataArr.map(({ userId }) => userId);
  if (askerIds.length > 0) friendManager[answer](askerIds);
}
