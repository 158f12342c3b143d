import { Component } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { SortType_Grade, SortType_Own } from '../Flowers';

/** A switch, and the bit of the filter that it stands for. */
export interface FilterSwitch {
  readonly toggle: SimpleToggle;
  readonly bit: number;
}

export interface SortPageParts {
  /** A tap on it hides the page. */
  readonly bg: SimpleButton;
  readonly ownSwitches: readonly FilterSwitch[];
  readonly gradeSwitches: readonly FilterSwitch[];
}

/** Switches that filter flowers by ownership and grade. They stay as they are while the page is hidden. */
export class FlowerBook_SortPage extends Component<SortPageParts> {
  private onChange: ((own: number, grades: number) => void) | undefined;

  get Sort_own(): number {
    return bitsOf(this.parts.ownSwitches, SortType_Own.All);
  }

  get Sort_Grade(): number {
    return bitsOf(this.parts.gradeSwitches, SortType_Grade.All);
  }

  override onLoad(): void {
    const { bg, ownSwitches, gradeSwitches } = this.parts;
    bg.RegisterClickFunction(this.bgClick, this);
    for (const { toggle } of [...ownSwitches, ...gradeSwitches]) toggle.RegisterToggleFunction(this.UpdateCall, this);
  }

  RegisterUpdateSordCall(func: (own: number, grades: number) => void, tar: object): void {
    this.onChange = func.bind(tar);
  }

  private UpdateCall(): void {
    this.onChange?.(this.Sort_own, this.Sort_Grade);
  }

  private bgClick(): void {
    this.node.active = false;
  }
}

function bitsOf(switches: readonly FilterSwitch[], none: number): number {
  return switches.reduce((bits, { toggle, bit }) => (toggle.isCheck ? bits | bit : bits), none);
}
