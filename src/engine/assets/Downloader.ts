/*
 * Passes each request through a shared pool of slots, then builds the asset after the slot is
 * given back, so decoding does not hold up other downloads. Nothing is cached or joined here: two
 * loads of one URL send two requests.
 */
import { platform } from '../platform/Platform';
import { type Asset, AudioClip, JsonAsset, TextAsset, Texture } from './Asset';

export const MOST_DOWNLOADS = 15;
const DOWNLOAD_TIMEOUT_MS = 30_000;
const HTTP_OK = 200;

/** Fetches files, a limited number at a time, and turns them into assets by their extension. */
export class Downloader {
  private active = 0;
  private readonly waiting: (() => void)[] = [];

  async load(url: string, name: string): Promise<Asset> {
    const bytes = await this.fetch(url);
    switch (extensionOf(url)) {
      case 'png':
      case 'jpg':
      case 'jpeg':
      case 'webp':
        return new Texture(await platform().images.decode(bytes), name);
      case 'json':
        return new JsonAsset(JSON.parse(new TextDecoder().decode(bytes)), name);
      case 'wav':
      case 'mp3':
      case 'ogg':
        return new AudioClip(bytes, name);
      default:
        return new TextAsset(new TextDecoder().decode(bytes), name);
    }
  }

  private async fetch(url: string): Promise<Uint8Array> {
    // A waiter does not raise `active`, because it inherits a slot that is still counted.
    if (this.active < MOST_DOWNLOADS) this.active++;
    else await new Promise<void>((resolve) => this.waiting.push(resolve));
    try {
      const response = await platform().http.send({ method: 'GET', url, timeoutMs: DOWNLOAD_TIMEOUT_MS });
      // A plain error rather than an `HttpFailure`, so `patiently` does not retry it.
      if (response.status !== HTTP_OK) throw new Error(`HTTP ${response.status} for ${url}`);
      return response.body;
    } finally {
      // The slot goes straight to the next in line.
      const next = this.waiting.shift();
      if (next) next();
      else this.active--;
    }
  }
}

function extensionOf(url: string): string {
  // The query goes first, as it may contain dots: `a/New.PNG?v=1.2` gives `png`.
  const path = url.replace(/[?#].*$/, '');
  return path.slice(path.lastIndexOf('.') + 1).toLowerCase();
}
