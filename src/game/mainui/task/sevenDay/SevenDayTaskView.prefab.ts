/*
 * Builds the page of the seven-day event from top to bottom: banner, milestone bar, a row of seven
 * day tabs and the task list of the selected day. Unlike a page that creates its tabs from server
 * data, all seven exist from the start, and SevenDayTaskView enables, greys and selects them. The
 * reward tip is added over the page and opened by the view.
 */
import { wlan } from '@/base/functions';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab, Toggle, ToggleGroup } from '@/engine';
import {
  BOX_SIZE,
  MILESTONE_BAR_HEIGHT,
  milestoneBar,
  milestoneFrame,
} from '@/game/items/milestones/milestones.prefab';
import { progressRewardTip } from '@/game/items/ProgressRewardTip.prefab';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  box,
  claimedTick,
  column,
  dotOn,
  fill,
  label,
  page,
  picture,
  pin,
  redDot,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { SimpleToggle } from '@/widgets/SimpleToggle';
import { TASK_PAGE_WIDTH, taskBanner, taskList } from '../taskParts.prefab';
import { DAY_HAS_CLAIMABLE_TASK, SevenDay_RedPoint } from './SevenDay_RedPoint';
import { SevenDayTaskItem } from './SevenDayTaskItem';
import { type DayTab, SevenDayTaskView } from './SevenDayTaskView';
import { SevenTask_ProgressReward } from './SevenTask_ProgressReward';
import { SevenTask_ProgressRewardItem } from './SevenTask_ProgressRewardItem';

/**
 * One icon for each day, in order. The length of this array sets the number of tabs, and a
 * position plus one is the day number.
 */
const DAY_ICONS = [
  'icon/seedling',
  'icon/herb',
  'icon/tulip',
  'icon/blossom',
  'icon/rose',
  'icon/sunflower',
  'icon/bouquet',
];
const BAR_TOP = 152;
/**
 * The offsets build on each other: the tabs start below the bar and the list below the tabs, so
 * moving `BAR_TOP` shifts all three.
 */
const TABS_TOP = BAR_TOP + MILESTONE_BAR_HEIGHT + space.m;
const TAB_SIZE = { width: 92, height: 112 };

function rewardBox(): SevenTask_ProgressRewardItem {
  // The cell takes no taps of its own, leaving them to the box around it.
  const item = itemCell(BOX_SIZE, { tap: 'none' });
  const size = { width: BOX_SIZE, height: BOX_SIZE };
  // This dot is switched on for good, as it belongs to the claimable layer and has no badge
  // component to control it.
  const claimable = box(surface.selection, size, redDot().set({ active: true }));
  const [root, parts] = milestoneFrame(item.node, [node(), claimable, box(surface.veil, size, claimedTick())]);
  return root.addComponent(SevenTask_ProgressRewardItem, { ...parts, item });
}

function dayTab(icon: string, index: number): DayTab {
  const emblem = picture(icon, 56);
  const caption = label(wlan('第{0}天', index + 1), { ...text.strong, size: 22 });
  // The selected look lies behind the emblem and caption, and the same node is given to Toggle so
  // that it can show and hide it.
  const onNode = fill(box(surface.cardSelected));
  const root = box(surface.card, TAB_SIZE, onNode, column({ gap: 2 }, emblem, caption)).with(Toggle, { onNode });
  const badge = root.addComponent(SevenDay_RedPoint, {
    ID: RedpointID.RD_SevenDayTask,
    redPointNode: dotOn(root),
    typeList: [DAY_HAS_CLAIMABLE_TASK],
  });
  // Picture and caption are handed over as well, because the view greys them for locked days.
  return { toggle: root.addComponent(SimpleToggle<number>), picture: emblem, caption, badge };
}

export default prefab(() => {
  const togArr = DAY_ICONS.map(dayTab);
  const days = row({ width: TASK_PAGE_WIDTH, justify: 'between' }, ...togArr.map(({ toggle }) => toggle));
  const rewardProgress = milestoneBar(SevenTask_ProgressReward, rewardBox);
  const rows = taskList(SevenDayTaskItem);
  const rewardsTips = progressRewardTip();
  return page(
    { title: '七日目标' },
    taskBanner('icon/spiral-calendar', '开业七天乐', '每天解锁新的目标，集满活跃度赢珍稀花卡'),
    pin(rewardProgress, { top: BAR_TOP }),
    pin(days.with(ToggleGroup), { top: TABS_TOP }),
    pin(rows, { left: 0, right: 0, top: TABS_TOP + TAB_SIZE.height + space.xs, bottom: 0 }),
  )
    .add(rewardsTips.node)
    .with(SevenDayTaskView, { list: rows, rewardProgress, rewardsTips, togArr });
});
