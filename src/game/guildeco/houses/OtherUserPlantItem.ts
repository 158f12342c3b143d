/*
 * Shows a member's rewards at once and the profile when it has been loaded. The row keeps the
 * planter object it was given and reads it again at each update event, so it sees only what has
 * been written into that same object.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { Component, type Node, type VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import type { OtherPlantData } from '../GuildPlant';

export interface OtherUserPlantItemParts {
  readonly userInfo: UserInfo_item;
  readonly meNode: Node;
  /** The president's tag. */
  readonly myGuildNode: Node;
  readonly reward: VirtualList<Prop_TotalItem>;
}

/** A member who has planted in a house, and what they will get. */
export class OtherUserPlantItem extends Component<OtherUserPlantItemParts> {
  private userPlantData: OtherPlantData | undefined;

  override onLoad(): void {
    listen(this, EventID.GUILD_PLANTHOUSE_PLANT_USERINFO_UPDATE, this.showMember);
  }

  InitOtherUser(planter: OtherPlantData): void {
    const { flowerReward, extraReward } = planter.plantReward;
    const entries = [flowerReward, extraReward].flatMap((reward) => reward.split(';'));
    // Splitting "a;b" and "" gives "a", "b" and "". The empty entry, like any that yields no item,
    // becomes an empty array and drops out in the flattening.
    const itemList = entries.flatMap((entry) => (entry && PropUtil.GetPropCount_ByString(entry)) || []);
    this.userPlantData = planter;
    this.parts.reward.show(itemList, (cell, item) => cell.SetPropCount_model(item));
    this.showMember();
  }

  private showMember(): void {
    // The event can reach a cell that has not been given a member yet.
    if (!this.userPlantData) return;
    const { userInfo, meNode, myGuildNode } = this.parts;
    const { userData, loadUserData, Me, isMyGuild } = this.userPlantData;
    userInfo.node.active = loadUserData;
    meNode.active = loadUserData && Me;
    // On the player's own row the own tag wins, even for the president.
    myGuildNode.active = loadUserData && isMyGuild && !Me;
    if (userData) userInfo.SetData(userData);
  }
}
