import { assets, type BundleDefinition, director } from '@/engine';
import startScene from '@/launcher/startup/StartUp.prefab';

const BUNDLE_MODULES = import.meta.glob<{ default: BundleDefinition }>(['./bundles/*.ts', '!./bundles/*.test.ts']);
/**
 * The only way to src/devtools, so that a release holds none of it. `MODULE_GM` is spelt out because the bundler
 * makes chunks of all imports that it cannot see to be dead within this one file.
 */
const TOOL_MODULES =
  import.meta.env.VITE_MODULE_GM === 'true'
    ? import.meta.glob<{ default: BundleDefinition }>('./devtools/bundles/*.ts')
    : {};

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
