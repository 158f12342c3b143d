/*
 * Declares two activities and the backdrop of the activity list, then hands their rows and
 * pictures over as one content pack. `defineActivities` derives the entrance pictures, and the
 * backdrop joins them under a fixed path.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { ActivityShowType } from '@/game/activity/activityApi';
import { iconAt } from '../art/icon';
import { lighten, PALETTE as P } from '../art/palette';
import { circle, clip, gradient, picture, rect, times } from '../art/svg';
import { defineContent } from '../pack';
import { defineActivities } from './defineActivities';

const { List, ActivityBar, Banner } = ActivityShowType;

/**
 * The first activity lists three entrances and gets three pictures; the second has no
 * `ActivityBar`, so it gets only a card and a banner.
 */
const activities = defineActivities([
  {
    row: { id: 1, unlockId: Function_ID.sevenDayTask_1018, showtype: [List, ActivityBar, Banner] },
    look: { emblem: 'spiral-calendar', color: P.pink, prizes: ['wrapped-gift', 'gem-stone', 'bouquet'] },
  },
  {
    row: { id: 2, unlockId: Function_ID.GrowPath_1044, showtype: [List, Banner] },
    look: { emblem: 'potted-plant', color: P.leafLight, prizes: ['seedling', 'tulip', 'trophy'] },
  },
]);

const MEADOW = ['tulip', 'blossom', 'sunflower', 'rose'];
/**
 * Later shapes cover earlier ones: sky, hills, then flowers. The hill centres lie below the bottom
 * edge at 620, so the clip leaves only their tops, from y = 546 or 560 down.
 */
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

/** The activity list, and the activities whose features have no pack of their own. */
export default defineContent({
  tables: { activity: activities.rows },
  cdn: { ...activities.cdn, 'uiview_res/activity/activityMain/jchd_bg.png': listBackdrop },
});
