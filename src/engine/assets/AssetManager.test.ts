/*
 * Exercises the asset manager through its public calls, with a stub in place of the network. Each
 * test starts with a fresh headless engine whose requests stay pending in `waiting` until `answer`
 * resolves them, so a test decides the order in which responses arrive. The retry test starts its
 * own engine, whose `send` answers or fails by itself.
 */
import { beforeEach, expect, it } from 'vitest';
import {
  assets,
  defineBundle,
  HttpFailure,
  type HttpResponse,
  JsonAsset,
  node,
  Prefab,
  prefab,
  Sprite,
  TextAsset,
} from '@/engine';
import { type HeadlessEngine, startHeadless } from '@/engine/testing';

let engine: HeadlessEngine;
let waiting: Map<string, (response: HttpResponse) => void>;

beforeEach(() => {
  waiting = new Map();
  engine = startHeadless({ http: { send: ({ url }) => new Promise((resolve) => waiting.set(url, resolve)) } });
});

/**
 * A square picture's header without pixel data: PNG keeps width and height as big-endian numbers
 * at bytes 16 and 20.
 */
function png(width: number): Uint8Array {
  const header = new DataView(new ArrayBuffer(24));
  header.setUint32(0, 0x89504e47);
  header.setUint32(16, width);
  header.setUint32(20, width);
  return new Uint8Array(header.buffer);
}

/**
 * Settles first so that the request has reached `waiting`, and again so that its consequences have
 * run. A URL nobody asked for is passed over silently.
 */
async function answer(url: string, body: Uint8Array | object, status = 200): Promise<void> {
  await engine.platform.settle();
  waiting.get(url)?.({
    status,
    body: body instanceof Uint8Array ? body : new TextEncoder().encode(JSON.stringify(body)),
  });
  waiting.delete(url);
  await engine.platform.settle();
}

it('shows the picture that was asked for last, and frees textures that nothing shows', async () => {
  const sprite = engine.show(node()).addComponent(Sprite);
  void sprite.load('old.png?ts=1');
  void sprite.load('new.png?ts=2');
  // The older request is answered last and must not replace the newer picture.
  await answer('new.png?ts=2', png(20));
  await answer('old.png?ts=1', png(10));
  engine.frames();
  expect([sprite.node.width, assets.textureCount]).toEqual([20, 1]);
  sprite.node.destroy();
  engine.frames();
  expect(assets.textureCount).toBe(0);
});

it('downloads at most 15 files at once, also after failures', async () => {
  const failed = assets.preloadRemote(Array.from({ length: 40 }, (_, index) => `${index}.txt`));
  // The failed download hands its slot on, so files 1 to 15 are now pending; a lost slot would
  // leave 14.
  await answer('0.txt', {}, 404);
  expect(waiting.size).toBe(15);
  for (let index = 1; index < 40; index++) await answer(`${index}.txt`, {});
  expect(await failed).toEqual(['0.txt']);
});

it('asks again for what the network broke, for as long as somebody wants it, but not for ever', async () => {
  let isOffline = true;
  const asked: string[] = [];
  const send = async ({ url }: { url: string }) => {
    asked.push(url);
    if (isOffline) throw new HttpFailure('network');
    return { status: url === 'gone.png' ? 404 : 200, body: png(10) };
  };
  engine = startHeadless({ http: { send } });
  const [shown, closed, lasting] = [0, 1, 2].map(() => engine.show(node()).addComponent(Sprite));
  const load = shown?.load('shown.png');
  void closed?.load('closed.png');
  // Loaded without `isWanted`, so the first network failure is final.
  await expect(assets.loadRemote('map.txt', TextAsset)).rejects.toThrow(HttpFailure);
  closed?.node.destroy();
  // Tries fall at 0, 1, 3 and 7 seconds, all offline; the next, at 11, succeeds.
  await engine.advance(8);
  isOffline = false;
  await engine.advance(4);
  expect(await load).toBe(true);
  expect(asked.filter((url) => url !== 'shown.png')).toEqual(['closed.png', 'map.txt']);

  asked.length = 0;
  // A 404 is an answer, so it is not asked for again.
  expect(await lasting?.load('gone.png')).toBe(false);
  isOffline = true;
  const lost = lasting?.load('lost.png');
  // Pauses of 1, 2 and then 4 seconds put the tries at 0, 1, 3, 7, 11 and so on up to 31, the
  // first past the 30 second limit: ten in all.
  await engine.advance(40);
  expect(await lost).toBe(false);
  expect(asked).toEqual(['gone.png', ...Array.from({ length: 10 }, () => 'lost.png')]);
});

it('joins a module with its files, reports progress, and tries a failed bundle again', async () => {
  const definition = defineBundle({ 'views/Card': prefab(() => node()) }, { hasFiles: true });
  assets.registerBundle('mixed', async () => ({ default: definition }));
  // Attached before the answer arrives, so that the rejection already has a handler.
  const failure = expect(assets.loadBundle('mixed')).rejects.toThrow('HTTP 500');
  await answer('bundles/mixed/manifest.json', {}, 500);
  await failure;

  const opening = assets.loadBundle('mixed');
  await answer('bundles/mixed/manifest.json', { assets: { a: 'a.json', b: 'b.json' } });
  const bundle = await opening;
  const progress: number[] = [];
  const loading = bundle.loadMany(['a', 'b'], JsonAsset, (finished, total) => progress.push(finished / total));
  // Answered in reverse: the results keep the order of the paths, while progress counts
  // completions.
  await answer('bundles/mixed/b.json', [2]);
  await answer('bundles/mixed/a.json', [1]);
  expect((await loading).map(({ name, json }) => [name, json])).toEqual([
    ['a', [1]],
    ['b', [2]],
  ]);
  expect(progress).toEqual([0.5, 1]);
  expect((await bundle.load('views/Card', Prefab)).create().name).toBe('Card');
  await expect(bundle.load('a', Prefab)).rejects.toThrow('is no Prefab');
});
