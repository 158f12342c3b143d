/** Fills a fixed row of widgets in order and hides the rest. Items beyond the row's end are not shown. */
export function showEach<Widget extends { readonly node: { active: boolean } }, Item>(
  widgets: readonly Widget[],
  items: readonly (Item | undefined)[],
  fill: (widget: Widget, item: Item) => void,
): void {
  for (const [index, widget] of widgets.entries()) {
    const item = items[index];
    widget.node.active = item !== undefined;
    if (item !== undefined) fill(widget, item);
  }
}
