/*
 * Feeds simulated frame times to one FramePace per case and checks whether any verdict is slow.
 */
import { expect, it } from 'vitest';
import { FramePace } from './FramePace';

// The stumbling device has 12 slow gaps in each 60 judged, short of the 45 needed.
it.each([
  ['a slow device', () => 70, false, true],
  ['a fast one that stumbles', (frame: number) => (frame % 5 === 0 ? 900 : 16), false, false],
  ['a still page with a clock on it', () => 1000, true, false],
])('judges %s', (_name, gapBefore, rests, isSlow) => {
  const pace = new FramePace();
  let now = 0;
  const verdicts = Array.from({ length: 200 }, (_, frame) => {
    if (rests) pace.rested();
    now += gapBefore(frame);
    return pace.drew(now);
  });
  // Only every sixtieth judged gap can yield true, so one hit among the 200 suffices.
  expect(verdicts.includes(true)).toBe(isSlow);
});
