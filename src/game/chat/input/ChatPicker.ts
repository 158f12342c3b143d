/*
 * Builds its tabs and first page on the first Setactive and afterwards only switches its node on
 * and off. A subclass names the tabs and puts one group into the list; fill runs that step
 * whenever a tab comes on.
 */
import { Component, type ListCell, type Node, type VirtualList } from '@/engine';
import type { SimpleToggle } from '@/widgets/SimpleToggle';

export interface ChatPickerParts<Cell extends ListCell> {
  readonly list: VirtualList<Cell>;
  readonly nothing: Node;
  readonly oriTab: () => SimpleToggle;
  readonly tabContent: Node;
}

/** A row of tabs, each of which fills the list with one group of things to send. */
export abstract class ChatPicker<Cell extends ListCell, Key> extends Component<ChatPickerParts<Cell>> {
  protected abstract readonly firstKey: Key;
  private isinit = false;

  protected abstract tabs(): (readonly [key: Key, caption: string])[];
  protected abstract show(key: Key): void;

  Setactive(shown: boolean): void {
    this.node.active = shown;
    if (this.isinit) return;
    this.isinit = true;
    for (const [key, caption] of this.tabs()) this.addTab(key, caption);
    this.fill(this.firstKey);
  }

  private fill(key: Key): void {
    const { list, nothing } = this.parts;
    this.show(key);
    // Read after show, because show is what changes the list's contents.
    nothing.active = list.count === 0;
  }

  private addTab(key: Key, caption: string): void {
    const tab = this.parts.oriTab();
    this.parts.tabContent.addChild(tab.node);
    tab.SetLabal(caption);
    // Set before the callback is registered, so the first page is filled once, by Setactive after
    // its loop.
    tab.toggle.setSilently(key === this.firstKey);
    tab.RegisterToggleFunction((isOn) => {
      if (!isOn) return;
      this.fill(key);
      this.parts.list.scrollTo(0);
    }, this);
  }
}
