/*
 * Builds the node tree of one reward card: an animation, a plain face and a reward cell, the last
 * two hidden until the card's component turns them on.
 */
import { node, type Prefab, prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { at, box, hidden, surface, tappable } from '@/widgets/kit';
import { simpleSpine } from '@/widgets/SimpleSpine.prefab';
import { LotteryCard } from './LotteryCard';

export const CARD = { width: 156, height: 216 };

/** The card for the rewards of one grade. */
export function lotteryCard(grade: number): Prefab {
  return prefab(() => {
    const looks = {
      anim: simpleSpine(),
      plainFace: hidden(box(surface.card, CARD)),
      prop: hidden(at(itemCell(ITEM_SIZE.normal, { name: true }), 0, 8)),
    };
    const root = node({ name: 'card', ...CARD }, ...Object.values(looks));
    // The root itself is the tap target, and `grade` only picks the skeleton: 6 gives
    // `wish_card_6`.
    return root.with(LotteryCard, { ...looks, skeleton: `wish_card_${grade}`, btn: tappable(root) });
  });
}
