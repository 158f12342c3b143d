/*
 * Builds the node tree of the exchange shop page and hands its named parts to ExchangeShopView.
 * The goods list makes its cells through goodsCard, which wires each card to a GoodsItem, and the
 * tab strip makes its own through listTab. Texts start empty, and the currency cells, the time row
 * and the refresh row start hidden, because what they show is known only once a shop has been
 * loaded.
 */
import { node, prefab } from '@/engine';
import { moneyCell } from '@/game/items/MoneyItem.prefab';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { countdownLabel } from '@/widgets/CountdownLabel.prefab';
import {
  box,
  button,
  buttonSurface,
  colors,
  fill,
  helpButton,
  hidden,
  label,
  list,
  page,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  type Tone,
  tag,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import { listTab, tabList } from '../ListTab.prefab';
import { ExchangeShopView } from './ExchangeShopView';
import { GoodsItem } from './GoodsItem';

/**
 * Three columns of 226 take 678, which leaves 40 of WIDTH for the gaps.
 */
const CARD = { width: 226, height: 296 };
const WIDTH = 718;
const CURRENCY_CELLS = 3;

function cornerTag(tone: Tone) {
  return hidden(pin(tag('', tone), { left: space.xs, top: space.xs }));
}

/**
 * The stroke is pinned to both edges of the label with an overhang of 2, so it needs no length of
 * its own for prices of different widths.
 */
function listPrice() {
  const amount = label('', { ...text.tiny, bold: true, color: colors.white });
  amount.node.add(pin(box({ fill: colors.ink }, { height: 2 }), { left: -2, right: -2, centerY: 0 }));
  return amount;
}

function goodsCard(): GoodsItem {
  const [discount, hot, flash] = [cornerTag('green'), cornerTag('pink'), cornerTag('blue')];
  // The item takes no taps itself, because the whole card is the buy button.
  const item = pin(itemCell(ITEM_SIZE.large, { tap: 'none', name: true }), { top: space.m });
  const txtLimit = pin(richText('', { ...text.tiny, bold: true }), { bottom: 82 });
  const price = { imgIcon: itemIcon(38), txtNum: label('', textOn('green', 28)), txtDiscount: listPrice() };
  // Object.values keeps the order of the keys, so the row reads icon, price, struck list price.
  // Reordering the keys of price reorders the row.
  const consumeNode = row({ gap: space.xs, y: 3 }, ...Object.values(price));
  const sellOutNode = label('已售罄', text.overlay).node;
  // The price row and the sold-out caption share this surface. GoodsItem switches them so that one
  // is active at a time.
  const buySprite = box(buttonSurface('green'), { width: 196, height: 64 }, consumeNode, sellOutNode);
  const maskDes = label('', { ...text.overlay, width: CARD.width - space.l });
  const mask = fill(box(surface.veil, {}, pin(maskDes, { top: 66 })));
  // The three tags share one corner, which works because GoodsItem activates at most one of them.
  // The mask comes after everything it has to cover.
  const face = [item, txtLimit, pin(buySprite, { bottom: 14 }), discount, hot, flash, mask];
  const root = box(surface.card, { name: 'goods', ...CARD }, ...face);
  return root.addComponent(GoodsItem, {
    ...price,
    btnBuy: tappable(root),
    disCountNode: discount.node,
    disNum: discount.label,
    hotNode: hot.node,
    txtHotDes: hot.label,
    spikesNode: flash.node,
    txtSpikesDes: flash.label,
    item,
    txtLimit,
    buySprite,
    sellOutNode,
    consumeNode,
    mask,
    maskDes,
  });
}

export default prefab(() => {
  const moneyItemMap = Array.from({ length: CURRENCY_CELLS }, () => hidden(moneyCell(undefined, { width: 200 })));
  const btnHelp = helpButton();
  const txtTime = countdownLabel(text.accent);
  const timeNode = hidden(row({}, label('剩余刷新时间：', text.small), txtTime));
  const refresh = {
    refreshIcon: itemIcon(40),
    txtRefreshNum: label('', text.strong),
    btnRefresh: button('刷新', { tone: 'blue', size: 'small', width: 132 }),
  };
  // The same object supplies the children of the row and the parts of the view, so a control added
  // to it reaches both.
  const refreshNode = hidden(row({ gap: space.xs }, ...Object.values(refresh)));
  const itemView = list({ cell: goodsCard, columns: 3 });
  const tglView = tabList(WIDTH, () => listTab(220));
  // The strip with the time and the refresh button is 84 high and stands 108 above the bottom, so
  // it reaches 192 and stays clear of the well, which ends at 196.
  return page(
    { title: '兑换商店', tools: [btnHelp] },
    pin(picture('art/purchase/awning', 750, 110), { top: -36 }),
    pin(row({ gap: space.m }, ...moneyItemMap), { top: 76 }),
    pin(box(surface.well, {}, fill(itemView)), { left: 14, right: 14, top: 156, bottom: 196 }),
    pin(node({ width: WIDTH, height: 84 }, pin(timeNode, { left: space.s }), pin(refreshNode, { right: 0 })), {
      bottom: 108,
    }),
    pin(tglView, { bottom: space.s }),
  ).with(ExchangeShopView, { ...refresh, moneyItemMap, btnHelp, refreshNode, timeNode, txtTime, itemView, tglView });
});
