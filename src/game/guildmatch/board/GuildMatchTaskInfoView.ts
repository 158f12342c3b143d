/*
 * Shows one board task and turns taps on its buttons into requests. The manager parses a reply
 * into the board's record before the callback runs, so the callbacks here just redraw or close.
 * Accepting and swapping keep the view open; handing in, or the end of the countdown, closes it
 * once the reply is there. Either way an event with the task goes out for the screens that list
 * it.
 */
import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { formatTimespan } from '@/base/functions';
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { JumpStartID } from '@/core/jump/Jump';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { director, type Node, type RichText } from '@/engine';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { CountdownLabel } from '@/widgets/CountdownLabel';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { BoardTaskStatus, type GuildMatch_svrMatchItemData } from '../GuildMatch_svrMatchItemData';
import { GuildMatchManager } from '../GuildMatchManager';
import type { GuildMatchTaskItem } from './GuildMatchTaskItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The board's own record, which the view's requests change in place. */
    [ViewType.GuildMatchTaskInfoView]: GuildMatch_svrMatchItemData;
  }
}

export interface TaskInfoParts {
  readonly taskItem: GuildMatchTaskItem;
  readonly timeLab: CountdownLabel;
  /** Says that the player's own task is under way. */
  readonly myNode: Node;
  /** A divider with all the buttons beneath it. */
  readonly lineImg: Node;
  readonly flushNode: Node;
  readonly icon: PropImgSimple;
  readonly flushLab: RichText;
  readonly flushBtn: SimpleButton;
  readonly acceptBtn: SimpleButton;
  readonly jumpBtn: SimpleButton;
  readonly getRewardBtn: SimpleButton;
}

/** One board task, and what its state allows: take it, go and do it, swap it for another, or hand it in. */
export class GuildMatchTaskInfoView extends UIViewBase<TaskInfoParts, ViewType.GuildMatchTaskInfoView> {
  private readonly match = GuildMatchManager.Instance;

  /** The board may have been fetched anew since the view was opened. */
  private get data(): GuildMatch_svrMatchItemData {
    const task = this.GetParam();
    // Looked up by position, since a swap changes the id. Without a board, or without that
    // position on it, the record the view was opened with is used.
    return this.match.matchData?.taskList.find(({ pos }) => pos === task.pos) ?? task;
  }

  override OnEnterStart(): void {
    const { flushBtn, acceptBtn, jumpBtn, getRewardBtn, icon } = this.parts;
    flushBtn.RegisterClickFunction(this.flushBtnClick, this);
    acceptBtn.RegisterClickFunction(this.acceptBtnClick, this);
    jumpBtn.RegisterClickFunction(this.jumpBtnClick, this);
    getRewardBtn.RegisterClickFunction(this.getRewardBtnClick, this);
    icon.SetPropID(this.match.flushCost?.itemId ?? 0);
    // reqMathInfo also resolves after a failure, so the redraw may show the old record. The view
    // can have closed in the meantime, hence the test.
    listen(this, EventID.CAUGHT_UP, () => void this.match.reqMathInfo().then(() => this.isValid && this.updateView()));
  }

  override OnEnterDone(): void {
    this.updateView();
  }

  override onUpdateData(): void {
    this.updateView();
  }

  private updateView(): void {
    const { parts, data } = this;
    const { status } = data;
    const isFree = status === BoardTaskStatus.Free;
    // isMe alone is not enough: it stays true after the player's take has run out. With 5 seconds
    // overdue, isMe holds but the status is Free, so the accept button appears and the swap button
    // does not.
    const isOwn = !isFree && data.isMe;
    parts.taskItem.setData(data);
    // setData must come first, as it shows the head of whoever holds the record. The &&= can hide
    // that head but not bring up one that setData left hidden.
    parts.taskItem.headNode.active &&= !isFree && !isOwn;
    parts.lineImg.active = isFree || isOwn;
    parts.acceptBtn.node.active = isFree;
    parts.myNode.active = isOwn;
    parts.flushNode.active = isOwn;
    // Some tasks have no place to go to; without a jump in the task's row the button stays hidden.
    const hasPlace = Boolean(CJTable.Instance.Config_task_map.get(this.data.taskId)?.jump);
    parts.jumpBtn.node.active = isOwn && status === BoardTaskStatus.Running && hasPlace;
    parts.getRewardBtn.node.active = status === BoardTaskStatus.Claimable;
    // A free task shows the full time it would allow. A taken one counts down to its deadline,
    // then fetches the position again.
    if (isFree) parts.timeLab.stop(formatTimespan(data.cfg?.taskTimes ?? 0));
    else parts.timeLab.countTo(data.limitedTime, { onEnd: () => this.reqNewData() });
    this.changeFlushLab();
  }

  private changeFlushLab(): void {
    const { Bag } = GameLogic.Modules;
    const cost = this.match.flushCost;
    if (!cost) return;
    const color = Bag.checkIsEnough(cost.itemId, cost.count) ? '#4EA15A' : '#c97d2b';
    // The cost comes first and the amount owned second: a cost of 2 with 5 in the bag reads 2/5,
    // with the colour on the 2.
    this.parts.flushLab.text = `<color=${color}>${cost.count}</color>/${Bag.getCountByItem(cost.itemId)}`;
  }

  private acceptBtnClick(): void {
    const { match } = this;
    // Without matchData the remaining count is taken as 0, so nothing is requested. The limit is
    // tested before the task already taken, and decides which message appears when both apply.
    if ((match.matchData?.oddTaskCnt ?? 0) <= 0) TipsUtil.ShowFloat(localize('可完成任务次数已达上限'));
    else if (match.ownIsTasking) TipsUtil.ShowFloat(localize('已领取其它任务'));
    else match.reqAcceptTask(this.data, () => this.showChange());
  }

  private flushBtnClick(): void {
    const cost = this.match.flushCost;
    // With no cost configured the request goes out without this test.
    if (cost && !PropUtil.canPay(cost)) return;
    this.match.reqRefreshTask(this.data, () => {
      // The second half of a double tap would pay to swap the new task, too.
      director.touches.renew(this.node);
      this.showChange();
    });
  }

  private getRewardBtnClick(): void {
    this.match.reqSubmitTask(this.data, () => this.closeAfterChange());
  }

  private jumpBtnClick(): void {
    GameLogic.Modules.Jumpto.TaskJumpTo(JumpStartID.GuildMatch_jump, this.data.taskId);
  }

  private reqNewData(): void {
    this.match.reqTaskByPos(this.data.pos, () => this.closeAfterChange());
  }

  private showChange(): void {
    // The reply may arrive after the view has closed. The redraw is skipped then, but the event
    // still goes out, because the list needs the change either way.
    if (this.isValid) this.updateView();
    this.dispatchEventToList();
  }

  private closeAfterChange(): void {
    this.dispatchEventToList();
    if (this.isValid) this.SelfClose();
  }

  private dispatchEventToList(): void {
    EventMgr.emit(EventID.GUILD_MATCH_ITEM_CHANGE_TASK_INFO, { Params1: this.data });
  }
}
