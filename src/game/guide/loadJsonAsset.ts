import { completed } from '@/base/Completion';
import { Logger } from '@/base/Logger';
import type { JsonAsset } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';

/** A guide or story file, which stays loaded for the run. A failure is logged and gives nothing. */
export async function loadJsonAsset<T>(bundle: string, name: string): Promise<T | undefined> {
  try {
    const asset = await completed<JsonAsset>((done) => ZqCore.globalLoader.loadJson(`${bundle}#${name}`, done));
    // The content build writes these files from the same types.
    return asset.json as T;
  } catch (error) {
    Logger.Error(error, `${bundle}#${name}`);
    return undefined;
  }
}
