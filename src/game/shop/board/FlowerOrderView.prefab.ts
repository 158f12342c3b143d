/*
 * Builds the node tree of the flower order page and hands its parts to the components that run it.
 * The page itself is built once with an empty grid, while `orderSlot` is passed on uncalled as a
 * factory, so that `FlowerOrderView` can make one slot for each position it meets. Each slot
 * carries all three of its faces from the start, and `FlowerOrder_Item` only switches them on and
 * off.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import { giftBoxFrame, milestoneBar } from '@/game/items/milestones/milestones.prefab';
import { progressRewardTipOf } from '@/game/items/ProgressRewardTip.prefab';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import { countdownLabel } from '@/widgets/CountdownLabel.prefab';
import {
  box,
  button,
  column,
  dotOn,
  emptyHint,
  fill,
  grid,
  hidden,
  label,
  page,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { portrait } from '../shopParts.prefab';
import { FlowerOrder_Item } from './FlowerOrder_Item';
import { FlowerOrder_ProgressReward } from './FlowerOrder_ProgressReward';
import { FlowerOrder_ProgressRewardItem } from './FlowerOrder_ProgressRewardItem';
import { FlowerOrder_RedPoint } from './FlowerOrder_RedPoint';
import { FlowerOrder_RewardTips } from './FlowerOrder_RewardTips';
import { FlowerOrderView } from './FlowerOrderView';

/**
 * The size of a slot and of its order and advert faces. Inner widths are derived from it by taking
 * off `space.s` on both sides, so a change here carries through to the needs and the pay line.
 */
const SLOT = { width: 345, height: 300 } as const;
const REWARD_CELLS = 3;
/** Of the middle of a face's main part, below the customer's line. */
const BODY_Y = 4;

/**
 * `with` hands back the node for further chaining, while `addComponent` hands back the component,
 * which is what the milestone bar's factory must return.
 */
function rewardBox(): FlowerOrder_ProgressRewardItem {
  const [root, parts] = giftBoxFrame();
  return root
    .with(FlowerOrder_RedPoint, { ID: RedpointID.RD_FlowerOrderProgress, redPointNode: dotOn(root) })
    .addComponent(FlowerOrder_ProgressRewardItem, parts);
}

/** The foot of a face: what it pays, and its button. */
function payLine(caption: string, tone: 'green' | 'gold') {
  // Each face gets its own three cells, because the order face and the advert face are separate
  // nodes.
  const cells = Array.from({ length: REWARD_CELLS }, () => itemCell(64));
  const btn = button(caption, { tone, size: 'small', width: 116 });
  const line = row({ justify: 'between', width: SLOT.width - 2 * space.s }, row({ gap: 2 }, ...cells), btn);
  return { cells, btn, line: pin(line, { bottom: space.s }) };
}

function orderSlot(): FlowerOrder_Item {
  const needContent = rewardRow(92, { count: 'haveAndNeed', longest: SLOT.width - 2 * space.s });
  const refreshBtn1 = button('刷新', { tone: 'blue', size: 'small', width: 104 });
  const needs = box(surface.well, { width: SLOT.width - 2 * space.s, height: 112, y: BODY_Y - 6 }, needContent);
  const order = payLine('提交', 'green');
  const advert = payLine('观看', 'gold');
  // Kept in a constant because it is needed twice: as a child of the waiting face and as a part
  // that the slot drives.
  const cdProgressLabel = countdownLabel(text.accent);
  const waiting = column(
    { gap: space.xs, y: -30 },
    picture('icon/hourglass-not-done', 84),
    label('订单刷新中...', text.small),
    cdProgressLabel,
  );
  const video = row({ gap: space.s, y: BODY_Y }, picture('icon/clapper-board', 80), label('视频订单', text.heading));
  // The order is fixed: order, waiting, advert. `FlowerOrder_Item` picks the faces by index, so
  // swapping two entries would show the wrong one.
  const views = [
    node(SLOT, needs, order.line, pin(refreshBtn1, { top: space.s, right: space.s })),
    waiting,
    node(SLOT, video, advert.line),
  ] as const;
  // Also read by index: the first background belongs to an open order, the second to both waiting
  // and advert.
  const bgs = [fill(box(surface.card)), fill(box({ ...surface.card, fill: surface.well.fill }))] as const;
  const { frame, head } = portrait(72);
  const npcName = label('', { ...text.strong, width: 124, align: 'left' });
  // The customer is a child of the slot and not of a face, so portrait and name stay visible
  // whichever face is on.
  const customer = pin(row({ gap: space.s }, frame, npcName), { left: space.s, top: space.s });
  return node({ name: 'orderSlot', ...SLOT }, ...bgs, customer, ...views).addComponent(FlowerOrder_Item, {
    head,
    npcName,
    bgs,
    views,
    needContent,
    rewards1: order.cells,
    rewards2: advert.cells,
    commitBtn: order.btn,
    refreshBtn1,
    seeAdBtn: advert.btn,
    cdProgressLabel,
  });
}

export default prefab(() => {
  const progressReward = milestoneBar(FlowerOrder_ProgressReward, rewardBox, '订单积分');
  // Stays empty here; the view adds the slots in two columns as it creates them.
  const orderItemContent = grid({ columns: 2, gap: space.s });
  // Both refresh lines start hidden, so no blank text or price appears before the view has drawn
  // the board.
  const refreshInfo1 = hidden(richText('', text.good));
  const refreshIcon = itemIcon(40);
  const refreshCost = label('', text.overlay);
  const refreshInfo2 = hidden(row({ gap: space.xs }, label('刷新消耗', text.small), refreshIcon, refreshCost));
  // The fixed height keeps the slots below from moving when either line is shown or hidden.
  const refreshLine = node({ height: 44 }, refreshInfo1, refreshInfo2);
  const emptyNode = hidden(emptyHint('订单暂时没有送到，请稍后再来', 'icon/clipboard'));
  const rewardTip = progressRewardTipOf(FlowerOrder_RewardTips);
  // The bar lies below the slots, so that a box's tip has room above it.
  const board = column({ gap: space.s }, refreshLine, orderItemContent, progressReward);
  // The empty hint sits beside the board and not inside it, so it can be switched without touching
  // the column's layout.
  return page({ title: '鲜花订单' }, pin(picture('art/shop/garland', 750, 44), { top: -space.s }), board, emptyNode)
    .add(rewardTip.node)
    .with(FlowerOrderView, {
      progressReward,
      orderItemContent,
      oriitem: orderSlot,
      emptyNode,
      refreshInfo1,
      refreshInfo2,
      refreshIcon,
      refreshCost,
      rewardTip,
    });
});
