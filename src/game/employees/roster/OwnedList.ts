/*
 * Fills one section of the employee roster with pooled cells in sorted order. InitOwned keeps the
 * array it is given, sorts it and draws one cell per entry from the pool. Entries and cells then
 * run in parallel by index, so a later change of order takes two calls: Sort reorders the data,
 * and UpdateAllItem writes it into the cells.
 */
import { Component, type Node } from '@/engine';
import type { EmployeeInfo } from '../EmployeeInfo';
import type { EmployeeEntry } from '../EmployeeManager';
import type { EmployeeItem } from './EmployeeItem';
import type { EmployeePool } from './EmployeePool';

export enum RosterOrder {
  Level = 1,
  Prosperity = 2,
  Quality = 3,
}

const SORT_KEYS: Readonly<Record<RosterOrder, (info: EmployeeInfo) => number>> = {
  [RosterOrder.Level]: ({ level }) => level,
  [RosterOrder.Prosperity]: ({ fighting }) => fighting,
  [RosterOrder.Quality]: ({ EmployeeCfg }) => EmployeeCfg.quality,
};

export interface OwnedListParts {
  readonly pool: EmployeePool;
  readonly content: Node;
}

/** A section of the roster. Its cells never move: cell i always shows entry i. */
export class OwnedList<Parts extends OwnedListParts = OwnedListParts> extends Component<Parts> {
  readonly employeeItem: EmployeeItem[] = [];
  private employeeList: EmployeeEntry[] = [];

  /** In display order. */
  get EmployeeMap(): readonly EmployeeEntry[] {
    return this.employeeList;
  }

  /**
   * Sorting must come before CreateList, which fills the cells in whatever order the list then
   * has.
   */
  InitOwned(list: EmployeeEntry[]): void {
    this.employeeList = list;
    this.Sort();
    this.CreateList();
  }

  /** Highest first; of two equals, the higher id. */
  Sort(type = RosterOrder.Level): void {
    const keyOf = SORT_KEYS[type];
    // Sorts the given array in place. The id decides only when the keys differ by 0: levels 5, 9,
    // 9 with ids 3, 1, 2 give the ids 2, 1, 3.
    this.employeeList.sort(({ info: a }, { info: b }) => keyOf(b) - keyOf(a) || b.id - a.id);
  }

  UpdateAllItem(): void {
    // An entry that has no cell at its index is skipped.
    for (const [index, entry] of this.employeeList.entries()) this.employeeItem[index]?.SetEmployee(entry);
  }

  private CreateList(): void {
    for (const entry of this.employeeList) {
      const cell = this.parts.pool.PullItem();
      this.parts.content.addChild(cell.node.set({ active: true }));
      cell.SetEmployee(entry);
      this.employeeItem.push(cell);
    }
  }
}
