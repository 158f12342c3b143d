/*
 * Builds the dialog of the real-flower event: a poster with the theme and the winning condition, a
 * short list of winners, and one button. The list and the button go to
 * `ActivityWinRealFlowerView`, which fills the names and sets the button's label.
 */
import { node, prefab } from '@/engine';
import {
  box,
  button,
  DIALOG_CONTENT_WIDTH,
  dialog,
  label,
  list,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { ActivityWinRealFlowerView, type WinnerCell } from './ActivityWinRealFlowerView';

const POSTER = { width: DIALOG_CONTENT_WIDTH, height: 540 };
const LINE_HEIGHT = 52;
/**
 * Three lines of 52 make 156, the same three that the view takes as visible before it starts to
 * scroll.
 */
const WINNERS = { width: DIALOG_CONTENT_WIDTH, height: 3 * LINE_HEIGHT };

/**
 * The cell is a plain object, not a component: `node` is what is placed, and `line` is the text
 * the view writes.
 */
function winnerLine(): WinnerCell {
  const line = richText('', { width: 460, height: LINE_HEIGHT, align: 'left' });
  return {
    node: row({ width: WINNERS.width, height: LINE_HEIGHT, gap: space.s }, picture('icon/bouquet', 36), line),
    line,
  };
}

export default prefab(() => {
  const txtTitle = richText('本期主题 <color=#C52022>花月相逢</color>', text.heading);
  const poster = node(
    POSTER,
    cdnPicture('activity/activityplantflowerview/shyzh_bg', POSTER),
    pin(row({ surface: surface.bubble, padding: { x: space.l, y: space.s } }, txtTitle), { top: space.m }),
    pin(label('培育出「月下昙花」即可获奖', text.overlay), { bottom: space.m }),
  );
  // Without gaps or padding, exactly three lines fill the height.
  const winners = list({ cell: winnerLine, ...WINNERS, gap: 0, padding: 0 });
  const well = box(surface.well, { ...WINNERS, height: WINNERS.height + 2 * space.s }, winners);
  const btn = button('前往种花', { size: 'large' });
  return dialog({ title: '种花赢鲜花' }, poster, well, btn).with(ActivityWinRealFlowerView, { list: winners, btn });
});
