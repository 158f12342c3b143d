import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { CJTable } from '@/config/CJTable';
import { formatObjectProperty } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import type { RewardRow } from '@/game/items/RewardRow';

/** What the first share of something pays. Every screen with a share button has one beside it. */
export class SharePanel extends Component<{ readonly RewardList: RewardRow }> {
  private shareId = 0;

  override onLoad(): void {
    listen(this, EventID.CAUGHT_UP, () => this.initSharePanelItems(this.shareId));
  }

  /** Shows the reward, unless it was paid before or there is none to look up. */
  initSharePanelItems(shareId: number): void {
    this.shareId = shareId;
    this.node.active = false;
    if (!shareId || GameLogic.Modules.Flowers.isShared(shareId)) return;
    const row = CJTable.Instance.Config_share_map.get(shareId);
    if (!row) {
      Logger.Error(`shareCfg not found shareId:${shareId}`);
      return;
    }
    this.node.active = true;
    this.parts.RewardList.show(formatObjectProperty(row.share_reward));
  }

  /** Hides the panel once the share is over, unless it has moved on to something else by then. */
  async share(shareId = this.shareId): Promise<void> {
    try {
      await GameLogic.Modules.Share.Share(shareId);
    } catch (failure) {
      Logger.info(failure, 'The host app did not share');
      return;
    }
    if (this.isValid && shareId === this.shareId) this.node.active = false;
  }
}
