// The game as it ships, with a handle for tests and screenshots to look inside.
import '@/main';
import { Probe } from '@tests/harness/Probe';
import type { GameModules } from '@/core/modules/createModules';
import { assets, director } from '@/engine';
import { Change } from '@/engine/scene/changes';
import { ZqCore } from '@/launcher/ZqCore';

// Filling pixels in software takes several cores, so a test may leave that out until it wants to look.
let painting = true;
const { clear, drawElements } = WebGL2RenderingContext.prototype;
WebGL2RenderingContext.prototype.clear = function (mask) {
  if (painting) clear.call(this, mask);
};
WebGL2RenderingContext.prototype.drawElements = function (...args) {
  if (painting) drawElements.apply(this, args);
};

globalThis.game = {
  async setPainting(on) {
    painting = on;
    director.root.markChanged(Change.Opacity);
    if (on) await new Promise<void>((resolve) => director.afterDraw.once(resolve));
  },
  probe: new Probe(),
  loadScreenBench: async () => (await import('./screenBench')).screenBench,
  get modules() {
    return ZqCore.GameLogic?.ModuleManager as GameModules;
  },
  get isPlaying() {
    return Boolean(ZqCore.GameLogic) && ZqCore.isGameRunning;
  },
  get isIdle() {
    return assets.downloadCount === 0;
  },
};
