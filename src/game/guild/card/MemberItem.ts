import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';

export interface MemberEntry {
  readonly id: number;
  /** Unset until a cell has fetched it. */
  info?: ShowUserInfo_Data;
}

/** One member on a guild's card. */
export class MemberItem extends Component<{ readonly item: UserInfo_item; readonly tag: Node }> {
  private entry: MemberEntry | undefined;

  async InitUserInfo(entry: MemberEntry, isPresident = false): Promise<void> {
    const { item, tag } = this.parts;
    this.entry = entry;
    tag.active = isPresident;
    // A recycled cell still holds another player.
    item.node.active = false;
    entry.info ??= await GameLogic.Modules.UserInfoCache.asyncGetUserInfo(entry.id);
    if (!entry.info || !this.isValid || this.entry !== entry) return;
    item.node.active = true;
    item.SetData(entry.info);
  }
}
