import type { CJ_items } from '@/config/CJ_ConfigFile';
import { ConfigUtil } from '@/config/ConfigUtil';
import type { Sprite } from '@/engine';
import { NetConfig } from '@/net/NetConfig';

export interface DecorationParts {
  /** Takes the size of its picture; its node's scale makes it larger or smaller. */
  readonly icon: Sprite;
}

/** Stands for "leave the scale as it is". */
const KEEP_SCALE = -1;

/**
 * Shows a decoration's picture and gives back its row. The old picture stays until the last one asked for has come,
 * or if there is no row.
 */
export function showDecoration(icon: Sprite, itemId: number, scale = KEEP_SCALE): CJ_items | null {
  if (scale > 0) icon.node.scale = scale;
  const item = itemId > 0 ? ConfigUtil.getConfigByItemId(itemId) : null;
  if (item) void icon.load(NetConfig.user_info_res_full(item.icon_url), { keepOld: true });
  return item;
}
