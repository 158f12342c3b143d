/*
 * Draws and animates the little lesson in which a finger drags a seed or a watering can over three
 * beds. `stage` is the still background, and `demonstration` builds the key frames for either
 * lesson from the same `BEDS`, so the finger's path and the changes in the beds share one clock.
 * Bone positions count y upwards while the drawings count it downwards, which is why the stage
 * negates the y of beds and tray.
 */
import type { AnimationJson } from '@/engine/animation/skeleton/format';
import { iconAt } from '../art/icon';
import { darken, lighten, PALETTE } from '../art/palette';
import { EASE, OVERSHOOT, part, skeleton } from '../art/skeleton';
import { circle, group, line, place, polygon, rect } from '../art/svg';
import { wateringCan } from './tools';

/**
 * The hand's last key falls here. It must stay later than the last bed's change, which starts at
 * 2.1 and has settled at 2.45.
 */
const SECONDS = 3;
/**
 * In bone coordinates. It is also the first of the four discs drawn on the stage's tray, so moving
 * it means moving the disc row as well.
 */
const TRAY = { x: -170, y: -160 };
/** Where each bed lies, and when the finger passes over it. */
const BEDS = [-170, 0, 170].map((x, index) => ({ name: `bed${index}`, x, y: 30, time: 1 + 0.55 * index }));

/**
 * Draws a diamond of soil, 152 wide and 80 high, with three furrows. Here y is already in drawing
 * coordinates.
 */
function bed(x: number, y: number): string {
  const corners = [
    [-76, 0],
    [0, -40],
    [76, 0],
    [0, 40],
  ] as const;
  return group(
    { x, y },
    polygon(corners, { fill: PALETTE.soil, stroke: PALETTE.wood, strokeWidth: 8 }),
    line('M-36-4L8 20M-18-14L26 10M0-23L44 0', darken(PALETTE.soil, 0.2), 4),
  );
}

/**
 * The frame reaches 6 beyond its rectangle on each side, half of its stroke, so the part starts at
 * -310 and not at -304. The three faded icons fill the discs at -56, 58 and 172; the first disc
 * stays free for the `tray` slot.
 */
const stage = part(
  -310,
  -190,
  620,
  430,
  rect(-304, -184, 608, 418, { fill: lighten(PALETTE.leafLight, 0.35), stroke: PALETTE.cream, strokeWidth: 12 }, 40),
  BEDS.map(({ x, y }) => bed(x, -y)),
  rect(-284, 100, 568, 118, PALETTE.cream, 28),
  [-170, -56, 58, 172].map((x) => circle(x, -TRAY.y, 46, PALETTE.sand)),
  group(
    { opacity: 0.45 },
    ['tulip', 'sunflower', 'hibiscus'].map((name, index) => iconAt(name, 114 * index - 56, -TRAY.y, 64)),
  ),
);

const sprite = (name: string, size: number, y = 0) =>
  part(-size / 2, y - size / 2, size, size, iconAt(name, 0, y, size));

/** The finger takes `tool` from the tray and draws it over the beds, where `before` turns into `after`. */
function demonstration(tool: string, before: string | null, after: string): AnimationJson {
  // The hand bone rests at the root's origin, so these offsets are positions on the stage. The
  // hand waits on the tray until 0.5, reaches the beds at 1, 1.55 and 2.1, passing 30 above each,
  // and then moves off to the right.
  const way = [
    { ...TRAY },
    { time: 0.5, ...TRAY, curve: EASE },
    ...BEDS.map(({ x, y, time }) => ({ time, x, y: y + 30 })),
    { time: SECONDS, x: 230, y: 80 },
  ];
  // The stepped curve holds full size until `time`. Without it the old picture would shrink slowly
  // from the start. At `time` the scale drops to 0.4, in the same moment in which the slot changes
  // its picture, and springs back within 0.35 seconds.
  const popUp = (time: number) => [
    { x: 1, y: 1, curve: 'stepped' as const },
    { time, x: 0.4, y: 0.4, curve: OVERSHOOT },
    { time: time + 0.35, x: 1, y: 1 },
  ];
  // Bones and slots of a bed share one name, so the same `BEDS` entry drives both the scale and
  // the swap. A `before` of null leaves the bed empty until the finger arrives.
  return {
    bones: {
      hand: { translate: way },
      ...Object.fromEntries(BEDS.map(({ name, time }) => [name, { scale: popUp(time) }])),
    },
    slots: {
      tray: { attachment: [{ name: tool }] },
      tool: { attachment: [{ name: tool }] },
      ...Object.fromEntries(
        BEDS.map(({ name, time }) => [name, { attachment: [{ name: before }, { time, name: after }] }]),
      ),
    },
  };
}

/** Shows how to plant and how to water several fields with one drag. */
export const fieldDemo = skeleton({
  parts: {
    stage,
    seed: sprite('rose', 76),
    can: part(-44, -44, 88, 88, place(wateringCan, 0, 0, 88)),
    sprout: sprite('seedling', 64, -26),
    flower: sprite('rose', 104, -48),
    finger: sprite('backhand-index-pointing-up', 100, 62),
  },
  bones: [
    { name: 'root' },
    { name: 'tray', parent: 'root', ...TRAY },
    { name: 'hand', parent: 'root' },
    ...BEDS.map(({ name, x, y }) => ({ name, parent: 'root', x, y })),
  ],
  slots: [
    { name: 'stage', bone: 'root', attachment: 'stage' },
    ...BEDS.map(({ name }) => ({ name, bone: name, alternatives: ['sprout', 'flower'] })),
    { name: 'tray', bone: 'tray', alternatives: ['seed', 'can'] },
    { name: 'tool', bone: 'hand', alternatives: ['seed', 'can'] },
    { name: 'finger', bone: 'hand', attachment: 'finger' },
  ],
  animations: {
    zhongzhi: demonstration('seed', null, 'sprout'),
    jiaoshui: demonstration('can', 'sprout', 'flower'),
  },
});
