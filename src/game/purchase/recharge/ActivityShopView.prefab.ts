/*
 * Builds the recharge page, with its diamond list, gift list, video progress bar, card page and
 * tab strip, and hands the parts to ActivityShopView. The card functions serve as cell factories
 * for the lists, and each one attaches the component that will fill its card. Most of them keep
 * their parts in one object, which gives both the child nodes, in key order, and the fields of the
 * component. The content areas start hidden and the texts that depend on data start empty.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import { moneyCell } from '@/game/items/MoneyItem.prefab';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  at,
  box,
  button,
  claimedTick,
  colors,
  column,
  dotOn,
  fill,
  hidden,
  label,
  list,
  page,
  picture,
  pillSurface,
  pin,
  progressBar,
  roundSurface,
  row,
  space,
  surface,
  tag,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { ActivityShop_RedPoint } from '../ActivityShop_RedPoint';
import { bonusCardPage } from '../cards/BonusCard.prefab';
import { listTab, tabList } from '../ListTab.prefab';
import { rechargeButton } from '../RechargeButton.prefab';
import { ActivityShop_GiftItem } from './ActivityShop_GiftItem';
import { ActivityShopView } from './ActivityShopView';
import { AD_ProgressReward } from './AD_ProgressReward';
import { AD_ProgressRewardItem } from './AD_ProgressRewardItem';
import { RechargeItem } from './RechargeItem';
import { PAGE_AREA, shopBanner, WIDTH } from './shopLayout.prefab';

const GIFT = { width: WIDTH, height: 188 };
/** Where a gift's title and contents begin, beside the picture in its background. */
const GIFT_LEFT = 180;
/** It ends in the middle of a cell, which shows that there are more. */
const GIFT_LIST_WIDTH = 310;
const FIXED_SLOTS = 3;
const AD_BAR_LENGTH = 389;
/**
 * The cells are made in advance, so this is the largest number of milestones the bar can show.
 */
const AD_MILESTONES = 4;

function shopTab() {
  // Five characters fit without being shrunk.
  const tab = listTab(140, text.small.size);
  // Each tab gets a dot and a red point component of its own, all under the same ID to begin with.
  tab.node.with(ActivityShop_RedPoint, { ID: RedpointID.RD_Recharge, redPointNode: dotOn(tab) });
  return tab;
}

function diamondCard(): RechargeItem {
  const txtAdd = label('', textOn('pink', 22));
  // The first word of the badge is fixed, and only txtAdd is filled later.
  const badge = row(
    { surface: pillSurface('pink'), padding: { x: space.s, y: 2 } },
    label('首充', textOn('pink', 22)),
    txtAdd,
  );
  // The order of the keys is the order in the column: picture, amount, VIP text, button.
  const face = {
    cdn_res: cdnPicture('', { width: 200, height: 180 }),
    txtNum: label('', text.heading),
    txtVip: label('', text.small),
    btnRecharge: rechargeButton({ size: 'small', width: 186 }),
  };
  const disCount = pin(badge, { left: space.s, top: space.s });
  const card = { name: 'diamonds', surface: surface.card, width: 226, height: 400, gap: space.s };
  // The badge is passed apart from face because it is pinned to the corner and is not one of the
  // stacked parts. txtAdd lies inside it and goes to the component alone.
  return column(card, ...Object.values(face), disCount).addComponent(RechargeItem, { ...face, disCount, txtAdd });
}

