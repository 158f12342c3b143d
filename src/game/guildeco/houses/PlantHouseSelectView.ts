/*
 * Lets the player move flowers into and out of the slots of a house. Taps change the planting
 * screen's own slot list directly, and an event tells the cells about each change, so neither list
 * is built again. Nothing is sent while choosing: the whole layout goes to the server in one
 * request when the view is released. An empty layout is not sent, and the flowers from before the
 * choice are put back.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { Label, VirtualList } from '@/engine';
import type { FlowerUnlockData } from '@/game/flowers/flowersApi';
import { PropUtil } from '@/game/items/PropUtil';
import { ZqCore } from '@/launcher/ZqCore';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { FlowerHouseData } from '../GuildPlant';
import { NO_FLOWER, type PlantPosData } from '../guildecoApi';
import type { HousePlantPosItem } from './HousePlantPosItem';
import { houseName } from './houseFacts';
import { gradeOfFlower, type PlantFlowerItem } from './PlantFlowerItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.PlantHouseSelectView]: {
      /** The planting screen's own list, which is changed in place. */
      readonly plantPosMap: PlantPosData[];
      readonly flowerHouse: FlowerHouseData;
      /** Has the planting screen show again what really grows there. */
      readonly reload: () => void;
    };
  }
}

export interface PlantHouseSelectParts {
  readonly txtTitle: Label;
  readonly plant: VirtualList<HousePlantPosItem>;
  readonly flowerList: VirtualList<PlantFlowerItem>;
  readonly lvSort: SimpleToggle;
  readonly numSort: SimpleToggle;
  readonly qualitySort: SimpleToggle;
}

/** Fills or empties a slot, and tells the cells of both screens. */
function put(slot: PlantPosData, flowerId: number): void {
  const isFilled = flowerId !== NO_FLOWER;
  // The old flower must be read before the slot is overwritten. Emptying slot 2 that held flower
  // 11 emits 2, 11, false, so the cell of flower 11 can tell that it is free again.
  const moved = isFilled ? flowerId : slot.flowerId;
  slot.flowerId = flowerId;
  EventMgr.emit(EventID.GUILD_PLANTHOUSE_SINGLEPLANTPOS_UPDATE, {
    Params1: slot.pos,
    Params2: moved,
    Params3: isFilled,
  });
}

/** Chooses the flowers for the player's slots. The server hears of it at the close, if the run is still on. */
export class PlantHouseSelectView extends UIViewBase<PlantHouseSelectParts, ViewType.PlantHouseSelectView> {
  private flowerMap: FlowerUnlockData[] = [];
  /** The flower of each slot when the choice began. */
  private planted: readonly number[] = [];

  private get plantPosMap(): PlantPosData[] {
    return this.GetParam().plantPosMap;
  }

  override OnEnterStart(): void {
    const { txtTitle, lvSort, numSort, qualitySort } = this.parts;
    // A copy, because sorting works in place and would otherwise reorder the list that the Flowers
    // module owns.
    this.flowerMap = [...GameLogic.Modules.Flowers.TotalUnlockFlowerDatas];
    // The numbers are copied out, since the slot objects themselves change with each tap.
    this.planted = this.plantPosMap.map(({ flowerId }) => flowerId);
    txtTitle.text = houseName(this.GetParam().flowerHouse);
    this.sortsBy(lvSort, ({ level }) => level);
    this.sortsBy(numSort, ({ flowerId }) => PropUtil.getItemCount_ByItemId(flowerId));
    this.sortsBy(qualitySort, ({ flowerId }) => gradeOfFlower(flowerId));
  }

  override OnEnterDone(): void {
    this.parts.plant.show(this.plantPosMap, (cell, { pos, flowerId }) => {
      cell.InitFLowerPos(pos, flowerId);
      cell.RegisterClickFunction(this.emptySlot, this);
    });
    this.showFlowers();
  }

  override OnRelease(): void {
    const { plantPosMap, flowerHouse, reload } = this.GetParam();
    // A run that has started and passed its end takes no more flowers, so the choice is dropped. A
    // startTime of 0 skips this test.
    if (flowerHouse.startTime > 0 && ZqCore.now >= flowerHouse.endTime) return;
    if (plantPosMap.every(({ flowerId }) => flowerId === NO_FLOWER)) {
      // Going through put, and not setting the slots directly, lets the cells on the planting
      // screen follow the restored flowers.
      for (const [index, slot] of plantPosMap.entries()) put(slot, this.planted[index] ?? NO_FLOWER);
      TipsUtil.ShowFloat(localize(tlan('guild_planting_select_tip')));
      // What was planted before may have been refused meanwhile.
      reload();
      return;
    }
    // Slots 1 and 2 with flowers 11 and 12 become "1#11;2#12". Slots left empty are sent too, with
    // NO_FLOWER as their flower.
    const layout = plantPosMap.map(({ pos, flowerId }) => `${pos}#${flowerId}`).join(';');
    void GameLogic.Modules.Guild.req_flowerHousePlant(flowerHouse.id, layout, reload);
  }

  /** The highest first. */
  private sortsBy(toggle: SimpleToggle, measure: (flower: FlowerUnlockData) => number): void {
    toggle.RegisterToggleFunction((isCheck) => {
      // The tab that loses its check also calls back, and must not sort.
      if (!isCheck) return;
      // Levels 3 and 7 give 7 - 3 = 4, so the 7 comes first. Equal flowers keep the order of the
      // sort before, because the sort is stable.
      this.flowerMap.sort((a, b) => measure(b) - measure(a));
      this.showFlowers();
      this.parts.flowerList.scrollTo(0);
    }, this);
  }

  private showFlowers(): void {
    this.parts.flowerList.show(this.flowerMap, (cell, flower) => {
      // Looked up whenever a cell is shown, so a cell that scrolls into view or moves in a sort is
      // marked by what the slots hold now.
      const isUse = this.plantPosMap.some(({ flowerId }) => flowerId === flower.flowerId);
      cell.InitFlowerInfo(flower, isUse);
      cell.RegisterClickFunction(this.fillSlot, this);
    });
  }

  private fillSlot({ FlowerID }: PlantFlowerItem): void {
    // The first empty slot in list order is taken. When none is left, the tap changes nothing but
    // shows a message.
    const slot = this.plantPosMap.find(({ flowerId }) => flowerId === NO_FLOWER);
    if (slot) put(slot, FlowerID);
    else TipsUtil.ShowFloat('当前种植位置不足');
  }

  private emptySlot({ pos }: HousePlantPosItem): void {
    // Positions count from 1 and the array from 0, so this relies on the list being in the order
    // of pos.
    const slot = this.plantPosMap[pos - 1];
    if (slot) put(slot, NO_FLOWER);
  }
}
