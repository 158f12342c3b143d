import { type ScrollView, scheduler } from '@/engine';

/** Scrolls a row of equal cells so that one of them is in sight. */
export function showInRow(row: ScrollView, index: number, count: number, seconds = 0): void {
  scheduler.flushLayout();
  row.scrollToOffset((index / Math.max(1, count - 1)) * row.maxOffset, seconds);
}
