import { Component, type Node } from '@/engine';
import type { VisitFriend } from '@/game/characters/home/VisitInfo';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import { showCard } from '../playerRows';

export interface VisitFriendItemParts {
  readonly item: UserInfo_item;
  /** Shown while the friend has a flower to steal. */
  readonly steal: Node;
  readonly hostMark: Node;
}

/** One friend in the strip of the visiting overlay. */
export class VisitFriendItem extends Component<VisitFriendItemParts> {
  InitFriend(friend: VisitFriend): void {
    this.parts.steal.active = friend.steal === 1;
    showCard(this.parts.item, friend);
  }

  setSelected(isHost: boolean): void {
    this.parts.hostMark.active = isHost;
  }
}
