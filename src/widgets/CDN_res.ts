import { NetConfig } from '@/net/NetConfig';
import { CdnSprite } from './CdnSprite';

/** A picture by its path below the CDN's root folder. */
export class CDN_res extends CdnSprite {
  get cdn_res_url(): string {
    return this.path;
  }

  protected urlOf(path: string, extension: string): string {
    return NetConfig.cdn_full(path, extension);
  }
}
