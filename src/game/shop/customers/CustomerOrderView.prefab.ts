/*
 * Builds the dialog for the customers' orders: a row of position tabs, the shop room with the
 * customer in it, the order's details or a hint that nobody is there, and the count of serves with
 * its buy button. Each helper builds one part and attaches the component that drives it, handing
 * over the nodes which that component changes. The default export joins the parts and passes them
 * to CustomerOrderView, which decides at run time what is visible.
 */
import { type Child, type Node, node, prefab, Toggle, ToggleGroup } from '@/engine';
import { standingAvatar } from '@/game/characters/avatar/RoleAnim.prefab';
import { ImgType } from '@/game/flowers/pictures/Flower_PropImgSimple';
import { flowerPicture } from '@/game/flowers/pictures/Flower_PropImgSimple.prefab';
import { guideCatch } from '@/game/guide/guideCatch';
import { Prop_NumberType } from '@/game/items/Prop_NumberLabel';
import { numberLabel } from '@/game/items/Prop_NumberLabel.prefab';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { CountdownLabel } from '@/widgets/CountdownLabel';
import { countdownLabel } from '@/widgets/CountdownLabel.prefab';
import {
  at,
  box,
  button,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  emptyHint,
  fill,
  hidden,
  label,
  picture,
  pin,
  richText,
  roundButton,
  row,
  space,
  surface,
  tag,
  text,
} from '@/widgets/kit';
import { SimpleToggle } from '@/widgets/SimpleToggle';
import { portrait, roomScene } from '../shopParts.prefab';
import { CustomerOrderView } from './CustomerOrderView';
import { OrderInfo } from './OrderInfo';
import { OrderItem } from './OrderItem';
import { OrderUserInfo } from './OrderUserInfo';

const POSITIONS = 3;
const HEAD_SIZE = 108;
const REWARD_CELLS = 3;
/**
 * The details and the empty hint share this size, so the dialog keeps its height when one replaces
 * the other. Of the 380, the details card takes 276, which leaves 104 for the gap and the buttons.
 */
const DETAIL = { width: DIALOG_CONTENT_WIDTH, height: 380 } as const;

function slotTab(): OrderItem {
  const { frame, head: headIcon } = portrait(HEAD_SIZE);
  const noOrder = picture('icon/chair', 52).node.set({ opacity: 110 });
  // The chair stays active while a customer is present, so it has to lie behind the head.
  frame.addChild(noOrder, 0);
  // A radius of half the head size, 54 for 108, rounds the veil into a circle.
  const mask = box({ ...surface.veil, radius: HEAD_SIZE / 2 }, frame.size);
  const txtTime = countdownLabel(text.overlay);
  const onNode = fill(box(surface.cardSelected));
  const root = node(
    { name: 'customerTab', width: 184, height: 132 },
    fill(box(surface.well)),
    onNode,
    frame,
    mask,
    txtTime,
  );
  const tgl = root.with(Toggle, { onNode }).addComponent(SimpleToggle);
  // The countdown's own node serves as updateNode, so hiding it hides the time.
  return root.addComponent(OrderItem, { tgl, noOrder, updateNode: txtTime.node, headIcon, mask, txtTime });
}

function speech(words: Child): Node {
  return pin(column({ surface: surface.bubble, padding: space.m }, words), { right: space.m, top: 52 });
}

function customerPanel(): OrderUserInfo {
  // A function, because each of the two bubbles needs a text of its own.
  const words = () => richText('', { size: 24, width: 290, overflow: 'wrap', align: 'left' });
  const figure = at(standingAvatar(310), -170, -140);
  const name = tag('', 'wood');
  const txtDes = words();
  const arrival = words();
  // The countdown writes into a rich text, since the arrival line contains a line break tag.
  const txtTime = arrival.node.addComponent(CountdownLabel, { label: arrival });
  // These entries are used both as children, in this order, and as parts of the component.
  const parts = { figure, dialog: speech(txtDes), timeNode: speech(txtTime) };
  return fill(node({}, ...Object.values(parts), at(name.node, -170, -148))).addComponent(OrderUserInfo, {
    ...parts,
    txtName: name.label,
    txtDes,
    txtTime,
  });
}

function detailPanel(): OrderInfo {
  const flower = flowerPicture(ImgType.ImageGroup_Cloth, 250);
  const txtName = label('', text.heading);
  const txtNum = numberLabel(Prop_NumberType.NumberAndNeed);
  const rewardList = Array.from({ length: REWARD_CELLS }, () => itemCell(92));
  const consumeIcon = itemCell(72, { count: 'haveAndNeed' });
  const btnCanel = button('拒绝', { tone: 'wood', width: 200 });
  btnCanel.SetEnableWithGray(false);
  // The caption starts empty because OrderInfo sets it from the order's state.
  const btnOk = guideCatch(button(''), '100701|3');
  const terms = column(
    { gap: space.s, align: 'start' },
    txtName,
    row({ gap: space.s }, label('数量', text.small), txtNum),
    label('奖励', text.small),
    row({ gap: space.s }, ...rewardList),
  );
  return column(
    { ...DETAIL, justify: 'between' },
    row(
      { surface: surface.card, width: DETAIL.width, height: 276, gap: space.m, padding: { x: space.s } },
      flower,
      terms,
    ),
    row({ gap: space.m }, btnCanel, btnOk, consumeIcon),
  ).addComponent(OrderInfo, {
    flower,
    txtName,
    txtNum,
    rewardList,
    consumeNode: consumeIcon.node,
    consumeIcon,
    btnOk,
    btnCanel,
  });
}

export default prefab(() => {
  // The order matters: the view takes the tab at index 0 for position 1, the next for position 2,
  // and so on.
  const tglGroup = Array.from({ length: POSITIONS }, slotTab);
  // This and the next two parts start hidden, and the view's first drawDetail shows those that
  // apply.
  const userInfo = hidden(customerPanel());
  const orderInfo = hidden(detailPanel());
  const notOrder = hidden(box(surface.well, DETAIL, emptyHint('暂时没有顾客', 'icon/bellhop-bell')));
  const txtCanNum = label('', text.strong);
  const btnAdd = roundButton('plus', { tone: 'gold' });
  return dialog(
    { title: '顾客订单', gap: space.m },
    row({ gap: space.m }, ...tglGroup).with(ToggleGroup),
    roomScene('art/shop/shop_floor', 340, userInfo),
    orderInfo,
    notOrder,
    row({ surface: surface.chip, gap: space.m, padding: { left: space.l } }, txtCanNum, btnAdd),
  ).with(CustomerOrderView, { userInfo, notOrder, orderInfo, txtCanNum, btnAdd, tglGroup });
});
