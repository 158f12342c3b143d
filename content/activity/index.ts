import { Function_ID } from '@/core/unlock/Function_ID';
import { ActivityOpenType, ActivityShowType } from '@/game/activity/activityApi';
import { icon, iconAt } from '../art/icon';
import { darken, lighten, PALETTE as P } from '../art/palette';
import { circle, clip, gradient, picture, rect, sparkle, times } from '../art/svg';
import { collect, defineContent } from '../pack';

const { List, ActivityBar, Banner } = ActivityShowType;

const ACTIVITIES = [
  {
    row: { id: 1, unlockId: Function_ID.sevenDayTask_1018, showtype: [List, ActivityBar, Banner] },
    look: { emblem: 'spiral-calendar', color: P.pink, prizes: ['wrapped-gift', 'gem-stone', 'bouquet'] },
  },
  {
    row: { id: 2, unlockId: Function_ID.GrowPath_1044, showtype: [List, Banner] },
    look: { emblem: 'potted-plant', color: P.leafLight, prizes: ['seedling', 'tulip', 'trophy'] },
  },
];

type Look = (typeof ACTIVITIES)[number]['look'];

/** The list writes the name and the dates over its left half. */
function card({ emblem, color }: Look) {
  return picture(
    560,
    200,
    rect(0, 0, 560, 200, darken(color, 0.1), 28),
    gradient([lighten(color, 0.75), lighten(color, 0.3)], (fill) => rect(4, 4, 552, 192, fill, 24)),
    circle(440, 100, 82, lighten(color, 0.85)),
    iconAt(emblem, 440, 100, 124),
    iconAt('cherry-blossom', 350, 158, 44),
    sparkle(346, 46, 16),
    sparkle(528, 34, 12),
  );
}

function bannerPage({ emblem, color, prizes }: Look) {
  return picture(
    320,
    128,
    gradient([lighten(color, 0.6), color], (fill) => rect(0, 0, 320, 128, fill, 24)),
    iconAt(emblem, 60, 64, 88),
    rect(116, 30, 186, 68, lighten(color, 0.85), 34),
    ...prizes.map((prize, index) => iconAt(prize, 154 + 55 * index, 64, 46)),
    sparkle(294, 22, 12),
  );
}

const MEADOW = ['tulip', 'blossom', 'sunflower', 'rose'];
const listBackdrop = picture(
  600,
  620,
  clip(
    rect(0, 0, 600, 620, P.white, 24),
    gradient([lighten(P.sky, 0.5), P.cream], (fill) => rect(0, 0, 600, 620, fill)),
    times(6, (index) => circle(120 * index, 660 - 14 * (index % 2), 100, index % 2 ? P.leafLight : P.leaf)),
    times(7, (index) => iconAt(MEADOW[index % MEADOW.length] ?? 'tulip', 60 + 80 * index, 552 + 16 * (index % 2), 64)),
  ),
);

/** The calendar's rows and the pictures of their entrances. */
export default defineContent({
  tables: { activity: ACTIVITIES.map(({ row }) => ({ ...row, openType: ActivityOpenType.Permanent })) },
  cdn: {
    'uiview_res/activity/activityMain/jchd_bg.png': listBackdrop,
    ...collect(ACTIVITIES, ({ row, look }) => ({
      [`uiview_res/activity/activityMain/${row.id}.png`]: card(look),
      [`uiview_res/mainview/${row.unlockId}.png`]: bannerPage(look),
      [`activityBar_icon/${row.unlockId}.png`]: icon(look.emblem),
    })),
  },
});
