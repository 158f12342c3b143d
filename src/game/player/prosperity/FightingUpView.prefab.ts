import { prefab } from '@/engine';
import { fullScreen, label, picture, pin, row, space, surface, text, textOn } from '@/ui/kit';
import { FightingUpView } from './FightingUpView';

export default prefab(() => {
  const nowLabel = label('0', textOn('gold', 40));
  const addedLabel = label('+0', textOn('green', 36));
  const content = row(
    { name: 'content', surface: surface.darkChip, height: 84, gap: space.m, padding: { x: 36 } },
    picture('icon/rosette', 64),
    label('繁荣度', { ...text.overlay, size: 32 }),
    nowLabel,
    addedLabel,
  );
  return fullScreen(pin(content, { top: 300, centerX: 0 })).with(FightingUpView, { nowLabel, addedLabel });
});
