/*
 * Builds the three skeleton animations of the battle: a wreath that grows and then sways, petals
 * that drift down, and flowers that fly at each other and burst. Each skeleton ties its drawn
 * parts to bones through slots, and the animations key bones and slots by name. Timing and
 * position come from small lists of named bits, and the same list yields the bones, the slots and
 * their keys, so the names can't drift apart.
 */
import { iconAt } from '../art/icon';
import { PALETTE } from '../art/palette';
import { EASE, OVERSHOOT, part, skeleton, swing } from '../art/skeleton';
import { circle, ellipse, gradient, mirrored, ring, round, sparkle, star, times } from '../art/svg';

const { white, yellow, gold, pink } = PALETTE;

/**
 * White with zero alpha. Both colours share the same white, so a fade between them changes only
 * the opacity and doesn't tint the picture.
 */
const HIDDEN = 'ffffff00';
const SHOWN = 'ffffffff';

/**
 * Hangs each named bone straight on the root with no offset of its own, so its place comes from
 * the animation's translate keys alone.
 */
const rig = (names: readonly string[]) => [{ name: 'root' }, ...names.map((name) => ({ name, parent: 'root' }))];
/**
 * The box is centred on the bone, so the icon turns about its own middle. The icon is drawn 4
 * smaller than the box, which leaves a margin of 2 on each side.
 */
const iconPart = (name: string, size: number) => part(-size / 2, -size / 2, size, size, iconAt(name, 0, 0, size - 4));
const grow = (seconds: number) => [
  { x: 0, y: 0, curve: OVERSHOOT },
  { time: seconds, x: 1, y: 1 },
];
/**
 * Makes one track for each bit, filed under the bit's name. The names must be unique, as a later
 * duplicate would replace the earlier track, and must match those of the bones or slots.
 */
const keyed = <Bit extends { name: string }, Keys>(bits: readonly Bit[], keys: (bit: Bit) => Keys) =>
  Object.fromEntries(bits.map((bit) => [bit.name, keys(bit)]));

/** Shown from `start` on, fading over the last part of the way to `end`. */
const during = (start: number, end: number) => [
  { color: HIDDEN, curve: 'stepped' as const },
  { time: round(start), color: SHOWN },
  { time: round(end - (end - start) / 5), color: SHOWN },
  { time: round(end), color: HIDDEN },
];

/** The flowers that spring up around the start button. */
export const startWreath = skeleton({
  parts: {
    wreath: part(
      -240,
      -70,
      480,
      140,
      mirrored(iconAt('herb', 196, -14, 76), iconAt('cherry-blossom', 182, 18, 60), sparkle(140, -54, 14)),
    ),
  },
  bones: rig(['wreath']),
  slots: [{ name: 'wreath', bone: 'wreath', attachment: 'wreath' }],
  animations: {
    animation: { bones: { wreath: { scale: grow(0.4) } } },
    idle: { bones: { wreath: { rotate: swing(2.5, 1.6) } } },
  },
  density: 1.5,
});

/**
 * The last petal starts at 0.01 + 13 * 0.22 = 2.87 and is gone 3 seconds later, at 5.87. More
 * petals or a longer delay between them need a longer fall, or the last ones outlast the movement.
 */
const FALL_SECONDS = 6;
/**
 * The remainders scatter the petals without chance, so each build gives the same picture: x stays
 * within -360 to 359 and y within -79 to 620. Petal 1, for example, sits at x = 263 - 360 = -97
 * and y = 620 - 181 = 439. The start of 0.01 keeps the first petal's visible key apart from the
 * hidden key at time 0.
 */
const FALLING = times(14, (index) => ({
  name: `petal${index}`,
  x: ((index * 263) % 720) - 360,
  y: 620 - ((index * 181) % 700),
  start: 0.01 + index * 0.22,
}));

/** Drifts over the two sides while they wait. */
export const petals = skeleton({
  parts: { petal: iconPart('cherry-blossom', 34) },
  bones: [{ name: 'root' }, ...FALLING.map(({ name, x, y }) => ({ name, parent: 'root', x, y }))],
  slots: FALLING.map(({ name }) => ({ name, bone: name, attachment: 'petal', color: HIDDEN })),
  animations: {
    animation: {
      bones: keyed(FALLING, () => ({
        translate: [{}, { time: FALL_SECONDS, x: -90, y: -420 }],
        rotate: swing(60, FALL_SECONDS),
      })),
      slots: keyed(FALLING, ({ start }) => ({ color: during(start, start + 3) })),
    },
  },
  density: 1.5,
});

/** One volley: the two sides throw flowers, which meet in the middle and burst. */
const VOLLEY_SECONDS = 1.2;
/**
 * Flight and burst must fit into one volley. The third pair starts at 0.41, meets at 0.81 and has
 * burst by 1.19, just before the 1.2 seconds are over.
 */
