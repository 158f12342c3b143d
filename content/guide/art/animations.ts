/*
 * Builds two skeleton animations out of the shared icons and shapes: an opening scene in which a
 * letter lands and flowers spring up, and a ring that marks a target. The flower layout is worked
 * out once, and the bones, the slots and the scale keys all read it, so place, picture and timing
 * agree by name. Slots are drawn in list order, which puts the letter over the flowers and the
 * flowers over the meadow.
 */
import { iconAt } from '../../art/icon';
import { PALETTE as P } from '../../art/palette';
import { EASE, OVERSHOOT, part, skeleton, swing } from '../../art/skeleton';
import { circle, group, sparkle, times } from '../../art/svg';
import { collect } from '../../pack';
import { meadow, SCENE } from './scenes';

/**
 * Differs from GONE in the last two digits alone, the alpha, so a fade between them leaves the
 * tint as it is.
 */
const SHOWN = 'ffffffff';
const GONE = 'ffffff00';
/**
 * The box is centred on x = 0 and on y. A flower of size 180 at y = -90 fills -180 to 0, so it
 * stands on its bone and grows from the foot when scaled.
 */
const iconPart = (name: string, size: number, y = 0) =>
  part(-size / 2, y - size / 2, size, size, iconAt(name, 0, y, size));
const scaled = (time: number, scale: number, curve: readonly number[] = EASE) => ({ time, x: scale, y: scale, curve });

const INTRO_SECONDS = 4;
const LANDING = 1.7;
const KINDS = ['tulip', 'sunflower', 'rose'];
const PER_ROW = 7;
/**
 * Four rows of seven, from far to near: a later row is lower, wider and larger, and is drawn over
 * the one behind. Index 10 is row 1, column 3, so x = 20, y = -390, size 0.78 and the kind is
 * KINDS[11 % 3], a rose.
 */
const flowers = times(4 * PER_ROW, (index) => {
  const tier = Math.floor(index / PER_ROW);
  const x = ((index % PER_ROW) - 3) * (104 + tier * 10) + (tier % 2) * 40 - 20;
  const y = -230 - tier * 160;
  // The delay grows with the distance from the middle of the far row, so the bloom spreads
  // outward. Index 27 is last: it opens at 2.97 and is full-grown at 3.42, just before the letter
  // starts to fade at 3.5.
  const opensAt = LANDING + 0.2 + Math.round(Math.hypot(x, y + 230) / 6) / 100;
  return {
    name: `flower${index}`,
    kind: KINDS[(index + tier) % KINDS.length],
    x,
    y,
    size: 0.65 + tier * 0.13,
    opensAt,
  };
});

/** A letter flutters down over a bare meadow, which bursts into flower where it lands. */
export const intro = skeleton({
  parts: {
    meadow: part(
      -SCENE.width / 2,
      -SCENE.height / 2,
      SCENE.width,
      SCENE.height,
      group({ x: -SCENE.width / 2, y: -SCENE.height / 2 }, meadow),
    ),
    letter: iconPart('love-letter', 240),
    ...collect(KINDS, (kind) => ({ [kind]: iconPart(kind, 180, -90) })),
  },
  bones: [
    { name: 'root' },
    { name: 'letter', parent: 'root', y: 60 },
    ...flowers.map(({ name, x, y, size }) => ({ name, parent: 'root', x, y, scaleX: size, scaleY: size })),
  ],
  slots: [
    { name: 'meadow', bone: 'root', attachment: 'meadow' },
    ...flowers.map(({ name, kind }) => ({ name, bone: name, attachment: kind })),
    { name: 'letter', bone: 'letter', attachment: 'letter', color: GONE },
  ],
  animations: {
    animation: {
      bones: {
        letter: {
          translate: [
            { x: -420, y: 720, curve: EASE },
            { time: 0.7, x: 190, y: 420, curve: EASE },
            { time: 1.25, x: -110, y: 170, curve: EASE },
            { time: LANDING },
          ],
          rotate: swing(22, LANDING),
          scale: [scaled(0, 0.4), scaled(LANDING, 1), scaled(INTRO_SECONDS, 1.3)],
        },
        ...collect(flowers, ({ name, opensAt }) => ({
          [name]: { scale: [scaled(0, 0), scaled(opensAt, 0, OVERSHOOT), scaled(opensAt + 0.45, 1)] },
        })),
      },
      slots: {
        letter: {
          color: [{ color: SHOWN }, { time: INTRO_SECONDS - 0.5, color: SHOWN }, { time: INTRO_SECONDS, color: GONE }],
        },
      },
    },
  },
});

/**
 * One idle round. The ring is back at scale 1 by its end, and the ripple has faded out before it
 * starts again small, so a repeat shows no jump.
 */
const PULSE = 1.2;

/** The soft hint: a ring that closes in on its target, and then ripples. */
export const hintRing = skeleton({
  parts: {
    ring: part(
      -80,
      -80,
      160,
      160,
      circle(0, 0, 62, { stroke: P.white, strokeWidth: 18 }),
      circle(0, 0, 62, { stroke: P.gold, strokeWidth: 10 }),
      sparkle(48, -48, 24),
      sparkle(-52, 42, 16),
    ),
    ripple: part(-70, -70, 140, 140, circle(0, 0, 62, { stroke: P.yellow, strokeWidth: 7 })),
  },
  bones: [{ name: 'root' }, { name: 'ring', parent: 'root' }, { name: 'ripple', parent: 'root' }],
  slots: [
    { name: 'ripple', bone: 'ripple', attachment: 'ripple', color: GONE },
    { name: 'ring', bone: 'ring', attachment: 'ring' },
  ],
  animations: {
    attack: {
      bones: { ring: { scale: [scaled(0, 3), scaled(0.4, 1)] } },
      slots: { ring: { color: [{ color: GONE }, { time: 0.3, color: SHOWN }] } },
    },
    idle: {
      bones: {
        ring: { scale: [scaled(0, 1), scaled(PULSE / 2, 0.88), scaled(PULSE, 1)] },
        ripple: { scale: [scaled(0, 1), scaled(PULSE, 1.8)] },
      },
      slots: { ripple: { color: [{ color: SHOWN }, { time: PULSE, color: GONE }] } },
    },
  },
  density: 1.5,
});
