/*
 * Shows the current main task within its chapter and lets the player jump to it or claim it.
 * changeView joins taskManager.mainTaskInfo with three config tables, on entering and after pushes
 * that concern the step on show. The reply to a claim starts the reward flight, announces the
 * change, closes the view and leads on to the step's story.
 */
import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import type { CJ_taskmain } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { JumpStartID } from '@/core/jump/Jump';
import type { Label, Node, ProgressBar, RichText } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { RewardRow } from '@/game/items/RewardRow';
import type { FlySource } from '@/game/items/ShowReward';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { numberToChinese } from '@/widgets/NumUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showTaskRewards } from '../showTaskRewards';
import { TaskStatus } from '../taskApi';
import { chapterProgress, Milestone } from './chapterProgress';

/** The steps whose rewards are shown once more, in the panel, after their story. */
const STEPS_WITH_REWARD_PANEL = [6, 7];

export interface MainTaskViewParts {
  readonly chapterTitleLab: Label;
  readonly chapterDescLab: Label;
  readonly taskDescLab: RichText;
  readonly bar: ProgressBar;
  readonly percentLab: Label;
  /** The marker of the next milestone; a sibling of the bar. */
  readonly specialNode: Node;
  readonly rewardNode: Prop_TotalItem;
  readonly storyImgNode: Node;
  readonly proLab: Label;
  readonly rewardContent: RewardRow;
  readonly jumpBtn: SimpleButton;
  readonly getBtn: SimpleButton;
}

/** The current step of the main chain within its chapter. It closes with the claim. */
export class MainTaskView extends UIViewBase<MainTaskViewParts, ViewType.MainTaskView> {
  /**
   * Refilled by changeView and read when the reply to a claim arrives, so it must still belong to
   * the claimed step by then.
   */
  private flySources: FlySource[] = [];
  /**
   * The id of the step drawn last, by which followProgress tells news of this step from the
   * arrival of the next.
   */
  private shownStep = 0;

  override OnEnterStart(): void {
    this.parts.jumpBtn.RegisterClickFunction(this.jumpBtnClick, this);
    this.parts.getBtn.RegisterClickFunction(this.getReward, this);
    listen(this, EventID.MAIN_TASK_PUSH_CHANGE, this.followProgress);
    this.changeView();
  }

  /** The next step may be pushed while a claim is on its way, whose rewards are still to fly from here. */
  private followProgress(): void {
    // With step 5 on show, a push for step 5 redraws the view, while one for step 6 leaves it and
    // its flySources alone.
    if (GameLogic.Modules.taskManager.mainTaskInfo?.id === this.shownStep) this.changeView();
  }

  private changeView(): void {
    const { Config_taskmain_map, Config_task_map, Config_taskmainchapter_map } = CJTable.Instance;
    const record = GameLogic.Modules.taskManager.mainTaskInfo;
    const step = record && Config_taskmain_map.get(record.id);
    const task = step && Config_task_map.get(step.taskid);
    const chapter = step && Config_taskmainchapter_map.get(step.chapterid);
    // If the record or one of its config rows is missing, nothing on the view changes.
    if (!record || !step || !task || !chapter) return;
    this.shownStep = step.id;

    const { chapterTitleLab, chapterDescLab, rewardContent, taskDescLab, jumpBtn, getBtn } = this.parts;
    const { curCnt, needCnt, status } = record;
    // Caps the count at the target, so 12 of 10 reads 10/10.
    const count = Math.min(curCnt, needCnt);
    const chapterNumber = wlan(localize('第{0}章'), numberToChinese(step.chapterid));
    chapterTitleLab.text = `${chapterNumber}：${tlan(chapter.chaptername)}`;
    chapterDescLab.text = tlan(chapter.chapterdesc);
    this.flySources = showTaskRewards(rewardContent, task);
    taskDescLab.text = `${tlan(task.desc)}(${status === TaskStatus.Running ? PropUtil.RedString(count) : count}/${needCnt})`;
    this.changePro(step, status);
    // A claimed task shows neither button.
    jumpBtn.node.active = status === TaskStatus.Running;
    getBtn.node.active = status === TaskStatus.Claimable;
  }

  /**
   * Draws the chapter's bar and sets the marker to the next milestone, as a picture, a count and a
   * position.
   */
  private changePro(current: CJ_taskmain, status: TaskStatus): void {
    const { bar, percentLab, specialNode, rewardNode, storyImgNode, proLab } = this.parts;
    const steps = CJTable.Instance.Config_taskmain_map.values();
    // The current step is looked up by identity, so it has to be one of the objects in this list
    // and not a copy. Its chapter then has at least one step, which keeps the divisions below from
    // dividing by zero.
    const { done, length, milestone } = chapterProgress(steps, current, status === TaskStatus.Claimed);
    bar.progress = done / length;
    // Rounded down, so that 100% appears only when the whole chapter is done: 7 of 8 reads 87%.
    percentLab.text = `${Math.floor((done * 100) / length)}%`;
    specialNode.active = milestone !== undefined;
    // With no milestone ahead in this chapter the marker is hidden, and its content needs no
    // update.
    if (!milestone) return;

    const { step, place } = milestone;
    // Null for a story milestone, which makes the scroll show in place of the item.
    const reward = step.rewardtype === Milestone.Reward ? PropUtil.GetPropCount_ByString(step.reward) : null;
    if (reward) rewardNode.SetPropCount_model(reward);
    rewardNode.node.active = reward !== null;
    storyImgNode.active = reward === null;
    proLab.text = `${done}/${place}`;
    // Measured from the bar's left end: place 2 of 8 on a bar 500 wide lies 125 along.
    specialNode.x = bar.node.x + bar.node.bounds.x + Math.floor((place / length) * bar.node.width);
  }

  private jumpBtnClick(): void {
    const { Jumpto, taskManager } = GameLogic.Modules;
    // The jump takes the id of the task, not that of the step in the main chain.
    if (taskManager.mainTaskInfo) Jumpto.TaskJumpTo(JumpStartID.MainTask, taskManager.mainTaskInfo.taskId);
  }

  /** All but the flight happens also when the view was closed before the reply came. */
  private getReward(): void {
    GameLogic.Modules.taskManager.mainTaskReward((claimedId, deltaItems) => {
      // Once the view is gone there is nothing for the rewards to fly from.
      const hasFlight = this.isValid && this.flySources.length > 0;
      // Uses the id from the reply, because mainTaskInfo may already hold the next step.
      const playStory = () => playStoryOf(claimedId, deltaItems);
      // The story is handed to the flight if there is one, and otherwise played as the last step
      // below, so only one of the two paths starts it.
      if (hasFlight) PropUtil.ShowRewardFly(this.flySources, playStory);
      GameLogic.Modules.Jumpto.TaskCompleteJumpTo(claimedId);
      // Makes the main screen's tip check the task again.
      EventMgr.emit(EventID.MAIN_TASK_CHANGE, { Params1: claimedId });
      this.SelfClose();
      if (!hasFlight) playStory();
    });
  }
}

function playStoryOf(stepId: number, deltaItems: string[]): void {
  // Falls back to 0 when the step has no config row.
  const storyId = CJTable.Instance.Config_taskmain_map.get(stepId)?.storyid ?? 0;
  if (STEPS_WITH_REWARD_PANEL.includes(stepId)) ActionCtrl.Instance.PlayDialogueWithRewards(storyId, deltaItems);
  else ActionCtrl.Instance.PlayDialogue(storyId);
}
