/*
 * Builds the dialog in which flowers are chosen for a house. The player's slots lie on top, and a
 * grid of flowers with three sort tabs lies below. The bed of slots comes from the shared house
 * parts, and PlantHouseSelectView gets its list along with the tabs and the grid.
 */
import { node, prefab } from '@/engine';
import { ItemBgURLType } from '@/game/items/Item_Grade_BG';
import { gradeFrame } from '@/game/items/Item_Grade_BG.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { box, dialog, label, list, pin, row, space, surface, tab, tabBar, tag, tappable, text } from '@/widgets/kit';
import { HOUSE_DIALOG_WIDTH, slotBed } from './houseParts.prefab';
import { PlantFlowerItem } from './PlantFlowerItem';
import { PlantHouseSelectView } from './PlantHouseSelectView';

const FLOWERS = { width: HOUSE_DIALOG_WIDTH, height: 604 };
const CELL_SIZE = 136;

function flowerCell(): PlantFlowerItem {
  const level = tag('', 'green');
  const looks = {
    gradeBg: gradeFrame(CELL_SIZE, ItemBgURLType.FlowerBg2),
    icon: itemIcon(CELL_SIZE - 40),
    tip: pin(tag('已添加').node, { bottom: 0 }),
  };
  // The level tag is added apart from the looks because its component needs two different things:
  // the tag is placed here, while txtLv takes the label inside it.
  const root = node(
    { name: 'flowerChoice', width: CELL_SIZE, height: CELL_SIZE },
    ...Object.values(looks),
    pin(level, { left: 0, top: 0 }),
  );
  // The root itself is made tappable, so a tap anywhere on the cell chooses the flower.
  return root.addComponent(PlantFlowerItem, { ...looks, txtLv: level.label, btnSelect: tappable(root) });
}

export default prefab(() => {
  // With isBySelect set, the slot cells are told that they stand in this dialog and not on the
  // planting screen.
  const bed = slotBed({ isBySelect: true });
  const sortTab = (caption: string) => tab(caption, { width: 126 });
  // One object feeds both the tab bar and the parts, so the key order here is also the order of
  // the tabs.
  const sorts = { lvSort: sortTab('等级'), numSort: sortTab('数量'), qualitySort: sortTab('稀有度') };
  const parts = {
    ...sorts,
    plant: bed.plant,
    txtTitle: label('', text.title),
    flowerList: list({ cell: flowerCell, columns: 4, gap: space.s, ...FLOWERS }),
  };
  return dialog(
    { title: parts.txtTitle, contentWidth: HOUSE_DIALOG_WIDTH, closeHint: '点击空白处完成种植' },
    label('选择四种鲜花进行种植', text.small),
    bed,
    row(
      { width: HOUSE_DIALOG_WIDTH, justify: 'between' },
      label('可种植鲜花', text.heading),
      tabBar(...Object.values(sorts)),
    ),
    box(surface.well, FLOWERS, parts.flowerList),
  ).with(PlantHouseSelectView, parts);
});
