/*
 * Builds the page of the workbench on which a flower card is chosen and its cultivation started. A
 * horizontal shelf of cards lies at the top, the hint or the row of costs in the middle and the
 * start button at the bottom. The page starts hidden, and the nodes that stand in its tree are
 * also handed to FlowerCultivate_StartCultivate as its parts.
 */
import { node } from '@/engine';
import { flowerCardBadge } from '@/game/flowers/badges/Flower_RedPoint.prefab';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  at,
  box,
  button,
  column,
  emptyHint,
  fill,
  hidden,
  iconButton,
  label,
  list,
  pin,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { Cultivate_Consume_PropItem } from './Cultivate_Consume_PropItem';
import { type CardCell, FlowerCultivate_StartCultivate } from './FlowerCultivate_StartCultivate';
import { BENCH, BENCH_CONTENT_WIDTH, namePlate, onBench } from './layout.prefab';

export const MOST_MATERIALS = 3;
const SHELF = { width: BENCH_CONTENT_WIDTH, height: 148 };
const COSTS_Y = -18;
const COST_CELL = 96;

/**
 * The 112 item inside the 122 node leaves a rim of 5 on each side, where the selection box shows
 * around it. The badge is added last, to lie over both.
 */
function cardCell(): CardCell {
  const item = itemCell(112, { count: 'none', tap: 'none' });
  const badge = flowerCardBadge();
  const selection = hidden(fill(box(surface.selection)));
  return {
    node: node({ name: 'card', width: 122, height: 122 }, item, selection, badge),
    item,
    badge,
    setSelected: (active) => selection.set({ active }),
  };
}

function materialCell(): Cultivate_Consume_PropItem {
  const item = itemCell(COST_CELL, { count: 'haveAndNeed', name: true });
  const giftItem = itemCell(60, { count: 'have' });
  const btnUse = button('立即使用', { size: 'small', tone: 'gold', width: 140 });
  const gift = hidden(column({ surface: surface.bubble, padding: space.s }, giftItem, btnUse));
  return row({ gap: space.xs }, item, gift).addComponent(Cultivate_Consume_PropItem, { item, gift, giftItem, btnUse });
}

export function startPage(): FlowerCultivate_StartCultivate {
  // Array.from calls materialCell anew for each place, because a node can stand under only one
  // parent.
  const itemList = Array.from({ length: MOST_MATERIALS }, materialCell);
  const consumeItem = itemCell(COST_CELL, { count: 'need', name: true });
  const costs = row({ gap: space.m, height: 156 }, ...itemList, consumeItem);
  const plate = namePlate();
  const btnPreview = pin(iconButton('icon/seedling', { caption: '种子预览' }), { right: space.l, top: -260 });
  // The hint and the costs are centred on the same spot, so only one of the two should be active
  // at a time.
  const parts = {
    list: list({ ...SHELF, direction: 'horizontal', cell: cardCell, selection: 'single', centered: true }),
    flowerInfoNode: node(BENCH, plate, btnPreview),
    namePlate: plate,
    btnPreview,
    chooseHint: at(emptyHint('选择一张花卡，看看它需要什么', 'icon/bouquet'), 0, COSTS_Y),
    consumeNode: at(column({ name: 'costs', gap: space.xs }, label('培育材料', text.strong), costs), 0, COSTS_Y),
    itemList,
    consumeItem,
    btnStart: pin(button('开始培育', { size: 'large' }), { bottom: space.xl }),
  };
  const shelf = pin(box(surface.well, SHELF, parts.list), { top: space.l });
  const page = onBench(parts.flowerInfoNode, shelf, parts.chooseHint, parts.consumeNode, parts.btnStart);
  return hidden(page).addComponent(FlowerCultivate_StartCultivate, parts);
}
