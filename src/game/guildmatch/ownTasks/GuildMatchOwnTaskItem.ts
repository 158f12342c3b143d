/*
 * Draws one personal task: its text with progress, its rewards, and either a claim button or the
 * tier that opens it. The caller supplies the task and the claim action, while the texts, rewards
 * and tier come from the config tables.
 */
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { Component, type Label, type RichText } from '@/engine';
import type { RewardRow } from '@/game/items/RewardRow';
import type { TaskSvrItemData_1 } from '@/game/mainui/task/Task_Model';
import { TaskStatus } from '@/game/mainui/task/taskApi';
import type { ClaimButton, ClaimState } from '@/widgets/ClaimButton';
import { GuildMatchManager } from '../GuildMatchManager';
import { GUILD_MATCH_LV } from '../guildmatchApi';

/**
 * Indexed by tier less COPPER: SILVER is 2, and 2 - 1 picks the second text.
 */
const TIER_LIMITS = ['青铜阶段开启', '白银阶段开启', '黄金阶段开启', '钻石阶段开启'];

const CLAIM_STATES: Readonly<Record<TaskStatus, ClaimState>> = {
  [TaskStatus.Running]: 'locked',
  [TaskStatus.Claimable]: 'claim',
  [TaskStatus.Claimed]: 'claimed',
};

export interface OwnTaskItemParts {
  readonly descLab: RichText;
  readonly list: RewardRow;
  readonly claim: ClaimButton;
  /** Shown in place of `claim` until the guild has reached the task's tier. */
  readonly limitLab: Label;
}

export class GuildMatchOwnTaskItem extends Component<OwnTaskItemParts> {
  setData({ id, taskId, curCnt, needCnt, status }: TaskSvrItemData_1, onClaim: () => void): void {
    const { descLab, list, claim, limitLab } = this.parts;
    const task = CJTable.Instance.Config_task_map.get(taskId);
    // Two ids are in play: `id` finds the tier in the guildSelfTask table, `taskId` finds the
    // description and reward in the task table.
    const tier = CJTable.Instance.Config_guildSelfTask_map.get(id)?.unlockValue ?? GUILD_MATCH_LV.NONE;
    const color = status === TaskStatus.Running ? '#c97d2b' : '#817462';
    const isOpen = GuildMatchManager.Instance.isSelfTaskOpen(id);
    descLab.text = `${tlan(task?.desc ?? '')}（<color=${color}>${curCnt}</color>/${needCnt}）`;
    list.show(task?.reward ?? []);
    limitLab.node.active = !isOpen;
    // A task without a tier gives index -1, which finds nothing and falls back to the empty text.
    limitLab.text = localize(TIER_LIMITS[tier - GUILD_MATCH_LV.COPPER] ?? '');
    claim.node.active = isOpen;
    claim.state = CLAIM_STATES[status];
    claim.onClaim = onClaim;
  }
}
