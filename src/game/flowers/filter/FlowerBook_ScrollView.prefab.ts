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
import { SortType_Grade, SortType_Own } from '../Flowers';
import { FlowerBook_ScrollView } from './FlowerBook_ScrollView';
import { type FilterSwitch, FlowerBook_SortPage } from './FlowerBook_SortPage';

function sortPage(): FlowerBook_SortPage {
  const choice = (caption: string, bit: number): FilterSwitch => ({ toggle: checkBox(caption), bit });
  const ownSwitches = [choice('拥有', SortType_Own.iHave), choice('未拥有', SortType_Own.No_have)];
  const gradeSwitches = [
    choice('SSS', SortType_Grade.Grade6),
    choice('SS', SortType_Grade.Grade5),
    choice('S', SortType_Grade.Grade4),
    choice('A', SortType_Grade.Grade3),
    choice('B', SortType_Grade.Grade2),
    choice('C', SortType_Grade.Grade1),
  ];
  const togglesOf = (switches: readonly FilterSwitch[]) => switches.map(({ toggle }) => toggle);
  const bg = tappable(dimmer(), { pressScale: 1 });
  const panel = column(
    { surface: surface.panel, gap: space.s, padding: space.l },
    row({ gap: space.m }, ...togglesOf(ownSwitches)),
    divider(420),
    grid({ columns: 3, gap: space.m }, ...togglesOf(gradeSwitches)),
  );
  return hidden(fullScreen(bg, panel.with(InputBlocker))).addComponent(FlowerBook_SortPage, {
    bg,
    ownSwitches,
    gradeSwitches,
  });
}

/** It fills its parent. */
export function filteredFlowerList(): FlowerBook_ScrollView {
  const scroll = pin(node(), { left: 0, right: 0, top: TOUCH_SIZE + space.m, bottom: 0 }).addComponent(ScrollView, {});
  scroll.content.addComponent(Layout, {
    direction: 'grid',
    columns: 3,
    gap: 18,
    padding: space.m,
    hugWidth: false,
    hugHeight: true,
  });
  const parts = {
    scroll,
    sortBtn: pin(button('筛选', { size: 'small' }), { top: space.s, right: space.m }),
    sortPage: sortPage(),
  };
  return fullScreen(...Object.values(parts)).addComponent(FlowerBook_ScrollView, { ...parts, oriItem: bookCell });
}
