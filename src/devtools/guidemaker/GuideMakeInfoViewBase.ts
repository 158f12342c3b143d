import { Component, type Node, Widget } from '@/engine';

export interface DockParts {
  /** The panel's own alignment. */
  readonly widget: Widget;
  /** Each is pinned to the corner that it stands for. */
  readonly cornerBtns: readonly Node[];
}

/** A panel of the guide maker, which can be sent to any corner of the screen to uncover what lies beneath. */
export abstract class GuideMakeInfoViewBase<Parts> extends Component<DockParts & Parts> {
  /** Runs when the panel is first shown. */
  protected abstract initView(): void;

  override start(): void {
    for (const corner of this.parts.cornerBtns) this.addCleanup(corner.onTouch('end', () => this.setCorner(corner)));
    this.initView();
  }

  setCorner(corner: Node): void {
    this.parts.widget.alignment = corner.requireComponent(Widget).alignment;
  }
}
