import type { Node } from '@/engine';
import type { EmployeeEntry } from '../EmployeeManager';
import { OwnedList, type OwnedListParts } from './OwnedList';

/** The section of those who have yet to join, under its title. */
export class NotOwnedList extends OwnedList<OwnedListParts & { readonly titleNode: Node }> {
  InitNotOwned(list: EmployeeEntry[]): void {
    this.InitOwned(list);
    this.parts.titleNode.active = list.length > 0;
  }
}
