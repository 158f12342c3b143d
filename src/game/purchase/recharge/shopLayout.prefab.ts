import { pin } from '@/widgets/kit';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';

export const WIDTH = 702;

/** Between the banner and the tabs. */
export const PAGE_AREA = { left: 0, right: 0, top: 220, bottom: 108 } as const;

/** It begins behind the header's round corners. */
export function shopBanner(): UIView_cdn_res {
  return pin(cdnPicture('', { width: 750, height: 250 }), { top: -36 });
}
