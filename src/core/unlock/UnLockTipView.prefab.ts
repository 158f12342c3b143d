/*
 * Lays out the purchase question for a field or table. The labels and the icon start empty, and
 * UnLockTipView fills them from the offer when the dialog opens.
 */
import { prefab } from '@/engine';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { button, dialog, label, picture, row, space, surface, text } from '@/widgets/kit';
import { UnLockTipView } from './UnLockTipView';

export default prefab(() => {
  const txtDes = label('', text.body);
  const imgIcon = itemIcon(56);
  const txtNum = label('', text.accent);
  const txtTipByConsumeTip = label('', text.body);
  const btnCancel = button('取消', { tone: 'wood' });
  const btnVerify = button('确定');
  const price = row({ surface: surface.chip, gap: space.xs, padding: { x: space.m, y: space.xs } }, imgIcon, txtNum);
  // The middle row reads as one sentence with the price set inside it: the words before, the icon
  // and count on a chip, the words after.
  return dialog(
    { title: '提示', contentWidth: 540, gap: space.l },
    picture('icon/unlocked', 110),
    row({ gap: space.s }, txtDes, price, txtTipByConsumeTip),
    row({ gap: space.l }, btnCancel, btnVerify),
  ).with(UnLockTipView, { txtDes, imgIcon, txtNum, txtTipByConsumeTip, btnCancel, btnVerify });
});
