import { NetConfig } from '@/net/NetConfig';
import { CdnSprite } from './CdnSprite';

/** A background, banner or picture of a screen, from the CDN folder "uiview_res". */
export class UIView_cdn_res extends CdnSprite {
  get uiview_res_url(): string {
    return this.path;
  }

  SetGray(gray: boolean): void {
    this.sprite.grayscale = gray;
  }

  protected urlOf(path: string, extension: string): string {
    return NetConfig.uiview_res_full(path, extension);
  }
}
