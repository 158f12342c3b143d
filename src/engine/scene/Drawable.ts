import { type Color, WHITE } from '../math/color';
import { Component } from './Component';
import { Change } from './changes';
import type { Node } from './Node';

/** A component that the renderer draws; a node holds one at most. It is plain data and works headless. */
export abstract class Drawable<Parts = unknown> extends Component<Parts> {
  private tint: Color = WHITE;
  private isGray = false;

  constructor(node: Node, parts: Parts) {
    super(node, parts);
    if (node.drawable?.isValid) throw new Error(`Node "${node.name}" already has something to draw`);
    node.drawable = this;
    this.redraw();
    this.addCleanup(() => {
      if (node.drawable === this) node.drawable = undefined;
      this.redraw();
    });
  }

  /** The tint of a picture, or the colour of a text. */
  get color(): Color {
    return this.tint;
  }

  set color(value: Color) {
    if (value === this.tint) return;
    this.tint = value;
    this.redraw();
  }

  get grayscale(): boolean {
    return this.isGray;
  }

  set grayscale(value: boolean) {
    if (value === this.isGray) return;
    this.isGray = value;
    this.redraw();
  }

  override get enabled(): boolean {
    return super.enabled;
  }

  override set enabled(value: boolean) {
    super.enabled = value;
    this.redraw();
  }

  protected redraw(): void {
    this.node.markChanged(Change.Content);
  }
}
