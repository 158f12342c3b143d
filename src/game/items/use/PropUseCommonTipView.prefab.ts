/*
 * Lays out the dialog for items that need just a count: the item head, the stepper and the use
 * button, in the key order of `parts`.
 */
import { prefab } from '@/engine';
import { countStepper } from '@/widgets/ChangeCountCom.prefab';
import { button, dialog, space } from '@/widgets/kit';
import { itemDetails } from '../tip/PropDetilInfo.prefab';
import { PropUseCommonTipView } from './PropUseCommonTipView';

export default prefab(() => {
  const parts = { propDetilInfo: itemDetails(), countCom: countStepper(), useBtn: button('使用') };
  return dialog({ title: '使用道具', gap: space.l }, ...Object.values(parts)).with(PropUseCommonTipView, parts);
});
