/*
 * Builds the dialog for one display table: a showroom scene with paging buttons on top, and below
 * it three panels for an empty table, a running sale and a finished one. `picker`, `selling` and
 * `soldOut` each build a panel and attach its component, all three using `costLine` for the
 * takings and the time. The default export puts them together and passes scene nodes and panels to
 * `FlowerSellView`, which decides what is visible.
 */
import { type Node, node, prefab } from '@/engine';
import { arrangementPicture } from '@/game/flowers/pictures/FlowerArt_ClothItem.prefab';
import { guideCatch } from '@/game/guide/guideCatch';
import { Prop_NumberType } from '@/game/items/Prop_NumberLabel';
import { numberLabel } from '@/game/items/Prop_NumberLabel.prefab';
import { selectItemCell } from '@/game/items/Prop_SelectItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { countStepper } from '@/widgets/ChangeCountCom.prefab';
import { countdownLabel } from '@/widgets/CountdownLabel.prefab';
import {
  at,
  box,
  button,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  fill,
  hidden,
  label,
  list,
  picture,
  pin,
  roundButton,
  row,
  space,
  surface,
  TOUCH_SIZE,
  tag,
  text,
} from '@/widgets/kit';
import { coinIcon, roomScene } from '../shopParts.prefab';
import { CanSellView } from './CanSellView';
import { FlowerSellView } from './FlowerSellView';
import { SellCostView } from './SellCostView';
import { SellDoneView } from './SellDoneView';
import { SellSpeedUpView } from './SellSpeedUpView';

const width = DIALOG_CONTENT_WIDTH;
/** The three panels are equally high, so that the paging buttons stay under the finger. */
const PANEL = { width, height: 618, justify: 'between' } as const;
/**
 * Four columns with three gaps of 28 between them take 4 × 116 + 3 × 28 = 548 of the width.
 */
const CELL_SIZE = 116;

/**
 * Called once for each panel, so every panel has its own labels and its own `SellCostView`; a
 * countdown started in one doesn't write into another.
 */
function costLine(): SellCostView {
  const txtCost = label('', text.accent);
  const txtTime = countdownLabel(text.strong);
  return row(
    { surface: surface.chip, width, height: 60, padding: { x: space.l }, justify: 'between' },
    row({ gap: space.xs }, label('总收益:', text.small), coinIcon(), txtCost),
    row({ gap: space.xs }, label('总耗时:', text.small), txtTime),
  ).addComponent(SellCostView, { txtCost, txtTime });
}

function picker(): CanSellView {
  const scrollView = list({
    columns: 4,
    gap: { x: 28, y: space.xs },
    cell: () => selectItemCell(CELL_SIZE, { name: true }),
  });
  // Sits in the same box as the list, pinned near its bottom edge, and stays hidden until a button
  // is tapped without a choice.
  const operate = hidden(pin(tag('请先选择一件花艺品').node, { bottom: -space.s, centerX: 0 }));
  const noSelectNode = label('请选择花艺品进行出售吧！', text.small).node;
  const changeCount = countStepper();
  const sellCost = costLine();
  const btnOneKeyOnSell = button('一键上架', { tone: 'gold' });
  const btnOnSell = guideCatch(button('上架'), '100601|3');
  // The hint and the stepper share one node of fixed height, since `setChoice` shows one of them
  // at a time and the buttons below must not move.
  return column(
    PANEL,
    sellCost,
    box(surface.well, { width, height: 350 }, fill(scrollView), operate),
    node({ width, height: TOUCH_SIZE }, noSelectNode, changeCount),
    row({ gap: space.l }, btnOneKeyOnSell, btnOnSell),
  ).addComponent(CanSellView, { sellCost, noSelectNode, operate, scrollView, changeCount, btnOnSell, btnOneKeyOnSell });
}

/**
 * The middle part that the selling and the sold-out panels have in common; they differ in the
 * icon, the heading and the node passed as `below`.
 */
function status(icon: string, heading: string, below: Node): Node {
  const look = { surface: surface.well, width, height: 434, gap: space.m, justify: 'center' } as const;
  return column(look, picture(icon, 130), label(heading, { ...text.heading, size: 38 }), below);
}

function selling(): SellSpeedUpView {
  // Collected in a record because the layout and the component both need them. The keys are the
  // part names that `SellSpeedUpView` reads, so they have to match `SellSpeedUpParts`.
  const parts = {
    costView: costLine(),
    icon: itemIcon(52),
    txtNum: numberLabel(Prop_NumberType.NumberAndNeed),
    btnOffSell: button('下架', { tone: 'wood' }),
    btnSpeed: button('一键加速', { tone: 'gold' }),
  };
  const price = row({ gap: space.xs }, label('加速消耗', text.small), parts.icon, parts.txtNum);
  return column(
    PANEL,
    parts.costView,
    status('icon/shopping-bags', '正在出售中', price),
    row({ gap: space.l }, parts.btnOffSell, parts.btnSpeed),
  ).addComponent(SellSpeedUpView, parts);
}

/**
 * `SellDoneView` passes no time to its cost line, which therefore shows a span of 0.
 */
function soldOut(): SellDoneView {
  const sellCost = costLine();
  const btnGetReward = button('领取收益', { tone: 'gold', width: 320 });
  const news = status('icon/party-popper', '已售空', label('快来领取收益吧').node);
  return column(PANEL, sellCost, news, btnGetReward).addComponent(SellDoneView, { sellCost, btnGetReward });
}

export default prefab(() => {
  const txtTitle = label('', text.title);
  const flowerCloth_Item = at(arrangementPicture(310), 0, 46);
  const name = tag('');
  // An empty parent for the picture and the name tag, so that a single `active` flag shows or
  // hides both.
  const infoNode = node({}, flowerCloth_Item, at(name.node, 0, -160));
  // Even indexes sit at y -120 and odd ones at -140, which staggers the coins: (-120, -120), (-70,
  // -140), (80, -120), (125, -140). As children of `takingsNode` they appear and vanish with the
  // money bag.
  const coins = [-120, -70, 80, 125].map((x, index) => at(coinIcon(72), x, index % 2 ? -140 : -120));
  const scene = {
    diBgNode: at(picture('art/shop/display_stand', 300, 120).node, 0, -126),
    takingsNode: node({}, at(picture('icon/money-bag', 220), 0, -40), ...coins),
    infoNode,
    btnLeft: pin(roundButton('left'), { left: space.s, centerY: -40 }),
    btnRight: pin(roundButton('right'), { right: space.s, centerY: -40 }),
  };
  // All panels start hidden, and `RefreshSellTable` turns on the one that fits the state. The keys
  // double as part names of `FlowerSellView`.
  const panels = { canSellNode: hidden(picker()), sellSpeedUpNode: hidden(selling()), sellDoneNode: hidden(soldOut()) };
  // The title is passed as a label and not as a string, because the view rewrites it with the
  // table's number on each refresh.
  return dialog(
    { title: txtTitle },
    roomScene('art/shop/showroom', 400, ...Object.values(scene)),
    ...Object.values(panels),
  ).with(FlowerSellView, { ...scene, ...panels, txtTitle, flowerCloth_Item, txtName: name.label });
});
