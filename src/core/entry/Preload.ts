import { Logger } from '@/base/Logger';
import { assets, JsonAsset } from '@/engine';
import { NetConfig } from '@/net/NetConfig';
import { ModuleManagerBase } from '../ModuleManagerBase';

const EXTENSIONS = ['png', 'jpg'] as const;

interface PreloadList {
  readonly view: Readonly<Record<(typeof EXTENSIONS)[number], readonly string[]>>;
}

/** Fetches the large pictures of some views ahead of time. The map entry does not wait for the downloads. */
export class Preload extends ModuleManagerBase {
  override async __start_async_cb_(): Promise<void> {
    try {
      const resources = await assets.loadBundle('resources');
      // The list ships with the client.
      const { view } = (await resources.load('preload_cdn', JsonAsset)).json as PreloadList;
      void assets.preloadRemote(
        EXTENSIONS.flatMap((type) => view[type].map((key) => NetConfig.cdn_dir_key('uiview_res', key, `.${type}`))),
      );
    } catch (error) {
      Logger.Error(error, 'preload_cdn: ');
    }
  }
}
