/*
 * Describes the display tables that sell flowers and sends their server calls. A
 * `Map_FlowerTableData` holds only its id and its config row; ownership and sale state are read
 * through the `FlowerSell` module on every access, so a reply stored there shows up without
 * touching this object. `Request` keeps no results either: each method passes the server's answer
 * to the caller's `complete`, and storing it is left to that caller.
 */
import type { CJ_flower_table_unlock_config } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { firstAmount, type ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import { UnlockType } from '@/core/unlock/UnlockType';
import type { ReplyBase } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { type IsStillWanted, NetRequestBase, type OnReply, type Subject } from '@/net/NetRequestBase';
import type { FlowerSellData, TableReply } from './shopApi';

export enum FlowerSellState {
  /** No batch is on the table. */
  None = 0,
  Selling = 1,
  /** Sold out; the takings wait to be collected. */
  SellDone = 2,
}

/** The `SellState` of a table that the player has not bought. */
export const NOT_OWNED = -1;

/**
 * Asked anew on each call, so a feature that opens during play is noticed by both `IsUnlock` and
 * `unlockTip`.
 */
const isFeatureOpen = () => GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.Flower_SellTable_1006);

/** One place for a display table. It copies nothing: every answer is worked out when it is asked for. */
export class Map_FlowerTableData {
  private readonly unLockCfg: CJ_flower_table_unlock_config | undefined;

  constructor(readonly sellID: number) {
    // The row is looked up once. An id without a row leaves it undefined for the life of the
    // object, and such a table stays locked.
    this.unLockCfg = CJTable.Instance.Config_flower_table_unlock_config_map.get(sellID);
  }

  get UnLockCfg(): CJ_flower_table_unlock_config | undefined {
    return this.unLockCfg;
  }

  /** Only a condition on the player's level can open a table. */
  get IsUnlock(): boolean {
    // Reads the first unlock entry as type and level. A missing row or entry leaves the type
    // undefined, and a missing level becomes Infinity, so incomplete config keeps the table
    // closed. With a level of 12, a player at 11 is refused and one at 12 passes.
    const [type, level = Infinity] = this.unLockCfg?.unlock[0]?.ints() ?? [];
    return isFeatureOpen() && type === UnlockType.Level && GameLogic.Modules.User.userInfo.level >= level;
  }

  /** A text key. */
  get unlockTip(): string {
    // While the whole feature is closed its own hint is given, since the table's condition would
    // not be enough to open it.
    if (isFeatureOpen()) return this.unLockCfg?.unlock_tip ?? '';
    return GameLogic.Modules.Unlock.getUnlockConfig(Function_ID.Flower_SellTable_1006)?.no_say ?? '';
  }

  get IsHave(): boolean {
    return this.SellData !== undefined;
  }

  /** The table's price. */
  get PropModel(): ItemAmount | undefined {
    return firstAmount(this.unLockCfg?.buy_price);
  }

  get SellData(): FlowerSellData | undefined {
    return GameLogic.Modules.FlowerSell.GetFlowerSellData(this.sellID);
  }

  get SellState(): FlowerSellState | typeof NOT_OWNED {
    const { SellData } = this;
    // The record is checked first because `State` needs one. Callers must expect -1 here besides
    // the enum's values.
    return SellData ? GameLogic.Modules.FlowerSell.State(SellData) : NOT_OWNED;
  }
}

export type OnTableReply = (reply: ReplyBase & TableReply) => void;

/** The calls of the display tables. */
export class Request extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    {
      inTurn: [
        NetApi.FlowerSell_UnLock,
        NetApi.FlowerSell_OnSell,
        NetApi.FlowerSell_OneOnSell,
        NetApi.FlowerSell_OffSell,
        NetApi.FlowerSell_Speed,
        NetApi.FlowerSell_GetReward,
      ],
    },
  ];

  SendRequestFlowerSellLock(position: number, complete: OnTableReply): void {
    this.sendRequest(NetApi.FlowerSell_UnLock, [position], complete);
  }

  SendRequestFlowerSellOnSell(
    position: number,
    flowerArtId: number,
    count: number,
    complete: OnTableReply,
    isStillWanted: () => boolean,
  ): void {
    const args: [number, number, number] = [position, flowerArtId, count];
    // `isStillWanted` is the last optional argument, so the two before it have to be filled in.
    this.sendRequest(NetApi.FlowerSell_OnSell, args, complete, undefined, false, isStillWanted);
  }

  /**
   * Unlike the other calls this one names no position, and its reply has a type of its own.
   */
  SendRequestFlowerSellOneKeyOnSell(
    flowerArtId: number,
    count: number,
    complete: OnReply<'ikebana.oneKeyOnSell'>,
    isStillWanted: IsStillWanted,
  ): void {
    this.sendRequest(NetApi.FlowerSell_OneOnSell, [flowerArtId, count], complete, undefined, false, isStillWanted);
  }

  SendRequestFlowerSellOffSell(position: number, complete: OnTableReply): void {
    this.sendRequest(NetApi.FlowerSell_OffSell, [position], complete);
  }

  SendRequestFlowerSellSpeed(position: number, complete: OnTableReply): void {
    this.sendRequest(NetApi.FlowerSell_Speed, [position], complete);
  }

  SendRequestFlowerSellGetReward(position: number, complete: OnTableReply): void {
    this.sendRequest(NetApi.FlowerSell_GetReward, [position], complete);
  }
}
