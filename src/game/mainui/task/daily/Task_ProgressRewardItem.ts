/*
 * Adds the daily look to a milestone box: an animation while the box can be claimed, and a badge
 * of its own. Setting the row passes it on to the badge, every refresh brings animation and badge
 * in line with the status, and a claim makes the task manager check the daily progress badge
 * again.
 */
import type { CJ_progress_reward } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { BoxStatus, MilestoneBox, type MilestoneBoxParts } from '@/game/items/milestones/MilestoneBox';
import type { SimpleAnim } from '@/widgets/SimpleAnim';
import type { Task_RedPoint } from '../Task_RedPoint';

const OPEN_ME = 'meirirenwu';

export interface DailyBoxParts extends MilestoneBoxParts {
  /** Plays in the box's place while it can be claimed. */
  readonly anim: SimpleAnim;
  readonly badge: Task_RedPoint;
}

/** A box of the daily activity bar. */
export class Task_ProgressRewardItem extends MilestoneBox<DailyBoxParts> {
  protected get claimedTargets(): number[] {
    return GameLogic.Modules.taskManager.taskGetProRewardArr;
  }

  override setPW(row: CJ_progress_reward): void {
    super.setPW(row);
    this.parts.badge.SetProgressID(row);
  }

  protected override refreshView(): void {
    super.refreshView();
    const { anim, badge } = this.parts;
    // Cleared on every refresh, so a box that has just been claimed doesn't go on playing.
    anim.ClearAnim();
    if (this.status === BoxStatus.Claimable) anim.LoadSpine(OPEN_ME, undefined, true);
    // The badge is checked here too, since a change of status doesn't pass through setPW.
    badge.check();
  }

  protected override onClaimed(): void {
    GameLogic.Modules.taskManager.CheckTaskRedPoint(RedDotType.dailyprogress);
  }
}
