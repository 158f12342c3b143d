import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { scheduler } from '../scene/Scheduler';
import { Widget } from './Widget';

export interface Insets {
  readonly left?: number;
  readonly right?: number;
  readonly top?: number;
  readonly bottom?: number;
  /** Left and right. */
  readonly x?: number;
  /** Top and bottom. */
  readonly y?: number;
}

export interface LayoutOptions {
  /** A grid is rows of `columns` children. */
  readonly direction: 'row' | 'column' | 'grid';
  readonly columns?: number;
  readonly gap?: number;
  /** Between a grid's rows; `gap` by default. */
  readonly rowGap?: number;
  readonly padding?: number | Insets;
  /** Across the direction; "start" is the left or the top. Centred by default, except a grid's short last row. */
  readonly align?: 'start' | 'center' | 'end';
  /** Along the direction, when the node is larger than its children. Centred by default. */
  readonly justify?: 'start' | 'center' | 'end' | 'between';
  /** Whether the node takes its children's width and height. By default it does where it has no size yet. */
  readonly hugWidth?: boolean;
  readonly hugHeight?: boolean;
}

const SHARE = { start: 0, center: 0.5, end: 1, between: 0 } as const;

const widthOf = (node: Node) => node.width * Math.abs(node.scaleX);
const heightOf = (node: Node) => node.height * Math.abs(node.scaleY);
const total = (sizes: readonly number[], gap: number) =>
  sizes.reduce((sum, size) => sum + size, 0) + gap * Math.max(0, sizes.length - 1);

/**
 * Arranges the active children left to right or top to bottom; children with a `Widget` float free. After a change it
 * runs once before the next draw or hit test; call `arrange` when the result is needed at once.
 */
export class Layout extends Component<LayoutOptions> {
  private readonly hugWidth = this.parts.hugWidth ?? this.node.width === 0;
  private readonly hugHeight = this.parts.hugHeight ?? this.node.height === 0;
  private arranging = false;
  private missedChange = false;

  constructor(node: Node, options: LayoutOptions) {
    super(node, options);
    const arrange = () => this.arrange();
    const invalidate = () => {
      if (!this.arranging) scheduler.onceBeforeDraw(arrange);
    };
    // Arranging only moves the children, so a change to them meanwhile is someone's answer to the node's new size.
    this.addCleanup(node.childrenChanged.on(() => scheduler.onceBeforeDraw(arrange)));
    this.addCleanup(node.resized.on(invalidate));
    this.arrange();
  }

  arrange(): void {
    this.missedChange = !this.enabled;
    if (!this.isValid || !this.enabled) return;
    this.arranging = true;
    try {
      this.placeChildren();
    } finally {
      this.arranging = false;
    }
  }

  override onEnable(): void {
    if (this.missedChange) this.arrange();
  }

  private placeChildren(): void {
    const { direction, gap = 0, rowGap = gap, align, justify = 'center' } = this.parts;
    const rows = this.splitIntoRows();
    const widths = rows.map((row) => total(row.map(widthOf), gap));
    const heights = rows.map((row) => Math.max(0, ...row.map(heightOf)));
    const widest = Math.max(0, ...widths);
    const inner = this.fit(widest, total(heights, rowGap));

    const vertical = direction === 'row' ? (align ?? 'center') : justify;
    const horizontal = direction === 'row' ? justify : (align ?? 'center');
    const spareHeight = inner.height - total(heights, rowGap);
    let top = inner.top - spareHeight * SHARE[vertical];
    for (const [index, row] of rows.entries()) {
      const height = heights[index] ?? 0;
      const spareWidth = inner.width - (direction === 'grid' && !align ? widest : (widths[index] ?? 0));
      let left = inner.left + spareWidth * SHARE[horizontal];
      for (const child of row) {
        const childTop = top - (height - heightOf(child)) * (direction === 'row' ? SHARE[vertical] : 0.5);
        child.setPosition(left + widthOf(child) * child.anchorX, childTop - heightOf(child) * (1 - child.anchorY));
        left += widthOf(child) + gap + (horizontal === 'between' ? spareWidth / (row.length - 1) : 0);
      }
      top -= height + rowGap + (vertical === 'between' ? spareHeight / (rows.length - 1) : 0);
    }
  }

  private splitIntoRows(): Node[][] {
    const children = this.node.children.filter((child) => child.active && !child.realign);
    const perRow = { row: children.length, column: 1, grid: Math.max(1, this.parts.columns ?? 1) }[
      this.parts.direction
    ];
    const rows: Node[][] = [];
    while (children.length > 0) rows.push(children.splice(0, perRow));
    return rows;
  }

  /** Sizes the node around its content where it hugs, and gives back the area inside the padding. */
  private fit(contentWidth: number, contentHeight: number) {
    const { node } = this;
    const { padding = 0 } = this.parts;
    const insets: Insets = typeof padding === 'number' ? { x: padding, y: padding } : padding;
    const { x = 0, y = 0, left = x, right = x, top = y, bottom = y } = insets;
    const stretched = node.getComponent(Widget)?.alignment ?? {};
    const hugWidth = this.hugWidth && (stretched.left === undefined || stretched.right === undefined);
    const hugHeight = this.hugHeight && (stretched.top === undefined || stretched.bottom === undefined);
    node.setSize(
      hugWidth ? contentWidth + left + right : node.width,
      hugHeight ? contentHeight + top + bottom : node.height,
    );
    const area = node.bounds;
    return {
      left: area.x + left,
      top: area.y + area.height - top,
      width: area.width - left - right,
      height: area.height - top - bottom,
    };
  }
}
