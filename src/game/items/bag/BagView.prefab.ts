/*
 * Lays out the bag dialog: tabs on top, the item grid with its empty hint in a well, and the
 * filter line below. It only builds the parts and hands them to BagView, which decides per page
 * which filters and captions are visible. Tabs and cells each get a badge, told apart by its id.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Child, type Label, node, nodeOf, prefab } from '@/engine';
import { dropDown } from '@/widgets/DropDownComponents.prefab';
import {
  box,
  dialog,
  emptyHint,
  fill,
  label,
  list,
  picture,
  pin,
  redDot,
  row,
  space,
  surface,
  TOUCH_SIZE,
  tab,
  tabBar,
  text,
} from '@/widgets/kit';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { ITEM_SIZE, itemCell } from '../Prop_TotalItem.prefab';
import { BagItem_RedPoint } from './BagItem_RedPoint';
import { BagPropItem } from './BagPropItem';
import { BagTgl_RedPoint } from './BagTgl_RedPoint';
import { BagView } from './BagView';

const WIDTH = 624;
const CAPTION_WIDTH = 64;

function pageTab(caption: string, ID: RedpointID, checked = false): SimpleToggle {
  const toggle = tab(caption, { width: 147, checked });
  const redPointNode = redDot();
  toggle.node.add(redPointNode).with(BagTgl_RedPoint, { ID, redPointNode, isInitActive: true });
  return toggle;
}

/** Stands to the left of a drop-down, and hides with it. */
function filterCaption(filter: Child, caption: string): Label {
  // The negative offset puts the caption outside the drop-down's left edge; the gap between the
  // two drop-downs is widened by the same width to make room for it.
  const result = pin(label(caption, text.small), { left: -CAPTION_WIDTH });
  nodeOf(filter).add(result.node);
  return result;
}

function bagCell(): BagPropItem {
  // The tap mode is 'callback' because BagPropItem registers its own click handler on this cell.
  const prop_TotalItem = itemCell(ITEM_SIZE.large, { name: true, tap: 'callback' });
  const redPointNode = redDot();
  const root = prop_TotalItem.node.add(redPointNode);
  const redPoint = root.addComponent(BagItem_RedPoint, { ID: RedpointID.RD_NewItem, redPointNode });
  return root.addComponent(BagPropItem, { prop_TotalItem, redPoint });
}

export default prefab(() => {
  // The keys are the part names BagView expects, and their order is the order of the tabs.
  const tabs = {
    tglItem: pageTab('道具', RedpointID.RD_ItemTgl, true),
    tglFlower: pageTab('鲜花', RedpointID.RD_FlowerTgl),
    tglFowerArt: pageTab('花艺', RedpointID.RD_FlowerArtTgl),
    tglFusion: pageTab('合成', RedpointID.RD_SynthesisTgl),
  };
  const sortType_01 = dropDown<number>({ width: 180 });
  const sortType_02 = dropDown<number>({ width: 200 });
  // The list receives bagCell as a factory and builds cells itself, so a cell must not assume it
  // belongs to one entry.
  const itemView = fill(list({ columns: 4, gap: { x: 22, y: space.s }, padding: space.m, cell: bagCell }));
  const emptyNode = emptyHint('这里还是空的', 'icon/basket');
  // Left blank because BagView writes it for each page. The other caption is fixed, so its label
  // is not kept.
  const sortCaption = filterCaption(sortType_01, '');
  filterCaption(sortType_02, '用途');
  // Shares the line with the drop-downs; BagView shows it on the fusion page, where both of them
  // are hidden.
  const fusionHint = row({ gap: space.s }, picture('icon/sparkles', 36), label('集齐材料就能合成', text.small));
  const filters = node(
    { width: WIDTH, height: TOUCH_SIZE },
    fusionHint,
    pin(row({ gap: CAPTION_WIDTH + space.l }, sortType_01, sortType_02), { right: 0 }),
  );
  return dialog(
    { title: '背包', contentWidth: WIDTH },
    tabBar(...Object.values(tabs)),
    box(surface.well, { width: WIDTH, height: 800 }, itemView, emptyNode),
    filters,
  ).with(BagView, { ...tabs, sortType_01, sortType_02, sortCaption, itemView, emptyNode, fusionHint });
});
