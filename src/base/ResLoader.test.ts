/*
 * Checks how `ResLoader` counts and returns its holds, and how `ResLoadUtil` reports to its
 * callers, against files and bundles that each test adds to a newly started rig. Where callbacks
 * are used in place of promises, the test lets the platform settle before it looks at the calls.
 */
import { type Framework, pngOfWidth, startFramework } from '@tests/harness/launcherRig';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { node, type Prefab, prefab, Sprite } from '@/engine';
import { completed } from './Completion';
import { ResLoader } from './ResLoader';
import { ResLoadUtil } from './ResLoadUtil';

let rig: Framework;

beforeEach(async () => {
  rig = await startFramework();
});

describe('ResLoader', () => {
  it('counts holds, overlapping loads too, and closes the bundle with the last', async () => {
    const cell = prefab(node);
    rig.addBundle('ab_test', { 'hud/cell': cell });
    const loader = new ResLoader();
    // The extension is dropped before the lookup, so this shares the key `hud/cell` with the later
    // calls.
    const load = () => completed<Prefab>((done) => loader.loadPrefab('ab_test', 'hud/cell.prefab', done));
    // Both start before either has arrived, so neither finds a held asset and both go through the
    // bundle.
    await Promise.all([load(), load()]);
    const atOnce = vi.fn();
    loader.loadPrefab('ab_test', 'hud/cell', atOnce);
    // Not awaited on purpose: a held asset must be handed over inside the call.
    expect(atOnce).toHaveBeenCalledWith(undefined, cell);

    // Three loads make three holds in the loader but a single reference on the asset, so the count
    // stays 1 until the third release.
    for (const references of [1, 1, 0]) {
      loader.releaseAsset('hud/cell');
      expect(cell.refCount).toBe(references);
    }
    expect(ResLoadUtil.getBundle('ab_test')).toBeUndefined();
  });

  it('gives back what was set aside, then the rest, and keeps the bundle open', async () => {
    const [first, second] = [prefab(node), prefab(node)];
    rig.addBundle('ab_test', { first, second });
    const loader = new ResLoader();
    await loader.loadPrefabClone_Promise('ab_test#first');
    loader.pushStackAssets();
    await loader.loadPrefabClone_Promise('ab_test#second');
    loader.popReleaseStackAssets();
    // Only the table set aside is given back; `second` was loaded after the push.
    expect([first.refCount, second.refCount]).toEqual([0, 1]);
    loader.releaseAll();
    expect(second.refCount).toBe(0);
    // `releaseAll` releases the assets without touching the bundle's count, so its paths can still
    // be listed.
    expect(loader.getbundleAllResKey('ab_test')).toEqual(['first', 'second']);
  });

  // The first has one "#" too many and fails in parsing; the bare names are looked up in
  // `resources`.
  it.each(['a#b#c', 'ab_missing#x', 'missing', 'project'])('fails for the prefab address %s', async (address) => {
    await expect(new ResLoader().loadPrefabClone_Promise(address)).rejects.toThrow();
  });
});

describe('ResLoadUtil', () => {
  it('ends a list of bundles once, at the first failure', async () => {
    const done = vi.fn();
    ResLoadUtil.loadBundleArray(['ab_missing', 'ab_LoginView', 'ab_absent'], done);
    await rig.engine.platform.settle();
    expect(done).toHaveBeenCalledExactlyOnceWith(expect.any(Error));
    // A bundle that opens after the failure still stays registered.
    expect(ResLoadUtil.getBundle('ab_LoginView')).toBeDefined();
  });

  it.each([
    { url: 'maps\\one.json', hostLives: true, calls: [1, 0] },
    { url: 'maps/none.json', hostLives: true, calls: [0, 1] },
    { url: 'maps/one.json', hostLives: false, calls: [0, 0] },
  ])('tells a living host how $url went (lives: $hostLives)', async ({ url, hostLives, calls }) => {
    rig.files.set('maps/one.json', '{}');
    const [done, onError, host] = [vi.fn(), vi.fn(), node()];
    ResLoadUtil.LoadRemoteJson(url, done, host, onError);
    // Destroyed after the request but before the answer, so neither callback may run.
    if (!hostLives) host.destroy();
    await rig.engine.platform.settle();
    expect([done.mock.calls.length, onError.mock.calls.length]).toEqual(calls);
  });

  it('leaves a sprite with the icon asked for last, though an earlier one arrives later', async () => {
    rig.files.set('h5icon/1.png', pngOfWidth(1)).set('h5icon/2.png', pngOfWidth(2));
    const sprite = node().addComponent(Sprite);
    // Loads picture 2 beforehand on another sprite, so that it can overtake picture 1 below.
    await ResLoadUtil.LoadItemIcon(2, node().addComponent(Sprite));
    const shown = await Promise.all([ResLoadUtil.LoadItemIcon(1, sprite), ResLoadUtil.LoadItemIcon(2, sprite)]);
    // The widths tell the pictures apart; the overtaken request resolves with false and does not
    // reject.
    expect([shown, sprite.frame?.width]).toEqual([[false, true], 2]);
  });
});
