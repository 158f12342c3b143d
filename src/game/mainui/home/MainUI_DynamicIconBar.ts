import { Component, type ListCell, type Node, type Tween, tween, type VirtualList } from '@/engine';
import type { SimpleToggle } from '@/widgets/SimpleToggle';

export const COLLAPSED_HEIGHT = 170;
const SCROLL_SECONDS = 0.5;
const RESIZE_SECONDS = 0.3;

export interface DynamicIconBarParts<Cell extends ListCell> {
  readonly list: VirtualList<Cell>;
  /** The frame, whose height is animated. */
  readonly uitran: Node;
  /** Behind the expanded column, so that an icon cut by its edge reads as more to scroll to. */
  readonly tray: Node;
  /** On while the column is expanded. */
  readonly toggle: SimpleToggle;
}

/**
 * A column of icons that folds up. A derived class fills the list, shows the column while it has an entry, and calls
 * `SetToggleActive` with whether it has several.
 */
export abstract class MainUI_DynamicIconBar<Cell extends ListCell = ListCell> extends Component<
  DynamicIconBarParts<Cell>
> {
  protected readonly minHeight = COLLAPSED_HEIGHT;
  protected readonly maxHeight = 340;
  protected isExpand = false;
  private sizeTween: Tween<Node> | undefined;

  override start(): void {
    this.initBar();
  }

  initBar(): void {
    const { list, uitran, toggle } = this.parts;
    this.isExpand = false;
    list.scrollTo(0, SCROLL_SECONDS);
    list.scrollView.locked = true;
    uitran.height = this.minHeight;
    toggle.RegisterToggleFunction(this.onToggleCheck, this);
  }

  /** Also folds the column. */
  SetToggleActive(shown: boolean): void {
    this.parts.toggle.isCheck = false;
    this.parts.toggle.node.active = shown;
  }

  SetActive(shown: boolean): void {
    this.node.active = shown;
  }

  SetExpand(expanded: boolean): void {
    const { list, tray } = this.parts;
    this.isExpand = expanded;
    tray.active = expanded;
    if (!expanded) list.scrollTo(0);
    list.scrollView.locked = !expanded;
  }

  protected onToggleCheck(isChecked: boolean): void {
    this.SetExpand(isChecked);
    this.tweenExpand(isChecked ? this.maxHeight : this.minHeight);
  }

  protected tweenExpand(height: number): void {
    this.resetTween();
    this.sizeTween = tween(this.parts.uitran).to(RESIZE_SECONDS, { height }, { easing: 'quadInOut' }).start();
  }

  protected resetTween(): void {
    this.sizeTween?.stop();
  }
}
