import { assets, type BundleDefinition, director } from '@/engine';
import { MODULE_GM } from '@/launcher/buildDefines';
import startScene from '@/launcher/startup/StartUp.prefab';

const BUNDLE_MODULES = import.meta.glob<{ default: BundleDefinition }>(['./bundles/*.ts', '!./bundles/*.test.ts']);
/** The only way to src/devtools, so that a release holds none of it. */
const TOOL_MODULES = MODULE_GM ? import.meta.glob<{ default: BundleDefinition }>('./devtools/bundles/*.ts') : {};

/** Tells the engine where each bundle of code is; none is fetched before it is asked for. */
export function registerBundles(): void {
  for (const [file, importer] of Object.entries({ ...BUNDLE_MODULES, ...TOOL_MODULES })) {
    assets.registerBundle(file.replace(/^.*\/|\.ts$/g, ''), importer);
  }
}

/** Starts the game, in a browser or headless. The platform must be installed and the director running. */
export function boot(): void {
  registerBundles();
  director.runScene(startScene.create());
}
