import {
  type Alignment,
  Box,
  type BoxStyle,
  type Child,
  FILL_PARENT,
  Layout,
  type LayoutOptions,
  type Node,
  type NodeProps,
  node,
  nodeOf,
  Widget,
} from '@/engine';

// Each modifier hands back what it was given, so that it can be used inline.

/** Aligns to the parent's edges or centre. A pinned child floats free of its parent's row or column. */
export function pin<C extends Child>(child: C, alignment: Alignment): C {
  const widget = nodeOf(child).getComponent(Widget);
  if (widget) widget.alignment = alignment;
  else nodeOf(child).addComponent(Widget, alignment);
  return child;
}

/** Stretches over the parent's whole area. */
export function fill<C extends Child>(child: C): C {
  return pin(child, FILL_PARENT);
}

/** Places relative to the parent's anchor. */
export function at<C extends Child>(child: C, x: number, y: number): C {
  nodeOf(child).setPosition(x, y);
  return child;
}

export function hidden<C extends Child>(child: C): C {
  nodeOf(child).active = false;
  return child;
}

export function named<C extends Child>(name: string, child: C): C {
  nodeOf(child).name = name;
  return child;
}

export interface GroupOptions extends NodeProps, Omit<LayoutOptions, 'direction'> {
  /** Drawn behind the children, over the group's whole area. */
  readonly surface?: BoxStyle;
}

function group(direction: LayoutOptions['direction'], options: GroupOptions, children: readonly Child[]): Node {
  const { surface, columns, gap, rowGap, padding, align, justify, hugWidth, hugHeight, ...props } = options;
  const result = node(props, ...children);
  if (surface) result.addComponent(Box, surface);
  return result.with(Layout, { direction, columns, gap, rowGap, padding, align, justify, hugWidth, hugHeight });
}

/** Children side by side. Without a width or height it takes that of its children, and hidden ones leave no gap. */
export function row(options: GroupOptions, ...children: readonly Child[]): Node {
  return group('row', options, children);
}

export function column(options: GroupOptions, ...children: readonly Child[]): Node {
  return group('column', options, children);
}

export function grid(options: GroupOptions & { readonly columns: number }, ...children: readonly Child[]): Node {
  return group('grid', options, children);
}

/** A surface whose children are placed freely, with `pin` or `at`. */
export function box(style: BoxStyle, props: NodeProps = {}, ...children: readonly Child[]): Node {
  return node(props, ...children).with(Box, style);
}

/** A node as large as its parent: the root of every view. */
export function fullScreen(...children: readonly Child[]): Node {
  return fill(node({}, ...children));
}

export function spacer(width: number, height = width): Node {
  return node({ width, height });
}
