/*
 * Holds the pieces that the task pages share: a banner of fixed size and a list of task cards. The
 * list is generic over the row component, so each page supplies its own subclass of TaskRowBase
 * and gets the same card layout.
 */
import type { ComponentFactory, Node, VirtualList } from '@/engine';
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import { claimButton } from '@/widgets/ClaimButton.prefab';
import { box, colors, column, label, list, picture, pin, richText, row, space, surface, text } from '@/widgets/kit';
import type { TaskRowBase, TaskRowParts } from './TaskRowBase';

export const TASK_PAGE_WIDTH = 702;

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
  // Runs once for each cell the list creates, so no two cells share nodes.
  const cell = () => {
    const parts = {
      descLab: pin(richText('', { ...text.strong, width: 480, height: 44, align: 'left' }), { left: 26, top: 14 }),
      rewards: pin(rewardRow(ITEM_SIZE.small, { longest: 480 }), { left: 26, bottom: 18 }),
      claim: pin(claimButton(), { right: 26 }),
    };
    const size = { width: TASK_PAGE_WIDTH, height: 164 };
    // The same `parts` object supplies the card's children and the component's parts, so anything
    // added to it also appears on the card, drawn in the order of its keys.
    return box(surface.card, { name: 'taskRow', ...size }, ...Object.values(parts)).addComponent(type, parts);
  };
  return list({ cell });
}
