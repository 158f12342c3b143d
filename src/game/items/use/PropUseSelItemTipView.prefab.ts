/*
 * Lays out the dialog for choice packs: the item head, a scrolling grid of options, the stepper
 * and the use button. Each option is an item cell with a selection mark added to its node, and a
 * `PropTipItem` on that same node drives both.
 */
import { prefab } from '@/engine';
import { countStepper } from '@/widgets/ChangeCountCom.prefab';
import { button, column, DIALOG_CONTENT_WIDTH, dialog, list, space, surface } from '@/widgets/kit';
import { selectionMark } from '../Prop_SelectItem.prefab';
import { itemCell } from '../Prop_TotalItem.prefab';
import { itemDetails } from '../tip/PropDetilInfo.prefab';
import { PropTipItem } from './PropTipItem';
import { PropUseSelItemTipView } from './PropUseSelItemTipView';

const OPTION_SIZE = 116;

function option(): PropTipItem {
  // With `tap: 'callback'` the cell leaves the tap to the handler that `PropTipItem` registers,
  // which marks the option.
  const item = itemCell(OPTION_SIZE, { name: true, tap: 'callback' });
  const imgSelect = selectionMark(OPTION_SIZE);
  return item.node.add(imgSelect).addComponent(PropTipItem, { item, imgSelect });
}

export default prefab(() => {
  const propDetilInfo = itemDetails();
  // Four cells of 116 with three gaps of 26 take 542 across, before the padding.
  const gap = { x: 26, y: space.s };
  // The height of 400 is an upper limit: the view lowers it to the content's length when there are
  // few options.
  const scrollView = list({
    width: DIALOG_CONTENT_WIDTH,
    height: 400,
    columns: 4,
    gap,
    padding: space.m,
    cell: option,
  });
  const countCom = countStepper();
  const useBtn = button('使用');
  return dialog(
    { title: '选择奖励', closeHint: '点击空白处关闭' },
    propDetilInfo,
    column({ surface: surface.well }, scrollView),
    countCom,
    useBtn,
  ).with(PropUseSelItemTipView, { propDetilInfo, scrollView, countCom, useBtn });
});
