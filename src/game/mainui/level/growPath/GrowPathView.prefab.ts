/*
 * Builds the growth path page: a vertical trail with a scrolling list of level rows over it. Each
 * row has a level badge on the trail and a card with the rewards above the unlocked features. Rows
 * differ in height, so the fixed section heights here also feed the rowHeight function that
 * GrowPathView uses to size them. GrowPathItem receives the parts of a row and fills them.
 */
import type { UnLockAction } from '@/core/unlock/UnLockAction';
import { unLockAction } from '@/core/unlock/UnLockAction.prefab';
import { type BoxStyle, type Child, type Node, node, prefab } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { CellRow } from '@/widgets/CellRow';
import {
  at,
  box,
  button,
  cellRow,
  claimedTick,
  colors,
  column,
  fill,
  label,
  list,
  page,
  picture,
  pillSurface,
  pin,
  richText,
  space,
  surface,
  tag,
  text,
} from '@/widgets/kit';
import { GrowPathItem, type GrowPathSlot } from './GrowPathItem';
import { GrowPathView } from './GrowPathView';

const SLOT_SIZE = 80;
const CARD_WIDTH = 570;
const SIDE = 24;
const REWARDS_HEIGHT = 160;
const FEATURES_HEIGHT = 184;
const LIST_EDGE = { left: 0, right: 0, top: 0, bottom: 0 };
/** The trail that the level badges sit on. */
const TRAIL_X = -292;

/**
 * Wraps a cell with the three marks that GrowPathItem switches. They share one slot-sized node
 * pinned to the top centre, so they line up with the icon even if the content is taller. The mask
 * is the first child, which puts the lock and the tick over it.
 */
function slot<Content extends { readonly node: Node }>(content: Content, veil: BoxStyle): GrowPathSlot<Content> {
  const mask = box(veil, { name: 'Mask', width: SLOT_SIZE, height: SLOT_SIZE });
  const lock = pin(picture('icon/locked', 30), { right: -6, top: -6 }).node;
  const finish = claimedTick();
  const marks = pin(node({ width: SLOT_SIZE, height: SLOT_SIZE }, mask, lock, finish), { top: 0, centerX: 0 });
  return { node: content.node.add(marks), content, mask, lock, finish };
}

/**
 * The height is fixed and not taken from the content, because rowHeight adds up the same
 * constants.
 */
function section(title: string, height: number, slots: Child): Node {
  return column(
    { width: CARD_WIDTH, height, gap: space.xs, align: 'start', padding: { x: SIDE } },
    label(title, { ...text.small, bold: true }),
    slots,
  );
}

function levelRow(): GrowPathItem {
  const haze = { ...surface.veil, fill: colors.haze };
  const btnDraw = pin(button('领取', { tone: 'gold', size: 'small', width: 140 }), { right: space.m, bottom: 28 });
  // The feature veil gets a radius of SLOT_SIZE to make it round, while the reward veil keeps its
  // own corners. The row may be 522 long, the card's 570 less 24 on both sides.
  const action = cellRow(
    CellRow<GrowPathSlot<UnLockAction>>,
    () => slot(unLockAction({ isClick: true, size: SLOT_SIZE }), { ...haze, radius: SLOT_SIZE }),
    { longest: CARD_WIDTH - 2 * SIDE },
  );
  // Shorter than the card: after the side padding of 24, a length of 380 leaves 166 at the right
  // for the claim button, which is 140 wide.
  const rewardList = cellRow(CellRow<GrowPathSlot<Prop_TotalItem>>, () => slot(itemCell(SLOT_SIZE), haze), {
    longest: 380,
  });
  const actionRoot = section('功能解锁', FEATURES_HEIGHT, action);
  const rewards = section('等级奖励', REWARDS_HEIGHT, rewardList).add(btnDraw.node);
  // With x counted from the row's centre, the card spans -219 to 351 and the badge -344 to -240,
  // so they stay 21 apart.
  const card = column({ surface: surface.card, x: 66 }, rewards, actionRoot);

  // The sun-coloured disc that marks a reached level. It comes first in the badge so that both
  // texts stay readable over it.
  const state = fill(box({ ...surface.disc, fill: colors.sunLight, border: { color: colors.sun, width: 6 } }));
  const txtLvStr = at(richText('', { size: 20, bold: true }), 0, 24);
  const txtLv = at(richText('', { size: 42, bold: true }), 0, -10);
  const caption = pin(tag('等级', 'green').node, { bottom: -22, centerX: 0 });
  const badge = box(surface.disc, { x: TRAIL_X, width: 104, height: 104 }, state, txtLvStr, txtLv, caption);
  return node({ name: 'levelRow', width: 750, height: REWARDS_HEIGHT }, card, badge).addComponent(GrowPathItem, {
    state,
    txtLvStr,
    txtLv,
    action,
    actionRoot,
    rewardList,
    btnDraw,
  });
}

export default prefab(() => {
  const levels = pin(list({ cell: levelRow, gap: space.m, padding: space.m }), LIST_EDGE);
  // Shares TRAIL_X with the badges, so the two must move together. It runs past the page's top and
  // bottom by space.l and goes before the list, which draws over it.
  const trail = pin(box(pillSurface('green'), { x: TRAIL_X, width: 14 }), { top: -space.l, bottom: -space.l });
  // Gives 160 for a level with rewards only and 344 for one that also opens features.
  const rowHeight = (hasFeatures: boolean) => REWARDS_HEIGHT + (hasFeatures ? FEATURES_HEIGHT : 0);
  return page({ title: '成长之路' }, trail, levels).with(GrowPathView, { list: levels, rowHeight });
});
