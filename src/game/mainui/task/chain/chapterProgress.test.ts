/*
 * Checks how chapterProgress counts the claimed steps of a chapter and finds the next milestone,
 * on a chain of 11 steps in three chapters.
 */
import { expect, it } from 'vitest';
import { chapterProgress, Milestone } from './chapterProgress';

/**
 * Steps 4 and 6 are at places 2 and 4 of chapter 2. Step 11 belongs to chapter 3, so a search from
 * step 7 must not find it.
 */
const MILESTONES: Record<number, Milestone> = { 4: Milestone.Story, 6: Milestone.Reward, 11: Milestone.Story };
/** Chapter 2 is the steps 3 to 10. */
const steps = Array.from({ length: 11 }, (_, index) => {
  const id = index + 1;
  return { id, chapterid: id < 3 ? 1 : id < 11 ? 2 : 3, rewardtype: MILESTONES[id] ?? Milestone.None };
});

it.each([
  { why: 'a later milestone', id: 3, isClaimed: false, done: 0, place: 2 },
  { why: 'the step itself while it is unclaimed', id: 4, isClaimed: false, done: 1, place: 2 },
  { why: 'the next one once it is claimed', id: 4, isClaimed: true, done: 2, place: 4 },
  { why: 'none of another chapter', id: 7, isClaimed: false, done: 4, place: undefined },
])('marks $why', ({ id, isClaimed, done, place }) => {
  const current = steps.find((step) => step.id === id) ?? expect.unreachable();
  const progress = chapterProgress(steps, current, isClaimed);
  // Each case lies in chapter 2, hence the fixed length of 8.
  expect([progress.done, progress.length, progress.milestone?.place]).toEqual([done, 8, place]);
});
