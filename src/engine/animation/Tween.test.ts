/*
 * Runs tweens, easings and clips on a headless engine whose time moves only when a test steps it,
 * so values can be checked at chosen moments. The expected numbers count 60 frames to the second.
 * An empty `scheduler.animators` shows that a tween has taken itself out after its end or its
 * target's destruction.
 */
import { expect, it } from 'vitest';
import { Box, ClipPlayer, type EasingName, easing, node, scheduler, tween } from '@/engine';
import { startHeadless } from '@/engine/testing';

it('plays numbers, points and colours in sequence, carrying time over', () => {
  const engine = startHeadless();
  const target = engine.show(node());
  const face = target.addComponent(Box, {});
  let done = false;
  tween(target)
    .to(0.5, { position: { x: 100, y: 0 }, opacity: 55 })
    .by(0.5, { x: 50 })
    .call(() => {
      done = true;
    })
    .start();
  tween(face).to(1, { color: '#000000' }).start();
  // After 0.25 s the first step is half done: x is 50, and opacity, on its way from 255 to 55, is
  // 155. The face is a quarter of the way from white to black.
  engine.frames(15);
  expect([target.x, target.opacity, face.color]).toEqual([expect.closeTo(50), expect.closeTo(155), '#bfbfbf']);
  // This completes the full second. `by` adds 50 to the 100 that `to` reached, and `call`, which
  // takes no time, runs in the same frame as the end of that step.
  engine.frames(45);
  expect([target.x, face.color, done, scheduler.animators.size]).toEqual([150, '#000000', true, 0]);
});

it('stops singly, and by itself when its target is destroyed', () => {
  const engine = startHeadless();
  const target = engine.show(node());
  const sideways = tween(target).by(1, { x: 60 }).repeat().start();
  tween(target).by(1, { y: 60 }).repeat().start();
  // One and a half rounds: the second `by` starts from 60, so both coordinates are at 90. After
  // `stop`, x stays there while y gains another 30.
  engine.frames(90);
  sideways.stop();
  engine.frames(30);
  expect([target.x, target.y]).toEqual([expect.closeTo(90), expect.closeTo(120)]);
  // The upward tween is endless and was not stopped by hand, so it leaves the scheduler only by
  // noticing, in the next frame, that its target is gone.
  target.destroy();
  engine.frames();
  expect(scheduler.animators.size).toBe(0);
});

it('is awaited to the end of its last round', async () => {
  const engine = startHeadless();
  const target = engine.show(node());
  const arrival = tween(target)
    .by(0.1, { x: 10 })
    .repeat(3)
    .play()
    .then(() => target.x);
  // Three rounds of 0.1 s fit into this time and add 10 each. The clock has to move before
  // `arrival` is awaited, or the promise would never resolve.
  await engine.advance(0.5);
  expect(await arrival).toBeCloseTo(30);
});

it('has easings that all run from 0 to 1', () => {
  const families = ['quad', 'cubic', 'quart', 'quint', 'sine', 'expo', 'circ', 'elastic', 'back', 'bounce'] as const;
  const forms = ['In', 'Out', 'InOut', 'OutIn'] as const;
  const all: EasingName[] = families.flatMap((family) => forms.map((form) => `${family}${form}` as const));
  for (const name of all) {
    expect([easing(name)(0), easing(name)(1)], name).toEqual([expect.closeTo(0), expect.closeTo(1)]);
    // An easing that was merely linear would give back 0.3 here.
    expect(easing(name)(0.3), name).not.toBe(0.3);
  }
  // `backOut` overshoots its end before settling, so values above 1 are allowed along the way.
  expect(easing('backOut')(0.7)).toBeGreaterThan(1);
});

it('reports a finished clip by name', () => {
  const engine = startHeadless();
  const player = engine.show(node()).addComponent(ClipPlayer);
  const finished: string[] = [];
  player.addClip({ name: 'rise', duration: 0.5, pose: (target, ratio) => target.setPosition(0, 10 * ratio) });
  player.finished.on((name) => finished.push(name));
  // An unknown name gives false and starts nothing, so "fall" must not appear among the finished
  // clips.
  expect([player.play('fall'), player.play('rise')]).toEqual([false, true]);
  // Twice the clip's duration, which also shows that `finished` fires once and that the last pose
  // stays.
  engine.frames(60);
  expect([player.node.y, finished]).toEqual([10, ['rise']]);
});
