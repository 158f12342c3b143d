/*
 * Builds the level reward dialog and the rows and cells of its lists. The builders nest: the
 * dialog's list makes its rows with one, and each row's two horizontal lists make their cells with
 * others. The same builders also serve as prefabs of their own.
 */
import { Button, prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  claimedTick,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  hidden,
  label,
  list,
  pictureSlot,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { MainUIIconSimple } from '../../MainUIIconSimple';
import { LvRewardItem, LvRewardLockItem } from './LvRewardItem';

const CELL = ITEM_SIZE.small;

function lockItem(): LvRewardLockItem {
  // At 0.7 of the cell's size, the picture leaves height for the caption below it.
  const mainUIIcon = pictureSlot(CELL * 0.7).node.addComponent(MainUIIconSimple);
  const nameLab = label('', { ...text.tiny, width: CELL });
  const root = column({ width: CELL, height: CELL }, mainUIIcon, nameLab).with(Button);
  return root.addComponent(LvRewardLockItem, { mainUIIcon, nameLab });
}

function levelItem(): LvRewardItem {
  const strip = { direction: 'horizontal', width: 200, height: CELL } as const;
  // The order of these keys is the layout: `Object.values` below turns them into the row's
  // children, so level, features, items and tick run in that order.
  const parts = {
    lvLab: label('', { ...text.heading, width: 64 }),
    lockList: list({ ...strip, cell: lockItem }),
    resList: list({ ...strip, cell: () => itemCell(CELL) }),
    completeImg: hidden(claimedTick()),
  };
  const card = { surface: surface.card, width: DIALOG_CONTENT_WIDTH, height: 120, gap: space.s };
  return row(card, ...Object.values(parts)).addComponent(LvRewardItem, parts);
}

/** No view type opens these. */
export const lvRewardPrefabs = {
  LvRewardView: prefab(() =>
    dialog({ title: '等级奖励' }, list({ cell: levelItem, width: DIALOG_CONTENT_WIDTH, height: 760 })),
  ),
  LvRewardItem: prefab(() => levelItem().node),
  LvRewardLockItem: prefab(() => lockItem().node),
  LvRewardResItem: prefab(() => itemCell(CELL).node),
};
