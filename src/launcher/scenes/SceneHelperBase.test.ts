/*
 * Runs SceneHelperBase against bundles made up on the spot. One test follows what a switch
 * releases and when the curtain signal is sent, the other a failed load and its retry.
 */
import { startFramework } from '@tests/harness/launcherRig';
import { expect, it, vi } from 'vitest';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { director, node, prefab } from '@/engine';
import { FailureMessage } from '@/ui/FailureMessage';
import { SceneBase } from './SceneBase';
import { SceneDataBase } from './SceneDataBase';
import { SceneHelperBase } from './SceneHelperBase';

class TestSceneData extends SceneDataBase {
  readonly bundleName = 'ab_scenes';

  constructor(readonly sceneName: string) {
    super();
  }
}

/**
 * Each call makes a separate prefab, so reference counts don't mix. The helper looks for a
 * SceneBase in the scene to receive the scene data.
 */
const scene = () => prefab(() => node().with(SceneBase<void>));

it('releases the scene before, and opens the curtain on every scene but the transit', async () => {
  const { engine, addBundle } = await startFramework();
  const entries = { Map: scene(), MapChange: scene(), ground: prefab(node) };
  addBundle('ab_scenes', entries);
  const [helper, curtain] = [new SceneHelperBase(), vi.fn()];
  EventMgr.on(EventID.SWITCH_SCENE_CALLOPEN, curtain, helper);

  helper.loadRunScene(new TestSceneData('Map'));
  await engine.advance(0.1);
  // Loaded through the loader of Map's scene data, so leaving Map must give it back.
  await helper.Loader.loadPrefabClone_Promise('ab_scenes#ground');
  helper.loadRunScene(new TestSceneData('MapChange'));
  await engine.advance(0.1);

  expect(helper.CurrentSceneRoot?.GetSceneData()?.sceneName).toBe('MapChange');
  // Map is released by the helper's scene loader and ground by Map's own loader; only the scene
  // now running is still held.
  expect([entries.Map.refCount, entries.ground.refCount, entries.MapChange.refCount]).toEqual([0, 0, 1]);
  // The one call comes from Map, since MapChange is the transit scene and sends no signal.
  expect(curtain).toHaveBeenCalledOnce();
});

it('keeps the old scene when a load fails, and goes on after a retry', async () => {
  const { engine, addBundle } = await startFramework();
  const done = vi.fn();
  new SceneHelperBase().loadRunScene(new TestSceneData('Map'), done);
  // The bundle does not exist yet, so the load fails and the engine's first scene stays.
  await engine.advance(0.3);
  expect(director.scene).toBe(engine.scene);

  addBundle('ab_scenes', { Map: scene() });
  // A retry resumes the pending switch, so done still runs just once.
  for (const message of director.root.findComponents(FailureMessage)) engine.tap(message.parts.retry);
  await engine.advance(0.1);
  expect(director.scene?.name).toBe('Map');
  expect(done).toHaveBeenCalledOnce();
});
