/*
 * Gives a virtual list a render callback and a count, and labels the cells by index, from 0 to 59.
 */
import { Component, type VirtualList } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface TestBagDemoParts {
  readonly listBag: VirtualList<SimpleButton>;
  /** Connected to nothing. */
  readonly btnadd: SimpleButton;
}

/** Fills a list with numbered cells. */
export class TestBagDemo extends Component<TestBagDemoParts> {
  readonly num = 60;

  override onLoad(): void {
    const { listBag } = this.parts;
    // Set before the count, so that the callback is in place whenever the new count leads to
    // rendering.
    listBag.onRender = (cell, index) => this.SetCell(cell, index);
    listBag.count = this.num;
  }

  SetCell(cell: SimpleButton, index: number): void {
    cell.SetLabal(String(index));
  }
}
