/*
 * Builds the input bar: the field and send button on top, two toggles under them, and two pickers
 * below the edge of the closed bar. Both pickers come from one builder that differs only in its
 * cell; each root then gets its own list component. ChatContentBottom shows one picker at a time
 * and changes the bar's height.
 */
import { type Child, DESIGN_WIDTH, type ListCell, type Node, node, ToggleGroup } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  box,
  column,
  emptyHint,
  hidden,
  list,
  picture,
  pin,
  row,
  space,
  surface,
  tab,
  tabStrip,
  tappable,
} from '@/widgets/kit';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { emojiPicture } from '../ChatMsg_emojiIcon.prefab';
import { ChatContent_EmojiItem } from './ChatContent_EmojiItem';
import { ChatContent_EmojiList } from './ChatContent_EmojiList';
import { ChatContent_ItemList } from './ChatContent_ItemList';
import { BAR_HEIGHT, ChatContentBottom } from './ChatContentBottom';
import type { ChatPickerParts } from './ChatPicker';

/**
 * Narrower than the screen by one margin on each side; the left one is the pin in picker.
 */
const PICKER_LIST = { width: DESIGN_WIDTH - 2 * space.m, height: 272 } as const;

function pickerToggle(caption: string, icon: string): SimpleToggle {
  // The blanks before the caption keep room for the icon, which is pinned over the tab's left end.
  const toggle = tab(`　 ${caption}`, { width: 170 });
  toggle.node.add(pin(picture(icon, 42), { left: space.m }).node);
  return toggle;
}

function emojiCell(): ChatContent_EmojiItem {
  const emoji = emojiPicture(88);
  const root = node({ name: 'emojiCell', width: ITEM_SIZE.normal, height: ITEM_SIZE.normal }, emoji);
  // The whole cell takes the tap, not just the picture, which is smaller than the cell.
  return root.addComponent(ChatContent_EmojiItem, { emoji, btn: tappable(root) });
}

/**
 * Returns the root together with its parts, because the component that needs the parts is added by
 * inputBar, where it is known which picker this is.
 */
function picker<Cell extends ListCell>(cell: () => Cell): [Node, ChatPickerParts<Cell>] {
  // Up to the screen's edge, where a cut tab shows that there are more.
  const kinds = tabStrip({ longest: DESIGN_WIDTH - space.m });
  const parts = {
    list: list({ ...PICKER_LIST, cell, columns: 'fit', padding: space.m }),
    nothing: hidden(emptyHint('还没有这类物品')),
    // A function and not a node, so that each call makes a fresh tab.
    oriTab: () => tab('', { width: 168 }),
    tabContent: kinds.content,
  };
  const root = column(
    { gap: space.s, align: 'start' },
    box(surface.well, PICKER_LIST, parts.list, parts.nothing),
    kinds,
  );
  // Starts exactly where the closed bar ends, at 200; opening to 575 gives it 375 of height.
  return [pin(root, { left: space.m, top: BAR_HEIGHT.closed }), parts];
}

/** The screen handles the field and its button itself. */
export function inputBar(field: Child, sendButton: Child): ChatContentBottom {
  const emojiToggle = pickerToggle('表情', 'icon/smiling-face-with-smiling-eyes');
  const itemToggle = pickerToggle('物品', 'icon/wrapped-gift');
  // Switching off is allowed, so a second tap on the active toggle leaves none checked, which is
  // how the bar closes.
  const container = row({ gap: space.s }, emojiToggle, itemToggle).addComponent(ToggleGroup, { allowSwitchOff: true });
  const [emojiRoot, emojiParts] = picker(emojiCell);
  const [itemRoot, itemParts] = picker(() => itemCell(ITEM_SIZE.normal, { tap: 'callback' }));
  return box(
    surface.sheet,
    { name: 'inputBar', width: DESIGN_WIDTH, height: BAR_HEIGHT.closed },
    pin(row({ gap: space.m }, field, sendButton), { top: 24 }),
    pin(container, { left: space.m, top: 114 }),
    emojiRoot,
    itemRoot,
  ).addComponent(ChatContentBottom, {
    container,
    emojiToggle,
    itemToggle,
    emojilist: emojiRoot.addComponent(ChatContent_EmojiList, emojiParts),
    itemList: itemRoot.addComponent(ChatContent_ItemList, itemParts),
  });
}
