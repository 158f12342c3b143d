import { Dictionary } from '@/base/Dictionary';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { ZqCore } from '@/launcher/ZqCore';
import type { OnReply } from '@/net/NetRequestBase';
import { FlowerSellState, Map_FlowerTableData, type OnTableReply, Request } from './FlowerSell_Model';
import type { FlowerSellData } from './shopApi';

/** The display tables of the home that is shown, and the sales on the player's own. */
export class FlowerSellManager extends ModuleManagerBase {
  private readonly request = new Request();
  private flowerSellDataMap: FlowerSellData[] = [];
  /** Replies go here wherever the player is by then. At home it is the shown list itself. */
  private ownTables: FlowerSellData[] | undefined;
  private map_FlowerTableData = new Dictionary<number, Map_FlowerTableData>();

  /** The live list, in the order in which the records came. */
  get FlowerSellDataMap(): readonly FlowerSellData[] {
    return this.flowerSellDataMap;
  }

  /** The first empty table. */
  get HasFlowerByDefult(): FlowerSellData | null {
    return this.firstIn(FlowerSellState.None) ?? null;
  }

  get HasFlowerBySell(): boolean {
    return this.firstIn(FlowerSellState.Selling) !== undefined;
  }

  /** Tells the map of a sale that has ended while nobody acted. */
  override __SecondLoop__(): void {
    if (this.firstIn(FlowerSellState.SellDone)) EventMgr.emit(EventID.MAP_SELLTABLE_REFRESH);
  }

  override __CatchUp__({ ikebanaList }: StartUpData): void {
    const held = new Set(this.ownTables?.map((table) => JSON.stringify(table)));
    const news = ikebanaList.filter((table) => !held.has(JSON.stringify(table)));
    if (news.length > 0) this.applySales(news);
  }

  /** For each personal home, before its units are made. */
  InitSellStateData(): void {
    const { is_InMyHome, SellTable } = GameLogic.Modules.Home;
    this.flowerSellDataMap = [...((is_InMyHome && this.ownTables) || SellTable)];
    if (is_InMyHome) this.ownTables = this.flowerSellDataMap;
    this.map_FlowerTableData = new Dictionary();
    for (let position = 1; position <= ZqCore.ProjectInfo.FlowerTableCount; position++) {
      this.map_FlowerTableData.add(position, new Map_FlowerTableData(position));
    }
  }

  /** In its very last second a batch is still selling. */
  State(sale: FlowerSellData | undefined): FlowerSellState {
    if (!sale || sale.flowerArtId <= 0) return FlowerSellState.None;
    return ZqCore.now > sale.refreshTime ? FlowerSellState.SellDone : FlowerSellState.Selling;
  }

  GetFlowerSellData(position: number): FlowerSellData | undefined {
    return this.flowerSellDataMap.find((table) => table.position === position);
  }

  GetMapFlowerTableData(position: number): Map_FlowerTableData | undefined {
    return this.map_FlowerTableData.get(position);
  }

  /** The first table that is for sale. */
  GetUnlockTable(): Map_FlowerTableData | undefined {
    return this.map_FlowerTableData.values().find((table) => table.IsUnlock && !table.IsHave);
  }

  /** Stores a record of one of the player's own tables. */
  SetFlowerSellData(record: FlowerSellData): void {
    this.ownTables ??= [];
    const index = this.ownTables.findIndex(({ position }) => position === record.position);
    if (index < 0) this.ownTables.push(record);
    else this.ownTables[index] = record;
  }

  SendUnLockSellMsg(position: number): void {
    this.request.SendRequestFlowerSellLock(position, ({ ikebanaSellData, deltaItems }) => {
      this.store([ikebanaSellData], deltaItems);
      this.tellHome();
    });
  }

  SendSellOnSellMsg(position: number, flowerArtId: number, count: number, complete: OnTableReply): void {
    const isEmpty = () => this.emptyTables.includes(position);
    this.request.SendRequestFlowerSellOnSell(position, flowerArtId, count, this.takingReply(complete), isEmpty);
  }

  /** The server chooses the tables, and puts up to `count` on each. A batch that goes on sale before meets the wish. */
  SendSellOneKeyOnSell(flowerArtId: number, count: number, complete?: OnReply<'ikebana.oneKeyOnSell'>): void {
    const { length } = this.emptyTables;
    const onReply: OnReply<'ikebana.oneKeyOnSell'> = (reply) => {
      this.applySales(reply.ikebanaSellList, reply.deltaItems);
      complete?.(reply);
    };
    const areEmpty = (isSure: boolean) => isSure && this.emptyTables.length >= length;
    this.request.SendRequestFlowerSellOneKeyOnSell(flowerArtId, count, onReply, areEmpty);
  }

  SendSellOffSellMsg(position: number): void {
    this.request.SendRequestFlowerSellOffSell(position, this.takingReply());
  }

  SendSellSpeedUpMsg(position: number, done?: () => void): void {
    this.request.SendRequestFlowerSellSpeed(
      position,
      this.takingReply(() => done?.()),
    );
  }

  SendSellGetReward(position: number, complete?: OnTableReply): void {
    this.request.SendRequestFlowerSellGetReward(position, this.takingReply(complete));
  }

  private firstIn(state: FlowerSellState): FlowerSellData | undefined {
    return this.flowerSellDataMap.find((table) => this.State(table) === state);
  }

  private get emptyTables(): number[] {
    return (this.ownTables ?? []).filter(({ flowerArtId }) => flowerArtId <= 0).map(({ position }) => position);
  }

  private takingReply(complete?: OnTableReply): OnTableReply {
    return (reply) => {
      this.applySales([reply.ikebanaSellData], reply.deltaItems);
      complete?.(reply);
    };
  }

  private applySales(records: readonly FlowerSellData[], deltaItems?: string[]): void {
    this.store(records, deltaItems);
    EventMgr.emit(EventID.FLOWERSELL_REFRESHSTATE);
    this.tellHome();
  }

  private store(records: readonly FlowerSellData[], deltaItems: string[] | undefined): void {
    for (const record of records) this.SetFlowerSellData(record);
    GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
  }

  private tellHome(): void {
    EventMgr.emit(EventID.MAP_SELLTABLE_REFRESH);
    EventMgr.emit(EventID.HOME_DATA_UPDATE, { Params1: 'SellTable', Params2: this.ownTables ?? [] });
  }
}
