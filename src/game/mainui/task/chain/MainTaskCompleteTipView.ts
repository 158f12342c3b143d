/*
 * Shows the main task strip for a few seconds and then closes itself. On entering, it fills the
 * strip from the current task, slides it in, waits and slides it out. A tap opens the main task
 * view and ends the tip at once.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { tween } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { MainView_mainTask } from './MainView_mainTask';

/**
 * Further left than the strip is wide (390).
 */
const HIDDEN_X = -400;
const SLIDE_SECONDS = 0.5;
const STAY_SECONDS = 3;

/** Slides in over an open view to say that the main task is done. */
export class MainTaskCompleteTipView extends UIViewBase<
  { readonly mainTask: MainView_mainTask },
  ViewType.MainTaskCompleteTipView
> {
  override OnEnterStart(): void {
    this.parts.mainTask.taskNode.RegisterClickFunction(this.clickThis, this);
    listen(this, EventID.CLOSE_VIEW, this.changeOpenViews);
    this.starTween();
  }

  private starTween(): void {
    const { mainTask } = this.parts;
    mainTask.updateData();
    // The strip is put at its hidden place before the tween starts. The run takes 0.5 + 3 + 0.5 =
    // 4 seconds.
    tween(mainTask.taskNode.node.set({ x: HIDDEN_X }))
      .to(SLIDE_SECONDS, { x: 0 }, { easing: 'sineInOut' })
      .delay(STAY_SECONDS)
      .to(SLIDE_SECONDS, { x: HIDDEN_X }, { easing: 'sineInOut' })
      .call(() => this.SelfClose())
      .start();
  }

  private clickThis(): void {
    UIManager.Instance.Open(ViewType.MainTaskView);
    this.SelfClose();
  }

  private changeOpenViews(): void {
    // Ends the tip early once no other view is open.
    if (!UIManager.Instance.HasViewOpendBeside(ViewType.MainTaskCompleteTipView)) this.SelfClose();
  }
}
