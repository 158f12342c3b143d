/*
 * Lays out the collection book: three tabs above two panels that take the same area. One panel
 * serves flowers and vases; the other serves arrangements and starts hidden, in step with the
 * flower tab that FlowersBookView begins on. Both come from bookPanel, so a change there affects
 * all three tabs.
 */
import { type Label, type Node, node, prefab } from '@/engine';
import { guideCatch } from '@/game/guide/guideCatch';
import { dropDown } from '@/widgets/DropDownComponents.prefab';
import {
  column,
  helpButton,
  hidden,
  label,
  list,
  page,
  picture,
  pin,
  row,
  space,
  surface,
  TOUCH_SIZE,
  tabs,
  text,
} from '@/widgets/kit';
import { FlowerBadgeKind } from '../badges/Flower_RedPoint';
import { flowerBadge } from '../badges/Flower_RedPoint.prefab';
import type { FlowerListSortType } from '../Flowers';
import { BookItemScrollView } from './BookItemScrollView';
import { bookCell } from './FlowerBook_Item.prefab';
import { FlowersBookView } from './FlowersBookView';

/**
 * Matches one row of the list: three cells of 222 and two gaps of 18 make 702.
 */
const WIDTH = 702;
const TABS_HEIGHT = 108;

/**
 * Takes the value label from the caller, which also keeps it as a part so that the number can be
 * filled in later.
 */
function total(icon: string, caption: string, value: Label): Node {
  return row({ gap: space.xs }, picture(icon, 30), label(caption, text.small), value);
}

function bookPanel(): BookItemScrollView {
  const txtProgress = label('', text.strong);
  const totalFlowerLv = label('', { ...text.good, size: 24 });
  const totalFlowerCharmLab = label('', { ...text.accent, size: 24 });
  const flowerTotalNode = row(
    { gap: space.m },
    total('icon/seedling', '总等级', totalFlowerLv),
    total('icon/sparkling-heart', '总魅力', totalFlowerCharmLab),
  );
  const dropDown_1 = dropDown<FlowerListSortType>({ width: 180 });
  const summary = row(
    {
      surface: surface.card,
      width: WIDTH,
      height: TOUCH_SIZE + 2 * space.m,
      gap: space.s,
      padding: space.m,
      justify: 'start',
    },
    picture('icon/open-book', 64),
    column({ align: 'start' }, txtProgress, hidden(flowerTotalNode)),
    pin(hidden(dropDown_1), { right: space.m }),
  );
  const scrollView = list({ cell: bookCell, columns: 3, gap: 18, padding: space.m });
  const panel = node(
    {},
    pin(scrollView, { left: 0, right: 0, top: summary.height + space.xs, bottom: 0 }),
    pin(summary, { top: 0 }),
  );
  const parts = { scrollView, dropDown_1, flowerTotalNode, totalFlowerLv, totalFlowerCharmLab, txtProgress };
  return pin(panel, { left: 0, right: 0, top: TABS_HEIGHT, bottom: 0 }).addComponent(BookItemScrollView, parts);
}

export default prefab(() => {
  const bar = tabs(['鲜花', '花瓶', '花艺品'], 226);
  // The toggles come in the order of the captions, so these two lines have to change together.
  const [flowerTgl, flowerVaseTgl, flowerArtTgl] = bar.toggles;
  flowerTgl.node.add(flowerBadge(FlowerBadgeKind.AnyFlower).node);
  // The string repeats BookGuide.id and BookGuide.step.vaseTab, 100301 and 6, and has to change
  // with them.
  guideCatch(flowerVaseTgl, '100301|6').node.add(flowerBadge(FlowerBadgeKind.AnyVaseReward).node);
  const parts = { titleBtn: helpButton(), BookView: bookPanel(), flowerArtView: hidden(bookPanel()) };
  return page(
    { title: '百花册', tools: [parts.titleBtn] },
    pin(bar, { top: space.m }),
    parts.BookView,
    parts.flowerArtView,
  ).with(FlowersBookView, { ...parts, flowerTgl, flowerVaseTgl, flowerArtTgl });
});
