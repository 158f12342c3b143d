/*
 * Builds the page of the flower table: a workshop scene on top and, below it, bands for the flower
 * groups, the make controls and the vases. Small functions build the cells and panels and attach
 * the components that drive them. The default export puts them together and hands the same objects
 * to FlowerTableView as its parts, which that view fills and switches at run time.
 */
import { Mask, type Node, node, prefab } from '@/engine';
import { arrangementPicture } from '@/game/flowers/pictures/FlowerArt_ClothItem.prefab';
import { guideCatch } from '@/game/guide/guideCatch';
import { selectionMark } from '@/game/items/Prop_SelectItem.prefab';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { CellRow } from '@/widgets/CellRow';
import { countStepper } from '@/widgets/ChangeCountCom.prefab';
import {
  box,
  button,
  cellRow,
  column,
  divider,
  fill,
  helpButton,
  hidden,
  label,
  list,
  named,
  page,
  picture,
  pin,
  row,
  space,
  surface,
  type Tone,
  tag,
  tappable,
  text,
} from '@/widgets/kit';
import { wordTag } from '@/widgets/TagItem.prefab';
import { coinIcon } from '../shopParts.prefab';
import { FlowerGroup_Elment_Table } from './FlowerGroup_Elment_Table';
import { FlowerGroup_Table } from './FlowerGroup_Table';
import { FlowerTable_ArtInfo } from './FlowerTable_ArtInfo';
import { FlowerTable_ChooseNum } from './FlowerTable_ChooseNum';
import { FlowerTable_VaseItem } from './FlowerTable_VaseItem';
import { FlowerTableView } from './FlowerTableView';

const WIDTH = 710;
const VASE_SIZE = 116;
const FLOWER_SIZE = 88;
/** Room for three flowers and the edge of a fourth. */
const FLOWERS_WIDTH = 612;
const Height = { vases: 184, action: 180, groups: 324 } as const;
/** The workshop fills what the three bands below leave. */
const BANDS_HEIGHT = Height.vases + Height.action + Height.groups + 3 * space.s;
/** Of the vase's middle from the screen's. */
const VASE_X = -125;

/**
 * The place in this list decides the group number: the first entry becomes group 1, the third
 * group 3. The view's buildGroups finds a slot's flowers by that number, so a new order here would
 * put other captions beside the flowers.
 */
const GROUPS: readonly (readonly [caption: string, tone: Tone])[] = [
  ['主花', 'pink'],
  ['配花', 'gold'],
  ['点缀', 'green'],
];

function vaseCell(): FlowerTable_VaseItem {
  const item = itemCell(VASE_SIZE, { count: 'none', tap: 'none', name: true });
  const mark = (caption: string, tone: Tone) => pin(tag(caption, tone).node, { bottom: 32, centerX: 0 });
  const parts = {
    item,
    select: selectionMark(VASE_SIZE),
    lockMark: mark('未获得', 'wood'),
    makeableMark: mark('可制作', 'green'),
  };
  // The children are added in the order of the keys in parts, the item first and the marks after
  // it. The button joins the parts only in the next line, since it is made around this node.
  const btn = tappable(node(item.node.size, ...Object.values(parts)));
  return btn.node.addComponent(FlowerTable_VaseItem, { ...parts, btn });
}

function flowerCell(): FlowerGroup_Elment_Table {
  // The item's own tap is off, so the whole row, name included, answers as one button.
  const item = itemCell(FLOWER_SIZE, { tap: 'none' });
  const select = selectionMark(FLOWER_SIZE);
  const txtName = label('', { ...text.strong, size: 24, width: 98, align: 'left' });
  const btnClick = tappable(row({ name: 'flowerCell', gap: space.xs }, node(item.node.size, item, select), txtName));
  return btnClick.node.addComponent(FlowerGroup_Elment_Table, { item, txtName, select, btnClick });
}

function groupSlot(groupId: number, caption: string, tone: Tone) {
  // The mark of a picked flower stands out over its edge.
  const layout = { gap: space.xs, padding: space.xs, longest: FLOWERS_WIDTH };
  const flowerList = cellRow(CellRow<FlowerGroup_Elment_Table>, flowerCell, layout);
  const line = row(
    { width: WIDTH, height: 102, gap: 0, padding: { x: space.m }, justify: 'start' },
    tag(caption, tone),
    flowerList,
  );
  // The list is returned beside the slot because the view reaches its cells for the tutorial
  // steps.
  return { slot: line.addComponent(FlowerGroup_Table, { groupId, flowerList }), flowerList };
}

