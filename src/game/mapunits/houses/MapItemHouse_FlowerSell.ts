/*
 * Keeps the icon over a display table in step with its sale. Init draws it once and subscribes to
 * three events, each of which draws it again. The path is worked out from the modules' current
 * data on every refresh and nothing is remembered between them, so the events may come in any
 * order.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { MoneyType } from '@/game/items/Money';
import { FlowerSellState } from '@/game/shop/FlowerSell_Model';
import { MapitemHouseBase } from './MapitemHouseBase';

const Icon = {
  Locked: 'mapitem_state/sell_1',
  ForSale: 'mapitem_state/sell_2',
  Empty: 'mapitem_state/sell_3',
  SoldOut: `h5icon/${MoneyType.freeMoney}`,
} as const;

/** A display table, whose icon follows its sale. Visitors see only the arrangement on sale. */
export class MapItemHouse_FlowerSell extends MapitemHouseBase {
  protected Init(): void {
    this.RefreshState();
    listen(this, EventID.MAIN_TASK_CHANGE, this.RefreshState);
    listen(this, EventID.USER_LV_UPDATE, this.RefreshState);
    listen(this, EventID.MAP_SELLTABLE_REFRESH, this.RefreshState);
  }

  private RefreshState(): void {
    this.showIcon(this.iconPath());
  }

  private iconPath(): string | undefined {
    const { FlowerSell, Home } = GameLogic.Modules;
    const { index } = this.mapitem.unitData;
    const sale = FlowerSell.GetFlowerSellData(index);
    const state = FlowerSell.State(sale);
    const arrangement = state === FlowerSellState.Selling ? `flower/flower_art/${sale?.flowerArtId}/99` : undefined;
    // Has to precede the checks below: a visitor gets either the arrangement or undefined, which
    // hides the icon, and never the owner's lock or sale pictures.
    if (!Home.is_InMyHome) return arrangement;
    // A table without data counts as locked too.
    if (!FlowerSell.GetMapFlowerTableData(index)?.IsUnlock) return Icon.Locked;
    if (!sale) return Icon.ForSale;
    return arrangement ?? (state === FlowerSellState.SellDone ? Icon.SoldOut : Icon.Empty);
  }
}
