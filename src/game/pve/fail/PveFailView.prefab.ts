/*
 * Lays out the dialog after a defeat: a picture, a hint and two cards, each with an icon above a
 * button. PveFailView gets the two buttons and gives them their targets.
 */
import { prefab } from '@/engine';
import { button, column, dialog, label, picture, row, space, surface, text } from '@/widgets/kit';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { PveFailView } from './PveFailView';

/**
 * The icon is there for show; the click is registered on the button alone.
 */
function shortcut(icon: UIView_cdn_res, btn: SimpleButton) {
  return column({ surface: surface.card, padding: space.m, gap: space.s }, icon, btn);
}

export default prefab(() => {
  const btn1 = button('百花册');
  const btn2 = button('雇员');
  return dialog(
    { title: '挑战失败' },
    picture('art/pve/defeat', 360, 260),
    label('通过以下途径提升能力', text.strong),
    row(
      { gap: space.m },
      shortcut(cdnPicture('mainview/zjm_icon_baihuace', 112), btn1),
      shortcut(cdnPicture('mainview/zjm_icon_guyuan', 112), btn2),
    ),
  ).with(PveFailView, { btn1, btn2 });
});
