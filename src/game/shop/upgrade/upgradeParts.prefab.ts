/*
 * Holds the pieces that several shop screens share: the task emblem, used in the slots and the
 * task dialog, and the bonus panel, used on the level page and in the success dialog. Each
 * function builds the nodes and attaches the component that later fills them.
 */
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import {
  box,
  claimedTick,
  colors,
  column,
  glyph,
  label,
  pin,
  progressBar,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { ShopUpgradeBounsesInfo } from './ShopUpgradeBounsesInfo';
import { ShopUpgradeBounsesItem } from './ShopUpgradeBounsesItem';
import { UpgradeTask_Res } from './UpgradeTask_Res';

const REWARDS_PER_LINE = 4;

/**
 * A function, so that each place gets a glyph of its own; one node cannot sit in several rows.
 */
const arrow = () => glyph('right', 32, colors.leaf);

export function taskEmblem(size: number): UpgradeTask_Res {
  // The icon takes about two thirds of the disc: some 61 for a slot's 92, and 92 for the dialog's
  // 140.
  const icon = cdnPicture('', size * 0.66);
  // Negative offsets let the tick hang over the disc's lower right edge.
  const finishNode = pin(claimedTick(), { right: -6, bottom: -4 });
  const bar = progressBar({ width: size + space.s, height: 18 });
  const disc = box(surface.disc, { width: size, height: size }, icon, finishNode);
  return column({ gap: space.s }, disc, bar).addComponent(UpgradeTask_Res, { icon, bar, finishNode });
}

function bonusRow(width: number): ShopUpgradeBounsesItem {
  const parts = { txtName: label(), txtCur: label('', text.strong), txtNext: label('', text.good) };
  return row(
    { surface: surface.chip, width, height: 54, padding: { x: space.l }, justify: 'between' },
    parts.txtName,
    row({ gap: space.s }, parts.txtCur, arrow(), parts.txtNext),
  ).addComponent(ShopUpgradeBounsesItem, parts);
}

export function bonusPanel(width: number, rewardHeading: string): ShopUpgradeBounsesInfo {
  const txtCurLv = label('', text.heading);
  const txtNextLv = label('', { ...text.heading, color: colors.petalDark });
  const lvNextJT = arrow();
  // Each row is narrowed by space.m on both sides of the panel.
  const boundList = [bonusRow(width - 2 * space.m), bonusRow(width - 2 * space.m)] as const;
  const rewardList = rewardRow(ITEM_SIZE.normal, { columns: REWARDS_PER_LINE });
  return column(
    { surface: surface.card, width, gap: space.s, padding: { y: space.m } },
    row({ gap: space.m }, txtCurLv, lvNextJT, txtNextLv),
    ...boundList,
    row({ gap: space.m }, label(rewardHeading, text.small), rewardList),
  ).addComponent(ShopUpgradeBounsesInfo, {
    txtCurLv,
    txtNextLv,
    lvNextJT,
    nextLvNode: txtNextLv.node,
    boundList,
    rewardList,
  });
}
