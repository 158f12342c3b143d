/*
 * Checks the settings that App.Init derives from page address and host, and the sizes that
 * ScreenAdapter keeps.
 */
import { expect, it } from 'vitest';
import { node } from '@/engine';
import { type HeadlessOptions, startHeadless } from '@/engine/testing';
import { App } from './App';
import { ScreenAdapter } from './ScreenAdapter';

const host = { flowerShopHost: { send() {} } };

// An empty run_platform counts as absent, and build names are case-sensitive, so 'STAGE' falls
// back to release. With a host, every page parameter reads as empty, so the last row ignores its
// whole query.
it.each<[HeadlessOptions, Partial<typeof App>]>([
  [{ query: { run_platform: '', build: 'STAGE' } }, { isEditor: true, BuildEnv: 'release', sdktest: false }],
  [{ query: { run_platform: '1', build: 'stage', sdktest: '1' } }, { isWeb: true, BuildEnv: 'stage', sdktest: true }],
  [
    { host, query: { run_platform: '1', build: 'dev', usetovek: '1' } },
    { IsAndroid: true, IsRelease: true, usetovek: false },
  ],
])('derives the run settings from %j', (options, expected) => {
  startHeadless(options);
  App.Init();
  for (const [key, value] of Object.entries(expected)) expect(App).toHaveProperty(key, value);
});

it('updates the screen size in place', () => {
  const engine = startHeadless();
  const adapter = engine.show(node().addComponent(ScreenAdapter));
  // Taken before the resize: the new values show up only if the same vector is updated.
  const { HalfSize } = adapter;
  engine.platform.display.resize(1601);
  // For height 1601, half is 800.5 and the offset is (1601 - 1335) / 2 = 133.
  expect([HalfSize.x, HalfSize.y, adapter.WorldPosition_offsetY]).toEqual([375, 800.5, 133]);
});
