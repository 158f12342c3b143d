import type { CJ_item_drop_config } from '@/config/CJ_ConfigFile';
import { ConfigUtil } from '@/config/ConfigUtil';

/** What packs and draws can yield. */
export class ItemDropUtil {
  static GetDropCfg(dropId: number | string): CJ_item_drop_config | null {
    return ConfigUtil.getDropConfigById(dropId);
  }
}