function artCard(): FlowerTable_ArtInfo {
  const txtName = label('', { ...text.heading, width: 230 });
  const txtPrice = label('', text.accent);
  const txtTime = label('', text.small);
  const tagList = [wordTag({ width: 104 }), wordTag({ width: 104 })];
  return column(
    { surface: surface.bubble, width: 264, gap: space.s, padding: { y: space.m } },
    txtName,
    row({ gap: space.xs }, ...tagList),
    row({ gap: space.xs }, label('售价', text.small), coinIcon(), txtPrice),
    txtTime,
  ).addComponent(FlowerTable_ArtInfo, { txtName, txtPrice, txtTime, tagList });
}

function chooser(): FlowerTable_ChooseNum {
  const changeNum = countStepper();
  const btnCancel = button('取消', { tone: 'wood' });
  // The string names tutorial 100501, which is ShopGuide.Arrange, and step 7, which is Step.Make
  // in the view. The view reports the step by those constants, so the numbers have to change
  // together.
  const btnMerge = guideCatch(button('制作', { width: 300 }), '100501|7');
  const buttons = row({ gap: space.m }, btnCancel, btnMerge);
  return column({ gap: space.s }, changeNum, buttons).addComponent(FlowerTable_ChooseNum, {
    changeNum,
    btnMerge,
    btnCancel,
  });
}

function notice(icon: string, message: string): Node {
  return row(
    { surface: surface.chip, gap: space.s, padding: { x: space.l, y: space.m } },
    picture(icon, 56),
    label(message),
  );
}

export default prefab(() => {
  const imgZs = picture('art/shop/doily', 300, 84);
  const clothItem = arrangementPicture(470, { fade: true, tip: false });
  const artInfo = hidden(artCard());
  const workshop = node(
    {},
    pin(picture('art/shop/workshop', 750, 900), { bottom: 0 }),
    pin(imgZs, { bottom: 4, centerX: VASE_X }),
    pin(clothItem, { bottom: space.m, centerX: VASE_X }),
    pin(artInfo, { bottom: 150, right: space.m }),
  ).with(Mask);

  const groups = GROUPS.map(([caption, tone], index) => groupSlot(index + 1, caption, tone));
  const flowerGroup = groups.map(({ slot }) => slot);
  const flowerLayout = flowerGroup.slice(1).map(() => divider(WIDTH - space.xl));
  // Puts a divider behind each slot but the last: for index 2 slice(2, 3) is empty, so three slots
  // give slot, divider, slot, divider, slot.
  const groupRows = flowerGroup.flatMap((slot, index) => [slot, ...flowerLayout.slice(index, index + 1)]);

  // The chooser, the hint and the lock notice lie in the same band, so the view has to switch them
  // against each other. The chooser and the lock notice start hidden.
  const changeCount = hidden(chooser());
  const hintNode = notice('icon/bouquet', '每组各选一种鲜花，插成花艺');
  const lockNode = hidden(notice('icon/locked', '可通过活动获取'));
  const vaseList = list({
    direction: 'horizontal',
    cell: vaseCell,
    selection: 'single',
    gap: space.m,
    padding: space.m,
  });
  const bands = column(
    { gap: space.s },
    column({ surface: surface.card, height: Height.groups, justify: 'center' }, ...groupRows),
    node({ width: WIDTH, height: Height.action - space.s }, hintNode, lockNode, changeCount),
    box(surface.well, { width: WIDTH, height: Height.vases - space.xs }, fill(named('vaseList', vaseList))),
  );

  const btnHelp = helpButton();
  // Kept in the order of the groups, because the view adds a list's index to the number of the
  // first flower step.
  const flowerLists = groups.map(({ flowerList }) => flowerList);
  const parts = {
    btnHelp,
    artInfo,
    clothItem,
    imgZs,
    flowerLayout,
    flowerGroup,
    lockNode,
    hintNode,
    changeCount,
    vaseList,
    flowerLists,
  };
  // The workshop ends at BANDS_HEIGHT, so a change in Height moves its lower edge along with the
  // bands.
  return page(
    { title: '插花台', tools: [btnHelp] },
    pin(workshop, { left: 0, right: 0, top: -space.xl, bottom: BANDS_HEIGHT }),
    pin(bands, { bottom: space.m }),
  ).with(FlowerTableView, parts);
});
