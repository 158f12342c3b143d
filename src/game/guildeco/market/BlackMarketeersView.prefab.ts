/*
 * Builds the black market page: a picture of the stall, the shelf of goods, the bargain panel, and
 * a separate dialog listing the members who have not cut the price. The bargain panel is a
 * component with its own parts, while BlackMarketeersView receives the panel as a whole, the
 * goods, the dialog and the buttons. Both the panel and the dialog start hidden, and it is for the
 * view to show them.
 */
import { type Label, node, prefab } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import { moneyCell } from '@/game/items/MoneyItem.prefab';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  at,
  box,
  button,
  closeIcon,
  DIALOG_CONTENT_WIDTH,
  dialog,
  emptyHint,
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
  tag,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { BargainInfo } from './BargainInfo';
import { BlackMarketeersActiveTime } from './BlackMarketeersActiveTime';
import { BlackMarketeersView, type IdleMemberCell } from './BlackMarketeersView';
import { BlackMarketItem } from './BlackMarketItem';

const WIDTH = 702;
const SIDE = 24;
const LINE_HEIGHT = 68;
const GOODS = { width: WIDTH, height: 176 };
const IDLE_LIST = { width: DIALOG_CONTENT_WIDTH, height: 560 };

/**
 * Puts a caption and the gem icon before an amount. The caller keeps the label, so it can be laid
 * out here and still be filled by a component.
 */
function inGems(caption: string, amount: Label) {
  return row({ gap: space.xs }, label(caption, text.small), picture('icon/gem-stone', 34), amount);
}

function cutRow(): BlackMarketItem {
  const parts = {
    bg: fill(box(surface.field)),
    txtIndex: label('', { ...text.accent, width: 48 }),
    txtName: label('', { width: 260, align: 'left' }),
    txtPrice: label('', { ...text.good, width: 56, align: 'left' }),
    boughtMark: tag('已购买', 'gold').node,
  };
  // The row is narrower than the panel by space.s on each side. The name hangs from the left edge
  // and the mark and the price from the right, so a long name does not push them.
  return node(
    { width: WIDTH - 2 * space.s, height: LINE_HEIGHT },
    parts.bg,
    pin(row({ gap: space.s }, parts.txtIndex, parts.txtName), { left: space.s }),
    pin(parts.boughtMark, { right: 200 }),
    pin(inGems('砍价', parts.txtPrice), { right: space.m }),
  ).addComponent(BlackMarketItem, parts);
}

function bargainPanel(): BargainInfo {
  // The same label is used twice: it is placed in the price line, and its node carries the
  // component that writes the countdown into it.
  const clock = label('', text.accent);
  const txtPrice = label('', text.heading);
  const txtOldPrice = label('', text.small);
  const txtCurPrice = label('', { ...text.accent, size: 40 });
  const parts = {
    txtPrice,
    txtOldPrice,
    txtCurPrice,
    priceNode: inGems('原价', txtPrice),
    curPriceNode: row({ gap: space.l }, inGems('原价', txtOldPrice), inGems('现价', txtCurPrice)),
    activeTime: clock.node.addComponent(BlackMarketeersActiveTime, { label: clock }),
    txtCutCount: label('', text.strong),
    txtTotalCut: label('', text.good),
    bargainList: fill(list({ cell: cutRow, gap: 0 })),
    noCutsNote: emptyHint('还没有人砍价，来砍第一刀吧', 'icon/scissors'),
    btnClick: button('', { tone: 'gold', size: 'large' }),
  };
  // The const assertion keeps 'between' as a literal type. Spread from a plain object it would
  // widen to string, which a layout option with fixed values would refuse.
  const line = { width: WIDTH, justify: 'between', padding: { x: space.m } } as const;
  const prices = row(
    { ...line, surface: surface.cardSelected, height: 96 },
    parts.priceNode,
    parts.curPriceNode,
    row({ gap: space.xs }, picture('icon/alarm-clock', 34), clock),
  );
  const headcount = row({ gap: space.xs }, label('当前', text.small), parts.txtCutCount, label('人', text.small));
  return node(
    {},
    pin(prices, { top: 0 }),
    pin(row({ ...line, height: 64 }, headcount, inGems('累计砍价', parts.txtTotalCut)), { top: 102 }),
    pin(box(surface.well, {}, parts.bargainList, parts.noCutsNote), { left: 0, right: 0, top: 170, bottom: 120 }),
    pin(parts.btnClick, { right: 0, bottom: 0 }),
  ).addComponent(BargainInfo, parts);
}

/**
 * Used for the heading as well as for the rows, so the columns stay in line. The cell is a plain
 * object with its node and labels, not a component.
 */
function idleLine(txtName: Label, txtTime: Label): IdleMemberCell {
  const size = { width: IDLE_LIST.width, height: LINE_HEIGHT };
  return { node: node(size, at(txtName, -140, 0), at(txtTime, 150, 0)), txtName, txtTime };
}

export default prefab(() => {
  const btnCloseList = named('closeList', closeIcon());
  const userInfoList = list({
    // Each call makes new labels, because a label can stand in one row only.
    cell: () => idleLine(label('', { width: 280 }), label('', text.small)),
    gap: 0,
    ...IDLE_LIST,
  });
  const notUserList = dialog(
    { title: '未砍价成员', close: btnCloseList, closeOnBackdrop: false, gap: 0 },
    idleLine(label('成员', text.strong), label('上次登录时间', text.strong)),
    box(surface.well, IDLE_LIST, userInfoList),
  );
  const parts = {
    btnCloseList,
    userInfoList,
    notUserList: hidden(notUserList),
    btnHelp: helpButton(),
    btnTip: button('未砍价成员', { tone: 'blue', size: 'large' }),
    kanJiaInfoNode: hidden(bargainPanel()),
    goodsList: list({
      cell: () => itemCell(ITEM_SIZE.normal, { name: true }),
      direction: 'horizontal',
      gap: space.xl,
      centered: true,
      ...GOODS,
    }),
  };
  // The offsets leave 12 between the blocks: the picture ends at 24 + 250 = 274 and the goods
  // start at 286; these end at 286 + 176 = 462 and the panel starts at 474.
  return page(
    { title: '黑市商人', tools: [moneyCell(MoneyType.bonusMoney, { width: 200 }), parts.btnHelp] },
    pin(cdnPicture('guildview/market_stall', { width: WIDTH, height: 250 }), { top: SIDE }),
    pin(box(surface.card, GOODS, parts.goodsList), { top: 286 }),
    pin(parts.kanJiaInfoNode, { left: SIDE, right: SIDE, top: 474, bottom: SIDE }),
    pin(parts.btnTip, { left: SIDE, bottom: SIDE }),
  )
    .add(notUserList)
    .with(BlackMarketeersView, parts);
});
