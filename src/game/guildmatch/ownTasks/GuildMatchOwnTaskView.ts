/*
 * Lists the player's own tasks and claims their rewards. Loading and claiming both go through
 * GuildMatchManager, whose callback leads to `updateView`, which reads the manager's task list
 * afresh.
 */
import { reloadOnNews } from '@/base/EventMgr';
import { RedDotType } from '@/core/redpoint/redPointApi';
import type { VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { GuildMatchManager } from '../GuildMatchManager';
import type { GuildMatchOwnTaskItem } from './GuildMatchOwnTaskItem';

/** The tasks that every member has for themselves in each competition. */
export class GuildMatchOwnTaskView extends UIViewBase<
  { readonly list: VirtualList<GuildMatchOwnTaskItem> },
  ViewType.GuildMatchOwnTaskView
> {
  override OnEnterStart(): void {
    reloadOnNews(this, this.load, RedDotType.guildCompetition);
    this.load();
  }

  private load(): void {
    GuildMatchManager.Instance.reqSelfTask(() => this.updateView());
  }

  private updateView(): void {
    // A reply can come after the dialog has closed.
    if (!this.isValid) return;
    const tasks = GuildMatchManager.Instance.selfTaskSvrData?.taskList ?? [];
    // Each draw gives the row a new claim action, so a row used again claims the task that it now
    // shows.
    this.parts.list.show(tasks, (row, task) => row.setData(task, () => this.getReward(task.id)));
  }

  private getReward(id: number): void {
    GuildMatchManager.Instance.reqSelfTaskReward(id, () => this.updateView());
  }
}
