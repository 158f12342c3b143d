/*
 * Builds both forms of the confirm dialog at once, a plain message and a cost with icon and
 * number, above a shared checkbox and two buttons. The title, the messages and the button captions
 * start out empty, because the view writes them on entry, when it also shows one form and hides
 * the other.
 */
import { prefab } from '@/engine';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { button, checkBox, column, dialog, label, paragraph, row, space, surface, text } from '../kit';
import { TipView } from './TipView';

const CONTENT_WIDTH = 540;

/**
 * A factory, since the three messages it makes need a node of their own each.
 */
const sentence = () => paragraph('', CONTENT_WIDTH - space.l, { size: 30, align: 'center' });

export default prefab(() => {
  const txtTitle = label('', text.title);
  const txtTipByComTip = sentence();
  const comTip = column({ padding: { y: space.l } }, txtTipByComTip);

  const txtDes = sentence();
  const imgIcon = itemIcon(64);
  const txtNum = label('', { ...text.accent, size: 34 });
  const txtTipByConsumeTip = sentence();
  const cost = row({ surface: surface.chip, gap: space.s, padding: { x: space.l, y: space.xs } }, imgIcon, txtNum);
  const consumeTip = column({ gap: space.s, padding: { y: space.s } }, txtDes, cost, txtTipByConsumeTip);

  const checkTgl = checkBox('今日不再提示');
  const btnCancel = button('', { tone: 'wood' });
  const btnVerify = button('');
  const buttons = row({ gap: space.l }, btnCancel, btnVerify);
  const forms = { comTip, txtTipByComTip, consumeTip, txtDes, imgIcon, txtNum, txtTipByConsumeTip };
  const root = dialog({ title: txtTitle, contentWidth: CONTENT_WIDTH }, comTip, consumeTip, checkTgl, buttons);
  return root.with(TipView, { ...forms, txtTitle, checkTgl, btnCancel, btnVerify });
});
