/*
 * Describes how the rig's bones move in each animation. Small helpers turn plain lists of angles
 * or heights into timed keys, and the motions combine them by spreading, so a bone set twice keeps
 * the later entry. Heights here grow upwards, unlike in the drawings.
 */
import type { BoneTimelinesJson } from '@/engine/animation/skeleton/format';
import { EASE, swing } from '../../art/skeleton';
import { type Point, round } from '../../art/svg';
import { type Bone, SPECKS } from './rig';

export type Motion = Partial<Record<Bone, BoneTimelinesJson>>;

const STRIDE = 0.52;
const BREATH = 3;
export const WORK = 1.5;

/** Keys spread evenly over the seconds, eased from one to the next. */
function keys<Key>(seconds: number, values: readonly number[], key: (value: number) => Key) {
  // The first key falls at 0 and the last at the full duration: four values over 1.5 seconds give
  // 0, 0.5, 1 and 1.5. At least two values are needed, since one would divide by zero.
  return values.map((value, index) => ({
    time: round((seconds * index) / (values.length - 1)),
    curve: EASE,
    ...key(value),
  }));
}

const turn = (seconds: number, ...angles: number[]) => ({ rotate: keys(seconds, angles, (angle) => ({ angle })) });
const lift = (seconds: number, ...heights: number[]) => ({ translate: keys(seconds, heights, (y) => ({ y })) });

/** Lowers the hip on bending legs; a positive height is a hop. */
function crouch(seconds: number, ...heights: number[]): Motion {
  // The legs are 62 long, so shortening them by the same amount as the hip sinks keeps the feet on
  // the ground. At -15 their scale is about 0.76. Above zero it stays 1, and the feet leave the
  // ground.
  const legs = { scale: keys(seconds, heights, (y) => ({ x: 1, y: round(1 + Math.min(y, 0) / 62) })) };
  return { hip: lift(seconds, ...heights), legL: legs, legR: legs };
}

/** Three specks that fall again and again, each on its own line. */
function shower([x, y]: Point, drift: number): Motion {
  const fall = (index: number): BoneTimelinesJson => ({
    translate: [0, 1, 2].flatMap((lap) => {
      // A lap starts every 0.28 seconds and a fall takes 0.27, so a speck lands just before its
      // next start. The last one lands at 1.29, within the 1.5 seconds of work.
      const time = round(0.3 + lap * 0.28 + index * 0.08);
      // The specks land 16 apart: for `jiaoshui` they start at x = 112 and end at 114, 130 and
      // 146. The stepped key holds a speck on the ground until it jumps back up, so it is not seen
      // rising.
      return [
        { time, x, y, curve: [0.4, 0.1, 0.9, 0.7] },
        { time: round(time + 0.27), x: x + drift + (index - 1) * 16, y: -4, curve: 'stepped' as const },
      ];
    }),
  });
  return Object.fromEntries(SPECKS.map((name, index) => [name, fall(index)]));
}

/**
 * Each arm swings against the leg on its own side. The hip rises twice in a stride, once for each
 * step, and the last values equal the first so that the loop has no jump.
 */
const walk: Motion = {
  hip: lift(STRIDE, 5, -1, 5, -1, 5),
  legL: { rotate: swing(30, STRIDE) },
  legR: { rotate: swing(-30, STRIDE) },
  body: turn(STRIDE, -3, -5, -3, -5, -3),
  armL: { rotate: swing(-20, STRIDE) },
  armR: { rotate: swing(20, STRIDE) },
  head: { rotate: swing(2, STRIDE) },
  hair: { rotate: swing(-4, STRIDE) },
};

/** Every animation moves the hip for its whole length, so that each layer's copy of it lasts as long. */
export const MOTIONS = {
  idle: {
    ...crouch(BREATH, 0, -2.5, 0, -2.5, 0),
    head: { rotate: swing(2.5, BREATH) },
    hair: { rotate: swing(-2, BREATH) },
    armL: turn(BREATH, 0, -4, 0, -4, 0),
    armR: turn(BREATH, 0, 4, 0, 4, 0),
  },
  walk,
  walk_back: walk,
  jiaoshui: {
    ...crouch(WORK, 0, -3, -2, -3, -2, 0),
    ...shower([112, 54], 18),
    body: turn(WORK, 0, -7, -9, -7, -9, 0),
    head: turn(WORK, 0, -5, -3, -5, -3, 0),
    armL: turn(WORK, 0, -22, -22, -22, -22, 0),
    armR: turn(WORK, 0, 62, 56, 64, 56, 0),
    hand: turn(WORK, 0, -84, -90, -84, -90, 0),
  },
  shifei: {
    ...crouch(WORK, 0, -15, -12, -15, -12, 0),
    ...shower([74, 68], 26),
    body: turn(WORK, 0, -15, -11, -15, -11, 0),
    head: turn(WORK, 0, -4, 0, -4, 0, 0),
    armR: turn(WORK, 0, 40, 80, 40, 80, 40, 80, 0),
  },
  shouhuo: {
    ...crouch(WORK, 0, -18, -18, 20, -4, 10, 0),
    body: turn(WORK, 0, -22, -18, 5, 2, 3, 0),
    head: turn(WORK, 0, -6, -4, 8, 4, 6, 0),
    armL: turn(WORK, 0, 10, 10, -75, -55, -70, 0),
    armR: turn(WORK, 0, 52, 44, 68, 58, 66, 0),
    hand: turn(WORK, 0, -60, -60, -88, -72, -84, 0),
  },
  dongzuo1: {
    ...crouch(WORK, 0, -2, 0),
    head: turn(WORK, 0, -7, -7, 0),
    armL: turn(WORK, 0, -95, -60, -95, -60, -95, 0),
  },
  dongzuo2: {
    ...crouch(WORK, 0, -10, 30, -10, 30, -6, 0),
    armL: turn(WORK, 0, 5, -80, -20, -80, -10, 0),
    armR: turn(WORK, 0, -5, 80, 20, 80, 10, 0),
    hair: turn(WORK, 0, 3, -5, 4, -5, 2, 0),
  },
} as const satisfies Record<string, Motion>;
