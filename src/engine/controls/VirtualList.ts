import type { TouchEvent } from '../input/TouchEvent';
import { clamp, type Point } from '../math/Vec2';
import { guarded } from '../platform/guard';
import { Component } from '../scene/Component';
import { director } from '../scene/Director';
import type { Node } from '../scene/Node';
import { scheduler } from '../scene/Scheduler';
import { Signal } from '../scene/Signal';
import { ListLines } from './ListLines';
import { DRAG_THRESHOLD, ScrollView, type ScrollViewOptions } from './ScrollView';

export interface ListCell {
  readonly node: Node;
  /** In a list with a selection, called before each render and whenever the selection changes. */
  setSelected?(selected: boolean): void;
}

export interface VirtualListOptions<Cell extends ListCell> extends ScrollViewOptions {
  /** Builds one cell. The size of its node is the size of every cell. */
  readonly cell: () => Cell;
  /** Cells side by side (above each other in a horizontal list): 1 by default, or as many as fit. */
  readonly columns?: number | 'fit';
  readonly gap?: number | Point;
  /** Room before the first line and after the last. Across the scroll direction the cells are centred. */
  readonly padding?: number | { readonly start: number; readonly end: number };
  /** Puts cells that do not fill the window in its middle, as a short row of rewards wants. */
  readonly centered?: boolean;
  /** Lets taps select cells. */
  readonly selection?: 'single' | 'multiple';
}

/** A cell without a size must not make every line visible at once. */
const SMALLEST_CELL = 8;
const NO_SELECTION = -1;

/** A scrolling list or grid that holds only the cells in sight, and refills them as they scroll in. */
export class VirtualList<Cell extends ListCell = ListCell> extends Component<VirtualListOptions<Cell>> {
  readonly scrollView: ScrollView = this.node.addComponent(ScrollView, { direction: this.parts.direction });
  /** The last line is being scrolled into sight: time to fetch another page. Once per scroll and page. */
  readonly moreWanted = new Signal();
  /** A scroll has come to rest at the end. */
  readonly reachedEnd = new Signal();

  /** Fills a cell, which may have shown another index before. */
  onRender: ((cell: Cell, index: number) => void) | undefined;
  /** `cell` is absent when code selects an index out of sight; `selected` is false when a tap unticks one of many. */
  onSelect: ((cell: Cell | undefined, index: number, previous: number, selected: boolean) => void) | undefined;
  /** For lines of different sizes: an index's size in the scroll direction, asked again at every refresh. */
  sizeOf: ((index: number) => number) | undefined;

  private total = 0;
  private columns = 1;
  private lines = new ListLines(0, 0, 0);
  private lastSelected = NO_SELECTION;
  private askedForMore = false;
  private lastOffset = 0;
  /** The first cell built, which gives the size of all. */
  private model: Node | undefined;
  private readonly selected = new Set<number>();
  private readonly shown = new Map<number, Cell>();
  private readonly spare: Cell[] = [];
  /** What each cell in sight is about. */
  private readonly subjects = new Map<Cell, unknown>();
  private arranging = false;
  private readonly rearrange = () => this.arrange();

  constructor(node: Node, options: VirtualListOptions<Cell>) {
    super(node, options);
    const { scrollView } = this;
    this.addCleanup(node.resized.on(this.rearrange));
    scrollView.scrolled.on((offset) => this.onScrolled(offset));
    scrollView.scrollBegan.on(() => {
      this.askedForMore = false;
    });
    scrollView.scrollEnded.on(() => {
      if (scrollView.isAtEnd) this.reachedEnd.emit();
    });
  }

  get count(): number {
    return this.total;
  }

  /** Renders the cells in sight inside the call, also when the count is the same. The scroll position is kept. */
  set count(value: number) {
    if (!this.isValid) return;
    if (value > this.total) this.askedForMore = false;
    this.total = Math.max(0, value);
    for (const index of this.selected) if (index >= value) this.selected.delete(index);
    if (this.lastSelected >= value) this.lastSelected = NO_SELECTION;
    this.refresh();
  }

  /**
   * Shows one cell for each item. A touch that was aimed at one item never goes to another that takes its place:
   * `idField` tells them apart, since replies replace records. It may be left out for an `id`.
   */
  show<Item>(
    items: readonly Item[],
    render: (cell: Cell, item: Item, index: number) => void,
    idField?: keyof Item,
  ): void {
    this.onRender = (cell, index) => {
      const item = items[index];
      if (item === undefined) return;
      this.noteSubject(cell, idField ? item?.[idField] : ownIdOf(item));
      render(cell, item, index);
    };
    this.count = items.length;
  }

