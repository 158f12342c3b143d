/*
 * Builds the node tree of the task page: a daily panel with its milestone bar and list, an
 * achievement list, a banner for each, and a tab strip along the bottom. Both banners, the panel
 * and the list start hidden, and TaskView shows the pair that belongs to the selected tab. The
 * strip is created empty: the tab factory is handed over as `oriTog`, and TaskView calls it once
 * for each tab.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { DESIGN_WIDTH, node, prefab } from '@/engine';
import {
  BOX_SIZE,
  MILESTONE_BAR_HEIGHT,
  milestoneBar,
  milestoneFrame,
} from '@/game/items/milestones/milestones.prefab';
import { progressRewardTip } from '@/game/items/ProgressRewardTip.prefab';
import {
  at,
  box,
  claimedTick,
  dotOn,
  helpButton,
  hidden,
  page,
  picture,
  pin,
  space,
  surface,
  tab,
  tabStrip,
} from '@/widgets/kit';
import { simpleAnim } from '@/widgets/SimpleAnim.prefab';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { Task_RedPoint, TaskBadge } from '../Task_RedPoint';
import { taskBanner, taskList } from '../taskParts.prefab';
import { Task_Item } from './Task_Item';
import { Task_ProgressReward } from './Task_ProgressReward';
import { Task_ProgressRewardItem } from './Task_ProgressRewardItem';
import { TaskDailyPanel } from './TaskDailyPanel';
import { type TaskTab, TaskView } from './TaskView';

const TAB_BAR_HEIGHT = 120;
const BANNER_HEIGHT = 120;
const TAB_WIDTH = 300;

function dailyBox(): Task_ProgressRewardItem {
  const anim = simpleAnim();
  // The opened box is a dimmed package with a tick over it, so a claimed box stays recognisable.
  const opened = node({}, picture('icon/package', BOX_SIZE).node.set({ opacity: 150 }), at(claimedTick(), 18, -16));
  // The three pictures stand for not yet reached, claimable and claimed, in that order. The middle
  // one is an empty node because the animation plays there instead.
  const [root, parts] = milestoneFrame(anim.node, [picture('icon/wrapped-gift', BOX_SIZE).node, node(), opened]);
  const badge = root.addComponent(Task_RedPoint, {
    ID: RedpointID.RD_Task,
    redPointNode: dotOn(root),
    stateParams: [TaskBadge.ThisBox],
  });
  return root.addComponent(Task_ProgressRewardItem, { ...parts, anim, badge });
}

function taskTab(): TaskTab {
  const toggle = tab<number>('', { width: TAB_WIDTH });
  const { node: root } = toggle;
  const { onNode, offNode } = toggle.toggle.parts;
  // These two pictures are the daily tab's. TaskView replaces them on achievement tabs only.
  const selectedPicture = pin(cdnPicture('taskview/daily_1', 52), { left: space.m });
  const unselectedPicture = pin(cdnPicture('taskview/daily', 52), { left: space.m });
  onNode?.add(selectedPicture.node);
  offNode?.add(unselectedPicture.node);
  const badge = root.addComponent(Task_RedPoint, { ID: RedpointID.RD_Task, redPointNode: dotOn(root) });
  return { node: root, toggle, selectedPicture, unselectedPicture, badge };
}

export default prefab(() => {
  const rewardsTips = progressRewardTip();
  const rewardProgress = pin(milestoneBar(Task_ProgressReward, dailyBox), { top: 0 });
  const dailyList = pin(taskList(Task_Item), { left: 0, right: 0, top: MILESTONE_BAR_HEIGHT + space.xs, bottom: 0 });
  // The area between banner and tab bar. The achievement list reuses it and overrides just `top`,
  // as it has no milestone bar above it.
  const area = { left: 0, right: 0, top: BANNER_HEIGHT + space.l, bottom: TAB_BAR_HEIGHT };
  const dailyPanel = pin(hidden(node({}, rewardProgress, dailyList)), area).addComponent(TaskDailyPanel, {
    dailyList,
    rewardProgress,
    rewardsTips,
  });
  const successList = pin(hidden(taskList(Task_Item)), { ...area, top: BANNER_HEIGHT + space.m });
  const dailyTitleImg = hidden(taskBanner('icon/sunrise', '今日花事', '完成任务积攒活跃度，每天0点刷新'));
  const successTitleImg = hidden(taskBanner('icon/sports-medal', '花店成就', '一点一滴的努力，都值得被记住'));

  const togList = tabStrip({ longest: DESIGN_WIDTH, gap: space.m, padding: space.s });
  const tabs = pin(box(surface.sheet, { height: TAB_BAR_HEIGHT }, togList), { left: 0, right: 0, bottom: 0 });
  const helpBtn = helpButton();
  // The tip is added after the page's other content, outside the daily panel, and the panel
  // receives it as a part.
  return page({ title: '任务', tools: [helpBtn] }, dailyTitleImg, successTitleImg, dailyPanel, successList, tabs)
    .add(rewardsTips.node)
    .with(TaskView, { dailyTitleImg, successTitleImg, dailyPanel, successList, togList, oriTog: taskTab, helpBtn });
});
