/*
 * Runs the seven-day page, where one day's tasks are shown at a time. The toggles stay disabled
 * until the first reply; then each day is marked open or locked and the manager's initial day is
 * selected. Later replies, caused by news, refresh bar, tabs and list but keep the selected day. A
 * day counts as locked as long as the manager has no task list for it, and `currDayNum` changes
 * only when an open day is chosen.
 */
import { EventID } from '@/base/EventID';
import { listen, reloadOnNews } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { Label, Node, Sprite, VirtualList } from '@/engine';
import type { MilestoneBar } from '@/game/items/milestones/MilestoneBar';
import type { ProgressRewardTip } from '@/game/items/ProgressRewardTip';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { TaskSvrData } from '../Task_Model';
import type { TaskManager } from '../TaskManager';
import type { SevenDay_RedPoint } from './SevenDay_RedPoint';
import type { SevenDayTaskItem } from './SevenDayTaskItem';

const NO_DAY = -1;
const LOCKED_CAPTION_COLOR = '#888888';

export interface DayTab {
  readonly toggle: SimpleToggle<number>;
  readonly picture: Sprite;
  readonly caption: Label;
  readonly badge: SevenDay_RedPoint;
}

export interface SevenDayTaskViewParts {
  readonly list: VirtualList<SevenDayTaskItem>;
  readonly rewardProgress: MilestoneBar;
  readonly rewardsTips: ProgressRewardTip;
  /** Days 1 to 7. */
  readonly togArr: readonly DayTab[];
}

/** The tasks of a newcomer's first week, a day at a time. A day is open once the server sends its tasks. */
export class SevenDayTaskView extends UIViewBase<SevenDayTaskViewParts, ViewType.SevenDayTaskView> {
  private currDayNum = NO_DAY;
  /**
   * Remembers the captions' own colours before InitView greys any, so that a day which opens later
   * gets its colour back.
   */
  private readonly captionColors = this.parts.togArr.map(({ caption }) => caption.color);

  private get tasks(): TaskManager {
    return GameLogic.Modules.taskManager;
  }

  override OnEnterStart(): void {
    listen(this, EventID.SHOW_PRO_REWARDONTIP, ({ Params1, Params2 }) => this.parts.rewardsTips.Show(Params1, Params2));
    for (const [index, { toggle }] of this.parts.togArr.entries()) {
      toggle.setData(index + 1);
      // No day can be chosen before the first reply, as every day would look locked.
      toggle.SetEnable(false);
      toggle.RegisterToggleFunction(this.onSelTog, this);
    }
  }

  override OnEnterDone(): void {
    reloadOnNews(this, this.load, RedDotType.sevenDayTask);
    this.load();
  }

  private load(): void {
    void this.tasks.sevenDayTaskInfo().then((reply) => {
      if (!reply || !this.isValid) return;
      this.parts.rewardProgress.InitRewards();
      this.InitView();
    });
  }

  private InitView(): void {
    for (const [index, { toggle, picture, caption, badge }] of this.parts.togArr.entries()) {
      const day = index + 1;
      // Locked days are enabled too, so that tapping one can explain that its time hasn't come.
      toggle.SetEnable(true);
      badge.SetDay(day);
      const isLocked = !this.tasks.SevenDayList(day);
      picture.grayscale = isLocked;
      caption.color = isLocked ? LOCKED_CAPTION_COLOR : (this.captionColors[index] ?? caption.color);
    }
    const first = this.toggleOf(this.tasks.sevenDayInitDay);
    // After the first selection a reply only redraws the rows, without scrolling, so news doesn't
    // throw the player back to the top.
    if (this.currDayNum !== NO_DAY) this.showList();
    else if (first) first.isCheck = true;
  }

  private onSelTog(isChecked: boolean, day: number | null): void {
    if (!isChecked || day === null || day === this.currDayNum) return;
    // By now the toggle has already switched, so a locked day has to be undone. With day 2
    // selected and a tap on locked day 5, 5 is switched off and 2 on again, while `currDayNum`
    // stays 2.
    if (this.tasks.SevenDayList(day)) {
      this.currDayNum = day;
      this.changeList();
      return;
    }
    TipsUtil.ShowFloat(localize('还没到时间，再等等~'));
    // Set silently, so that putting the toggles back doesn't call this method again.
    this.toggleOf(day)?.toggle.setSilently(false);
    this.toggleOf(this.currDayNum)?.toggle.setSilently(true);
  }

  /**
   * Used when a day is chosen or a reward claimed, where the list should start from the top;
   * showList alone keeps the position.
   */
  private changeList(): void {
    this.showList();
    this.parts.list.scrollTo(0);
  }

  private showList(): void {
    const { list } = this.parts;
    list.show(this.tasks.SevenDayList(this.currDayNum) ?? [], (cell, row) =>
      cell.setData(row, () => this.getReward(row, cell.getBtn.node)),
    );
  }

  private getReward(row: TaskSvrData, button: Node): void {
    this.tasks.sevenDayTaskReward(row, (deltaItems) => {
      if (!this.isValid) return;
      // The button's position is read before changeList, which scrolls the list and may refill its
      // cells.
      PropUtil.ShowRewardFly_ByUIpos(deltaItems, UIManager.Instance.Convert2UIViewPos(button));
      this.changeList();
    });
  }

  /**
   * Days count from 1 and the array from 0. `NO_DAY` leads to index -2 and so to undefined, which
   * callers handle.
   */
  private toggleOf(day: number): SimpleToggle<number> | undefined {
    return this.parts.togArr[day - 1]?.toggle;
  }
}
