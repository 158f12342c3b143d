/*
 * Lays out a dialog with a wrapping message, a large item cell and two buttons side by side; the
 * text, the count and the click handlers come from `FlowerSellSpeedUpTipView` once it is entered.
 */
import { prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { button, dialog, richText, row, space } from '@/widgets/kit';
import { FlowerSellSpeedUpTipView } from './FlowerSellSpeedUpTipView';

export default prefab(() => {
  const txtDes = richText('', { width: 500, overflow: 'wrap' });
  const item = itemCell(ITEM_SIZE.large, { name: true });
  const btnGet = button('获取道具', { tone: 'gold' });
  const btnUse = button('继续使用');
  return dialog({ title: '提示', contentWidth: 540 }, txtDes, item, row({ gap: space.l }, btnGet, btnUse)).with(
    FlowerSellSpeedUpTipView,
    { txtDes, item, btnUse, btnGet },
  );
});
