/*
 * Decides whether a decoration badge is lit. Each badge lists the kinds it watches, and one lit
 * kind is enough. Kinds that cover whole types search the look table for an owned, unseen
 * decoration, while the item kind tests a single id. Changing the owner flag or the item checks
 * the badge again at once.
 */
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { PropUtil } from '@/game/items/PropUtil';
import { DecorationType } from '../ProfileType';

/** What a decoration badge watches. */
export enum DecorationBadge {
  Heads = 1,
  HeadFrames = 2,
  Titles = 3,
  /** The item given to `SetItemID`. */
  Item = 4,
  /** Heads, frames and titles together, while `IsMe` is on. */
  Mine = 5,
}

export interface UserInfo_RedPointParts extends RedPointParts {
  readonly typeList: readonly DecorationBadge[];
}

/** Lit while the player owns a decoration that they have not looked at. */
export class UserInfo_RedPoint extends RedPointBase<UserInfo_RedPointParts> {
  private isMe = true;
  private itemID: number | undefined;

  set IsMe(value: boolean) {
    this.isMe = value;
    this.check();
  }

  SetItemID(itemId: number): void {
    this.itemID = itemId;
    this.check();
  }

  override checkRedPointState(): boolean {
    return this.parts.typeList.some((badge) => this.isLit(badge));
  }

  private isLit(badge: DecorationBadge): boolean {
    switch (badge) {
      case DecorationBadge.Heads:
        return hasNew(DecorationType.Head);
      case DecorationBadge.HeadFrames:
        return hasNew(DecorationType.HeadFrame);
      case DecorationBadge.Titles:
        return hasNew(DecorationType.Title);
      case DecorationBadge.Item:
        // Stays dark until SetItemID has named an item.
        return this.itemID !== undefined && isNew(this.itemID);
      case DecorationBadge.Mine:
        // Turned off by IsMe for other players, since the check reads the signed-in player's own
        // items.
        return this.isMe && [DecorationType.Head, DecorationType.HeadFrame, DecorationType.Title].some(hasNew);
    }
  }
}

function hasNew(type: DecorationType): boolean {
  return CJTable.Instance.Config_user_look_map.values().some((look) => look.type === type && isNew(look.id));
}

function isNew(itemId: number): boolean {
  const { UserInfo_Head_ID, UserInfo_HeadFrame, UserInfo_BG } = GameLogic.Modules.Global;
  // These three ids from the global settings never count as new, even when owned.
  if ([UserInfo_Head_ID, UserInfo_HeadFrame, UserInfo_BG].includes(itemId)) return false;
  // Both must hold: an item with a count of 0 stays unlit even if it was never looked at.
  return PropUtil.getItemCount_ByItemId(itemId) > 0 && RedPointUtil.isNew(RedPointUtil.GetNewItemKey(itemId));
}