  /** Renders every cell in sight again. */
  refresh(): void {
    if (!this.isValid) return;
    this.arranging = true;
    if (this.total > 0 && !this.model) this.spare.push(this.createCell());
    // The window and the cells may still be waiting for their sizes.
    scheduler.flushLayout();
    this.arrange({ renderAll: true });
  }

  /** The cell that shows an index, while it is in sight. */
  cellAt(index: number): Cell | undefined {
    return this.shown.get(index);
  }

  /** The cells in sight, in the order of their indices. */
  get cells(): Cell[] {
    return [...this.shown].sort(([a], [b]) => a - b).map(([, cell]) => cell);
  }

  /** Brings an index to the start of the window, or as near to it as the list's end allows. */
  scrollTo(index: number, seconds = 0): void {
    scheduler.flushLayout();
    const line = Math.floor(clamp(index, 0, Math.max(0, this.total - 1)) / this.columns);
    const isLast = line > 0 && line === this.lines.count - 1;
    this.scrollView.scrollToOffset(isLast ? Infinity : this.lines.startOf(line), seconds);
  }

  // Selection

  /** The index selected last; -1 for none. */
  get selectedIndex(): number {
    return this.lastSelected;
  }

  /** Selects this index alone and tells `onSelect`, even if it was selected already. -1 clears and tells nobody. */
  set selectedIndex(index: number) {
    const previous = this.lastSelected;
    this.selectedIndices = index < 0 ? [] : [index];
    if (index >= 0 && index < this.total) this.onSelect?.(this.shown.get(index), index, previous, true);
  }

  /** In the order in which they were selected. */
  get selectedIndices(): readonly number[] {
    return [...this.selected];
  }

  /** Replaces the selection without telling `onSelect`. */
  set selectedIndices(indices: readonly number[]) {
    this.selected.clear();
    this.setSelected(indices, true);
  }

  isSelected(index: number): boolean {
    return this.selected.has(index);
  }

  /** Adds indices to the selection, or takes them out, without telling `onSelect`. */
  setSelected(indices: readonly number[], selected: boolean): void {
    for (const index of indices) {
      if (selected) this.selected.add(index);
      else this.selected.delete(index);
    }
    this.lastSelected = this.selectedIndices.at(-1) ?? NO_SELECTION;
    for (const [index, cell] of this.shown) cell.setSelected?.(this.selected.has(index));
  }

  private onCellTouched(cell: Cell, event: TouchEvent): void {
    const [index] = [...this.shown].find(([, other]) => other === cell) ?? [];
    if (index === undefined || event.location.distanceTo(event.touch.startLocation) > 2 * DRAG_THRESHOLD) return;
    if (this.parts.selection === 'single') {
      if (index !== this.lastSelected) this.selectedIndex = index;
      return;
    }
    const previous = this.lastSelected;
    const selected = !this.selected.has(index);
    this.setSelected([index], selected);
    this.onSelect?.(cell, index, previous, selected);
  }

  // Geometry. "Along" is the scroll direction, "across" the other one.

  private get cellSize(): { along: number; across: number } {
    const { width = 0, height = 0, scaleX = 1, scaleY = 1 } = this.model ?? {};
    return this.byAxis({
      x: Math.max(SMALLEST_CELL, width * Math.abs(scaleX)),
      y: Math.max(SMALLEST_CELL, height * Math.abs(scaleY)),
    });
  }

  private get gap(): { along: number; across: number } {
    const { gap = 0 } = this.parts;
    return this.byAxis(typeof gap === 'number' ? { x: gap, y: gap } : gap);
  }

  private get padding(): { start: number; end: number } {
    const { padding = 0 } = this.parts;
    return typeof padding === 'number' ? { start: padding, end: padding } : padding;
  }

  /** Where the first line starts in the content. */
  private get lead(): number {
    const { viewLength, contentLength } = this.scrollView;
    return this.padding.start + (this.parts.centered ? Math.max(0, viewLength - contentLength) / 2 : 0);
  }

