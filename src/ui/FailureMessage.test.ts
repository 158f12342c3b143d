/*
 * Runs two failing steps through `withRetry` at once and taps the shared retry button until both
 * succeed, checking that one message is up each time.
 */
import { expect, it, vi } from 'vitest';
import { Button, director, node } from '@/engine';
import { startHeadless } from '@/engine/testing';
import { FailureMessage, FailureText, withRetry } from './FailureMessage';

it('is one message above everything, whose button retries every failed step until it works', async () => {
  const engine = startHeadless();
  const down = new Error('down');
  const once = vi.fn().mockRejectedValueOnce(down).mockResolvedValue('a');
  const twice = vi.fn().mockRejectedValueOnce(down).mockRejectedValueOnce(down).mockResolvedValue('b');
  const results = Promise.all([withRetry(FailureText.Load, once), withRetry(FailureText.Load, twice)]);
  await engine.advance(0.1);
  // A full-screen button added after the message would take the taps if the message did not move
  // itself back to the top.
  director.addPersistentRoot(node({ width: 750, height: 1334 }).with(Button));

  // The first tap reruns both steps; `twice` fails again and brings up a new message for the
  // second.
  for (const attempts of [1, 2]) {
    await engine.advance(0.3);
    const messages = director.root.findComponents(FailureMessage);
    expect([messages.length, twice.mock.calls.length]).toEqual([1, attempts]);
    for (const message of messages) engine.tap(message.parts.retry);
  }
  expect(await results).toEqual(['a', 'b']);
  expect(FailureMessage.isShowing).toBe(false);
});
