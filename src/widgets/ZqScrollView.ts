import { Component, type ListCell, type Node, type Point, type ScrollDirection, ScrollView } from '@/engine';

export interface ZqScrollViewParts<Cell extends ListCell> {
  /** The template of a cell, which is anchored in its middle. */
  readonly oriItem: () => Cell;
  /** The cells in one line; 1 by default. */
  readonly fixedNumber?: number;
  readonly direction?: ScrollDirection;
  readonly spacing?: number | Point;
  /** The room before the first line. */
  readonly headSpace?: number;
  /** The room before the first cell of a line. Without it a full line is centred. */
  readonly sideSpace?: number;
  /** The size of a slot, in place of the template's own. */
  readonly customSize?: Point;
}

type UpdateCell<Cell> = (cell: Cell, index: number) => void;

/** The spare lines beyond those that fill the view. */
const ITEM_BUFFER_NUMBER = 1;

/** A grid of square slots that is filled from an array. Cells that scroll out of sight move to the other end. */
export class ZqScrollView<Cell extends ListCell = ListCell> extends Component<ZqScrollViewParts<Cell>> {
  readonly scroll = this.node.addComponent(ScrollView, { direction: this.parts.direction });
  readonly fixedNumber = this.parts.fixedNumber ?? 1;
  private readonly headSpace = this.parts.headSpace ?? 0;
  private readonly itemLen: number;
  /** From a slot's corner to its cell's middle: half the template, whatever the slot's size. */
  private readonly _anchorCellSize: Point;
  private readonly itemSpacingLine: number;
  private readonly itemSpacingCell: number;
  private dataSource: readonly unknown[] = [];
  private updateAction: UpdateCell<Cell> | undefined;
  /** The live cells in display order. Their indices run on from `firstIndex`. */
  private activeCells: Cell[] = [];
  private firstIndex = 0;

  constructor(node: Node, parts: ZqScrollViewParts<Cell>) {
    super(node, parts);
    const template = sizeOf(parts.oriItem);
    const { spacing = 0, customSize = template } = parts;
    this._anchorCellSize = { x: template.x / 2, y: template.y / 2 };
    const gap = typeof spacing === 'number' ? { x: spacing, y: spacing } : spacing;
    const { isVertical } = this.scroll;
    this.itemLen = isVertical ? customSize.y : customSize.x;
    this.itemSpacingLine = isVertical ? gap.y : gap.x;
    this.itemSpacingCell = isVertical ? gap.x : gap.y;
    this.addCleanup(this.scroll.scrolled.on(() => this.OnScrolling()));
  }

  /** Builds the cells anew. Only the array's length is read, and the scroll position is kept. */
  Initialize(dataArr: readonly unknown[], updateAction: UpdateCell<Cell>, updateTar?: object): void {
    const { content, isVertical, viewLength } = this.scroll;
    this.ClearContent();
    this.dataSource = dataArr;
    this.RegisterUpdateCell(updateAction, updateTar);
    const length = Math.max(0, this.headSpace + this.totalDataLine * this.linePitch - this.itemSpacingLine);
    content.set(isVertical ? { height: length } : { width: length });

    const needCreateLine = Math.ceil(viewLength / this.linePitch) + ITEM_BUFFER_NUMBER;
    this.activeCells = Array.from({ length: needCreateLine * this.fixedNumber }, () => this.parts.oriItem());
    for (const [index, cell] of this.activeCells.entries()) {
      content.addChild(cell.node);
      this.updateCell(cell, index);
    }
    this.OnScrolling();
  }

  RegisterUpdateCell(updateAction: UpdateCell<Cell>, updateTar?: object): void {
    this.updateAction = updateAction.bind(updateTar);
  }

  ClearContent(): void {
    for (const cell of this.activeCells) cell.node.destroy();
    this.dataSource = [];
    this.activeCells = [];
    this.firstIndex = 0;
  }

  /** The middle of an index's cell, in the content's space. */
  GetCellPosition(index: number): Point {
    const { content, isVertical } = this.scroll;
    const cellPitch = this.itemLen + this.itemSpacingCell;
    const breadth = isVertical ? content.width : content.height;
    const { sideSpace = (breadth - this.fixedNumber * cellPitch + this.itemSpacingCell) / 2 } = this.parts;
    const along = this.headSpace + this.lineOf(index) * this.linePitch;
    const across = sideSpace + (index % this.fixedNumber) * cellPitch - breadth / 2;
    const [right, down] = isVertical ? [across, along] : [along, across];
    return { x: right + this._anchorCellSize.x, y: -(down + this._anchorCellSize.y) };
  }

  /** Whether the first live line has left the view, and a line of data is waiting after the last. */
  checkV1CellPos(): boolean {
    const line = this.lineOf(this.firstIndex);
    if (this.liveLines === 0 || line + this.liveLines >= this.totalDataLine) return false;
    return this.scroll.offset > this.headSpace + (line + 1) * this.linePitch;
  }

  /** Whether there is room before the first live line. */
  checkV2CellPos(): boolean {
    const linesBefore = Math.ceil(this.firstIndex / this.fixedNumber);
    return linesBefore > 0 && this.scroll.offset < linesBefore * this.linePitch;
  }

  MoveCellToBottom(): void {
    const cell = this.activeCells.shift();
    if (!cell) return;
    this.activeCells.push(cell);
    this.updateCell(cell, this.firstIndex++ + this.activeCells.length);
  }

  MoveCellToTop(): void {
    const cell = this.activeCells.pop();
    if (!cell) return;
    this.activeCells.unshift(cell);
    this.updateCell(cell, --this.firstIndex);
  }

  private get linePitch(): number {
    return this.itemLen + this.itemSpacingLine;
  }

  private get totalDataLine(): number {
    return Math.ceil(this.dataSource.length / this.fixedNumber);
  }

  private get liveLines(): number {
    return this.activeCells.length / this.fixedNumber;
  }

  private lineOf(index: number): number {
    return Math.floor(index / this.fixedNumber);
  }

  /** Catches up fully in both directions, or a fling would leave holes in the grid. */
  private OnScrolling(): void {
    while (this.checkV1CellPos()) this.MoveCellToBottom();
    while (this.checkV2CellPos()) this.MoveCellToTop();
  }

  private updateCell(cell: Cell, index: number): void {
    const hasEntry = index >= 0 && index < this.dataSource.length;
    cell.node.set({ ...this.GetCellPosition(index), active: hasEntry });
    if (hasEntry) this.updateAction?.(cell, index);
  }
}

function sizeOf(template: () => ListCell): Point {
  const { node } = template();
  const size = { x: node.width, y: node.height };
  node.destroy();
  return size;
}
