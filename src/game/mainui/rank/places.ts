import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';

/** The first so many places get a medal and a figure. */
export const MEDAL_PLACES = 3;
export const NOT_RANKED_TEXT = '未上榜';

export function hasMedal(place: number): boolean {
  return place >= 1 && place <= MEDAL_PLACES;
}

/** Shows the medal of a place, or hides the picture when the place has none. */
export function showMedal(picture: UIView_cdn_res, place: number): void {
  picture.node.active = hasMedal(place);
  if (hasMedal(place)) void picture.SetResURL(`rankingview/phb_icon_${place}`);
}
