/*
 * Builds the dialog in which the player chooses the flowers to display: a grid that allows several
 * choices, a hint, a line of text and a confirm button. The nodes are only laid out here and then
 * handed to the view as its parts.
 */
import { node, prefab } from '@/engine';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  box,
  button,
  DIALOG_CONTENT_WIDTH,
  dialog,
  emptyHint,
  fill,
  hidden,
  label,
  list,
  pin,
  space,
  surface,
  tag,
  text,
} from '@/widgets/kit';
import { UserFavourite_ChooseItem } from './UserFavourite_ChooseItem';
import { UserFavouriteFlowerChangeView } from './UserFavouriteFlowerChangeView';

const ICON_SIZE = 120;

function flowerCell(): UserFavourite_ChooseItem {
  // The item cell gets no tap of its own; choosing is left to the list.
  const prop = itemCell(ICON_SIZE, { count: 'none', tap: 'none', name: true });
  const mark = box(
    surface.selection,
    { width: ICON_SIZE, height: ICON_SIZE },
    pin(tag('展示中', 'green'), { bottom: 0, centerX: 0 }),
  );
  // Covers the icon's square at the top rather than the whole cell, and stays hidden at first.
  const checkedObj = hidden(pin(mark, { top: 0, centerX: 0 }));
  return node({ ...prop.node.size }, prop, checkedObj).addComponent(UserFavourite_ChooseItem, { prop, checkedObj });
}

export default prefab(() => {
  const ddscroll = fill(list({ cell: flowerCell, columns: 4, gap: space.m, padding: space.m, selection: 'multiple' }));
  const noFlowers = emptyHint('培育出鲜花后，就能在这里展示');
  const canShowNum = label('', text.strong);
  const okBtn = button('确定');
  // The grid and the hint share one well.
  const well = box(surface.well, { width: DIALOG_CONTENT_WIDTH, height: 560 }, ddscroll, noFlowers);
  return dialog({ title: '喜爱的花' }, well, canShowNum, okBtn).with(UserFavouriteFlowerChangeView, {
    ddscroll,
    noFlowers,
    canShowNum,
    okBtn,
  });
});
