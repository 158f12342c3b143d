import { type Clip, easing, lerp } from '@/engine';

const START_SCALE = 0.7;

/** The usual `openClip`: the panel swells a little past its size and settles. */
export const popIn: Clip = {
  name: 'popIn',
  duration: 0.2,
  pose(panel, ratio) {
    panel.scale = lerp(START_SCALE, 1, easing('backOut')(ratio));
  },
};
