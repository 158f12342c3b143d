/*
 * Builds the cell of one stall, with a separate face for each stall status laid over the same
 * area. All faces start hidden, and `TradeGridItem` shows the one that fits its data. `STALL` also
 * gives the shop layout its measures.
 */
import { type Child, node } from '@/engine';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import {
  at,
  box,
  button,
  colors,
  fill,
  glyph,
  hidden,
  label,
  picture,
  pin,
  roundButton,
  space,
  surface,
  type Tone,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import { TradeGridItem } from './TradeGridItem';

export const STALL = { width: 162, height: 262 } as const;
const BUTTON_WIDTH = STALL.width - space.s;
/** Of the middle of what stands between the awning and the button. */
const WARES_Y = 22;

/**
 * The icon and the label share the button without overlapping. Taken from their centres, the 36
 * wide icon at -46 reaches from -64 to -28, and the 88 wide label at 17 from -27 to 61.
 */
function priceButton(tone: Tone) {
  const btn = button('', { tone, size: 'small', width: BUTTON_WIDTH });
  const icon = itemIcon(36);
  btn.node.add(at(icon.node, -46, 3));
  btn.btnLabel?.node.set({ x: 17, width: 88 });
  return { icon, btn: pin(btn, { bottom: space.xs }) };
}

/**
 * Every face has the full stall size, so switching between them doesn't change the cell's
 * measures.
 */
function face(name: string, ...children: readonly Child[]) {
  return hidden(node({ name, ...STALL }, ...children));
}

export function stallCell(): TradeGridItem {
  const unlock = priceButton('blue');
  const buy = priceButton('green');
  const btnLabel = pin(label('', { ...text.small, width: BUTTON_WIDTH }), { bottom: space.l });
  const itemShow = at(itemCell(96, { name: true }), 0, WARES_Y - 4);
  const showNodeSp = pin(roundButton('close', { tone: 'pink', size: 56 }), { top: -4, right: -4 });
  const rewardImg = at(itemIcon(80), 0, WARES_Y + 16);
  const rewardCntLab = at(label('', textOn('gold', 28)), 0, WARES_Y - 44);
  const getRewardBtn = pin(button('领取奖励', { tone: 'gold', size: 'small', width: BUTTON_WIDTH }), {
    bottom: space.xs,
  });
  // The keys serve as part names too, because the object is spread into the component's parts
  // below. They must match `TradeGridItemParts`. `addNode` is a button and not a bare node, which
  // lets the component write the remaining sales on its label.
  const faces = {
    unlockNode: face('lockedStall', at(picture('icon/locked', 84), 0, WARES_Y), unlock.btn),
    addNode: tappable(face('emptyStall', at(glyph('plus', 72, colors.wood), 0, WARES_Y - 8), btnLabel), { btnLabel }),
    showNode: face('stockedStall', itemShow, buy.btn, showNodeSp),
    rewardNode: face('soldStall', rewardImg, rewardCntLab, getRewardBtn),
  };
  // The selection frame lies outside the faces, so it is switched independently of the status.
  const selImg = hidden(fill(box(surface.selection, { name: 'selection' })));
  const awning = pin(picture('art/trade/awning', STALL.width, 44), { top: 0 });
  return box(surface.well, { name: 'stall', ...STALL }, awning, ...Object.values(faces), selImg).addComponent(
    TradeGridItem,
    {
      ...faces,
      selImg,
      unlockBtn: unlock.btn,
      unlockCostImg: unlock.icon,
      itemShow,
      buyBtn: buy.btn,
      buyCostImg: buy.icon,
      showNodeSp,
      rewardImg,
      rewardCntLab,
      getRewardBtn,
    },
  );
}
