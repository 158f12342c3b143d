/*
 * Checks that GameCtrl stays single and drives its loops only in the running state.
 */
import { startFramework } from '@tests/harness/launcherRig';
import { expect, it, vi } from 'vitest';
import { node } from '@/engine';
import { GameCtrl, GameState } from './GameCtrl';
import { ZqCore } from './ZqCore';

it('drives the two loops only while the game runs, and only once', async () => {
  const { engine } = await startFramework();
  const frames = vi.spyOn(ZqCore, 'fixedUpdate');
  const seconds = vi.spyOn(ZqCore, 'second_loop');
  const first = GameCtrl.Instance;
  // A second GameCtrl destroys its own node on load, because one is already live.
  expect(engine.show(node().with(GameCtrl)).isValid).toBe(false);
  first.engine_start();
  first.SetState(GameState.Loading);
  await engine.advance(2.5);
  first.SetState(GameState.GameRuning);
  await engine.advance(2);
  // Two running seconds give 120 frames, and the ticks at seconds 3 and 4; the 2.5 seconds of
  // loading add nothing.
  expect([frames.mock.calls.length, seconds.mock.calls.length]).toEqual([120, 2]);
});
