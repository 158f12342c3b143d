/*
 * Drives the schedulers and the server clock with headless time, so seconds pass only through
 * advance or frames. Each test starts its own engine before it touches an Instance.
 */
import { expect, test, vi } from 'vitest';
import { startHeadless } from '@/engine/testing';
import { CDHelper } from './CDHelper';
import { TimerManager } from './TimerManager';

/**
 * Unix seconds of a local time on one fixed day; the marks are also reckoned in local time.
 */
const at = (hour: number, minute: number, second: number) =>
  new Date(2025, 2, 7, hour, minute, second).getTime() / 1000;

// A count of 0 makes the loop endless. The callback gets the calls still to come in a counted
// loop, and the number of the call in an endless one. The last three seconds show that off holds.
test('a counted loop counts down and ends; an endless one counts up until it is cancelled', async () => {
  const engine = startHeadless();
  const counted = vi.fn();
  const endless = vi.fn();
  CDHelper.Instance.Loop(counted, undefined, 3);
  const id = CDHelper.Instance.Loop(endless, undefined, 0, 2, 0.5);
  await engine.advance(5);
  CDHelper.Instance.off(id);
  await engine.advance(3);
  expect(counted.mock.calls.flat()).toEqual([2, 1, 0]);
  expect(endless.mock.calls.flat()).toEqual([1, 2, 3]);
});

test('a job for a time that has passed runs in the next frame, once', () => {
  const engine = startHeadless();
  const job = vi.fn();
  CDHelper.Instance.OnceAt(job, undefined, 1, 'late');
  expect(job).not.toHaveBeenCalled();
  engine.frames(3);
  expect(job.mock.calls).toEqual([['late']]);
});

// 1.5 seconds are rounded up to 2. Had the zero been accepted, the start of the measurement would
// have moved too.
test('the server clock rounds up and ignores a time of zero', async () => {
  const engine = startHeadless();
  const clock = TimerManager.Instance;
  clock.setServerTime(1_700_000_000);
  expect(clock.getServerTime()).toBe(1_700_000_000);
  await engine.advance(1.5);
  clock.setServerTime(0);
  expect(clock.getServerTime()).toBe(1_700_000_002);
});

// Exactly on a mark the full span is returned, not 0. At 12:29:30 the hour is (60 - 29) * 60 - 30
// = 1830 seconds away.
test.each([
  [at(12, 0, 0), [3600, 1800, 600]],
  [at(12, 29, 30), [1830, 30, 30]],
  [at(12, 55, 0), [300, 300, 300]],
])('the marks that follow %i', (time, expected) => {
  startHeadless();
  const clock = TimerManager.Instance;
  clock.setServerTime(time);
  expect([clock.getNextHourLeft(), clock.getNextHalfHourLeft(), clock.getNextMiniLeft()]).toEqual(expected);
});

// The third second brings the field to 0, so onComplete replaces that second's tick and the entry
// is removed.
test('a countdown ticks, completes once, and loses the time of a pause', async () => {
  const engine = startHeadless();
  const timers = { short: 3, long: 1000 };
  const calls: string[] = [];
  TimerManager.Instance.register(
    timers,
    'short',
    () => calls.push('tick'),
    () => calls.push('done'),
  );
  await engine.advance(4.5);
  expect(calls).toEqual(['tick', 'tick', 'done']);

  TimerManager.Instance.register(timers, 'long');
  TimerManager.Instance.save();
  // With update switched off, only load can shorten the countdown: 5.5 seconds are floored to 5,
  // leaving 995.
  TimerManager.Instance.enabled = false;
  await engine.advance(5.5);
  TimerManager.Instance.load();
  expect(timers.long).toBe(995);
});
