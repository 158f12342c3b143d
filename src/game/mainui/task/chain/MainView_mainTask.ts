/*
 * Draws the current main task from taskManager.mainTaskInfo, either as the main screen's tip or as
 * the strip in MainTaskCompleteTipView. As the tip it listens to events that refresh, hide or
 * reveal it; as the strip it stays passive and its view calls updateData. Two ways of hiding are
 * kept apart: the active flag tells whether a main task is under way, and the opacity makes room
 * for the strip while that one is shown.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type RichText } from '@/engine';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleAnim } from '@/widgets/SimpleAnim';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { TaskStatus } from '../taskApi';

const HIGHLIGHT = 'texiaozhiying';
const OPAQUE = 255;

export interface MainTaskTipParts {
  readonly taskNode: SimpleButton;
  readonly icon: PropImgSimple;
  readonly txtName: Label;
  readonly txtNum: RichText;
  /** The highlight of a finished task. Only the main screen's tip has one. */
  readonly mainAnim?: SimpleAnim;
  /** Only the main screen's tip follows the task and takes taps. */
  readonly isMainView: boolean;
}

/** The current main task in short: picture, name and progress. */
export class MainView_mainTask extends Component<MainTaskTipParts> {
  readonly taskNode = this.parts.taskNode;

  override onLoad(): void {
    // The strip stops here, since its view registers its own click function on the same button.
    if (!this.parts.isMainView) return;
    this.taskNode.RegisterClickFunction(this.clickThis, this);
    listen(this, EventID.MAIN_TASK_CHANGE, this.checkTask);
    listen(this, EventID.MAIN_TASK_PUSH_CHANGE, this.OnMsgMainTask);
    listen(this, EventID.CLOSE_VIEW, this.OnChangeView_EventCallBack);
    // Closing all views at once posts no CLOSE_VIEW, and would leave the tip invisible.
    listen(this, EventID.MAINTASK_WEAKGUIDE_CHECK, this.OnChangeView_EventCallBack);
  }

  checkTask(): void {
    const { isMainTaskIng } = GameLogic.Modules.taskManager;
    this.node.active = isMainTaskIng;
    if (isMainTaskIng) this.updateData();
  }

  updateData(): void {
    const record = GameLogic.Modules.taskManager.mainTaskInfo;
    if (!record) return;
    const { icon, txtName, txtNum, mainAnim } = this.parts;
    const { Config_taskmain_map, Config_task_map } = CJTable.Instance;
    const { id, taskId, curCnt, needCnt, status } = record;
    // A step without a config row or an icon gives the prop id 0.
    icon.SetPropID(Config_taskmain_map.get(id)?.icon[0]?.int(0) ?? 0);
    txtName.text = tlan(Config_task_map.get(taskId)?.name ?? '');
    if (status === TaskStatus.Running) txtNum.text = `<color=#ee6969>${curCnt}</color>/${needCnt}`;
    if (status === TaskStatus.Claimable) txtNum.text = `<color=#40b638>${localize('已完成')}</color>`;
    // Cleared on each update, so that the highlight of a finished task does not stay on when the
    // next one is drawn.
    mainAnim?.ClearAnim();
    if (status === TaskStatus.Claimable) mainAnim?.LoadSpine(HIGHLIGHT, undefined, true);
  }

  private OnMsgMainTask(): void {
    const views = UIManager.Instance;
    // The strip is needed only when a view is open; otherwise the tip itself shows the finished
    // task.
    if (GameLogic.Modules.taskManager.mainTaskInfo?.status === TaskStatus.Claimable && views.HasViewOpend) {
      views.Open(ViewType.MainTaskCompleteTipView);
      // Opacity is used because checkTask, called just below, sets the active flag again and would
      // undo hiding by that flag.
      this.taskNode.node.opacity = 0;
    }
    this.checkTask();
  }

  private OnChangeView_EventCallBack(): void {
    // Other views may close while the strip is still showing, and the tip then stays invisible
    // until a later event finds the strip closed.
    if (!UIManager.Instance.checkIsOpened(ViewType.MainTaskCompleteTipView)) this.taskNode.node.opacity = OPAQUE;
  }

  private clickThis(): void {
    UIManager.Instance.Open(ViewType.MainTaskView);
  }
}
