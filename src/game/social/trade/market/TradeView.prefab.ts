/*
 * Lays out the market page: a bar of three tabs above two panels that share the same place. One
 * panel lists other sellers' shops, the other holds the player's shop with the bag below it. Both
 * build their shops with `shopRow`, which takes its cells from `stallCell`. `TradeView` decides
 * which panel is visible.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import { moneyCell } from '@/game/items/MoneyItem.prefab';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { playerCell } from '@/game/player/cells/playerCells.prefab';
import {
  box,
  button,
  column,
  dotOn,
  editBox,
  emptyHint,
  fill,
  grid,
  hidden,
  label,
  list,
  page,
  picture,
  pin,
  row,
  scrollArea,
  space,
  surface,
  TOUCH_SIZE,
  tabs,
  text,
} from '@/widgets/kit';
import { Trade_RedPoint } from '../Trade_RedPoint';
import { TradeGoodsItem } from './TradeGoodsItem';
import { TradeGoodsPanel } from './TradeGoodsPanel';
import { STALL, stallCell } from './TradeGridItem.prefab';
import { TradeMyPanel } from './TradeMyPanel';
import { TradeView } from './TradeView';

const COLUMNS = 4;
const SHOP_PADDING = 16;
/**
 * Four stalls of 162 make 648 and the padding adds 32, so the width is 680 plus three gaps of
 * `space.s`.
 */
const SHOP_WIDTH = COLUMNS * STALL.width + (COLUMNS - 1) * space.s + 2 * SHOP_PADDING;
/**
 * Both panels use this frame, which begins under the tab bar and fills the rest of the page.
 */
const BELOW_TABS = { left: 0, right: 0, top: TOUCH_SIZE + space.l, bottom: 0 } as const;

/** Stalls that are higher than `longest` together scroll. */
function shopRow(longest = Infinity): TradeGoodsItem {
  const playerNode = hidden(playerCell({ headSize: 88, isShowName: true }));
  const stalls = grid({ columns: COLUMNS, gap: space.s });
  const look = { surface: surface.card, width: SHOP_WIDTH, gap: space.m, padding: SHOP_PADDING } as const;
  return column({ name: 'shop', ...look, align: 'start' }, playerNode, scrollArea({ longest }, stalls)).addComponent(
    TradeGoodsItem,
    {
      playerNode,
      list: stalls,
      oriCell: stallCell,
    },
  );
}

function sellersPanel(): TradeGoodsPanel {
  const goodsList = fill(list({ cell: shopRow, gap: space.m }));
  const tipLab = label('', text.small);
  // Starts hidden; the panel shows it after a reply without sellers.
  const tipNode = hidden(column({ gap: space.s }, picture('icon/basket', 110), tipLab));
  return node({}, goodsList, tipNode).addComponent(TradeGoodsPanel, { goodsList, tipNode, tipLab });
}

/**
 * The shop's height depends on its stalls, so the bag can't have a fixed top and is placed anew
 * whenever the shop is resized.
 */
function ownPanel(): TradeMyPanel {
  const kinds = tabs(['鲜花', '道具'], 120);
  const parts = {
    // Two lines and the top of a third leave room for the bag.
    goodsItem: pin(shopRow(2.2 * STALL.height), { top: space.s }),
    infoBtn: button('交易信息', { tone: 'blue', size: 'small', width: 170 }),
    bagList: list({
      cell: () => itemCell(ITEM_SIZE.large - space.s, { tap: 'callback', name: true }),
      columns: 'fit',
      gap: space.m,
      padding: space.m,
    }),
    noItems: hidden(emptyHint('这里没有可以上架的物品', 'icon/basket')),
    togBtnArr: kinds.toggles,
    editBox: editBox({ width: 260, placeholder: '输入搜索文本', maxLength: 12 }),
  };
  const tools = row({ width: SHOP_WIDTH, justify: 'between' }, kinds, parts.editBox, parts.infoBtn);
  const hint = label('选中空摊位，再点背包里的物品即可上架', text.small);
  const shelf = box(surface.well, {}, fill(parts.bagList), parts.noItems);
  // The offsets build on one another: the hint, then the tools, then the shelf under a tool line
  // of `TOUCH_SIZE`. A change to one line must be carried into those below.
  const bag = node(
    { width: SHOP_WIDTH },
    pin(hint, { top: 0 }),
    pin(tools, { top: space.xl }),
    pin(shelf, { left: 0, right: 0, top: space.xl + TOUCH_SIZE + space.m, bottom: 0 }),
  );
  // Room for one line of stalls is kept while they load.
  const placeBag = () => {
    // The least height is 262 + 32 = 294. A shop 500 high puts the bag at 500 plus `space.l`, an
    // empty one at 294 plus `space.l`.
    const shopHeight = Math.max(parts.goodsItem.node.height, STALL.height + 2 * SHOP_PADDING);
    pin(bag, { top: shopHeight + space.l, bottom: space.m });
  };
  parts.goodsItem.node.resized.on(placeBag);
  // The first call places the bag before any resize has been reported.
  placeBag();
  // Hidden at first, because the page opens on the friends' tab; `TradeMyPanel` asks for the shop
  // when it is enabled.
  return hidden(node({}, parts.goodsItem, bag)).addComponent(TradeMyPanel, parts);
}

export default prefab(() => {
  // The order of the tabs must agree with `TAB_LISTS` in `TradeView`, which goes by index.
  const bar = tabs(['好友交易', '我的店铺', '公会交易'], 230);
  const [, ownTab] = bar.toggles;
  // The dot belongs to the middle tab, the player's own shop.
  ownTab.node.with(Trade_RedPoint, { ID: RedpointID.RD_Trade, redPointNode: dotOn(ownTab), isInitActive: true });
  const panels = { goodsPanel: pin(sellersPanel(), BELOW_TABS), myPanel: pin(ownPanel(), BELOW_TABS) };
  const tools = [moneyCell(MoneyType.bonusMoney, { width: 170 }), moneyCell(MoneyType.freeMoney, { width: 170 })];
  return page({ title: '交易行', tools }, pin(bar.node, { top: space.m }), ...Object.values(panels)).with(TradeView, {
    ...panels,
    togBtnArr: bar.toggles,
  });
});
