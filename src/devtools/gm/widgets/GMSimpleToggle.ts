/*
 * Passes an engine toggle's changes to one replaceable handler, along with a stored value. Handler
 * and value are both looked up at the moment of the change, so either can be replaced later
 * without subscribing again.
 */
import { addOrGetComponent } from '@/base/NodeUtil';
import { Component, type Label, Toggle } from '@/engine';

type OnToggle<Data> = (isChecked: boolean, data: Data | undefined) => void;

/** A plain toggle that hands its handler a value. */
export class GMSimpleToggle<Data = unknown> extends Component<{ readonly toggleLabels?: readonly Label[] }> {
  readonly toggle = addOrGetComponent(this.node, Toggle);
  /**
   * Stays undefined, and is handed over so, until `setData` is called.
   */
  private data: Data | undefined;
  private handler: OnToggle<Data> | undefined;

  override onLoad(): void {
    this.addCleanup(this.toggle.changed.on((isChecked) => this.handler?.(isChecked, this.data)));
  }

  RegisterToggleFunction(func: OnToggle<Data>, tarArgs: object): void {
    this.handler = func.bind(tarArgs);
  }

  setData(data: Data): void {
    this.data = data;
  }

  SetLabal(text: string): void {
    for (const label of this.parts.toggleLabels ?? []) label.text = text;
  }
}
