/*
 * Lays out the dialog for running a recipe: the material cell, an arrow with the ratio below it
 * and the product cell, then the stepper and the confirm button. No item data is set here, as
 * PropFusionItemTipView fills the parts once the view opens.
 */
import { prefab } from '@/engine';
import { countStepper } from '@/widgets/ChangeCountCom.prefab';
import {
  button,
  colors,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  glyph,
  label,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { itemCell } from '../Prop_TotalItem.prefab';
import { PropFusionItemTipView } from './PropFusionItemTipView';

const CELL_SIZE = 148;

export default prefab(() => {
  const item01 = itemCell(CELL_SIZE, { name: true, count: 'haveAndNeed' });
  const item02 = itemCell(CELL_SIZE, { name: true });
  const txtNum = label('', text.accent);
  const changeContent = countStepper();
  const btnUse = button('合成');
  const arrow = column({ padding: { bottom: space.l } }, glyph('right', 64, colors.leaf), txtNum);
  const padding = { top: space.l, bottom: space.m };
  const recipe = row(
    { surface: surface.well, width: DIALOG_CONTENT_WIDTH, gap: space.xl, padding },
    item01,
    arrow,
    item02,
  );
  // The keys must match PropFusionParts, since the view reaches its widgets through them.
  return dialog({ title: '合成', gap: space.l }, recipe, changeContent, btnUse).with(PropFusionItemTipView, {
    item01,
    item02,
    txtNum,
    changeContent,
    btnUse,
  });
});
