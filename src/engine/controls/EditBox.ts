import { platform, type TextInputRequest, type TextInputSession } from '../platform/Platform';
import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { Signal } from '../scene/Signal';
import type { Label } from './Label';
import type { ScrollView } from './ScrollView';

export interface EditBoxParts {
  /** Shows the text; the input element takes its place, size and colour while editing. */
  readonly label: Label;
  readonly placeholder?: Label;
  /** Scrolls a label that grows with its text; the input element then takes this place. */
  readonly viewport?: ScrollView;
  readonly mode?: TextInputRequest['mode'];
  readonly maxLength?: number;
}

const DEFAULT_MAX_LENGTH = 200;

/** A text field. A tap lays a real input element over it, so that the device's input methods work. */
export class EditBox extends Component<EditBoxParts> {
  /** Fires for what the player types, not for text set from code. */
  readonly changed = new Signal<[text: string]>();
  readonly began = new Signal();
  readonly submitted = new Signal<[text: string]>();
  readonly ended = new Signal<[text: string]>();
  maxLength = this.parts.maxLength ?? DEFAULT_MAX_LENGTH;
  private session: TextInputSession | undefined;

  constructor(node: Node, parts: EditBoxParts) {
    super(node, parts);
    this.addCleanup(node.onTouch('end', () => parts.viewport?.isMoving || this.focus()));
    this.refresh();
  }

  get isEditing(): boolean {
    return this.session !== undefined;
  }

  /** False as soon as the player types, while `text` follows with each whole word. */
  get isEmpty(): boolean {
    return this.session?.isEmpty ?? this.text === '';
  }

  /** Without the spaces around it, of which phone keyboards add one after each word. */
  get text(): string {
    return this.parts.label.text.trim();
  }

  set text(value: string) {
    if (value === this.parts.label.text) return;
    this.parts.label.text = value;
    this.session?.setText(value);
    this.refresh();
  }

  focus(): void {
    if (this.session || !this.isRunning) return;
    const { label, viewport, mode = 'text' } = this.parts;
    this.session = platform().textInput.open({
      text: label.text,
      area: (viewport ?? label).node.screenBounds,
      fontSize: label.fontSize,
      color: label.color,
      align: label.parts.align ?? 'center',
      mode,
      maxLength: this.maxLength,
      onChange: (text) => {
        label.text = text;
        this.changed.emit(text);
      },
      onSubmit: () => this.submitted.emit(this.text),
      onEnd: () => this.finish(),
    });
    this.refresh();
    this.began.emit();
  }

  blur(): void {
    this.session?.close();
  }

  override onDisable(): void {
    this.blur();
  }

  private finish(): void {
    this.session = undefined;
    if (!this.isValid) return;
    this.refresh();
    this.ended.emit(this.text);
  }

  private refresh(): void {
    const { label, placeholder } = this.parts;
    label.node.active = !this.isEditing;
    if (placeholder) placeholder.node.active = !this.isEditing && this.text === '';
  }
}
