import { changeBtnStatus } from '@/base/NodeUtil';
import { type Button, Component, type EditBox, type Node } from '@/engine';

export interface ChangeCountComParts {
  readonly editBox: EditBox;
  readonly minBtn?: Button;
  readonly maxBtn?: Button;
  readonly downBtn?: Button;
  readonly addBtn?: Button;
  /** The limits that hold until the screen sets its own. */
  readonly min?: number;
  readonly max?: number;
}

const DEFAULT_MIN = 1;
const DEFAULT_MAX = 10;

/** The count picker of quantity dialogs. The edit box's text is the one place where the count is kept. */
export class ChangeCountCom extends Component<ChangeCountComParts> {
  private onChange: ((count: number) => void) | undefined;
  private screenMin: number | undefined;
  private screenMax: number | undefined;
  /** The count to go back to after an input that is no number. */
  private temp = 0;

  constructor(node: Node, parts: ChangeCountComParts) {
    super(node, parts);
    // Not in `onLoad`: a stepper that starts hidden would lose the count that its screen had set.
    parts.editBox.text = String(this.limitMin);
    parts.editBox.began.on(() => this.inputBegin());
    parts.editBox.ended.on(() => this.inputDone());
    parts.minBtn?.clicked.on(() => this.onMin());
    parts.maxBtn?.clicked.on(() => this.onMax());
    parts.downBtn?.clicked.on(() => this.onDown());
    parts.addBtn?.clicked.on(() => this.onUp());
  }

  RegisterChangeFunc(handler: (count: number) => void, target?: object): void {
    this.onChange = handler.bind(target);
  }

  /** While the player is typing something that is no number, the count from before the edit. */
  get count(): number {
    return this.typedCount ?? this.temp;
  }

  set count(value: number) {
    this.inputBegin();
    this.parts.editBox.text = String(value);
    this.inputDone();
  }

  get currentMax(): number | undefined {
    return this.screenMax;
  }

  set currentMax(value: number | undefined) {
    this.screenMax = value;
    this.heedLimits();
  }

  get currentMin(): number | undefined {
    return this.screenMin;
  }

  set currentMin(value: number | undefined) {
    this.screenMin = value;
    this.heedLimits();
  }

  get limitMax(): number {
    return numberOrNothing(this.screenMax) ?? this.parts.max ?? DEFAULT_MAX;
  }

  get limitMin(): number {
    return numberOrNothing(this.screenMin) ?? this.parts.min ?? DEFAULT_MIN;
  }

  inputBegin(): void {
    this.temp = this.count;
  }

  inputDone(): void {
    const count = this.typedCount;
    if (count === undefined) this.parts.editBox.text = String(this.temp);
    // The upper limit comes first: a player who owns none gets 0, although the lower limit is 1.
    else this.changeCntEnd(count > this.limitMax ? this.limitMax : Math.max(count, this.limitMin));
  }

  onUp(): void {
    if (this.count + 1 <= this.limitMax) this.changeCntEnd(this.count + 1);
  }

  onDown(): void {
    if (this.count - 1 >= this.limitMin) this.changeCntEnd(this.count - 1);
  }

  onMax(): void {
    this.changeCntEnd(this.limitMax);
  }

  onMin(): void {
    this.changeCntEnd(this.limitMin);
  }

  /** What the player is still typing is left alone until they are done. */
  private heedLimits(): void {
    if (!this.parts.editBox.isEditing) this.inputDone();
  }

  private get typedCount(): number | undefined {
    return numberOrNothing(Number.parseInt(this.parts.editBox.text, 10));
  }

  private changeCntEnd(count: number): void {
    const { editBox, minBtn, downBtn, maxBtn, addBtn } = this.parts;
    editBox.text = String(count);
    for (const button of [minBtn, downBtn]) if (button) changeBtnStatus(button.node, count !== this.limitMin);
    for (const button of [maxBtn, addBtn]) if (button) changeBtnStatus(button.node, count !== this.limitMax);
    this.onChange?.(count);
  }
}

function numberOrNothing(value: number | undefined): number | undefined {
  return Number.isNaN(value) ? undefined : value;
}
