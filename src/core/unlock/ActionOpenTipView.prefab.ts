/*
 * Lays out the dialog that previews a locked feature: its entry, a description and a button. The
 * texts start empty, and ActionOpenTipView fills them from the feature's row.
 */
import { prefab } from '@/engine';
import { button, dialog, paragraph } from '@/widgets/kit';
import { ActionOpenTipView } from './ActionOpenTipView';
import { unLockAction } from './UnLockAction.prefab';

export default prefab(() => {
  // Without isClick the entry has no button, so tapping it here cannot open this dialog again.
  const item = unLockAction({ size: 120 });
  const txtDes = paragraph('', 440, { align: 'center' });
  const btnJump = button('前往升级');
  // Stays gray, as the view never enables it.
  btnJump.SetEnableWithGray(false);
  return dialog({ title: '功能预告', contentWidth: 480 }, item, txtDes, btnJump).with(ActionOpenTipView, {
    item,
    txtDes,
    btnJump,
  });
});
