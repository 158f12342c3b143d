/*
 * Holds the sort value and the node moves that a depth order needs; subclasses supply the ID.
 * `sortAt` only stores a new value: the node keeps its place until a sibling method is called.
 */
import { Component } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';
import { type SortMember, sortValueAt } from './DepthOrder';

/** A component whose node takes part in the depth order. */
export abstract class SortedComponent<Parts = void> extends Component<Parts> implements SortMember {
  SibilingIndex: number = ZqConst.MaxSiblingIndex;

  abstract get ID(): string | number;

  SetSiblingTo0(): void {
    this.node.setSiblingIndex(0);
  }

  SetItemSibling(index: number): void {
    this.node.setSiblingIndex(index);
  }

  IsSortingValid(): boolean {
    return this.node.isValid;
  }

  protected sortAt(y: number): void {
    this.SibilingIndex = sortValueAt(y);
  }
}
