import { node, type Size, Sprite, type SpriteOptions } from '@/engine';
import type { LoadImgType } from './CdnSprite';
import { UIView_cdn_res } from './UIView_cdn_res';

/** A picture of the CDN folder "uiview_res"; pass "" when the screen sets the path. A number is a square's side. */
export function cdnPicture(
  path: string,
  size?: number | Size,
  { imgType, ...look }: Omit<SpriteOptions, 'picture'> & { readonly imgType?: LoadImgType } = {},
): UIView_cdn_res {
  const area = typeof size === 'number' ? { width: size, height: size } : size;
  return node({ width: area?.width, height: area?.height })
    .with(Sprite, look)
    .addComponent(UIView_cdn_res, { path, imgType });
}
