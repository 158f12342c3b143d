/*
 * Opens and closes the pickers under the input field. The toggles call select or checkClose,
 * showPicker makes at most one picker visible, and setOpen changes the height and tells the
 * conversation view, which moves its message area to match.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Component, type ToggleGroup } from '@/engine';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { ChatContent_EmojiList } from './ChatContent_EmojiList';
import type { ChatContent_ItemList } from './ChatContent_ItemList';

export interface ChatContentBottomParts {
  readonly container: ToggleGroup;
  readonly emojiToggle: SimpleToggle;
  readonly itemToggle: SimpleToggle;
  readonly emojilist: ChatContent_EmojiList;
  readonly itemList: ChatContent_ItemList;
}

/**
 * Also used by ChatContentView as the bottom of its message area, so the two stay in step.
 */
export const BAR_HEIGHT = { closed: 200, open: 575 } as const;

enum Picker {
  None = 0,
  Items = 1,
  Emoji = 2,
}

/** The conversation's input bar, whose two toggles open a picker below it. */
export class ChatContentBottom extends Component<ChatContentBottomParts> {
  private isopend = false;
  private selectIndex = Picker.None;

  override start(): void {
    const { emojiToggle, itemToggle } = this.parts;
    emojiToggle.RegisterToggleFunction((isOn) => (isOn ? this.select(Picker.Emoji) : this.checkClose()), this);
    itemToggle.RegisterToggleFunction((isOn) => (isOn ? this.select(Picker.Items) : this.checkClose()), this);
    // Brings pickers, height and listeners to the closed state if no toggle is checked at the
    // start.
    this.checkClose();
  }

  private select(picker: Picker): void {
    if (picker === this.selectIndex) return;
    this.showPicker(picker);
    // Changing from one picker to the other keeps the bar open, so no second event goes out.
    if (!this.isopend) this.setOpen(true);
  }

  private checkClose(): void {
    // A toggle that goes off because the other was chosen also lands here; the checked one keeps
    // the bar open.
    if (this.parts.container.toggles.some(({ checked }) => checked)) return;
    // Resets selectIndex too, or select would take the same picker for already shown the next
    // time.
    this.showPicker(Picker.None);
    this.setOpen(false);
  }

  private showPicker(picker: Picker): void {
    this.selectIndex = picker;
    this.parts.emojilist.Setactive(picker === Picker.Emoji);
    this.parts.itemList.Setactive(picker === Picker.Items);
  }

  private setOpen(isOpen: boolean): void {
    this.isopend = isOpen;
    this.node.height = isOpen ? BAR_HEIGHT.open : BAR_HEIGHT.closed;
    EventMgr.emit(EventID.CHAT_OPEN_BOTTOM, { Params1: isOpen });
  }
}
