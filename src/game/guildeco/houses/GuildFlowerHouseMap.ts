import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import { showEach } from '@/widgets/showEach';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import type { FlowerHouseData } from '../GuildPlant';
import type { FlowerHouseItem } from './FlowerHouseItem';

export interface GuildFlowerHouseMapParts {
  readonly bg: UIView_cdn_res;
  /** One for each place of a full page. */
  readonly houseList: readonly FlowerHouseItem[];
}

/** One page of the garden. */
export class GuildFlowerHouseMap extends Component<GuildFlowerHouseMapParts> {
  /** The manager's own list of this page. */
  private houseMap: FlowerHouseData[] = [];

  override onLoad(): void {
    listen(this, EventID.GUILD_SINGLEPLANTHOUSE_UPDATE, this.onHouseChanged);
  }

  /** `page` counts from 1. The houses come with their ground, or when that has failed to load. */
  async InitPlant(page: number, houses: FlowerHouseData[]): Promise<void> {
    // Taken at once, so that a slow picture cannot bring back a page that the cell has shown before.
    this.houseMap = houses;
    await this.parts.bg.SetResURL(page % 2 === 0 ? 'guildview/ghzz_bg02' : 'guildview/ghzz_bg01');
    if (this.isValid) showEach(this.parts.houseList, this.houseMap, (cell, house) => cell.InitHouse(house));
  }

  private onHouseChanged({ Params1: house }: EventPayload<EventID.GUILD_SINGLEPLANTHOUSE_UPDATE>): void {
    const index = this.houseMap.findIndex(({ id }) => id === house.id);
    if (index < 0) return;
    this.houseMap[index] = house;
    this.parts.houseList[index]?.InitHouse(house);
    GameLogic.Modules.Guild.CheckGuildRedPointState();
  }
}
