/*
 * Builds four skeletons that play together while an arrangement is made: rays, a title band,
 * scissors and flying blossoms. They share no state and keep in step only through their key times,
 * which are laid out around `WORK_SECONDS`. In "animation" the scissors and blossoms finish before
 * that moment and the band is fully open just then. Bones, slots and tracks are matched by name.
 */
import { iconAt } from '../art/icon';
import { darken, PALETTE } from '../art/palette';
import { EASE, OVERSHOOT, part, skeleton, swing } from '../art/skeleton';
import { circle, gradient, mirrored, path, polar, ring, sparkle, times } from '../art/svg';

/** The four layers of the celebration after an arrangement is made. All but the scissors go on in "animation1". */

const { white, yellow, gold, pink, rose } = PALETTE;
/** As long as the view's progress bar runs. */
const WORK_SECONDS = 2.6;
/**
 * White with zero alpha, so fading to or from `SHOWN` changes only the opacity.
 */
const HIDDEN = 'ffffff00';
const SHOWN = 'ffffffff';

const rig = (names: readonly string[]) => [{ name: 'root' }, ...names.map((name) => ({ name, parent: 'root' }))];
/**
 * The second key holds the scale at zero until `time`. Without it the part would start to grow
 * from the first moment. Growing takes 0.4 seconds, so the band, called with 2.2, is open at 2.6.
 */
const growAt = (time: number) => [
  { x: 0, y: 0 },
  { time, x: 0, y: 0, curve: OVERSHOOT },
  { time: time + 0.4, x: 1, y: 1 },
];

/**
 * Twelve rays stand 30 degrees apart. The looping turn of the glow is also 30 degrees, so each ray
 * ends where its neighbour began and the loop has no visible jump. A different number of rays
 * needs a different angle.
 */
const glowRays = [
  ring(12, path('M0 0L-34-300Q0-312 34-300Z', { fill: yellow, opacity: 0.35 })),
  gradient([white, `${yellow}00`], (fill) => circle(0, 0, 270, fill), 'outwards'),
];

export const glow = skeleton({
  parts: { rays: part(-320, -320, 640, 640, glowRays) },
  bones: rig(['rays']),
  slots: [{ name: 'rays', bone: 'rays', attachment: 'rays' }],
  animations: {
    animation: { bones: { rays: { scale: growAt(0.05) } } },
    animation1: { bones: { rays: { rotate: [{ angle: 0 }, { time: 3, angle: -30 }] } } },
  },
  density: 0.75,
});

/**
 * The tails come first so that the band covers their inner ends, and the flowers lie on top of
 * both.
 */
const ribbon = [
  mirrored(path('M170-18H270L244 20L270 58H170Z', darken(rose, 0.1))),
  path('M-206-36Q0-66 206-36V42Q0 12-206 42Z', { fill: pink, stroke: white, strokeWidth: 5 }),
  mirrored(iconAt('blossom', 168, -4, 48), sparkle(236, -48, 16, yellow)),
];

/** The band behind the title; it unfolds as the work ends. */
export const banner = skeleton({
  parts: { ribbon: part(-280, -72, 560, 140, ribbon) },
  bones: rig(['ribbon']),
  slots: [{ name: 'ribbon', bone: 'ribbon', attachment: 'ribbon' }],
  animations: {
    animation: { bones: { ribbon: { scale: growAt(WORK_SECONDS - 0.4) } } },
    animation1: { bones: { ribbon: { rotate: swing(1, 3) } } },
  },
  density: 1.5,
});

/**
 * One stop for each half second, so the five places take the scissors up to 2 seconds. A sixth
 * would be reached at 2.5, after they have faded out.
 */
const SNIPS = [
  { x: 210, y: 60 },
  { x: 130, y: 170 },
  { x: -140, y: 150 },
  { x: -190, y: 20 },
  { x: 150, y: -40 },
];

/**
 * The slot starts hidden and its first key shows it at once. The scissors tilt to and fro each 0.2
 * seconds, begin to fade at 2.1 and are gone at 2.4, shortly before the band is open.
 */
export const scissors = skeleton({
  parts: { scissors: part(-64, -64, 128, 128, iconAt('scissors', 0, 0, 120)) },
  bones: rig(['scissors']),
  slots: [{ name: 'scissors', bone: 'scissors', attachment: 'scissors', color: HIDDEN }],
  animations: {
    animation: {
      bones: {
        scissors: {
          translate: SNIPS.map((place, index) => ({ time: index / 2, ...place, curve: EASE })),
          rotate: times(12, (index) => ({ time: index / 5, angle: index % 2 ? -25 : 15 })),
        },
      },
      slots: { scissors: { color: [{ color: SHOWN }, { time: 2.1, color: SHOWN }, { time: 2.4, color: HIDDEN }] } },
    },
  },
  density: 1.5,
});

/**
 * The bits stand in a circle, 30 degrees apart, on two radii by turns. The last starts at 1.65 and
 * needs 0.9 seconds to fly, so it ends at 2.55, within the working time.
 */
const BITS = times(12, (index) => {
  const [x, y] = polar(index % 2 ? 230 : 280, 30 * index + 10);
  return { name: `bit${index}`, x, y, start: index * 0.15 };
});
/**
 * The tracks are filed under the bits' names, which are also the names of their bones and slots.
 */
const eachBit = <T>(keys: (bit: (typeof BITS)[number]) => T) =>
  Object.fromEntries(BITS.map((bit) => [bit.name, keys(bit)]));
/**
 * The second key keeps a bit hidden until its turn. The extra 0.01 keeps it apart from the first
 * key when `start` is 0. A bit is brightest after a third of its time: with a start of 0 and 0.9
 * seconds, that is at 0.3.
 */
const flash = (start: number, seconds: number) => [
  { color: HIDDEN },
  { time: start + 0.01, color: HIDDEN },
  { time: start + seconds / 3, color: SHOWN },
  { time: start + seconds, color: HIDDEN },
];

/** Blossoms fly into the vase one by one, and afterwards twinkle around it. */
export const blossoms = skeleton({
  parts: {
    blossom: part(-28, -28, 56, 56, iconAt('cherry-blossom', 0, 0, 52)),
    spark: part(-24, -24, 48, 48, sparkle(0, 0, 22, gold), sparkle(0, 0, 11)),
  },
  bones: [{ name: 'root' }, ...BITS.map(({ name, x, y }) => ({ name, parent: 'root', x, y }))],
  slots: BITS.map(({ name }, index) => ({
    name,
    bone: name,
    attachment: index % 2 ? 'spark' : 'blossom',
    color: HIDDEN,
  })),
  animations: {
    animation: {
      bones: eachBit(({ x, y, start }) => ({
        translate: [{}, { time: start + 0.01, curve: EASE }, { time: start + 0.9, x: -0.8 * x, y: -0.8 * y }],
      })),
      slots: eachBit(({ start }) => ({ color: flash(start, 0.9) })),
    },
    animation1: { slots: eachBit(({ start }) => ({ color: flash(start, 1.4) })) },
  },
  density: 1.5,
});
