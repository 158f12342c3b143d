/*
 * Builds the dialog that lists activities as picture cards, with a hidden hint in the same area
 * for when there are none. Cells start with an empty picture and empty labels, which
 * `ActivityEnter_Item` fills.
 */
import { node, prefab } from '@/engine';
import {
  colors,
  DIALOG_CONTENT_WIDTH,
  dialog,
  emptyHint,
  hidden,
  label,
  list,
  pin,
  space,
  tappable,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { ActivityEnter_Item } from './ActivityEnter_Item';
import { ActivityEnterView } from './ActivityEnterView';

const CARD = { width: 560, height: 200 };
const AREA = { width: DIALOG_CONTENT_WIDTH, height: 620 };

function activityCard(): ActivityEnter_Item {
  const line = { width: 300, align: 'left' } as const;
  // A function, because the two labels need a node each. Both stand at the same spot, which works
  // since the item shows a date range or the permanent notice, not both.
  const dates = () => pin(label('', { ...text.small, color: colors.ink, ...line }), { left: space.l, centerY: -36 });
  const parts = {
    icon: cdnPicture('', CARD),
    txtName: pin(label('', { ...text.title, size: 44, ...line }), { left: space.l, centerY: 24 }),
    txtDay: dates(),
    txtTime: dates(),
  };
  const root = node({ name: 'activityCard', ...CARD }, ...Object.values(parts));
  // The whole card is the button, so a tap on the picture or a label counts too.
  return root.addComponent(ActivityEnter_Item, { ...parts, btnJump: tappable(root) });
}

export default prefab(() => {
  const cards = list({ cell: activityCard, ...AREA, gap: space.m, padding: space.m });
  const empty = hidden(emptyHint('暂时没有活动，先去打理花店吧'));
  const content = node(AREA, cdnPicture('activity/activityMain/jchd_bg', AREA), cards, empty);
  return dialog({ title: '精彩活动' }, content).with(ActivityEnterView, { list: cards, empty });
});
