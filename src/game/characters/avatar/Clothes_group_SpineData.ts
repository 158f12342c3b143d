import { ResLoadUtil, type SkeletonUrls, WHOLE_RUN } from '@/base/ResLoadUtil';
import type { CJ_cloth, CJ_clothes_group } from '@/config/CJ_ConfigFile';
import type { SkeletonData } from '@/engine';
import { NetConfig } from '@/net/NetConfig';

/** Each piece comes in two sizes: big for screens and small for the map. */
export enum UrlType {
  Big = 1,
  Small = 2,
}

/** One drawable layer of a cloth. */
export class Clothes_group_SpineData {
  /** Where its files lie among those of all the clothes. */
  readonly shor_url: string;
  readonly urls: SkeletonUrls;
  /** Absent until loaded, and after a failure. */
  skeletonData: SkeletonData | undefined;

  /** `puttype` is 0 for a body layer, else the attachment point of a trinket. */
  constructor(
    readonly cfg: CJ_clothes_group,
    readonly puttype = 0,
    type = UrlType.Small,
  ) {
    this.shor_url = `${cfg.group_id}/${cfg.res_url}`;
    const file = (extension: string) => NetConfig.rolespine_full(this.shor_url, type, extension);
    this.urls = [file('.atlas'), file('.json'), file('.png'), `${cfg.res_url}.png`];
  }

  /** Rejects when a file is missing or damaged. */
  async start_load(): Promise<void> {
    this.skeletonData = await ResLoadUtil.LoadRemoteSpine_Promise(this.urls, WHOLE_RUN);
  }
}

/** The one layer of a kettle or a plant bag. */
export class Cloth_KettleBag_SpineData extends Clothes_group_SpineData {
  constructor(
    readonly cj_clothConfig: CJ_cloth,
    piece: CJ_clothes_group,
    type = UrlType.Small,
  ) {
    super(piece, cj_clothConfig.put_type, type);
  }
}