  private byAxis({ x, y }: Point): { along: number; across: number } {
    return this.scrollView.isVertical ? { along: y, across: x } : { along: x, across: y };
  }

  private countColumns(): number {
    const { columns = 1 } = this.parts;
    if (columns !== 'fit') return columns;
    const room = this.byAxis({ x: this.node.width, y: this.node.height }).across;
    return Math.max(1, Math.floor((room + this.gap.across) / (this.cellSize.across + this.gap.across)));
  }

  private arrange({ renderAll = false } = {}): void {
    if (!this.isValid || (this.arranging && !renderAll)) return;
    const { sizeOf, scrollView, padding } = this;
    this.columns = this.countColumns();
    const lineSize = sizeOf ? (line: number) => sizeOf(line * this.columns) : this.cellSize.along;
    this.arranging = true;
    try {
      this.lines = new ListLines(Math.ceil(this.total / this.columns), lineSize, this.gap.along);
      scrollView.content[scrollView.isVertical ? 'height' : 'width'] = padding.start + this.lines.length + padding.end;
    } finally {
      this.arranging = false;
    }
    this.fillWindow(renderAll);
    for (const [index, cell] of this.shown) this.place(cell.node, index);
  }

  /** The middle of an index's slot, in the content's space. */
  centerOf(index: number): Point {
    const line = Math.floor(index / this.columns);
    const abreast = this.parts.centered ? Math.min(this.columns, this.total) : this.columns;
    const along = this.lead + this.lines.startOf(line) + this.lines.sizeOf(line) / 2;
    const across = ((index % this.columns) - (abreast - 1) / 2) * (this.cellSize.across + this.gap.across);
    return this.scrollView.isVertical ? { x: across, y: -along } : { x: along, y: -across };
  }

  private place(cell: Node, index: number): void {
    const middle = this.centerOf(index);
    cell.setPosition(
      middle.x + (cell.anchorX - 0.5) * cell.width * cell.scaleX,
      middle.y + (cell.anchorY - 0.5) * cell.height * cell.scaleY,
    );
  }

  // Recycling

  private onScrolled(offset: number): void {
    const forwards = offset > this.lastOffset;
    this.lastOffset = offset;
    if (this.arranging) return;
    this.fillWindow(false);
    if (!forwards || this.askedForMore || !this.shown.has(this.total - 1)) return;
    this.askedForMore = true;
    this.moreWanted.emit();
  }

  private fillWindow(renderAll: boolean): void {
    const { lines, columns } = this;
    const from = this.scrollView.offset - this.lead;
    const first = lines.lineAt(from) * columns;
    const end = Math.min(this.total, (lines.lineAt(from + this.scrollView.viewLength) + 1) * columns);
    for (const [index, cell] of this.shown) {
      if (index >= first && index < end) continue;
      this.shown.delete(index);
      this.subjects.delete(cell);
      cell.node.active = false;
      this.spare.push(cell);
    }
    // A render callback may set the count, which lays the list out anew.
    for (let index = first; index < end && lines === this.lines; index++) {
      const kept = this.shown.get(index);
      if (!kept || renderAll) this.render(kept ?? this.takeCell(index), index);
    }
  }

  private takeCell(index: number): Cell {
    const cell = this.spare.pop() ?? this.createCell();
    this.shown.set(index, cell);
    cell.node.active = true;
    return cell;
  }

  private render(cell: Cell, index: number): void {
    if (this.parts.selection) cell.setSelected?.(this.selected.has(index));
    guarded(() => this.onRender?.(cell, index));
    this.place(cell.node, index);
  }

  private noteSubject(cell: Cell, subject: unknown): void {
    const previous = this.subjects.get(cell);
    if (previous !== undefined && previous !== subject) director.touches.renew(cell.node);
    this.subjects.set(cell, subject);
  }

  private createCell(): Cell {
    const cell = this.parts.cell();
    this.scrollView.content.addChild(cell.node);
    if (this.parts.selection) cell.node.onTouch('end', (event) => this.onCellTouched(cell, event), { capture: true });
    cell.node.resized.on(() => scheduler.onceBeforeDraw(this.rearrange));
    this.model ??= cell.node;
    return cell;
  }
}

/** An object without an id may be the record of anything. */
function ownIdOf(item: unknown): unknown {
  const id = typeof item === 'object' && item !== null && 'id' in item ? item.id : item;
  return typeof id === 'object' ? undefined : id;
}
