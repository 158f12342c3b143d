import { NetConfig } from '@/net/NetConfig';

/** Addresses in the CDN's map folder. */
export const MapInfo = {
  /** For the background and the house, whose paths carry their extension. */
  getMapRes(url: string, extension = ''): string {
    return NetConfig.mapres_full(url, extension);
  },

  /** For the pictures of units. */
  getPutRes(url: string, extension = '.png'): string {
    return MapInfo.getMapRes(url, extension);
  },
};