function giftCard(): ActivityShop_GiftItem {
  // One factory serves both the fixed slots and the scrolling list, so the items look the same in
  // either.
  const cell = () => itemCell(ITEM_SIZE.small);
  const rewardList = Array.from({ length: FIXED_SLOTS }, cell);
  const txtLimit = label('', text.tiny);
  const txtNum = label('', { ...text.tiny, bold: true, color: colors.petalDark });
  // The pay and draw buttons share this place, so they can be shown one at a time only.
  const buttonPlace = { right: space.m, bottom: space.l };
  // The fixed row and the scrolling list also start at the same left edge and overlap. The key
  // order matters, as the background has to come before what lies on it.
  const parts = {
    bg: cdnPicture('', GIFT),
    txtTitle: pin(label('', { ...text.heading, width: 300, align: 'left' }), { left: GIFT_LEFT, top: space.m }),
    listNode: pin(row({ gap: space.xs }, ...rewardList), { left: GIFT_LEFT, bottom: 26 }),
    list: pin(list({ cell, direction: 'horizontal', width: GIFT_LIST_WIDTH, height: 92, gap: space.xs, padding: 0 }), {
      left: GIFT_LEFT,
      bottom: 20,
    }),
    limitNode: pin(row({ width: 160, gap: space.xs }, txtLimit, txtNum), { right: space.m, top: 24 }),
    btnPay: pin(rechargeButton({ size: 'small', width: 152 }), buttonPlace),
    btnDraw: pin(button('', { size: 'small', width: 152 }), buttonPlace),
    adNode: pin(picture('icon/clapper-board', 46), { right: 134, bottom: 76 }).node,
  };
  const root = node({ name: 'giftPack', ...GIFT }, ...Object.values(parts));
  // These three are already inside listNode and limitNode, so they are named here for the
  // component but are not added to the root again.
  return root.addComponent(ActivityShop_GiftItem, { ...parts, rewardList, txtLimit, txtNum });
}

/**
 * The cell sits at 60 on the bar and its caption at -90 within the cell, which makes -30 against
 * the bar. The item and its count therefore lie on opposite sides, and the caption clears the
 * bar's half height of 12.
 */
function adMilestone(): AD_ProgressRewardItem {
  const size = { width: ITEM_SIZE.small, height: ITEM_SIZE.small };
  const parts = {
    item: itemCell(ITEM_SIZE.small),
    txtProgress: at(label('', { ...text.tiny, bold: true }), 0, -90),
    maskNoed: box({ ...surface.veil, radius: 14 }, size, claimedTick()),
    btnDraw: tappable(box({ ...surface.selection, radius: 14 }, size, at(tag('领取', 'green'), 0, 34))),
  };
  // Hidden and without an x, because InitRewards decides how many milestones there are and where
  // each one stands.
  return hidden(node({ name: 'adMilestone', y: 60 }, ...Object.values(parts))).addComponent(
    AD_ProgressRewardItem,
    parts,
  );
}

function adProgressBar(): AD_ProgressReward {
  const progressTotalValue = label('0', { ...textOn('gold', 36), width: 76 });
  const itemList = Array.from({ length: AD_MILESTONES }, adMilestone);
  const bar = progressBar({ width: AD_BAR_LENGTH, height: 24, tone: 'gold' });
  // The milestones have to be children of the bar, since InitRewards computes their x from the
  // bar's own bounds.
  bar.node.add(...itemList.map((cell) => cell.node));
  const total = column(
    { width: 200 },
    box(roundSurface('gold'), { width: 84, height: 84 }, progressTotalValue),
    label('观影次数', { ...text.small, bold: true }),
  );
  // The bar starts at 226, past the 200 wide column with the total, and ends at 226 + 389 = 615.
  return box(
    surface.card,
    { width: WIDTH, height: 172 },
    pin(total, { left: space.s }),
    pin(bar, { left: 226, centerY: -30 }),
    pin(label('每日0点刷新', text.overlaySmall), { right: space.s, bottom: -34 }),
  ).addComponent(AD_ProgressReward, { progressTotalValue, bar, itemList });
}

export default prefab(() => {
  const bg = shopBanner();
  const rechargeList = list({ cell: diamondCard, columns: 3 });
  const giftList = list({ cell: giftCard });
  // Each list is wrapped in a node that can be hidden as a whole. The key order is the child order
  // of the page, so the banner stays first.
  const parts = {
    bg,
    rechargeNode: hidden(pin(node({}, fill(rechargeList)), PAGE_AREA)),
    giftNode: hidden(pin(node({}, fill(giftList)), PAGE_AREA)),
    adProgress: hidden(pin(adProgressBar(), { top: space.s })),
    tglGorup: pin(tabList(742, shopTab), { bottom: space.s }),
    bonusCard: hidden(bonusCardPage()),
  };
  const tools = [moneyCell(MoneyType.bonusMoney, { width: 200 })];
  // The lists are inside their wrappers already, so they are given to the view separately and not
  // as children of the page.
  return page({ title: '充值商城', tools }, ...Object.values(parts)).with(ActivityShopView, {
    ...parts,
    rechargeList,
    giftList,
  });
});
