import { Component, type Label, type ListCell, type Node } from '@/engine';

export interface ListTabParts {
  readonly onNode: Node;
  /** The caption of each of the two looks. */
  readonly labels: readonly Label[];
}

/** A tab that is a cell of a list, which does the selecting. */
export class ListTab extends Component<ListTabParts> implements ListCell {
  SetLabal(text: string): void {
    for (const label of this.parts.labels) label.text = text;
  }

  setSelected(selected: boolean): void {
    this.parts.onNode.active = selected;
  }
}
