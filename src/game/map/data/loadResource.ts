import { completed } from '@/base/Completion';
import type { JsonAsset } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';

/** The content of a JSON file of the built-in resources. */
export async function loadResource<Content>(name: string): Promise<Content> {
  const asset = await completed<JsonAsset>((done) => ZqCore.globalLoader.loadJson(name, done));
  // These files ship with the client.
  return asset.json as Content;
}
