import { prefab } from '@/engine';
import { box, DIALOG_CONTENT_WIDTH, dialog, emptyHint, surface } from '@/widgets/kit';

/** The frame for assigning fields to an employee. No view type names it, so it has no behaviour. */
export default prefab(() =>
  dialog({ title: '种地预设' }, box(surface.well, { width: DIALOG_CONTENT_WIDTH, height: 480 }, emptyHint('暂未开放'))),
);
