/*
 * Builds one skeleton with two bursts, eight hearts and eight stars that fly out from the root and
 * fade. Each copy has a bone and a slot of the same name, and scatter addresses both by that name
 * in its animations. An animation moves only its own shape, so the other stays invisible.
 */
import { PALETTE as P } from '../../art/palette';
import { part, skeleton } from '../../art/skeleton';
import { heart, type Point, polar, star, times } from '../../art/svg';

const COUNT = 8;
const EASE_OUT = [0.2, 0.7, 0.4, 1] as const;
const CLEAR = 'ffffff00';
const SOLID = 'ffffffff';

/**
 * Gives heart0 to heart7, for example. Slots, bones and animation keys all rely on these names
 * being equal.
 */
const namesOf = (shape: string) => times(COUNT, (index) => `${shape}${index}`);

/** Each copy of a shape flies from the origin to its own end, and fades. */
function scatter(shape: string, seconds: number, endOf: (index: number) => Point) {
  const names = namesOf(shape);
  // Solid for the first 60% of the flight: a star that flies for 0.6 seconds starts to fade at
  // 0.36.
  const color = [{ color: SOLID }, { time: seconds * 0.6, color: SOLID }, { time: seconds, color: CLEAR }];
  const flights = names.map((name, index) => {
    const [x, y] = endOf(index);
    return [name, { translate: [{ curve: EASE_OUT }, { time: seconds, x, y }] }];
  });
  return { bones: Object.fromEntries(flights), slots: Object.fromEntries(names.map((name) => [name, { color }])) };
}

/**
 * Slots start out clear, so nothing shows at the root before an animation colours them.
 */
const slots = ['heart', 'star'].flatMap((attachment) =>
  namesOf(attachment).map((name) => ({ name, bone: name, attachment, color: CLEAR })),
);

/** Hearts for a gift, and stars for a skill. */
export const favourEffects = skeleton({
  parts: {
    heart: part(-32, -32, 64, 64, heart(0, 0, 28, { fill: P.rose, stroke: P.white, strokeWidth: 1.2 })),
    star: part(-18, -18, 36, 36, star(0, 0, 16, P.gold)),
  },
  bones: [{ name: 'root' }, ...slots.map(({ name }) => ({ name, parent: 'root' }))],
  slots,
  animations: {
    songliwu: scatter('heart', 1, (index) => polar(190, (index % 2 ? 1 : -1) * (95 + index * 6))),
    shengji: scatter('star', 0.6, (index) => polar(68, (360 * index) / COUNT)),
  },
  density: 1.5,
});
