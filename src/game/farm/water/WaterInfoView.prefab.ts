/*
 * Builds the dialog for getting water: the current stock on top, a grid of four offers below it,
 * and a hint at the bottom. The offer functions make their labels, cells and buttons first, lay
 * them out through `offerCard`, and then attach the component to the card with those same parts.
 * Most texts start empty because the components write them.
 */
import { type Child, type Label, type Node, prefab } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  box,
  button,
  colors,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  glyph,
  grid,
  label,
  named,
  paragraph,
  picture,
  pin,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { WaterADGet } from './WaterADGet';
import { WaterBuyGet } from './WaterBuyGet';
import { WaterFreeGet } from './WaterFreeGet';
import { WaterInfoView } from './WaterInfoView';

/**
 * Two cards and the one gap between them fill the content width, so the gap must stay the same as
 * that of the `offers` grid. With a width of 620 and a gap of 20, each card would get 300.
 */
const CARD_WIDTH = (DIALOG_CONTENT_WIDTH - space.m) / 2;
const CELL_SIZE = 96;
const BUTTON = { size: 'small', width: 190 } as const;

function offerCard(emblem: string, title: string, goods: Child, terms: Label, btn: Child): Node {
  const heading = row({ gap: space.xs }, picture(emblem, 36), label(title, text.strong));
  const look = { surface: surface.card, width: CARD_WIDTH, gap: space.s, padding: { y: space.m } };
  return column(look, heading, goods, terms, btn);
}

/**
 * The cell's own count is switched off, because the offer's component writes the amount into the
 * label pinned to the corner.
 */
function waterDrop(amount: Label): Node {
  const cell = itemCell(CELL_SIZE, { count: 'none', tap: 'none' });
  cell.SetPropID(MoneyType.water);
  return cell.node.add(pin(amount, { right: 8, bottom: 3 }).node);
}

/**
 * The card stays blank until `WaterInfoView` calls `Init` on the returned component with the hours
 * and the goods.
 */
function freeOffer(emblem: string, title: string): WaterFreeGet {
  const parts = {
    timeLabel: label('', text.small),
    propItem: itemCell(CELL_SIZE, { tap: 'none' }),
    btn: button('', BUTTON),
  };
  return offerCard(emblem, title, parts.propItem, parts.timeLabel, parts.btn).addComponent(WaterFreeGet, parts);
}

function advertOffer(): WaterADGet {
  const parts = {
    word: label('', text.small),
    numLabel: label('', text.overlaySmall),
    btn: button('', { ...BUTTON, tone: 'pink' }),
  };
  const card = offerCard('icon/clapper-board', '观看视频', waterDrop(parts.numLabel), parts.word, parts.btn);
  return card.addComponent(WaterADGet, parts);
}

function diamondOffer(): WaterBuyGet {
  const parts = {
    word: label('', text.small),
    numLabel: label('', text.overlaySmall),
    propItem: itemCell(CELL_SIZE, { count: 'need', tap: 'none' }),
    btn: button('购买', { ...BUTTON, tone: 'gold' }),
  };
  // Reads from left to right as price, arrow, water received. `WaterBuyGet` fills both ends.
  const trade = row({ gap: space.xs }, parts.propItem, glyph('right', 30, colors.wood), waterDrop(parts.numLabel));
  return offerCard('icon/gem-stone', '钻石购买', trade, parts.word, parts.btn).addComponent(WaterBuyGet, parts);
}

export default prefab(() => {
  const parts = {
    tipsTxt: paragraph('', DIALOG_CONTENT_WIDTH, text.tiny),
    haveWaterLabel: label('', text.heading),
    countLabel: label('', { ...text.strong, size: 26, color: colors.skyDark }),
    label2: label('', text.small),
    free1: named('free1', freeOffer('icon/sun', '晨间甘露')),
    free2: named('free2', freeOffer('icon/crescent-moon', '午后甘露')),
    ad: advertOffer(),
    buy: diamondOffer(),
  };
  const facts = column(
    { align: 'start' },
    parts.haveWaterLabel,
    row({ gap: space.xs }, parts.countLabel, parts.label2),
  );
  const stock = box(
    { ...surface.well, fill: colors.skyLight },
    { width: DIALOG_CONTENT_WIDTH, height: 128 },
    row({ gap: space.m }, picture('art/farm/can', 100), facts),
  );
  const offers = grid({ columns: 2, gap: space.m }, parts.free1, parts.free2, parts.ad, parts.buy);
  // The keys of `parts` must match `WaterInfoParts`, through which the view reaches its labels and
  // the four offers.
  return dialog({ title: '水滴获取' }, stock, offers, parts.tipsTxt).with(WaterInfoView, parts);
});
