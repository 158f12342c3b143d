/*
 * Builds the dialog of lacking materials: a fixed row of material cells, the price beside its
 * icon, and the buy button. CultivateConsumeTipView gets them all as its parts and fills them when
 * it opens.
 */
import { prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { button, dialog, label, row, space, text } from '@/widgets/kit';
import { CultivateConsumeTipView } from './CultivateConsumeTipView';
import { MOST_MATERIALS } from './startPage.prefab';

export default prefab(() => {
  // A factory, so that Array.from makes a new cell for each place in the row instead of repeating
  // a single node.
  const materialCell = () => itemCell(ITEM_SIZE.large, { count: 'haveAndNeed', name: true });
  const parts = {
    txtTip: label('', text.title),
    constMap: Array.from({ length: MOST_MATERIALS }, materialCell),
    imgIcon: itemIcon(44),
    txtNum: label('', text.strong),
    btnVerify: button('购买材料', { tone: 'gold' }),
  };
  return dialog(
    { title: parts.txtTip, close: false, closeHint: '点击空白区域关闭' },
    row({ gap: space.l }, ...parts.constMap),
    row({ gap: space.xs }, parts.imgIcon, parts.txtNum),
    parts.btnVerify,
  ).with(CultivateConsumeTipView, parts);
});
