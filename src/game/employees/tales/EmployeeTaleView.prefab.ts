/*
 * Lays out the dialog with an employee's stories and favourite flowers. Two tabs switch between
 * two lists that share one well, and EmployeeTaleView fills whichever is active. Each story row
 * carries its own piece of a vertical ladder, with a heart at its level and a card for name,
 * rewards and button; the pieces of neighbouring rows join into one line.
 */
import { node, prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  at,
  box,
  button,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  fill,
  glyph,
  hidden,
  label,
  list,
  picture,
  pillSurface,
  pin,
  row,
  space,
  surface,
  tabs,
  text,
} from '@/widgets/kit';
import { likedFlower } from '../LikedFlower.prefab';
import { EmployeeTaleView } from './EmployeeTaleView';
import { RUNG, TaleItem, type TaleReward } from './TaleItem';

const WELL = { width: DIALOG_CONTENT_WIDTH, height: 940 } as const;
const CARD_WIDTH = 470;
const LADDER_X = -244;
/** Where a story's heart sits in its row. */
const HEART_Y = 100;

/**
 * The item's own node serves as the cell, with the mask and the note as its children, so both move
 * with it. TaleItem switches them for each reward.
 */
function rewardCell(): TaleReward {
  const item = itemCell(ITEM_SIZE.normal);
  const mask = fill(box(surface.veil, { name: 'img_mask' }, glyph('check', 56)));
  const randomNote = pin(label('打开可随机获得', { ...text.tiny, size: 17 }).node, { bottom: -24, centerX: 0 });
  return { node: item.node.add(mask, randomNote), item, mask, randomNote };
}

function taleRow(): TaleItem {
  // 100 - 305 = -205, which is where the heart of the row below sits, seen from this row. Track
  // and progress both start there with anchorY 0, so they reach up to this row's heart at 100.
  const foot = HEART_Y - RUNG.height;
  const parts = {
    progress: at(box(pillSurface('pink'), { anchorY: 0 }), LADDER_X, foot),
    unLock: picture('icon/red-heart', 84).node,
    txtLv: at(label('', text.overlay), 0, 4),
    txtName: label('', text.heading),
    btnDraw: button('', { tone: 'gold', size: 'small' }),
    rewardList: list({
      width: CARD_WIDTH - space.l,
      height: 148,
      direction: 'horizontal',
      centered: true,
      cell: rewardCell,
    }),
  };
  const card = column(
    { surface: surface.card, width: CARD_WIDTH, padding: { y: space.s } },
    row({ gap: space.s }, picture('icon/open-book', 40), parts.txtName),
    parts.rewardList,
    parts.btnDraw,
  );
  // The row must be exactly as high as a rung, or the ladder would show breaks or overlaps.
  return node(
    { name: 'taleRow', width: WELL.width, height: RUNG.height },
    at(box(surface.track, { ...RUNG, anchorY: 0 }), LADDER_X, foot),
    parts.progress,
    at(node({}, picture('icon/white-heart', 84), parts.unLock, parts.txtLv), LADDER_X, HEART_Y),
    pin(card, { right: space.m }),
  ).addComponent(TaleItem, parts);
}

export default prefab(() => {
  const bar = tabs(['故事', '喜爱鲜花'], 220);
  // The gap has to be 0 for the same reason: any space between rows would split the ladder.
  const taleList = list({ ...WELL, gap: 0, cell: taleRow });
  const flowerList = hidden(list({ ...WELL, columns: 2, gap: space.xl, centered: true, cell: () => likedFlower(220) }));
  return dialog({ title: '故事档案' }, bar, box(surface.well, WELL, taleList, flowerList)).with(EmployeeTaleView, {
    tglGroup: bar.toggles,
    taleList,
    flowerList,
  });
});
