/*
 * Turns a set of switches into two bit masks, one for ownership and one for grade, and hands both
 * to a single listener. The switches themselves hold the state: a mask is worked out from them at
 * each read, so nothing has to be kept in step. A change of any switch runs through UpdateCall to
 * the listener with both masks.
 */
import { Component } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { SortType_Grade, SortType_Own } from '../Flowers';

const OWN_BITS = [
  ['sort_have', SortType_Own.iHave],
  ['sort_no_have', SortType_Own.No_have],
] as const;

const GRADE_BITS = [
  ['sort_SSS', SortType_Grade.Grade6],
  ['sort_SS', SortType_Grade.Grade5],
  ['sort_S', SortType_Grade.Grade4],
  ['sort_A', SortType_Grade.Grade3],
  ['sort_B', SortType_Grade.Grade2],
  ['sort_C', SortType_Grade.Grade1],
] as const;

/**
 * Taken from the two tables, so a new row there makes the compiler ask for a toggle of that name
 * in the parts.
 */
type SwitchName = (typeof OWN_BITS | typeof GRADE_BITS)[number][0];

export interface SortPageParts extends Readonly<Record<SwitchName, SimpleToggle>> {
  /** A tap on it hides the page. */
  readonly bg: SimpleButton;
}

/** Switches that filter flowers by ownership and grade. They stay as they are while the page is hidden. */
export class FlowerBook_SortPage extends Component<SortPageParts> {
  private onChange: ((own: number, grades: number) => void) | undefined;

  get Sort_own(): number {
    return this.maskOf(OWN_BITS);
  }

  get Sort_Grade(): number {
    return this.maskOf(GRADE_BITS);
  }

  override onLoad(): void {
    this.parts.bg.RegisterClickFunction(this.bgClick, this);
    for (const [name] of [...OWN_BITS, ...GRADE_BITS]) this.parts[name].RegisterToggleFunction(this.UpdateCall, this);
  }

  /**
   * Keeps one listener, and a second call replaces the first. It isn't called on registration, so
   * starting values have to be read from the getters.
   */
  RegisterUpdateSordCall(func: (own: number, grades: number) => void, tar: object): void {
    this.onChange = func.bind(tar);
  }

  private UpdateCall(): void {
    this.onChange?.(this.Sort_own, this.Sort_Grade);
  }

  private bgClick(): void {
    this.node.active = false;
  }

  /**
   * Joins the bits of the switches that are on. With sort_SSS and sort_B on, the result is Grade6
   * | Grade2; with none on it is 0.
   */
  private maskOf(switches: readonly (readonly [SwitchName, number])[]): number {
    return switches.reduce((mask, [name, bit]) => (this.parts[name].isCheck ? mask | bit : mask), 0);
  }
}
