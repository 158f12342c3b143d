import { type Child, prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import {
  button,
  colors,
  column,
  dialog,
  glyph,
  label,
  PROSPERITY_ICON,
  picture,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { FAVOUR_ICON } from '../EmployeeInfo_Item.prefab';
import { EmployeeBreakTipView } from './EmployeeBreakTipView';

const gain = (icon: string, caption: string, ...values: readonly Child[]) =>
  row({ gap: space.s }, picture(icon, 36), label(caption), ...values);

export default prefab(() => {
  const parts = {
    headIcon: itemIcon(140),
    txtCurLv: label('', text.strong),
    txtNextLv: label('', text.good),
    txtFight: label('', text.good),
    item: itemCell(ITEM_SIZE.large, { count: 'haveAndNeed', name: true }),
    breakBtn: button('突破', { tone: 'gold' }),
  };
  const gains = column(
    { gap: space.m, align: 'start' },
    gain(FAVOUR_ICON, '等级上限：', parts.txtCurLv, glyph('right', 26, colors.leafDark), parts.txtNextLv),
    gain(PROSPERITY_ICON, '繁荣度：', parts.txtFight),
  );
  const face = row({ surface: surface.card, padding: 4 }, parts.headIcon);
  return dialog(
    { title: '雇员突破' },
    row({ surface: surface.well, width: 580, gap: space.l, padding: space.m }, face, gains),
    parts.item,
    parts.breakBtn,
  ).with(EmployeeBreakTipView, parts);
});
