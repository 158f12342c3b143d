import {
  type Child,
  type ComponentFactory,
  Layout,
  type LayoutOptions,
  type ListCell,
  node,
  nodeOf,
  ScrollView,
  type ScrollViewOptions,
  type Size,
  VirtualList,
  type VirtualListOptions,
} from '@/engine';
import { grid, space } from '@/ui/kit';
import type { CellRow, CellRowParts } from '../CellRow';
import { GrowingWindow } from '../GrowingWindow';
import { DIALOG_CONTENT_WIDTH } from './frames';

/** A recycling list or grid. Leave out the sizes that `pin` or `fill` will stretch. */
export function list<Cell extends ListCell>(options: VirtualListOptions<Cell> & Partial<Size>): VirtualList<Cell> {
  const { width, height, ...rest } = options;
  return node({ width, height }).addComponent(VirtualList<Cell>, { gap: space.s, padding: space.s, ...rest });
}

export interface ScrollAreaOptions
  extends ScrollViewOptions,
    Partial<Size>,
    Pick<LayoutOptions, 'gap' | 'padding' | 'align'> {
  /** In place of a size: the area hugs its children until they are longer than this, and only then scrolls. */
  readonly longest?: number;
}

/** A scrolling column (or row) of a few different things, such as a long text. */
export function scrollArea(options: ScrollAreaOptions, ...children: readonly Child[]): ScrollView {
  const { width, height, direction = 'vertical', longest, ...spacing } = options;
  const view = node({ width, height }).addComponent(ScrollView, { direction });
  const vertical = direction === 'vertical';
  const hugs = longest !== undefined;
  view.content.add(...children.map(nodeOf)).with(Layout, {
    ...spacing,
    direction: vertical ? 'column' : 'row',
    hugWidth: hugs || !vertical,
    hugHeight: hugs || vertical,
  });
  if (hugs) view.node.with(GrowingWindow, { longest });
  return view;
}

export interface CellRowLayout extends Pick<LayoutOptions, 'padding'> {
  /** Wraps after this many cells. */
  readonly columns?: number;
  readonly gap?: number;
  /** The room for the cells: the width, or the height if they wrap. More of them scroll. */
  readonly longest?: number;
}

/** A row of as many cells as a list has, where a `VirtualList` would be too much. */
export function cellRow<Cell extends ListCell, Row extends CellRow<Cell>>(
  type: ComponentFactory<Row, [CellRowParts<Cell>]>,
  cell: () => Cell,
  { columns, gap = space.s, padding, longest = DIALOG_CONTENT_WIDTH }: CellRowLayout = {},
): Row {
  const lines = columns ? [grid({ align: 'center', gap, columns })] : [];
  const window = scrollArea({ direction: columns ? 'vertical' : 'horizontal', gap, padding, longest }, ...lines);
  return window.node.addComponent(type, { window, content: lines[0] ?? window.content, cell });
}
