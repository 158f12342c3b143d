import { Component, type ListCell, type Node, type ScrollView } from '@/engine';
import { showEach } from './showEach';

export interface CellRowParts<Cell extends ListCell> {
  readonly window: ScrollView;
  /** Holds the cells. */
  readonly content: Node;
  readonly cell: () => Cell;
}

/** A few cells side by side, as many as the list has. It keeps them for the next list. */
export class CellRow<Cell extends ListCell> extends Component<CellRowParts<Cell>> {
  private readonly made: Cell[] = [];

  /** The cells that show an item now. */
  get cells(): Cell[] {
    return this.made.filter((cell) => cell.node.active);
  }

  fill<Item>(items: readonly Item[], render: (cell: Cell, item: Item) => void): void {
    const { window, content, cell } = this.parts;
    if (window.offset > 0) window.scrollToTop();
    while (this.made.length < items.length) {
      const more = cell();
      content.addChild(more.node);
      this.made.push(more);
    }
    showEach(this.made, items, render);
  }
}
