/*
 * Builds the node tree of the planting bar: a drag hint, a row of sorting, search, reset and
 * one-key controls, and a sideways shelf of flower cells. The controls are gathered in `parts`,
 * which serves both as the source of the layout and as what `MainUIFarmingView` works on. Tags,
 * marks and the empty hint start hidden, and the view decides when they show.
 */
import { node, prefab } from '@/engine';
import type { SortType_FarmingList } from '@/game/flowers/Flowers';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { dropDown } from '@/widgets/DropDownComponents.prefab';
import {
  at,
  box,
  button,
  colors,
  editBox,
  emptyHint,
  glyph,
  hidden,
  label,
  list,
  named,
  picture,
  pin,
  row,
  space,
  surface,
  TOUCH_SIZE,
  tag,
  tappable,
  text,
} from '@/widgets/kit';
import { dragHint, fieldSheet, SHEET_CONTENT_WIDTH } from '../fieldSheet.prefab';
import { MainUI_Farming_FlowerItem } from './MainUI_Farming_FlowerItem';
import { MainUIFarmingView } from './MainUIFarmingView';

/**
 * Shared by the well and the list inside it, so that a new size reaches both.
 */
const SHELF = { width: SHEET_CONTENT_WIDTH, height: 188 };

/**
 * Builds one cell of the shelf. Both tags are pinned to the same corner, which works because an
 * entry has a single tag value and the view shows at most one of them.
 */
function flowerCell(): MainUI_Farming_FlowerItem {
  const propitem = at(itemCell(116, { tap: 'callback', name: true }), 0, -6);
  const corner = { top: 0, right: 0 };
  const tag01 = hidden(pin(named('tag01', tag('新').node), corner));
  const tag02 = hidden(pin(named('tag02', tag('需要', 'gold').node), corner));
  const root = node({ name: 'seed', width: 124, height: 170 }, propitem, tag01, tag02);
  return root.addComponent(MainUI_Farming_FlowerItem, { propitem, tag01, tag02 });
}

export default prefab(() => {
  const checkNode = hidden(glyph('check', 36, colors.leafDark));
  const lockNode = hidden(picture('icon/locked', 32).node);
  // The check and the lock share this square: the view shows the check only while one-key planting
  // is open, and the lock only while it is not.
  const square = box({ ...surface.field, radius: 12 }, { width: 44, height: 44 }, checkNode, lockNode);
  const parts = {
    checkNode,
    lockNode,
    dropDown: dropDown<SortType_FarmingList>({ width: 196 }),
    editBox: named('search', editBox({ width: 218, height: TOUCH_SIZE, placeholder: '请输入关键字', maxLength: 10 })),
    btnRest: named('reset', button('重置', { size: 'small', tone: 'wood', width: 92 })),
    tglOneKey: tappable(row({ height: TOUCH_SIZE, gap: space.xs }, square, label('一键种植', text.strong))),
    // It scrolls sideways, which leaves the way up free for dragging a flower out.
    ddscroll: list({ ...SHELF, direction: 'horizontal', cell: flowerCell, gap: space.xs }),
    noFlowers: hidden(emptyHint('还没有可以种植的鲜花，先去花房培育吧')),
  };
  // The nodes laid out here are the very ones handed over in `parts`, so a control left out of the
  // layout would still be driven by the view but not be seen.
  return fieldSheet(
    dragHint('鲜花可拖动进行种植'),
    row({ gap: space.s }, parts.dropDown, parts.editBox, parts.btnRest, parts.tglOneKey),
    box(surface.well, SHELF, parts.noFlowers, parts.ddscroll),
  ).with(MainUIFarmingView, parts);
});
