import { Component, type Label, type Node, type Point, Vec2 } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface FarmOperationBtnParts {
  /** Whether the button reports a finger that moves on it. */
  readonly isTounch: boolean;
  readonly btn: SimpleButton;
  readonly numNode: Node;
  readonly txtNum: Label;
  /** Shown while the operation is locked. */
  readonly mask: Node;
}

/** One button of the field operation panel. */
export class FarmOperation_Btn extends Component<FarmOperationBtnParts> {
  private index = 0;
  private isUnlocked = false;
  private movement = new Vec2();
  private onClick: ((index: number, unlocked: boolean) => void) | undefined;
  private onMove: ((index: number, movement: Point) => void) | undefined;

  override onLoad(): void {
    this.parts.btn.RegisterClickFunction(() => this.onClick?.(this.index, this.isUnlocked), this);
    if (!this.parts.isTounch) return;
    this.node.onTouch('start', () => this.movement.set(0, 0));
    this.node.onTouch('move', ({ delta }) => {
      this.movement = this.movement.plus(delta);
      this.onMove?.(this.index, this.movement);
    });
  }

  RegisterClickAction(func: (index: number, unlocked: boolean) => void, target: object): void {
    this.onClick = func.bind(target);
  }

  /** Reports the whole way since the touch began, on every move. */
  RegisterTouchMove(func: (index: number, movement: Point) => void, target: object): void {
    this.onMove = func.bind(target);
  }

  setIndex(index: number): void {
    this.index = index;
  }

  setUnLock(unlocked: boolean): void {
    this.isUnlocked = unlocked;
    this.parts.mask.active = !unlocked;
  }

  showNum(text: string): void {
    this.parts.numNode.active = true;
    this.parts.txtNum.text = text;
  }
}
