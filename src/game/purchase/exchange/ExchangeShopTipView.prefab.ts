/*
 * Builds the exchange dialog: the goods with their description, a stepper for the count, the cost
 * and the buy button. ExchangeShopTipView fills them on opening.
 */
import { prefab } from '@/engine';
import { Prop_NumberType } from '@/game/items/Prop_NumberLabel';
import { numberLabel } from '@/game/items/Prop_NumberLabel.prefab';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { countStepper } from '@/widgets/ChangeCountCom.prefab';
import { button, DIALOG_CONTENT_WIDTH, dialog, label, paragraph, row, space, surface, text } from '@/widgets/kit';
import { ExchangeShopTipView } from './ExchangeShopTipView';

export default prefab(() => {
  // With `callback` the cell leaves the tap to the view, which registers a handler that opens the
  // item's tip.
  const item = itemCell(ITEM_SIZE.large, { tap: 'callback', name: true });
  const txtDes = paragraph('', 400);
  const changeCount = countStepper();
  const consumeIcon = itemIcon(44);
  // Takes the item and the amount needed from the view's showCost, which is registered as the
  // stepper's change handler.
  const txtNum = numberLabel(Prop_NumberType.NumberAndNeed);
  const btnBuy = button('购买', { tone: 'gold' });
  return dialog(
    { title: '兑换' },
    row({ surface: surface.well, width: DIALOG_CONTENT_WIDTH, gap: space.m, padding: space.m }, item, txtDes),
    changeCount,
    row({ gap: space.xs }, label('消耗', text.small), consumeIcon, txtNum),
    btnBuy,
  ).with(ExchangeShopTipView, { item, txtDes, changeCount, consumeIcon, txtNum, btnBuy });
});
