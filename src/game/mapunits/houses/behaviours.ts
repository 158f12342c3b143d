/*
 * Gives each working kind of unit its behaviour, and finds the behaviour by kind. The base class
 * runs Init from start, and there a class sets its icon, adds a red dot where it has one, or
 * subscribes to events. The table at the end ties the kinds to the classes, so a new kind needs
 * both a class and an entry.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { RedpointID } from '@/core/redpoint/RedpointID';
import type { ComponentFactory } from '@/engine';
import { HouseKind } from '@/game/map/data/houseKinds';
import { MapItemHouse_FlowerSell } from './MapItemHouse_FlowerSell';
import { type HouseParts, MapitemHouseBase } from './MapitemHouseBase';
import {
  MapItemHouse_FlowerOrderRedPoint,
  MapItemHouse_flowerRedPoint,
  MapItemHouse_PveRedpoint,
} from './unitRedPoints';

const LIKE_REWARD_WAITS = 1;

/** The table on which arrangements are made. */
export class MapItemHouse_FlowerTable extends MapitemHouseBase {
  protected Init(): void {
    this.showIcon('mapitem_state/zjm_bt_hyt');
  }
}

/** The board of flower orders. */
export class MapItemHouse_FlowerOrder extends MapitemHouseBase {
  protected Init(): void {
    this.node.addChild(GameLogic.Modules.Entity.mapOriHolder.mapitem_flowerorder_node());
    // Must come before addRedDot, here and in the classes below. The first showIcon creates the
    // icon that the dot hangs on; the other way round, the dot would be left without a parent and
    // no error would tell.
    this.showIcon('mapitem_state/flowerOrder');
    this.addRedDot(MapItemHouse_FlowerOrderRedPoint, RedpointID.RD_FlowerOrderProgress);
  }
}

/** The greenhouse, where new flowers are cultivated. */
export class MapItemHouse_flower extends MapitemHouseBase {
  protected Init(): void {
    this.showIcon('mapitem_state/1');
    this.addRedDot(MapItemHouse_flowerRedPoint, RedpointID.RD_FlowerHouse);
  }
}

/** The gift that visitors' likes have earned. Only the owner sees it, and only until it is claimed. */
export class MapItemHouse_GoodLike extends MapitemHouseBase {
  protected Init(): void {
    // Sets the state once at the start, as the event reports only later changes.
    this.refresh();
    listen(this, EventID.MAP_ITEMSTATE_UPDATE, this.refresh);
  }

  private refresh(): void {
    const { Home } = GameLogic.Modules;
    // Switches the unit's whole node, not an icon over it; this class never calls showIcon and so
    // has none.
    this.node.active = Home.is_InMyHome && Home.VisitLikeState === LIKE_REWARD_WAITS;
  }
}

/** The cart that sets out on the tour. */
export class MapItemHouse_PVE extends MapitemHouseBase {
  protected Init(): void {
    this.showIcon('mapitem_state/zjm_hcxy_btn2');
    this.addRedDot(MapItemHouse_PveRedpoint, RedpointID.RD_Pve);
  }
}

/** The board of customers' orders. */
export class MapItemHouse_NpcOrder extends MapitemHouseBase {
  protected Init(): void {
    this.showIcon('mapitem_state/zjm_bt_hp');
  }
}

type Behaviour = ComponentFactory<MapitemHouseBase, [HouseParts]>;

/**
 * Built when the module loads, so it has to stand below the classes, which cannot be read before
 * their declarations have run.
 */
const BEHAVIOURS: Readonly<Record<string, Behaviour>> = {
  [HouseKind.SalesTable]: MapItemHouse_FlowerSell,
  [HouseKind.ArrangingTable]: MapItemHouse_FlowerTable,
  [HouseKind.OrderBoard]: MapItemHouse_FlowerOrder,
  [HouseKind.FlowerHouse]: MapItemHouse_flower,
  [HouseKind.LikeReward]: MapItemHouse_GoodLike,
  [HouseKind.PveTour]: MapItemHouse_PVE,
  [HouseKind.NpcOrders]: MapItemHouse_NpcOrder,
};

/**
 * A kind without an entry gives undefined, and the caller must be ready for a unit that has no
 * behaviour.
 */
export function behaviourOf(kind: string): Behaviour | undefined {
  return BEHAVIOURS[kind];
}
