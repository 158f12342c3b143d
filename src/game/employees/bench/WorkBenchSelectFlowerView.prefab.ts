import { prefab } from '@/engine';
import { box, button, DIALOG_CONTENT_WIDTH, dialog, emptyHint, row, space, surface } from '@/widgets/kit';

/** The frame for choosing what an employee plants. No view type names it, so it has no behaviour. */
export default prefab(() =>
  dialog(
    { title: '选择鲜花' },
    box(surface.well, { width: DIALOG_CONTENT_WIDTH, height: 400 }, emptyHint('暂未开放', 'icon/tulip')),
    row({ gap: space.l }, button('取消', { tone: 'wood' }), button('种植')),
  ),
);
