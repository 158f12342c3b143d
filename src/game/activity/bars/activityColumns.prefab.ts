/*
 * Builds the two icon columns of the main screen from one shared cell builder. The activity
 * column's cells carry a badge and so does its toggle, while the charge column has none.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Node, node } from '@/engine';
import { ICON_COLUMN_WIDTH, iconColumn } from '@/game/mainui/home/MainUI_DynamicIconBar.prefab';
import { box, dotOn, label, pictureSlot, pin, surface, tappable, text } from '@/widgets/kit';
import { Activity_RedPoint } from '../Activity_RedPoint';
import { MainUI_ActivityBar } from './MainUI_ActivityBar';
import { MainUI_ActivityIcon } from './MainUI_ActivityIcon';
import { MainUI_ChargeIconBar } from './MainUI_ChargeIconBar';

function badgeOn(target: Node): Activity_RedPoint {
  const redPointNode = dotOn(target);
  return target.addComponent(Activity_RedPoint, { ID: RedpointID.RD_Activity, redPointNode, isInitActive: true });
}

/**
 * Without a badge the part stays undefined, which SetData of the icon allows for. The caption
 * starts empty and is set there too.
 */
function activityIcon(hasBadge: boolean): MainUI_ActivityIcon {
  const icon = pictureSlot(58);
  const btnLabel = pin(label('', { ...text.overlaySmall, width: ICON_COLUMN_WIDTH }), { bottom: -14, centerX: 0 });
  const disc = box(surface.disc, { name: 'activityIcon', width: 88, height: 88, y: 6 }, icon, btnLabel);
  const parts = { icon, btn: tappable(disc, { btnLabel }), badge: hasBadge ? badgeOn(disc) : undefined };
  return node({ width: ICON_COLUMN_WIDTH, height: 118 }, disc).addComponent(MainUI_ActivityIcon, parts);
}

export function activityColumn(): MainUI_ActivityBar {
  const bar = iconColumn('MainUI_ActivityBar', MainUI_ActivityBar, () => activityIcon(true));
  // The toggle's badge keeps the ID given in badgeOn, whereas a cell's badge also receives its
  // activity's unlockId through SetData.
  badgeOn(bar.parts.toggle.node);
  return bar;
}

export function chargeColumn(): MainUI_ChargeIconBar {
  return iconColumn('MainUI_ChargeBar', MainUI_ChargeIconBar, () => activityIcon(false));
}
