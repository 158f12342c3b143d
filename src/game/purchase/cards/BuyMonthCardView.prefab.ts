/*
 * Lays out the month card dialog, with a picture, four benefits in two columns and the two buttons
 * that BuyMonthCardView works with.
 */
import { prefab } from '@/engine';
import { button, dialog, grid, label, picture, row, space, text } from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { BuyMonthCardView } from './BuyMonthCardView';

function benefit(icon: string, caption: string) {
  return row({ width: 250, gap: space.s, justify: 'start' }, picture(icon, 52), label(caption, text.strong));
}

export default prefab(() => {
  // Has no caption yet, because BuyMonthCardView sets it on opening, either from the caller's
  // `str` or to its default.
  const btnCancel = button('', { tone: 'wood' });
  const btnJump = button('前往购买', { tone: 'gold' });
  return dialog(
    { title: '月卡特权', close: false },
    cdnPicture('activity/activityshopview/bounsCard/tqk_tc_tcnr', { width: 600, height: 280 }),
    grid(
      { columns: 2, gap: space.m },
      benefit('icon/gem-stone', '每日领钻石'),
      benefit('icon/clapper-board', '免看广告'),
      benefit('icon/pick', '一键铲除'),
      benefit('icon/high-voltage', '一键加速'),
    ),
    row({ gap: space.l }, btnCancel, btnJump),
  ).with(BuyMonthCardView, { btnJump, btnCancel });
});
