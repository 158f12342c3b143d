/*
 * Makes a short burst: a halo grows while eight sparks fly out from the centre, and everything
 * fades in the second half. The list of names ties bones, slots and colour timelines together, so
 * a new element must be in it to be drawn.
 */
import { PALETTE } from '../art/palette';
import { part, skeleton } from '../art/skeleton';
import { circle, polar, sparkle, times } from '../art/svg';

const SECONDS = 0.45;
const SPARKS = 8;
/**
 * Control points of a curve that starts fast and comes to rest gently.
 */
const EASE_OUT = [0.2, 0.7, 0.4, 1] as const;

const sparks = times(SPARKS, (index) => {
  // Even sparks fly 78 and odd ones 56, at steps of 45 degrees. An even count keeps long and short
  // alternating all the way round.
  const [x, y] = polar(index % 2 ? 56 : 78, (360 * index) / SPARKS);
  return { name: `spark${index}`, x, y };
});
const names = ['halo', ...sparks.map(({ name }) => name)];
/**
 * The slots rest at alpha 0, so the first key has to make them visible. They hold full colour
 * until 0.225 seconds and are clear again at 0.45.
 */
const fadeOut = [{ color: 'ffffffff' }, { time: SECONDS / 2, color: 'ffffffff' }, { time: SECONDS, color: 'ffffff00' }];

/** A ring of sparkles for the spot where a flying reward lands. It shows nothing before or after its one animation. */
export const landingBurst = skeleton({
  parts: {
    halo: part(-64, -64, 128, 128, circle(0, 0, 58, { stroke: PALETTE.yellow, strokeWidth: 8 })),
    spark: part(-20, -20, 40, 40, sparkle(0, 0, 18, PALETTE.gold), sparkle(0, 0, 9)),
  },
  bones: [{ name: 'root' }, ...names.map((name) => ({ name, parent: 'root' }))],
  slots: names.map((name) => ({ name, bone: name, attachment: name === 'halo' ? name : 'spark', color: 'ffffff00' })),
  animations: {
    animation: {
      bones: {
        halo: {
          scale: [
            { x: 0.3, y: 0.3, curve: EASE_OUT },
            { time: SECONDS, x: 1, y: 1 },
          ],
        },
        ...Object.fromEntries(
          sparks.map(({ name, x, y }) => [name, { translate: [{ curve: EASE_OUT }, { time: SECONDS, x, y }] }]),
        ),
      },
      slots: Object.fromEntries(names.map((name) => [name, { color: fadeOut }])),
    },
  },
  density: 1.5,
});
