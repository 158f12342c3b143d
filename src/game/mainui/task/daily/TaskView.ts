/*
 * Runs the task page: it asks the server for the achievements, builds one tab for each achievement
 * group plus the daily one, and switches between the daily panel and the achievement list. The
 * first successful reply builds the tabs; later ones, set off by news or a reload, only refresh
 * the achievement list. `currTogId` ties this together, since it tells whether tabs exist yet and
 * which group the list shows. Claiming a reward goes through the task manager and ends in a redraw
 * of the same list.
 */
import { reloadOnNews } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import type { Node, ScrollView, VirtualList } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import type { FlySource } from '@/game/items/ShowReward';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { showInRow } from '@/widgets/showInRow';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { MenuGuide } from '../../menu/menuGuides';
import type { TaskSvrData } from '../Task_Model';
import { DAILY_TAB, type Task_RedPoint } from '../Task_RedPoint';
import { ACHIEVEMENT_PAGE, FIRST_ACHIEVEMENT_TAB } from '../TaskManager';
import type { Task_Item } from './Task_Item';
import type { TaskDailyPanel } from './TaskDailyPanel';

/** The tutorial's step that selects the achievement tab. */
const ACHIEVEMENT_STEP = 5;
/**
 * Marks that no tab has been selected yet, which OnEnterDone takes as the sign that the tabs must
 * still be built.
 */
const NO_TAB = -1;

export interface TaskTab {
  readonly node: Node;
  readonly toggle: SimpleToggle<number>;
  readonly selectedPicture: UIView_cdn_res;
  readonly unselectedPicture: UIView_cdn_res;
  readonly badge: Task_RedPoint;
}

export interface TaskViewParts {
  readonly dailyTitleImg: Node;
  readonly successTitleImg: Node;
  readonly dailyPanel: TaskDailyPanel;
  readonly successList: VirtualList<Task_Item>;
  /** Its content is the group of the tabs. */
  readonly togList: ScrollView;
  readonly oriTog: () => TaskTab;
  readonly helpBtn: SimpleButton;
}

/** The daily tasks and the achievements, behind tabs. */
export class TaskView extends UIViewBase<TaskViewParts, ViewType.TaskView> {
  private currTogId = NO_TAB;

  override OnEnterStart(): void {
    this.parts.helpBtn.RegisterClickFunction(this.helpBtnClick, this);
    // News runs OnEnterDone again, so that method has to cope with both a first build and a
    // refresh.
    reloadOnNews(this, this.OnEnterDone, RedDotType.achieveTask);
  }

  override OnEnterDone(): void {
    void GameLogic.Modules.taskManager.successTaskInfo(ACHIEVEMENT_PAGE).then((reply) => {
      // The view may have closed while the request was under way, so its nodes are touched only if
      // it is still valid. A failed request leaves the page as it was.
      if (!reply || !this.isValid) return;
      if (this.currTogId === NO_TAB) this.buildTabs();
      else if (this.currTogId !== DAILY_TAB) this.changeSuccessList();
    });
  }

  private buildTabs(): void {
    const { Guide, taskManager } = GameLogic.Modules;
    const { togList, oriTog } = this.parts;
    // The reversal puts the daily tab last: group keys 1, 2, 3 give 3, 2, 1, daily. It is
    // therefore also the last tab to be set up, after the others are in the strip.
    const tabIds = [DAILY_TAB, ...taskManager.togSuccessSvrDic.keys()].reverse();
    for (const tabId of tabIds) {
      const cell = oriTog();
      togList.content.addChild(cell.node);
      this.OnTogCell(cell, tabId);
      if (tabId === FIRST_ACHIEVEMENT_TAB) Guide.addUICatch(MenuGuide.Task, [ACHIEVEMENT_STEP], cell.node);
    }
    // A guide lets nobody scroll to the tab that it asks for.
    const wanted = Guide.isGuideRuning ? FIRST_ACHIEVEMENT_TAB : DAILY_TAB;
    // Both the index and the count refer to the reversed order, so with three groups the daily tab
    // is index 3 of 4.
    showInRow(togList, tabIds.indexOf(wanted), tabIds.length);
  }

  private OnTogCell({ toggle, selectedPicture, unselectedPicture, badge }: TaskTab, tabId: number): void {
    const row = CJTable.Instance.Config_task_toggle_map.get(tabId);
    // The id and the callback are set before `isCheck` below, because checking the daily tab has
    // to reach onSelTog with its id.
    toggle.setData(tabId);
    toggle.RegisterToggleFunction(this.onSelTog, this);
    // A tab without a row in the toggle table gets the daily caption.
    toggle.SetLabal(row ? tlan(row.name) : localize('每日任务'));
    badge.SetRedID(tabId);
    if (tabId === DAILY_TAB) {
      toggle.isCheck = true;
      return;
    }
    // Group 3, for example, uses `taskview/3_1` when selected and `taskview/3` otherwise. The
    // daily tab has returned above and keeps the pictures from the prefab.
    void selectedPicture.SetResURL(`taskview/${tabId}_1`);
    void unselectedPicture.SetResURL(`taskview/${tabId}`);
  }

  private onSelTog(isChecked: boolean, tabId: number | null): void {
    // Toggles also report being switched off, and the selected tab may be reported again; neither
    // may rebuild the content.
    if (!isChecked || tabId === null || tabId === this.currTogId) return;
    const { dailyPanel, dailyTitleImg, successList, successTitleImg } = this.parts;
    const isDaily = tabId === DAILY_TAB;
    // Must be set before changeSuccessList, which looks up its rows by this id.
    this.currTogId = tabId;
    for (const part of [dailyPanel.node, dailyTitleImg]) part.active = isDaily;
    for (const part of [successList.node, successTitleImg]) part.active = !isDaily;
    if (isDaily) dailyPanel.updateView();
    else this.changeSuccessList();
  }

  /**
   * Shows the rows of the selected group, or an empty list if the manager has none. It runs on
   * selection, on refresh and after a claim, and each time it also reports the tutorial's
   * achievement step.
   */
  private changeSuccessList(): void {
    const { Guide, taskManager } = GameLogic.Modules;
    this.parts.successList.show(taskManager.togSuccessSvrDic.get(this.currTogId) ?? [], (cell, row) =>
      cell.setData(row, () => this.getReward(row, cell.flySources)),
    );
    Guide.checkUINextStep(MenuGuide.Task, ACHIEVEMENT_STEP);
  }

  private getReward(row: TaskSvrData, flySources: readonly FlySource[]): void {
    GameLogic.Modules.taskManager.successTaskReward(row, () => {
      if (!this.isValid) return;
      // The flight starts before the list is redrawn, because the redraw may give the source cells
      // to other rows.
      PropUtil.ShowRewardFly(flySources);
      this.changeSuccessList();
    });
  }

  private helpBtnClick(): void {
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.TaskView } });
  }
}
