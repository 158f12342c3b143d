/*
 * Checks the tip manager by stepping engine time. Two tests start it through `startTips` and read
 * the tips back as text@height. The third makes the bundle load fail first, then retries it.
 */
import { startFramework } from '@tests/harness/launcherRig';
import { expect, it } from 'vitest';
import { assets, director } from '@/engine';
import { FailureMessage } from '../FailureMessage';
import { FloatLabel } from './FloatLabel';
import tipPrefab from './FloatLabel.prefab';
import { FloatLabelManager } from './FloatLabelManager';

async function startTips() {
  const { engine } = await startFramework();
  const tips = FloatLabelManager.Instance;
  // Returns early for want of a pool, so it starts no 0.2-second lockout that would drop the next
  // tip.
  tips.ShowTip('too early');
  await tips.__start_async_cb_();
  const shown = () =>
    tips.parts.parent.findComponents(FloatLabel).map((tip) => `${tip.parts.txtStr.text}@${Math.round(tip.node.y)}`);
  return { engine, tips, shown };
}

it('shows the first of two tips in a row, for two seconds', async () => {
  const { engine, tips, shown } = await startTips();
  tips.ShowTip('a');
  tips.ShowTip('b');
  await engine.advance(2);
  expect(shown()).toEqual(['a@100']);
  await engine.advance(0.3);
  expect(shown()).toEqual([]);
});

it('stacks tips, pushes the oldest out, and moves the rest up when one leaves', async () => {
  const { engine, tips, shown } = await startTips();
  for (const message of ['a', 'b', 'c']) {
    tips.ShowTip(message);
    await engine.advance(0.5);
  }
  // Each newcomer lifts the queue by 70: b went to 70, then to 140. As third in the queue, c
  // pushed a out.
  expect(shown()).toEqual(['b@140', 'c@70']);
  await engine.advance(1.5);
  // b, due at 2.5 seconds, is gone by 2.7, and its removal lifts c from 70 to 140.
  expect(shown()).toEqual(['c@140']);
});

it('offers a retry when its bundle cannot be loaded, and then shows tips', async () => {
  const { engine, addBundle } = await startFramework();
  const tips = FloatLabelManager.Instance;
  assets.registerBundle('ab_Common', () => Promise.reject(new Error('offline')));
  const started = tips.__start_async_cb_();
  await engine.advance(0.3);
  expect(FailureMessage.isShowing).toBe(true);

  addBundle('ab_Common', { 'propTipObj/FloatLabel': tipPrefab });
  for (const message of director.root.findComponents(FailureMessage)) engine.tap(message.parts.retry);
  await started;
  tips.ShowTip('back');
  expect(tips.parts.parent.children).toHaveLength(1);
});
