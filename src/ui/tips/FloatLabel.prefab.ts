/*
 * Builds one tip's node, an opaque pill around a 572-wide caption (620 less 48), which FloatLabel
 * receives as the part Show writes to.
 */
import { prefab } from '@/engine';
import { box, colors, label, space, surface, text } from '@/ui/kit';
import { FloatLabel } from './FloatLabel';

const WIDTH = 620;

export default prefab(() => {
  const txtStr = label('', { ...text.strong, color: colors.white, width: WIDTH - space.xl, height: 56 });
  return box({ ...surface.darkChip, fill: colors.ink }, { width: WIDTH, height: 62 }, txtStr).with(FloatLabel, {
    txtStr,
  });
});
