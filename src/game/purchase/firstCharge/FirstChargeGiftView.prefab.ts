/*
 * Builds the first-charge dialog, with a strip of tabs for the tiers and another for the days
 * above the rewards, and a pay button that stays hidden until a tier is shown.
 */
import { prefab } from '@/engine';
import { DIALOG_CONTENT_WIDTH, dialog, hidden, label, picture, text } from '@/widgets/kit';
import { giftContents } from '../giftContents.prefab';
import { listTab, tabList } from '../ListTab.prefab';
import { rechargeButton } from '../RechargeButton.prefab';
import { FirstChargeGiftView } from './FirstChargeGiftView';

export default prefab(() => {
  // A function, because each strip needs a list of its own.
  const strip = () => tabList(DIALOG_CONTENT_WIDTH, () => listTab(190));
  const [payList, dayItemGroup] = [strip(), strip()];
  const { well, rewardList } = giftContents();
  const recharge = hidden(rechargeButton({ size: 'large' }));
  return dialog(
    { title: '首充礼包' },
    picture('art/purchase/firstCharge', DIALOG_CONTENT_WIDTH, 280),
    label('购买一次，连领三天好礼', text.accent),
    payList,
    dayItemGroup,
    well,
    recharge,
  ).with(FirstChargeGiftView, { payList, dayItemGroup, rewardList, recharge });
});
