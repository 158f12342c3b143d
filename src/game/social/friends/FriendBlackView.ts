/*
 * Shows the blocked players and how many there are. The list is fetched on opening and again at
 * each catch-up event, and `refresh` draws it from the manager's state. Unblocking somebody leads
 * straight to `refresh`, without another fetch.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { FriendBlackItem } from './FriendBlackItem';

export interface FriendBlackViewParts {
  readonly list: VirtualList<FriendBlackItem>;
  readonly nobody: Node;
  readonly cntLab: Label;
}

/** The players whom the player has blocked. */
export class FriendBlackView extends UIViewBase<FriendBlackViewParts, ViewType.FriendBlackView> {
  override OnEnterDone(): void {
    this.load();
    listen(this, EventID.CAUGHT_UP, this.load);
  }

  private load(): void {
    void GameLogic.Modules.friendManager.reqBlackList().then((reply) => reply && this.refresh());
  }

  private refresh(): void {
    // Both ways here pass through a call to the server, and the dialog may have closed in the
    // meantime.
    if (!this.isValid) return;
    const { list, nobody, cntLab } = this.parts;
    const { blackDataArr, blackCnt, maxBlackCnt } = GameLogic.Modules.friendManager;
    list.show(blackDataArr, (row, player) => row.setData(player, () => this.refresh()), 'userId');
    nobody.active = blackCnt === 0;
    cntLab.text = tlan('数量：{0}/{1}', blackCnt, maxBlackCnt);
  }
}
