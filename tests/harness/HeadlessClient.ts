import { vi } from 'vitest';
import type { Clock } from '@/engine';
import type { HeadlessOptions } from '@/engine/testing';
import { InProcessNetwork } from './InProcessNetwork';
import type { TestWorld, WorldClient } from './TestWorld';

export type ClientOptions = Pick<HeadlessOptions, 'storage' | 'host' | 'query' | 'height' | 'seed'> & {
  /** Makes it a developer build; a new stand-in then serves the tools too. */
  readonly tools?: 'on' | 'withLogin';
};

export type HeadlessClient = Awaited<ReturnType<typeof bootClient>>;

/** Opens the page: the real client in a fresh copy of its modules, with all its singletons new. */
export async function bootClient(world: TestWorld, options: ClientOptions) {
  // Must finish before the reset: an older client that imported code afterwards would get the new
  // client's modules, with singletons that are not its own.
  for (const other of world.clients) await other.secureCode();
  vi.resetModules();
  vi.stubEnv('VITE_MODULE_GM', String(options.tools !== undefined));
  vi.stubEnv('VITE_GM_LOGIN', String(options.tools === 'withLogin'));
  const engine = await import('@/engine');
  const { HeadlessPlatform } = await import('@/engine/testing');
  const network = new InProcessNetwork(world, engine.HttpFailure);
  // What the game itself asked for. A module that was only secured is absent here, so its first
  // real request still goes through `download` and can meet a mishap.
  const imported = new Map<unknown, Promise<unknown>>();
  /** Remembered, because a second `import()` would come from the newest client's copy of the modules. */
  const secured = new Map<unknown, Promise<unknown>>();
  let isSecuring = false;
  let closed = false;

  const platform = new HeadlessPlatform({ ...options, clock: world.clock, http: network, sockets: network });
  const pageClock: Clock = {
    now: () => world.clock.now(),
    elapsed: () => world.clock.elapsed(),
    setTimeout: (callback, delayMs) => world.clock.setTimeout(() => closed || callback(), delayMs),
    clearTimeout: (id) => world.clock.clearTimeout(id),
    onFrame: (callback) => {
      const stop = world.clock.onFrame((now, resumed) => (closed ? stop() : callback(now, resumed)));
      return stop;
    },
  };
  const secure = <T>(load: () => Promise<T>): Promise<T> => {
    const module = (secured.get(load) as Promise<T> | undefined) ?? platform.importModule(load);
    secured.set(load, module);
    module.catch(() => secured.delete(load));
    return module;
  };
  const download = async <T>(load: () => Promise<T>): Promise<T> => {
    const mishap = world.codeFaults.take('code');
    // The delay runs on the page's clock, so it passes only as the test steps time, and never ends
    // once the page is closed.
    if (mishap?.kind === 'delay') await new Promise<void>((resolve) => pageClock.setTimeout(resolve, mishap.ms));
    else if (mishap) throw new engine.HttpFailure('network');
    return secure(load);
  };
  engine.installPlatform({
    ...platform,
    clock: pageClock,
    importModule<T>(load: () => Promise<T>): Promise<T> {
      if (isSecuring) return secure(load);
      const module = (imported.get(load) as Promise<T> | undefined) ?? download(load);
      imported.set(load, module);
      // A failed load is forgotten, so that asking again tries anew; the caller still gets the
      // rejection.
      module.catch(() => imported.delete(load));
      return module;
    },
  });

  const { boot } = await import('@/boot');
  const { Probe } = await import('./Probe');
  const { ZqCore } = await import('@/launcher/ZqCore');
  engine.director.start();
  boot();
  const member: WorldClient = {
    settle: () => platform.settle(),
    async secureCode() {
      isSecuring = true;
      const bundles = engine.assets.moduleBundles.map((name) => engine.assets.importBundle(name));
      // Lowered before the wait, so that what the game imports meanwhile still counts as a
      // download.
      isSecuring = false;
      await Promise.all(bundles);
    },
  };
  world.clients.add(member);

  return {
    engine,
    platform,
    ZqCore,
    probe: new Probe(),
    close(): void {
      closed = true;
      network.shutDown();
      world.clients.delete(member);
    },
  };
}
