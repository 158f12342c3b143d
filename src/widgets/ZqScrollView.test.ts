/*
 * Checks which entries a scroll view shows as it recycles its cells. Each cell is named after the
 * index of the entry it was last filled with, so the names of the active cells tell what is on
 * show. Most tests share one helper, which builds and fills a grid on a new headless engine.
 */
import { expect, it } from 'vitest';
import { node, type ScrollDirection } from '@/engine';
import { startHeadless } from '@/engine/testing';
import { ZqScrollView } from './ZqScrollView';

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, step) => from + step);

/** A window of 500 onto lines of three slots, 120 apart: six lines of cells. */
function gridOf(count: number, direction: ScrollDirection = 'vertical') {
  const oriItem = () => ({ node: node({ width: 100, height: 100 }) });
  const parts = { oriItem, direction, fixedNumber: 3, spacing: 20, headSpace: 10 };
  const grid = startHeadless().show(node({ width: 500, height: 500 }).addComponent(ZqScrollView, parts));
  const fill = (length: number) =>
    grid.Initialize(range(1, length), (cell, index) => cell.node.set({ name: `${index}` }));
  const cells = () => grid.scroll.content.children;
  const shownAt = (offset: number) => {
    grid.scroll.offset = offset;
    // Recycling leaves the cells out of entry order, hence the sort.
    return cells()
      .filter(({ active }) => active)
      .map(({ name }) => Number(name))
      .sort((a, b) => a - b);
  };
  fill(count);
  return { grid, fill, cells, shownAt };
}

it.each(['vertical', 'horizontal'] as const)('serves 40 entries with the same 18 cells, %s', (direction) => {
  const { grid, cells, shownAt } = gridOf(40, direction);
  const made = [...cells()];
  // 40 entries in threes make 14 lines: 10 + 14 × 100 + 13 × 20 = 1670.
  expect(grid.scroll.contentLength).toBe(1670);
  // The order of the offsets matters: the first line is given up at 131, is still gone at 120 and
  // returns only at 119.
  expect([130, 131, 120, 119].map(shownAt)).toEqual([range(0, 17), range(3, 20), range(3, 20), range(0, 17)]);
  // 1170 is the end, 1670 - 500. The last line holds only entry 39, so two of the 18 cells are
  // inactive.
  expect([1170, 0].map(shownAt)).toEqual([range(24, 39), range(0, 17)]);
  expect(cells()).toEqual(made);
});

it('puts a recycled cell in the slot of its new entry', () => {
  const { cells, shownAt } = gridOf(40);
  shownAt(131);
  // Entry 20 is the third slot of the seventh line: y = -(10 + 6 × 120 + 50) = -780.
  expect(cells().find(({ name }) => name === '20')).toMatchObject({ x: 120, y: -780 });
});

it('refills a scrolled grid where it stands, and leaves nothing of a longer array', () => {
  const { fill, shownAt } = gridOf(40);
  shownAt(500);
  fill(40);
  expect(shownAt(500)).toEqual(range(12, 29));
  fill(2);
  expect(shownAt(0)).toEqual([0, 1]);
  fill(0);
  expect(shownAt(0)).toEqual([]);
});

it('sets a cell into the top left corner of a slot that is larger than the template', () => {
  const oriItem = () => ({ node: node({ width: 60, height: 80 }) });
  const parts = { oriItem, fixedNumber: 3, sideSpace: 10, customSize: { x: 100, y: 100 } };
  const grid = startHeadless().show(node({ width: 500, height: 500 }).addComponent(ZqScrollView, parts));
  // Entry 4 is the second slot of the second line; 30 and 40 are half the template's size, which
  // gives -110 and -140.
  expect(grid.GetCellPosition(4)).toEqual({ x: -250 + 10 + 100 + 30, y: -(100 + 40) });
});
