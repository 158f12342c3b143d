/*
 * Runs the dialog in which a flower house is opened, either with guild gold or with an item. The
 * house comes in as the view's parameter; its configuration is turned into one OpeningWay per
 * card, and the cards take it from there. The picture and the reward button are set as the view
 * enters, the title and the cards once it has entered. The cards are filled again when the guild's
 * money changes.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import type { Label, Node } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import { NetApi } from '@/net/NetApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import type { FlowerHouseData } from '../GuildPlant';
import { HouseOpenType } from '../guildecoApi';
import type { HouseOpenCondition, OpeningWay } from './HouseOpenCondition';
import { houseName, previewRewards } from './houseFacts';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.PlantHouseOpenView]: FlowerHouseData;
  }
}

export interface PlantHouseOpenParts {
  readonly txtTitle: Label;
  /** The houses take these by turns, as in the garden. */
  readonly looks: readonly Node[];
  readonly btnReward: SimpleButton;
  readonly conditionNodeList: readonly HouseOpenCondition[];
}

/** Either both ways have a cost, or both are free. */
function waysOf({ id, cfg }: FlowerHouseData): OpeningWay[] {
  const [funds, item] = [cfg?.cost1[0], cfg?.cost2[0]];
  // If either cost is missing this stays empty, and the lookup by index below gives null for both
  // ways.
  const costs = funds && item ? PropUtil.GetPropCount_ByConfigObjectParamArr([funds, item]) : [];
  const names = cfg?.open_name[0]?.params ?? [];
  // The order matters: index 0 pairs guild gold with cost1 and the first name, index 1 pairs the
  // item with cost2 and the second. The prefab lists its cards in the same order.
  return [HouseOpenType.GuildGold, HouseOpenType.Item].map((type, index) => ({
    id,
    type,
    name: names[index] ?? '',
    reward: costs[index] ?? null,
  }));
}

/** Starts a run of a flower house, at the guild's cost or at the player's. */
export class PlantHouseOpenView extends UIViewBase<PlantHouseOpenParts, ViewType.PlantHouseOpenView> {
  override OnEnterStart(): void {
    closeIfUnanswered(this, NetApi.Guild_OpenFlowerHouse);
    const { looks, btnReward } = this.parts;
    const house = this.GetParam();
    // Ids count from 1 and the pictures repeat. With five looks, house 7 gives (7 - 1) % 5 = 1,
    // which is the second picture.
    for (const [place, look] of looks.entries()) look.active = place === (house.id - 1) % looks.length;
    btnReward.RegisterClickFunction(() => previewRewards(house, []), this);
  }

  override OnEnterDone(): void {
    this.parts.txtTitle.text = houseName(this.GetParam());
    listen(this, EventID.GUILD_MONEY_UPDATE, this.showWays);
    this.showWays();
  }

  private showWays(): void {
    showEach(this.parts.conditionNodeList, waysOf(this.GetParam()), (cell, way) => cell.InitCondition(way));
  }
}
