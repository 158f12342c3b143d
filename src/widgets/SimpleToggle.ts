import { Component, type Label, type Node, Toggle } from '@/engine';

export interface SimpleToggleParts {
  /** Hidden while the toggle is on, from its first change on. */
  readonly hideNode?: Node;
  /** The labels that `SetLabal` writes. */
  readonly toggleLabels?: readonly Label[];
}

/** Receives the new state and the toggle's data: null until `setData` was called. */
export type ToggleHandler<Data> = { handle(isCheck: boolean, data: Data | null): unknown }['handle'];

/** A check box, switch or tab with one handler. It plays no sound of its own. */
export class SimpleToggle<Data = unknown> extends Component<SimpleToggleParts> {
  readonly toggle = this.node.getComponent(Toggle) ?? this.node.addComponent(Toggle);
  private handler: ToggleHandler<Data> | undefined;
  private target: object | undefined;
  private data: Data | null = null;

  constructor(node: Node, parts: SimpleToggleParts = {}) {
    super(node, parts);
    this.addCleanup(this.toggle.changed.on((isCheck) => this.onToggle(isCheck)));
  }

  get isCheck(): boolean {
    return this.toggle.checked;
  }

  /** Writing true to a toggle that is on runs the handler again: that is how a view fills its first tab. */
  set isCheck(value: boolean) {
    if (value && this.toggle.checked) this.onToggle(true);
    else this.toggle.checked = value;
  }

  RegisterToggleFunction(handler: ToggleHandler<Data>, target: object | undefined): void {
    this.handler = handler;
    this.target = target;
  }

  setData(value: Data): void {
    this.data = value;
  }

  SetLabal(text: string): void {
    for (const label of this.parts.toggleLabels ?? []) label.text = text;
  }

  SetEnable(enabled: boolean): void {
    this.toggle.interactable = enabled;
  }

  private onToggle(isCheck: boolean): void {
    if (this.parts.hideNode) this.parts.hideNode.active = !isCheck;
    if (this.target) this.handler?.call(this.target, isCheck, this.data);
  }
}
