import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_flowers } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { formatObjectProperty } from '@/config/ConfigObjectParam';
import { firstAmount, type ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import { ActionID } from '@/game/guide/ActionID';
import { PropUtil } from '@/game/items/PropUtil';
import { ZqCore } from '@/launcher/ZqCore';
import { CultivateRequest } from './CultivateRequest';
import type { CultivateStateData } from './farmApi';

export enum CultivateState {
  NoCultivate = 0,
  IsCultivating = 1,
  CultivateDone = 2,
  /** The harvest's result is on show; the slot itself is never in this state. */
  GetFlower = 3,
}

/** What a material costs in the exchange shop. */
export interface MaterialPrice {
  readonly currencyID: number;
  readonly shopItemID: number;
  readonly needCount: number;
  readonly havaCount: number;
  /** For one piece. */
  readonly price: number;
}

/** Rows of `globalconfig`: a choose-gift box, and the materials that it can supply. */
const GIFT_ROWS = ['flower_cultivation_item1', 'flower_cultivation_item2', 'flower_cultivation_item3'];

export function materialsOf(flower: CJ_flowers): ItemAmount[] {
  return PropUtil.GetPropCount_ByConfigObjectParamArr(flower.cultivate_items_cost);
}

export function isLacking({ itemId, count }: ItemAmount): boolean {
  return !GameLogic.Modules.Bag.checkIsEnough(itemId, count);
}

/** The flower house's one slot, in which a card becomes a flower that can be planted. Callbacks run on success. */
export class CultivateManager extends ModuleManagerBase {
  private readonly request = new CultivateRequest();
  private slot: CultivateStateData | undefined;
  private lastState = CultivateState.NoCultivate;
  private isEnterGame = false;

  static get Instance(): CultivateManager {
    return CultivateManager.GetInstance();
  }

  /** Unknown until the flower house has been opened in this run. */
  get CultivateStateData(): Readonly<CultivateStateData> | undefined {
    return this.slot;
  }

  get State(): CultivateState {
    if (!this.slot || this.slot.flowerId <= 0) return CultivateState.NoCultivate;
    return ZqCore.now > this.slot.harvestTime ? CultivateState.CultivateDone : CultivateState.IsCultivating;
  }

  /** The card that a jump to the flower house asked for, or 0. */
  get JumpParams(): number {
    return GameLogic.Modules.Jumpto.GetQuickViewParams(ActionID.Open_FlowerCultivateView)?.Params1 ?? 0;
  }

  override __OnEnterGame__(): void {
    this.isEnterGame = true;
    EventMgr.on(EventID.RENEW_ANSWERS, this.renewSlot, this);
  }

  override __SecondLoop__(): void {
    const { State } = this;
    if (!this.isEnterGame || State === this.lastState) return;
    this.lastState = State;
    if (State === CultivateState.CultivateDone) RedPointUtil.Check(RedpointID.RD_FlowerHouse);
  }

  private async renewSlot(): Promise<void> {
    if (!this.slot) return;
    await this.req_Init();
    RedPointUtil.Check(RedpointID.RD_FlowerHouse);
  }

  // Requests

  async req_Init(): Promise<void> {
    this.slot = await this.request.req_Init();
  }

  async req_CultivateStart(flowerId: number, complete: () => void, isRookie = false): Promise<void> {
    const reply = await this.request.req_CultivateStart(flowerId, isRookie);
    this.slot = { flowerId: reply.flowerId, harvestTime: reply.harvestTime };
    GameLogic.Modules.Bag.addToBagByStringArr(reply.deltaItems);
    EventMgr.emit(EventID.FLOWERCULTIVATE_TIMESTART);
    complete();
  }

  async req_CultivateGetFlower(complete: (flowerId: number) => void): Promise<void> {
    const { flowerUnlock } = await this.request.req_CultivateGetFlower();
    GameLogic.Modules.Flowers.changeFlowerUnlockData(flowerUnlock);
    EventMgr.emit(EventID.CULTIVATE_HARVEST);
    this.slot = { flowerId: 0, harvestTime: 0 };
    RedPointUtil.Check(RedpointID.RD_FlowerHouse);
    complete(flowerUnlock.flowerId);
  }

  async req_SpeedTime(complete: () => void): Promise<void> {
    const { harvestTime, deltaItems } = await this.request.req_SpeedTime();
    if (this.slot) this.slot.harvestTime = harvestTime;
    GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
    complete();
  }

  // Costs

  /** The first gift box all of whose materials are among these. */
  GetCultivateConsumeGiftID(materialIds: readonly number[]): number | undefined {
    const idsOf = (supplied: string) => formatObjectProperty(supplied).map((id) => id.int(0));
    const fits = (supplied: string) => FlowerUtil.FindCommonElements(materialIds, idsOf(supplied));
    return GIFT_ROWS.map((id) => GameLogic.Modules.Global.getConfig(id)).find((row) => row && fits(row.neirong2))
      ?.neirong1;
  }

  IsCultivateFlowerByCost(flower: CJ_flowers): boolean {
    return !materialsOf(flower).some(isLacking);
  }

  IsCultivateFlowerByCurrency(flower: CJ_flowers): boolean {
    const price = firstAmount(flower.cultivate_currency_cost);
    return !price || !isLacking(price);
  }

  /** The lacking material with the smallest sort key, the later one of a tie; 0 when nothing lacks. */
  IsShowChooseGift(flower: CJ_flowers): number {
    let choice = { itemId: 0, sortby: 0 };
    for (const { itemId } of materialsOf(flower).filter(isLacking)) {
      const sortby = CJTable.Instance.Config_items_map.get(itemId)?.sortby ?? 0;
      if (choice.sortby === 0 || sortby <= choice.sortby) choice = { itemId, sortby };
    }
    return choice.itemId;
  }

  /** Empty, since no material carries a purchase price. */
  CultivateCostByItemData(_flower: CJ_flowers): MaterialPrice[] {
    return [];
  }

  /** The currency's id, ";" and what the lacking materials would cost. */
  CultivateMissingCost(flower: CJ_flowers): string {
    const prices = this.CultivateCostByItemData(flower);
    const currencyId = prices.find(({ currencyID }) => currencyID > 0)?.currencyID ?? 0;
    const total = prices.reduce((sum, each) => sum + Math.max(0, each.needCount - each.havaCount) * each.price, 0);
    return `${currencyId};${total}`;
  }

  CultivateCostByExchangeItemData(flower: CJ_flowers): { shopItemID: number; buyNum: number }[] {
    return this.CultivateCostByItemData(flower).map(({ shopItemID, needCount, havaCount }) => ({
      shopItemID,
      buyNum: needCount - havaCount,
    }));
  }
}
