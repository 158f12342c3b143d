/*
 * Builds tabs and the scrolling row that holds them. A tab carries two looks, each with its own
 * caption, and the selected look lies on top and starts hidden. The tab component gets both
 * captions, so that one call can set the text of either look.
 */
import { Button, type ListCell, type VirtualList } from '@/engine';
import { box, colors, fill, hidden, label, list, space, surface, TOUCH_SIZE, text, textOn } from '@/widgets/kit';
import { ListTab } from './ListTab';

export function listTab(width: number, size: number = text.strong.size): ListTab {
  // Both captions get this same width, narrower than the tab by `space.m`.
  const room = width - space.m;
  const offLabel = label('', { ...text.strong, size, color: colors.inkSoft, width: room });
  const onLabel = label('', { ...textOn('green', size), width: room });
  const onNode = hidden(fill(box(surface.tabOn, {}, onLabel)));
  return box(surface.tabOff, { name: 'tab', width, height: TOUCH_SIZE }, offLabel, onNode)
    .with(Button, { pressScale: 1 })
    .addComponent(ListTab, { onNode, labels: [offLabel, onLabel] });
}

/** A row of tabs of which one is selected. It scrolls when they do not fit. */
export function tabList<Cell extends ListCell>(width: number, cell: () => Cell): VirtualList<Cell> {
  const strip = { direction: 'horizontal', selection: 'single', centered: true, gap: space.xs, padding: 4 } as const;
  return list({ ...strip, width, height: TOUCH_SIZE + space.m, cell });
}
