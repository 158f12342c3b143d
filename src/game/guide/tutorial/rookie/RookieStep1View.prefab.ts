/*
 * Builds the screen on which RookieStep1View plays the intro, with the page background first so
 * that the animation lies over it.
 */
import { InputBlocker, prefab } from '@/engine';
import { box, fill, fullScreen, surface } from '@/ui/kit';
import { simpleSpine } from '@/widgets/SimpleSpine.prefab';
import { RookieStep1View } from './RookieStep1View';

export default prefab(() => {
  const spine = simpleSpine();
  return fullScreen(fill(box(surface.page)), spine)
    .with(InputBlocker)
    .with(RookieStep1View, { spine });
});
