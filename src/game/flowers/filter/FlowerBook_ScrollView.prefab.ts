/*
 * Builds the filterable flower list and the page of check boxes that lies over it. The list is a
 * bare ScrollView with a grid, because FlowerBook_ScrollView makes the cells itself and adds them
 * to the content.
 */
import { InputBlocker, Layout, node, ScrollView } from '@/engine';
import {
  button,
  checkBox,
  column,
  dimmer,
  divider,
  fullScreen,
  grid,
  hidden,
  pin,
  row,
  space,
  surface,
  TOUCH_SIZE,
  tappable,
} from '@/widgets/kit';
import { bookCell } from '../book/FlowerBook_Item.prefab';
import { FlowerBook_ScrollView } from './FlowerBook_ScrollView';
import { FlowerBook_SortPage } from './FlowerBook_SortPage';

function sortPage(): FlowerBook_SortPage {
  const owned = { sort_have: checkBox('拥有'), sort_no_have: checkBox('未拥有') };
  const grades = {
    sort_SSS: checkBox('SSS'),
    sort_SS: checkBox('SS'),
    sort_S: checkBox('S'),
    sort_A: checkBox('A'),
    sort_B: checkBox('B'),
    sort_C: checkBox('C'),
  };
  const bg = tappable(dimmer(), { pressScale: 1 });
  const panel = column(
    { surface: surface.panel, gap: space.s, padding: space.l },
    row({ gap: space.m }, ...Object.values(owned)),
    divider(420),
    grid(
      { columns: 3, gap: space.s },
      ...Object.values(grades).map((each) => row({ width: 150, justify: 'start' }, each)),
    ),
  );
  // Stays hidden until ShowSort. The check boxes are handed over under their keys, so renaming a
  // key renames a part of FlowerBook_SortPage.
  return hidden(fullScreen(bg, panel.with(InputBlocker))).addComponent(FlowerBook_SortPage, {
    bg,
    ...owned,
    ...grades,
  });
}

/** It fills its parent. */
export function filteredFlowerList(): FlowerBook_ScrollView {
  const scroll = pin(node(), { left: 0, right: 0, top: TOUCH_SIZE + space.m, bottom: 0 }).addComponent(ScrollView, {});
  // The content grows in height with its rows, which is what gives the list something to scroll.
  scroll.content.addComponent(Layout, {
    direction: 'grid',
    columns: 3,
    gap: 18,
    padding: space.m,
    hugWidth: false,
    hugHeight: true,
  });
  // The keys also set the order of the children, so sortPage comes after the list and the button
  // that it covers.
  const parts = {
    scroll,
    sortBtn: pin(button('筛选', { size: 'small' }), { top: space.s, right: space.m }),
    sortPage: sortPage(),
  };
  return fullScreen(...Object.values(parts)).addComponent(FlowerBook_ScrollView, { ...parts, oriItem: bookCell });
}
