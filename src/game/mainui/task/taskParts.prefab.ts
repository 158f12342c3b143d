import { type ComponentFactory, type Node, node, type VirtualList } from '@/engine';
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import { claimButton } from '@/widgets/ClaimButton.prefab';
import {
  at,
  box,
  colors,
  column,
  glyph,
  label,
  list,
  picture,
  pin,
  progressBar,
  richText,
  roundSurface,
  row,
  space,
  surface,
  type Tone,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import type { MilestoneBar, MilestoneBarParts } from './MilestoneBar';
import type { MilestoneBox, MilestoneBoxParts } from './MilestoneBox';
import type { TaskRowBase, TaskRowParts } from './TaskRowBase';

export const TASK_PAGE_WIDTH = 702;
export const MILESTONE_BAR_HEIGHT = 176;
export const BOX_SIZE = 76;

export function milestoneBar<Bar extends MilestoneBar>(
  type: ComponentFactory<Bar, [MilestoneBarParts]>,
  createBox: () => MilestoneBox,
  pointsName = '活跃度',
): Bar {
  const progressTotalValue = label('0', { ...textOn('gold', 36), width: 76 });
  const points = column(
    {},
    box(roundSurface('gold'), { width: 96, height: 96 }, progressTotalValue),
    label(pointsName, { ...text.small, bold: true }),
  );
  const bar = progressBar({ width: 490, height: 24, tone: 'gold' });
  return box(
    surface.card,
    { width: TASK_PAGE_WIDTH, height: MILESTONE_BAR_HEIGHT },
    pin(points, { left: space.m }),
    pin(bar, { left: 140, centerY: -30 }),
  ).addComponent(type, { bar, progressTotalValue, box: createBox });
}

/** The frame of a box that stands on the bar: `face` above it, a paw on it and the target value below. */
export function milestoneFrame(face: Node, looks: MilestoneBoxParts['looks']): [Node, MilestoneBoxParts] {
  const btnLabel = at(label('', { ...text.tiny, bold: true }), 0, -86);
  const paw = (tone: Tone) =>
    at(box(roundSurface(tone), { width: 36, height: 36 }, picture('icon/paw-prints', 20)), 0, -54);
  const catSprites = [paw('wood'), paw('gold'), paw('green')] as const;
  const root = node(
    { name: 'milestoneBox', width: BOX_SIZE, height: BOX_SIZE, y: 54 },
    face,
    ...looks,
    ...catSprites,
    btnLabel,
  );
  return [root, { sBtn: tappable(root, { btnLabel }), looks, catSprites }];
}

/** The tick over something that was claimed. */
export function claimedTick(): Node {
  return box(roundSurface('green'), { name: 'finish', width: 40, height: 40 }, glyph('check', 24));
}

/** The heading of a task page. */
export function taskBanner(icon: string, title: string, subtitle: string): Node {
  const lines = column(
    { align: 'start' },
    label(title, { ...text.heading, color: colors.petalDark }),
    label(subtitle, text.small),
  );
  return pin(row({ width: TASK_PAGE_WIDTH, height: 120, gap: space.m, justify: 'start' }, picture(icon, 96), lines), {
    top: space.m,
  });
}

/** A list of task cards, each with its text above its rewards and its button at the right. */
export function taskList<Row extends TaskRowBase>(type: ComponentFactory<Row, [TaskRowParts]>): VirtualList<Row> {
  const cell = () => {
    const parts = {
      descLab: pin(richText('', { ...text.strong, width: 480, height: 44, align: 'left' }), { left: 26, top: 14 }),
      rewards: pin(rewardRow(ITEM_SIZE.small), { left: 26, bottom: 18 }),
      claim: pin(claimButton(), { right: 26 }),
    };
    const size = { width: TASK_PAGE_WIDTH, height: 164 };
    return box(surface.card, { name: 'taskRow', ...size }, ...Object.values(parts)).addComponent(type, parts);
  };
  return list({ cell });
}
