import { director, installPlatform } from '@/engine';
import { createBrowserPlatform } from '@/engine/platform/browser/BrowserPlatform';
import { fetchScript } from '@/engine/platform/browser/scripts';
import { createRenderer } from '@/engine/render/SceneRenderer';
import { boot } from './boot';

const NO_WEBGL = '这个浏览器无法显示游戏画面，请开启硬件加速或更换浏览器。';

async function main(): Promise<void> {
  const browser = createBrowserPlatform();
  installPlatform(browser);
  void browser.http.fetchAhead();
  const nextStages = document.querySelectorAll<HTMLLinkElement>('link[rel=next-stage]');
  for (const { href } of nextStages) fetchScript(href).catch(() => {});
  try {
    director.start(await createRenderer(browser.display, { thrifty: browser.page.query('drawing') !== 'full' }));
  } catch (error) {
    // Without a renderer not even the failure message can be drawn.
    document.body.textContent = NO_WEBGL;
    throw error;
  }
  boot();
}

// Not awaited: the lazy chunks import from this one, and would wait for it for ever.
void main();