const FLIGHT_SECONDS = 0.4;
const BURST_SECONDS = 0.38;
const AMMUNITION = { left: ['rose', 'tulip', 'hibiscus'], right: ['hyacinth', 'sunflower', 'blossom'] } as const;
/**
 * Each entry is one point where two flowers meet. Its index also picks the icons from both sides'
 * ammunition, so a fourth meeting needs a fourth icon on each side.
 */
const MEETINGS = [150, -20, 70].map((y, index) => ({ name: `burst${index}`, y, start: 0.01 + index * 0.2, index }));
/**
 * Both throws of a pair copy the height and start of their meeting, which is what brings them
 * together. `side` is -1 or 1 and mirrors the path and the spin.
 */
const THROWS = MEETINGS.flatMap(({ y, start, index }) => [
  { name: `left${index}`, icon: AMMUNITION.left[index] ?? '', side: -1, y, start },
  { name: `right${index}`, icon: AMMUNITION.right[index] ?? '', side: 1, y, start },
]);

/**
 * The sparkles are turned by 22.5 degrees, half the step between eight copies, so that they sit
 * between the petals.
 */
const burst = [
  gradient([white, `${yellow}00`], (fill) => circle(0, 0, 110, fill), 'outwards'),
  ring(8, ellipse(0, -96, 11, 22, { fill: pink, stroke: white, strokeWidth: 3 })),
  ring(8, sparkle(0, -112, 14, gold), 22.5),
  star(0, 0, 48, gold, 8),
  star(0, 0, 28, white, 8),
];

/**
 * For the first pair, the left flower leaves x = -150, y = -130 at 0.01, passes x = -85, y = 55 at
 * 0.21 and arrives at x = -10, y = 150 at 0.41. Its burst appears at that moment and grows until
 * 0.79. The flower stays 0.05 longer than its flight, which hides the change. The glow turns by 45
 * degrees, one step of its eight rays, so it looks the same at the end as at the start and can
 * loop without a jump.
 */
const volley = {
  bones: {
    ...keyed(THROWS, ({ side, y, start }) => ({
      translate: [
        { time: round(start), x: 150 * side, y: -130 },
        { time: round(start + FLIGHT_SECONDS / 2), x: 85 * side, y: y / 2 - 20 },
        { time: round(start + FLIGHT_SECONDS), x: 10 * side, y },
      ],
      rotate: [
        { time: round(start), angle: -30 * side },
        { time: round(start + FLIGHT_SECONDS), angle: 120 * side },
      ],
    })),
    ...keyed(MEETINGS, ({ y, start }) => ({
      translate: [{ y }],
      scale: [
        { time: round(start + FLIGHT_SECONDS), x: 0.3, y: 0.3, curve: OVERSHOOT },
        { time: round(start + FLIGHT_SECONDS + BURST_SECONDS), x: 1.1, y: 1.1 },
      ],
    })),
    glow: {
      rotate: [{ angle: 0 }, { time: VOLLEY_SECONDS, angle: 45 }],
      scale: [
        { x: 1, y: 1, curve: EASE },
        { time: 0.6, x: 1.3, y: 1.3, curve: EASE },
        { time: VOLLEY_SECONDS, x: 1, y: 1 },
      ],
    },
  },
  slots: {
    ...keyed(THROWS, ({ start }) => ({ color: during(start, start + FLIGHT_SECONDS + 0.05) })),
    ...keyed(MEETINGS, ({ start }) => ({
      color: during(start + FLIGHT_SECONDS, start + FLIGHT_SECONDS + BURST_SECONDS),
    })),
  },
};

/**
 * Slots are listed with the glow first and the bursts last, so that a burst covers the flowers
 * that cause it. The opening animation replaces the whole glow entry of the volley, turn and pulse
 * included, with a plain growth. It ends at scale 1, where the idle volley takes over.
 */
export const clash = skeleton({
  parts: {
    glow: part(
      -130,
      -130,
      260,
      260,
      ring(8, sparkle(0, -104, 16)),
      gradient([white, `${white}00`], (fill) => circle(0, 0, 110, fill), 'outwards'),
    ),
    burst: part(-130, -130, 260, 260, burst),
    ...Object.fromEntries(THROWS.map(({ icon }) => [icon, iconPart(icon, 92)])),
  },
  bones: rig(['glow', ...[...THROWS, ...MEETINGS].map(({ name }) => name)]),
  slots: [
    { name: 'glow', bone: 'glow', attachment: 'glow' },
    ...THROWS.map(({ name, icon }) => ({ name, bone: name, attachment: icon, color: HIDDEN })),
    ...MEETINGS.map(({ name }) => ({ name, bone: name, attachment: 'burst', color: HIDDEN })),
  ],
  animations: {
    animation: { ...volley, bones: { ...volley.bones, glow: { scale: grow(VOLLEY_SECONDS) } } },
    idle: volley,
  },
});
