import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { localize } from '@/base/localization';
import type { CJ_share } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { PropUtil } from '@/game/items/PropUtil';
import { App } from '@/launcher/App';
import { ShareScene } from '@/net/sdk/SDK_Share';
import { SDKManager } from '@/net/sdk/SDKManager';
import { Share_Request } from './Share_Request';

const SHARE_TITLE = '玩【曜岚小筑】收获真实花束！';
const SECONDS_AFTER_SHARING = 2;

/** Shares a link to the game through the host app, and collects the reward that each share id pays once. */
export class ShareManager extends ModuleManagerBase {
  private readonly shareRequest = new Share_Request();

  override __start_async_cb_(): Promise<void> {
    return this.loadTables('share');
  }

  /** Rejects only when the host app's share fails. In a browser there is nothing to share through, only the reward. */
  async Share(shareId: number): Promise<void> {
    const row = rowOf(shareId);
    if (!row) return;
    const { Flowers } = GameLogic.Modules;
    const wasShared = Flowers.isShared(shareId);
    if (App.IsAndroid) {
      await SDKManager.Instance.share.WxShare(SHARE_TITLE, localize(tlan(row.share_desc)), ShareScene.Conversation);
      await EventMgr.Instance.sleep(SECONDS_AFTER_SHARING);
    }
    if (wasShared) {
      Logger.info(`Share ${shareId} has paid before`);
      return;
    }
    const reply = await this.shareRequest.req_Share(shareId);
    if (!reply) return;
    PropUtil.showSvrReward_open(reply.deltaItems);
    Flowers.insertShareInfo(reply);
  }
}

/** An unknown id borrows the first row. */
function rowOf(shareId: number): CJ_share | undefined {
  const rows = CJTable.Instance.Config_share_map;
  if (!rows.hasKey(shareId)) Logger.Error(`share has no row ${shareId}`);
  return rows.get(shareId) ?? rows.values()[0];
}
