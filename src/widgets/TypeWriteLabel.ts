import { addOrGetComponent } from '@/base/NodeUtil';
import { Component, Label } from '@/engine';

export interface TypeWriteInfo {
  readonly showString: string;
  readonly onDone?: () => void;
  readonly tar?: object;
}

const SECONDS_PER_CHARACTER = 0.05;
/** Absorbs the rounding of summed frame times. */
const EPSILON = 1e-6;

/** Shows a text on its node's label one character at a time. */
export class TypeWriteLabel extends Component {
  readonly label = addOrGetComponent(this.node, Label);
  private info: TypeWriteInfo = { showString: '' };
  private typing = false;
  private elapsed = 0;

  /** Empties the label and waits for `setTypeStart`. */
  SetStringInfo(info: TypeWriteInfo): void {
    this.info = info;
    this.typing = false;
    this.elapsed = 0;
    this.label.text = '';
  }

  setTypeStart(): void {
    this.typing = true;
  }

  /** Skips to the whole text. */
  setTypeDone(): void {
    const { showString, onDone, tar } = this.info;
    this.typing = false;
    this.label.text = showString;
    onDone?.call(tar);
  }

  override update(dt: number): void {
    if (!this.typing) return;
    this.elapsed += dt;
    const count = Math.floor(this.elapsed / SECONDS_PER_CHARACTER + EPSILON);
    if (count >= this.info.showString.length) this.setTypeDone();
    else this.label.text = this.info.showString.slice(0, count);
  }
}
