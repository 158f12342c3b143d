/*
 * Runs a `VirtualList` on a headless engine and checks which cells it holds, where they lie and
 * what touches do to them. The tests share `listOf`, whose window is 350 long over rows of 100.
 * Rendering, scrolling and resizing take effect inside the call, so expectations can follow
 * directly; gestures go through the engine and may need frames.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { rectCenter } from '../math/Vec2';
import { node } from '../scene/Node';
import { type HeadlessEngine, startHeadless } from '../testing';
import { VirtualList, type VirtualListOptions } from './VirtualList';

/**
 * Records what the list last told it, so that a recycled cell shows by `index` and `selected`
 * which row it now stands for.
 */
class Row {
  readonly node = node({ width: 100, height: 100 });
  index = -1;
  selected = false;
  onTap = () => {};

  setSelected(selected: boolean): void {
    this.selected = selected;
  }
}

let engine: HeadlessEngine;
beforeEach(() => {
  engine = startHeadless();
});

/**
 * Sets `count` last because that renders at once, and `onRender` has to be there by then.
 */
function listOf(count: number, options: Partial<VirtualListOptions<Row>> = {}): VirtualList<Row> {
  const viewport = engine.show(node({ width: 350, height: 350 }));
  const list = viewport.addComponent(VirtualList<Row>, { cell: () => new Row(), ...options });
  list.onRender = (row, index) => {
    row.index = index;
  };
  list.count = count;
  return list;
}

const indices = (list: VirtualList<Row>) => list.cells.map((row) => row.index);
const middleOf = (list: VirtualList<Row>, index: number) => list.cellAt(index)?.node.worldPosition;
const tapRow = (list: VirtualList<Row>, index: number) => engine.tap(list.cellAt(index) ?? list);

describe('VirtualList', () => {
  it('holds as many nodes for 10,000 rows as for 100', () => {
    const sizes = [100, 10_000].map((count) => {
      const list = listOf(count);
      expect(indices(list)).toEqual([0, 1, 2, 3]);
      // An index past the end is clamped to the last row, which scrolls to the very end: the
      // window then starts half a row into `count - 4`.
      list.scrollTo(count + 5);
      expect(indices(list)).toEqual([count - 4, count - 3, count - 2, count - 1]);
      return [...list.node.walk()].length;
    });
    expect(sizes[0]).toBe(sizes[1]);
  });

  it.each([
    ['a grid', 9, { columns: 3, gap: 10, padding: 5 }, 5, { x: 110, y: 10 }],
    ['as many columns as fit', 9, { columns: 'fit', gap: 30 }, 2, { x: -65, y: -5 }],
    ['a row', 9, { direction: 'horizontal' }, 1, { x: -25, y: 0 }],
    ['a short centred row', 2, { direction: 'horizontal', centered: true }, 0, { x: -50, y: 0 }],
  ] as const)('lays out %s', (_name, count, options, index, expected) => {
    expect(middleOf(listOf(count, options), index)).toEqual(expected);
  });

  it('gives a touch to the item that it was aimed at, or to none', async () => {
    const list = listOf(0);
    const touched: string[] = [];
    const show = (...ids: string[]) =>
      list.show(
        ids.map((id) => ({ id })),
        (row, { id }) => Object.assign(row, { onTap: () => touched.push(id) }),
      );
    show('a', 'b');
    const [first, second] = list.cells;
    // Looks up `onTap` at the touch, so a cell given to another item would report that item's id.
    for (const row of list.cells) row.node.onTouch('end', () => row.onTap());
    const press = (phase: 'down' | 'up') => engine.platform.display.pointer(phase, 375, 667 + 125);
    await engine.advance(1);

    press('down');
    show('a', 'b');
    press('up');
    expect(touched).toEqual(['a']);
    press('down');
    // The first cell turns from "a" to "b" under the finger, so the release must count for
    // neither.
    show('b', 'c');
    press('up');
    press('down');
    press('up');
    if (second) engine.tap(second);
    expect(touched).toEqual(['a']);
    // The changed cells take taps again after this pause.
    await engine.advance(0.3);
    if (first) engine.tap(first);
    expect(touched).toEqual(['a', 'b']);
  });

  it('takes a size for each index', () => {
    const list = listOf(0);
    list.sizeOf = (index) => (index % 2 ? 300 : 100);
    list.count = 10;
    list.scrollTo(3);
    // Rows 0 to 2 take 100 + 300 + 100 = 500, and the window up to 850 reaches into row 4.
    expect([list.scrollView.offset, list.scrollView.contentLength, indices(list)]).toEqual([500, 2000, [3, 4]]);
  });

  it('fills a window that grows, and renders each cell once when the list shrinks under the window', () => {
    const list = listOf(50);
    list.node.height = 550;
    expect(indices(list)).toEqual([0, 1, 2, 3, 4, 5]);
    list.scrollTo(40);
    const rendered: string[] = [];
    list.show(['a', 'b'], (_row, item) => rendered.push(item));
    // Shrinking moves the offset back to 0 during the layout; that scroll must not render the
    // cells a second time.
    expect([rendered, list.scrollView.offset, middleOf(list, 0)?.y]).toEqual([['a', 'b'], 0, 225]);
    list.count = 0;
    // Unused cells stay in the content as inactive children, so only `active` tells.
    expect(list.scrollView.content.children.some((child) => child.active)).toBe(false);
  });

  it('keeps a single selection with its index, not with the recycled cell', () => {
    const list = listOf(50, { selection: 'single' });
    const onSelect = vi.fn();
    list.onSelect = onSelect;
    tapRow(list, 1);
    // A second tap on the selected row is not reported.
    tapRow(list, 1);
    list.selectedIndex = 30;
    expect(onSelect.mock.calls).toEqual([
      [list.cellAt(1), 1, -1, true],
      [undefined, 30, 1, true],
    ]);
    list.scrollTo(29);
    expect(list.cells.map((row) => row.selected)).toEqual([false, true, false, false]);
    list.count = 10;
    expect(list.selectedIndex).toBe(-1);
  });

  it('flips cells of a multiple selection by taps, but not by drags', () => {
    const list = listOf(50, { selection: 'multiple' });
    for (const index of [0, 2, 1, 2]) tapRow(list, index);
    // Starts on row 1, which a tap would have unticked.
    engine.drag(rectCenter(list.node.screenBounds), { x: 0, y: 40 });
    expect(list.selectedIndices).toEqual([0, 1]);
  });

  it('asks for more once as the end comes into sight, and tells when it rests there', () => {
    const list = listOf(6);
    const heard: string[] = [];
    list.moreWanted.on(() => heard.push('more'));
    list.reachedEnd.on(() => heard.push('end'));
    // The content can scroll by 600 - 350 = 250, so this drag reaches the end.
    engine.drag(list, { x: 0, y: 300 });
    engine.frames(120);
    expect(heard).toEqual(['more', 'end']);
  });
});
