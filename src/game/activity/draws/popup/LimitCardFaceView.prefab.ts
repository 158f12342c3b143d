/*
 * Builds the poster dialog for the limited pool, with its heading, a chip for the dates and the
 * button that leads to the pool.
 */
import { node, prefab } from '@/engine';
import { button, column, DIALOG_CONTENT_WIDTH, dialog, label, pin, row, space, surface, text } from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { LimitCardFaceView } from './LimitCardFaceView';

const POSTER = { width: DIALOG_CONTENT_WIDTH, height: 680 };

export default prefab(() => {
  // This text stays until the view has found the pool's dates, and for good if the pool is not on
  // offer.
  const txtTime = label('限时开放', text.overlay);
  const btnJump = button('前往祈愿', { tone: 'gold', size: 'large' });
  const heading = column({}, label('月下花影', { ...text.title, size: 64 }), label('名贵花卡，限时登场', text.overlay));
  const poster = node(
    POSTER,
    cdnPicture('flowerwish/xsplt_wzt', POSTER),
    pin(heading, { top: space.l }),
    pin(row({ surface: surface.darkChip, padding: { x: space.l, y: space.xs } }, txtTime), { bottom: space.m }),
  );
  return dialog({ title: '限时祈愿' }, poster, btnJump).with(LimitCardFaceView, { btnJump, txtTime });
});
