import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { Signal } from '../scene/Signal';
import { Button } from './Button';

export interface ToggleOptions {
  readonly checked?: boolean;
  /** Shown only while on. */
  readonly onNode?: Node;
  /** Shown only while off. */
  readonly offNode?: Node;
}

/** An on/off switch. Inside a `ToggleGroup` it is one of several choices. */
export class Toggle extends Component<ToggleOptions> {
  /** Fires inside the change, and only on a change, whether a tap, code or the group made it. */
  readonly changed = new Signal<[checked: boolean]>();
  private readonly button = this.node.getComponent(Button) ?? this.node.addComponent(Button, { pressScale: 1 });
  private isOn = false;

  constructor(node: Node, options: ToggleOptions = {}) {
    super(node, options);
    this.apply(options.checked ?? false);
    this.addCleanup(
      this.button.clicked.on(() => {
        this.checked = !this.isOn;
      }),
    );
  }

  get interactable(): boolean {
    return this.button.interactable;
  }

  set interactable(value: boolean) {
    this.button.interactable = value;
  }

  get checked(): boolean {
    return this.isOn;
  }

  /** The group's other member reports "off" before this one reports "on". */
  set checked(value: boolean) {
    if (value === this.isOn) return;
    if (!value && this.group?.allowSwitchOff === false) return;
    const rivals = value ? this.checkedRivals() : [];
    this.apply(value);
    for (const rival of rivals) rival.apply(false);
    for (const rival of rivals) rival.changed.emit(false);
    // A listener of a rival may already have chosen something else.
    if (this.isOn === value) this.changed.emit(value);
  }

  /** Changes the state without any event, also where the group would refuse it. */
  setSilently(value: boolean): void {
    if (value) for (const rival of this.checkedRivals()) rival.apply(false);
    this.apply(value);
  }

  private get group(): ToggleGroup | undefined {
    return this.node.parent?.getComponent(ToggleGroup);
  }

  private checkedRivals(): Toggle[] {
    return this.group?.toggles.filter((other) => other !== this && other.isOn) ?? [];
  }

  private apply(value: boolean): void {
    this.isOn = value;
    if (this.parts.onNode) this.parts.onNode.active = value;
    if (this.parts.offNode) this.parts.offNode.active = !value;
  }
}

/** Makes the toggles on its node's direct children exclusive. It switches none on by itself. */
export class ToggleGroup extends Component<{ readonly allowSwitchOff?: boolean } | void> {
  /** Whether the one that is on may be switched off, leaving none. */
  allowSwitchOff = this.parts?.allowSwitchOff ?? false;

  get toggles(): Toggle[] {
    return this.node.children.flatMap((child) => child.getComponent(Toggle) ?? []);
  }
}
