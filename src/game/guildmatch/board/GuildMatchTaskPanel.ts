/*
 * Draws the guild's task board, or a tip in its place, by the match status that GuildMatchManager
 * reports. `updateView` picks the side and, where the status has an end time, starts a countdown;
 * only while the guild competes does it fill the list and the number of tasks left. After that, a
 * GUILD_MATCH_ITEM_CHANGE_TASK_INFO event redraws both, and a new choice in the drop-down redraws
 * the list alone. The panel keeps no match data of its own: tasks, counts and phase times are read
 * from the manager at each draw.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { formatTimespan, wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { SECONDS_PER_DAY } from '@/base/time';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Node, type RichText, type VirtualList } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { CountdownLabel } from '@/widgets/CountdownLabel';
import type { DropDownComponents } from '@/widgets/DropDownComponents';
import { GuildMatch_RedPoint } from '../GuildMatch_RedPoint';
import type { GuildMatch_svrMatchItemData } from '../GuildMatch_svrMatchItemData';
import { ANY_GRADE, GuildMatchManager, MatchStatus } from '../GuildMatchManager';
import type { GuildMatchTaskItem } from './GuildMatchTaskItem';

export const NOT_STARTED_TEXT = '竞赛尚未开启';

const GRADES = [1, 2, 3, 4, 5, 6];

/**
 * Holds the statuses whose tip is a fixed text. Competing and Announced show a countdown and are
 * handled before the lookup in `updateView`, so they have no entry here.
 */
const TIPS = {
  [MatchStatus.GuildIsOut]: '您的商会未参与本期活动',
  [MatchStatus.JoinedLate]: '竞赛开始后再加入的玩家\n无法参与竞赛',
  [MatchStatus.Settling]: '结算中...',
};

export interface TaskPanelParts {
  readonly taskNode: Node;
  readonly countdownLab: CountdownLabel;
  readonly oddTaskLab: RichText;
  readonly dropDown: DropDownComponents<number>;
  readonly list: VirtualList<GuildMatchTaskItem>;
  /** Shown in place of `taskNode` to a player who cannot take part. */
  readonly tipNode: Node;
  readonly tipDescLab: CountdownLabel;
}

/** The guild's task board. When the phase that it counts down ends, it closes the screen. */
export class GuildMatchTaskPanel extends Component<TaskPanelParts> {
  override onLoad(): void {
    // Each `modelData` is the value that `changeTaskList` passes to the manager unchanged:
    // ANY_GRADE for the first choice, the grade number for the others.
    const choices = [
      { showString: localize('全部'), modelData: ANY_GRADE },
      ...GRADES.map((grade) => ({ showString: wlan(localize('{0}星'), grade), modelData: grade })),
    ];
    this.parts.dropDown.InitDropDown(choices, this.changeTaskList, this);
    listen(this, EventID.GUILD_MATCH_ITEM_CHANGE_TASK_INFO, this.itemChangeDataFun);
  }

  updateView(): void {
    const { taskNode, tipNode, tipDescLab, countdownLab } = this.parts;
    const status = GuildMatchManager.Instance.matchStatus;
    // Exactly one of the two nodes is active from here on. While the status is undefined that is
    // the tip, with whatever text it already has.
    taskNode.active = status === MatchStatus.Competing;
    tipNode.active = !taskNode.active;
    if (status === MatchStatus.Competing) {
      this.changeTaskList();
      countDown(countdownLab, 'during', '{0} 后结束');
      this.changeOddTaskLab();
    } else if (status === MatchStatus.Announced) {
      countDown(tipDescLab, 'advance', '竞赛将于<color=#53bb4b>{0}</color>\n后开启');
    } else if (status !== undefined) {
      tipDescLab.stop(localize(TIPS[status]));
    }
  }

  private changeTaskList(): void {
    const sortType = this.parts.dropDown.CurrentSeleteModel?.modelData ?? ANY_GRADE;
    this.parts.list.show(GuildMatchManager.Instance.sortType_taskArr(sortType), OnCell);
  }

  /** A change can move rows, so the whole list is drawn again. */
  private itemChangeDataFun(): void {
    GuildMatchManager.Instance.matchData?.sortTaskList();
    this.changeTaskList();
    this.changeOddTaskLab();
  }

  private changeOddTaskLab(): void {
    // Match data that has not arrived counts as 0 left and shows in red. With 2 left of 5, the
    // line ends in a green 2 followed by /5.
    const left = GuildMatchManager.Instance.matchData?.oddTaskCnt ?? 0;
    const most = GameLogic.Modules.Global.getNeirong1ByIdKey(Global_Const.competition_receive_task_cnt);
    const color = left === 0 ? '#FF0000' : '#69C83A';
    this.parts.oddTaskLab.text = `${localize('可完成任务数：')}<color=${color}>${left}</color>/${most}`;
  }
}

/**
 * The badge gets its task id before `check`, so that it judges the task now in the row and not the
 * one that the row showed before.
 */
function OnCell(row: GuildMatchTaskItem, task: GuildMatch_svrMatchItemData): void {
  const badge = row.getComponent(GuildMatch_RedPoint);
  row.setData(task);
  badge?.SetTaskId(task.taskId);
  badge?.check();
}

/**
 * Counts to the second entry of the phase's pair. Without activity data it only floats a message
 * and leaves the label as it was.
 */
function countDown(label: CountdownLabel, phase: 'advance' | 'during', wording: string): void {
  const activity = GuildMatchManager.Instance.activityData;
  if (!activity) {
    TipsUtil.ShowFloat(localize('无活动数据'));
    return;
  }
  label.countTo(activity[phase][1], {
    // With 90,000 seconds left the pattern with days applies; with 3,600 left `formatTimespan`
    // uses its default.
    format: (left) =>
      wlan(localize(wording), formatTimespan(left, left >= SECONDS_PER_DAY ? 'dd天HH:mm:ss' : undefined)),
    onEnd: () => UIManager.Instance.CloseView(ViewType.GuildMatchView),
  });
}
