/*
 * Fills one row of a task list from a task record: the text with its count, the rewards, and a
 * button whose state follows the task's status. The owner of the list calls setData, which looks
 * up the config row, wires the button's two callbacks and then draws. Subclasses supply the jump
 * entry and the colour of a reached count, while the owner decides what a claim does.
 */
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import type { JumpStartID } from '@/core/jump/Jump';
import { type Color, Component, type RichText } from '@/engine';
import type { RewardRow } from '@/game/items/RewardRow';
import type { FlySource } from '@/game/items/ShowReward';
import type { ClaimButton, ClaimState } from '@/widgets/ClaimButton';
import { showTaskRewards } from './showTaskRewards';
import type { TaskSvrData } from './Task_Model';
import { TaskStatus } from './taskApi';

const CLAIM_STATES: Readonly<Record<TaskStatus, ClaimState>> = {
  [TaskStatus.Running]: 'go',
  [TaskStatus.Claimable]: 'claim',
  [TaskStatus.Claimed]: 'claimed',
};
const RUNNING_COLOR = '#DA5A57';

export interface TaskRowParts {
  readonly descLab: RichText;
  readonly rewards: RewardRow;
  readonly claim: ClaimButton;
}

/** One task of a list: its text and count, its rewards, and the button that its status calls for. */
export abstract class TaskRowBase extends Component<TaskRowParts> {
  readonly getBtn = this.parts.claim.claimBtn;
  /** Where the rewards fly from. */
  flySources: FlySource[] = [];

  protected abstract readonly jumpEntry: JumpStartID;
  /** Of the count, once the target is reached. */
  protected abstract readonly doneColor: Color;

  setData(data: TaskSvrData, onClaim: () => void): void {
    const { rewards, claim } = this.parts;
    const task = CJTable.Instance.Config_task_map.get(data.taskId);
    this.flySources = showTaskRewards(rewards, task);
    claim.onGo = () => GameLogic.Modules.Jumpto.TaskJumpTo(this.jumpEntry, data.taskId);
    // The status is worked out at the tap, not when the row is filled, so a record that was
    // claimed in between no longer calls onClaim.
    claim.onClaim = () => data.status === TaskStatus.Claimable && onClaim();
    // Has to come before the check below, which reads the button state that this call sets.
    this.updateView(data, tlan(task?.desc ?? ''));
    // Such as logging in on so many days.
    if (claim.state === 'go' && !task?.jump) claim.state = 'locked';
  }

  private updateView({ curCnt, needCnt, status }: TaskSvrData, description: string): void {
    const color = status === TaskStatus.Running ? RUNNING_COLOR : this.doneColor;
    // The count is capped at the target, so 7 of 5 reads 5/5.
    this.parts.descLab.text = `${description}（<color=${color}>${Math.min(curCnt, needCnt)}</color>/${needCnt}）`;
    this.parts.claim.state = CLAIM_STATES[status];
  }
}
