/*
 * Builds a recharge dialog whose only content is a large close button, handed to `ChargeView`.
 */
import { prefab } from '@/engine';
import { button, dialog } from '@/widgets/kit';
import { ChargeView } from './ChargeView';

export default prefab(() => {
  const btnClose = button('关闭充值界面', { size: 'large' });
  return dialog({ title: '充值', close: false }, btnClose).with(ChargeView, { btnClose });
});
