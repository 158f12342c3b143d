/*
 * Builds the dialog for putting one bag item on sale: the item's details, a stepper for the count,
 * one for the unit price, the total beside its currency icon, and the two listing buttons. The
 * title and total start empty, because TradeSellView fills them at run time.
 */
import { prefab } from '@/engine';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { itemDetails } from '@/game/items/tip/PropDetilInfo.prefab';
import { countStepper } from '@/widgets/ChangeCountCom.prefab';
import { button, dialog, label, row, space, text } from '@/widgets/kit';
import { TradeSellView } from './TradeSellView';

export default prefab(() => {
  // The same objects are placed in the layout below and handed to TradeSellView.
  const parts = {
    txtTitle: label('', text.title),
    DetiInfo: itemDetails(),
    changeCnt: countStepper({ fieldWidth: 116 }),
    changePrice: countStepper({ fieldWidth: 116 }),
    priceIcon: itemIcon(44),
    sellPrice: label('', { ...text.heading, color: text.accent.color }),
    saleBtn: button('上架'),
    allSaleBtn: button('一键上架', { tone: 'gold' }),
  };
  return dialog(
    { title: parts.txtTitle, contentWidth: 620 },
    parts.DetiInfo,
    row({ gap: space.xs }, label('数量：', text.strong), parts.changeCnt),
    row({ gap: space.xs }, label('单价：', text.strong), parts.changePrice),
    row({ gap: space.xs, height: 60 }, label('总价：', text.strong), parts.priceIcon, parts.sellPrice),
    row({ gap: space.l }, parts.allSaleBtn, parts.saleBtn),
  ).with(TradeSellView, parts);
});
