import { Logger } from '@/base/Logger';
import { ConfigUtil } from '@/config/ConfigUtil';
import type { PropCount_Model } from './PropCount_Model';
import { PropUtil } from './PropUtil';

/** Finds a choice pack from which a missing item could be taken. */
export class QuickUseUtil {
  /** The first owned pack that offers the item and how many to open; zeros when there is none. */
  static GetCanQuickUseByPCM(needProp: PropCount_Model): PropCount_Model {
    for (const { pid, pcount } of ConfigUtil.formater?.quickUseMap?.get(needProp.itemId) ?? []) {
      const owned = PropUtil.getItemCount_ByItemId(pid);
      if (owned > 0) return { itemId: pid, count: Math.min(owned, Math.ceil(needProp.count / pcount)) };
    }
    return { itemId: 0, count: 0 };
  }

  /** Only logs: the server has no call for a quick use. */
  static Use(needProp: PropCount_Model, onComplete?: () => void): void {
    Logger.info(needProp, '快捷使用物品');
    onComplete?.();
  }
}
