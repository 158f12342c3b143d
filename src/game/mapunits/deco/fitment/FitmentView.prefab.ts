/*
 * Builds the decorating panel: a sheet at the bottom with tabs, a sort box and a horizontal list,
 * and two buttons just above it. The pieces are made first, then laid out, and the same objects go
 * to FitmentView as its parts. Tabs are known to the view by position alone, so the order of the
 * captions is part of the logic.
 */
import { InputBlocker, prefab } from '@/engine';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { dropDown as dropDownBox } from '@/widgets/DropDownComponents.prefab';
import {
  box,
  button,
  column,
  emptyHint,
  fill,
  fullScreen,
  hidden,
  label,
  list,
  pin,
  richText,
  row,
  space,
  surface,
  tabs,
  tag,
  text,
} from '@/widgets/kit';
import { FitmentItem } from './FitmentItem';
import { type FitmentSort, FitmentView } from './FitmentView';

/**
 * The two buttons are pinned by this height as well, so they stay above the sheet when it changes.
 */
const SHEET_HEIGHT = 450;
const LIST_HEIGHT = 244;
/**
 * One row for each big tab, in the same order. The index inside a row is the sub type that the
 * view asks for, so a caption put in the middle would shift the sub types after it.
 */
const SUB_TABS = [
  ['全部', '花台', '花艺台', '外买板', '花房'],
  ['全部', '墙纸', '地板', '栏杆'],
  ['全部', '家具', '摆件', '地毯', '墙饰'],
];

function fitmentCell(): FitmentItem {
  // The cell's own count is off because num below shows the numbers, written by FitmentItem.
  const item = itemCell(120, { name: true, count: 'none', tap: 'none' });
  const num = richText('', { ...text.strong, size: 22 });
  const useNode = hidden(pin(tag('使用中', 'green').node, { top: 4, centerX: 0 }));
  const selectedMark = hidden(fill(box(surface.selection)));
  const count = pin(row({ gap: space.xs }, label('拥有数量', text.tiny), num), { bottom: 10, centerX: 0 });
  const card = box(
    surface.card,
    { width: 148, height: 220 },
    pin(item, { top: 18, centerX: 0 }),
    count,
    selectedMark,
    useNode,
  );
  return card.addComponent(FitmentItem, { item, num, useNode, selectedMark });
}

export default prefab(() => {
  const bigTabs = tabs(['设施', '建造', '家具'], 156);
  // All the rows go into the sheet together, and the view leaves one of them active at a time.
  const subTypeGroups = SUB_TABS.map((captions) => tabs(captions, 132));
  const dropDown = dropDownBox<FitmentSort>({ width: 180 });
  // A single selection would keep a tap on the row of the piece in hand from the view.
  const listView = fill(list({ direction: 'horizontal', cell: fitmentCell, selection: 'multiple' }));
  const emptyNote = hidden(emptyHint('还没有这类装饰', 'icon/couch-and-lamp'));
  const btnSave = button('保存装修');
  const btnRelese = button('回收所有', { tone: 'wood' });

  const sheet = column(
    { surface: surface.sheet, height: SHEET_HEIGHT, gap: space.s, padding: { top: space.m } },
    row({ width: 708, justify: 'between' }, bigTabs, dropDown),
    ...subTypeGroups,
    box(surface.well, { width: 708, height: LIST_HEIGHT }, listView, emptyNote),
  ).with(InputBlocker);
  return fullScreen(
    pin(sheet, { left: 0, right: 0, bottom: 0 }),
    pin(btnRelese, { left: space.m, bottom: SHEET_HEIGHT + space.s }),
    pin(btnSave, { right: space.m, bottom: SHEET_HEIGHT + space.s }),
  ).with(FitmentView, {
    bigTypeGroup: bigTabs.toggles,
    subTypeGroups,
    dropDown,
    listView,
    emptyNote,
    btnSave,
    btnRelese,
  });
});
