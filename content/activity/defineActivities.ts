/*
 * Turns activity descriptions into `activity` table rows and into the pictures for their
 * entrances. Each row passes through with a default `openType`, while its `showtype` decides which
 * pictures are drawn from the look beside it. The row also supplies the ids that name the picture
 * files.
 */
import type { TableRowInput } from '@/config/tables';
import { ActivityOpenType, ActivityShowType } from '@/game/activity/activityApi';
import { icon, iconAt } from '../art/icon';
import { darken, lighten } from '../art/palette';
import { circle, gradient, picture, rect, sparkle } from '../art/svg';
import { collect, type Picture } from '../pack';

/** `emblem` and the three `prizes` are names of icons. */
interface Look {
  readonly emblem: string;
  /**
   * Must be "#rrggbb", because `lighten` and `darken` throw on anything else.
   */
  readonly color: string;
  /**
   * The banner centres them at x = 154, 209 and 264. A fourth would land at 319, on the edge of
   * the 320 pixel picture.
   */
  readonly prizes: readonly string[];
}

interface ActivitySource {
  /** Permanent, unless it has an `openType`. */
  readonly row: TableRowInput<'activity'> & { readonly showtype: readonly ActivityShowType[] };
  readonly look: Look;
}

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

function entrancePictures({ row, look }: ActivitySource): Record<string, Picture> {
  const { id, unlockId, feature_config, showtype } = row;
  // An `unlockId` of 7 with a `feature_config` of 3 gives "7_3"; an absent or zero config leaves
  // "7".
  const iconKey = feature_config ? `${unlockId}_${feature_config}` : unlockId;
  const { List, Banner, ActivityBar, ChargeBar } = ActivityShowType;
  // Both places read the same file, so one icon serves either or both.
  const isInColumn = showtype.includes(ActivityBar) || showtype.includes(ChargeBar);
  // Spreading `false` adds no key, so an entrance missing from `showtype` gets no picture.
  return {
    ...(showtype.includes(List) && { [`uiview_res/activity/activityMain/${id}.png`]: card(look) }),
    ...(showtype.includes(Banner) && { [`uiview_res/mainview/${unlockId}.png`]: bannerPage(look) }),
    ...(isInColumn && { [`activityBar_icon/${iconKey}.png`]: icon(look.emblem) }),
  };
}

/** The `activity` rows of some activities, and a picture for each entrance that they list. */
export function defineActivities(activities: readonly ActivitySource[]) {
  // The row is spread after the default, so its own `openType` wins.
  return {
    rows: activities.map(({ row }) => ({ openType: ActivityOpenType.Permanent, ...row })),
    cdn: collect(activities, entrancePictures),
  };
}
