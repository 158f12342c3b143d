/*
 * Lays out the prosperity notice, a dark strip with icon, caption, new total and gain, and hands
 * the two number labels to its view.
 */
import { prefab } from '@/engine';
import {
  colors,
  fullScreen,
  label,
  PROSPERITY_ICON,
  picture,
  pin,
  row,
  space,
  surface,
  text,
  textOn,
} from '@/widgets/kit';
import { FightingUpView } from './FightingUpView';

export default prefab(() => {
  const nowLabel = label('0', textOn('gold', 34));
  const addedLabel = label('+0', textOn('green', 30));
  // A copy with another fill, so the shared surface stays unchanged for its other users.
  const plate = { ...surface.darkChip, fill: colors.ink };
  const content = row(
    { name: 'content', surface: plate, height: 64, gap: space.s, padding: { x: space.l } },
    picture(PROSPERITY_ICON, 48),
    label('繁荣度', { ...text.overlay, size: 28 }),
    nowLabel,
    addedLabel,
  );
  // Over the currencies, as all that lies lower is what has just raised the prosperity.
  return fullScreen(pin(content, { top: 44, centerX: 24 })).with(FightingUpView, { nowLabel, addedLabel });
});
