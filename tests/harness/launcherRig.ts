import { BUILT_IN_BUNDLE, ResLoadUtil } from '@/base/ResLoadUtil';
import { resetSingletons } from '@/base/Singleton';
import { registerBundles } from '@/boot';
import { assets, defineBundle, type HttpCall } from '@/engine';
import { startHeadless } from '@/engine/testing';
import { App } from '@/launcher/App';
import { LauncherInitHandler } from '@/launcher/startup/LauncherInitHandler';

const SOUNDS = ['bgm', 'click', 'openview'];

/** The smallest file that the headless platform takes for a picture. */
export function pngOfWidth(width: number): Uint8Array {
  const header = Buffer.alloc(24);
  header.writeUInt32BE(0x89504e47, 0);
  header.writeUInt32BE(width, 16);
  header.writeUInt32BE(1, 20);
  return header;
}

/** The launcher's services on the headless platform, without login, server or built content. */
export async function startFramework() {
  const manifest = { assets: Object.fromEntries(SOUNDS.map((name) => [`sounds/${name}`, `${name}.wav`])) };
  /** What can be downloaded, by the end of its address. */
  const files = new Map<string, string | Uint8Array>([
    ['resources/manifest.json', JSON.stringify(manifest)],
    ['.wav', 'sound'],
  ]);
  const send = async ({ url }: HttpCall) => {
    const body = [...files].find(([ending]) => url.endsWith(ending))?.[1];
    return { status: body ? 200 : 404, body: Buffer.from(body ?? '') };
  };

  for (const name of [BUILT_IN_BUNDLE, ...assets.moduleBundles]) ResLoadUtil.removeBundle(name);
  const engine = startHeadless({ http: { send } });
  resetSingletons();
  App.Init();
  registerBundles();
  await assets.loadBundle('cb_launchercode');
  await new LauncherInitHandler(engine.scene).setUpFramework();
  await engine.platform.settle();

  return {
    engine,
    files,
    /** Stands in for a bundle of code. */
    addBundle(name: string, entries: Parameters<typeof defineBundle>[0]): void {
      assets.registerBundle(name, async () => ({ default: defineBundle(entries) }));
    },
  };
}

export type Framework = Awaited<ReturnType<typeof startFramework>>;
