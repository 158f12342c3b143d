import { Component, Mask, type Node, ScrollView } from '@/engine';

/** Makes a scroll view as large as its content, which is clipped and scrolls only once it is longer than `longest`. */
export class GrowingWindow extends Component<{ readonly longest: number }> {
  private readonly view = this.node.requireComponent(ScrollView);
  private readonly mask = this.node.requireComponent(Mask);

  constructor(node: Node, parts: { readonly longest: number }) {
    super(node, parts);
    this.addCleanup(this.view.content.resized.on(() => this.fit()));
    this.fit();
  }

  private fit(): void {
    const { content, contentLength, isVertical } = this.view;
    const length = Math.min(contentLength, this.parts.longest);
    const isCut = length < contentLength;
    this.mask.enabled = isCut;
    this.view.locked = !isCut;
    this.node.setSize(isVertical ? content.width : length, isVertical ? length : content.height);
  }
}
